/*
 * Brings up the log first, then exception handling and the log's subscriber, and last the native
 * side's exception handling, in that fixed order.
 */
#include "services/orvane/OrvaneInitializer.h"

#include "services/orvane/error_reporting/ExceptionHandler.h"
#include "services/orvane/error_reporting/QnLogSubscriber.h"
#include "services/pendra/PendraContext.h"
#include "shell/logs/QnLog.h"

namespace Quenlo::Orvane::OrvaneInitializer {

void Init() {
    QnLog::Init();
    ExceptionHandler::Init();
    QnLogSubscriber::Init();
    Pendra::PendraContext::InitExceptionHandling();
}

} // namespace Quenlo::Orvane::OrvaneInitializer
