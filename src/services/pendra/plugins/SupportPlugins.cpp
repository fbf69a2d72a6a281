/*
 * Binds the support and email messages to events and hands composed emails to the native side.
 */
#include "services/pendra/plugins/SupportPlugins.h"

#include "services/pendra/Messages.h"

namespace Quenlo::Pendra {

using namespace Messages;

void UserSupportPlugin::Describe(FieldTable<UserSupportPlugin>& table) {
    Relay(table, "_OnUserSupportMessagePendingChange", &UserSupportPlugin::OnUserSupportMessagePendingChange);
}

void EmailPlugin::Describe(FieldTable<EmailPlugin>& table) {
    Relay(table, "_RequestToShowExceptionEmail", &EmailPlugin::OnRequestToShowIosExceptionEmail);
}

void EmailPlugin::Compose(std::string_view method, const Email& email) {
    // The native method takes its arguments by position, so this order must match it: recipient,
    // subject, body, attachments.
    Call(method, {email.RecipientEmail, email.Subject, email.Body, email.AttachmentPaths});
}

} // namespace Quenlo::Pendra
