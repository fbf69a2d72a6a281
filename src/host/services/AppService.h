#pragma once

#include "host/HostContext.h"

namespace Quenlo::Host {

/// Facts about the app and the machine, links, notifications, and the phone's services that a desktop lacks.
class AppService final : public Service {
public:
    explicit AppService(HostContext& context);

private:
    void AnswerFacts();
    void AnswerMemoryQuestions();
    void AnswerNotifications();
    void AnswerMissingServices();
    std::string GetUserId();
    void OpenUrl(const std::string& url);
    /// Whether the address was one that no publisher has filled in yet.
    bool ShowStandIn(std::string_view url);
    void SetSubscribed(bool isSubscribed);
    void ReportSubscription();
    void RecordReminder(const Engine::NativeCall& call);
};

} // namespace Quenlo::Host
