/*
 * Gives game code two plain interfaces, player support and mail, over bindings on the native side.
 * Each forwarded request goes out through the base class's Call under a fixed method name, and the
 * yes-or-no answers are read back as bools. Support names its own binding in its constructor,
 * while mail uses the base's default one. Code that holds only an interface can't reach the extra
 * members of the concrete classes.
 */
#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The native help centre and its messages to the player.
class IUserSupportPlugin {
public:
    virtual ~IUserSupportPlugin() = default;

    virtual bool IsAvailable() = 0;
    virtual bool IsMessagePending() = 0;
    virtual void ShowCenter() = 0;
    virtual void ShowPendingMessage() = 0;
};

/// What the native mail composer opens with.
struct Email {
    std::string RecipientEmail;
    std::string Subject;
    std::string Body;
    std::vector<std::string> AttachmentPaths;
};

/// The native mail composer.
class IEmailPlugin {
public:
    Event<> OnRequestToShowIosExceptionEmail;

    virtual ~IEmailPlugin() = default;

    virtual bool CanSendEmail(bool isException) = 0;
    virtual void StartSendingLogsViaEmail(const Email& email) = 0;
    virtual void SendEmailWithLatestException(const Email& email) = 0;
};

class UserSupportPlugin final : public Plugin, public IUserSupportPlugin {
    QN_TYPE(UserSupportPlugin, Plugin);

    // Lives on the concrete class, so a listener needs the plugin itself; through the interface
    // the state can only be polled with IsMessagePending.
    Event<bool> OnUserSupportMessagePendingChange;

    UserSupportPlugin() : Plugin("getUserSupportBinding") {}

    bool IsAvailable() override { return Call("isAvailable").AsBool(); }
    bool IsMessagePending() override { return Call("isMessagePending").AsBool(); }
    void ShowCenter() override { Call("showCenter"); }
    void ShowPendingMessage() override { Call("showPendingMessage"); }

    static void Describe(FieldTable<UserSupportPlugin>& table);
};

class EmailPlugin final : public Plugin, public IEmailPlugin {
    QN_TYPE(EmailPlugin, Plugin);

    // The flag that tells exception mail from other mail is ignored: both get the same native
    // answer.
    bool CanSendEmail(bool) override { return Call("canSendEmail").AsBool(); }
    void StartSendingLogsViaEmail(const Email& email) override { Compose("startSendingLogsViaEmail", email); }
    // Not part of IEmailPlugin, so callers need the concrete type. It differs from the log mail
    // only in the native method named.
    void StartSendingEmail(const Email& email) { Compose("startSendingEmail", email); }
    /// On this platform the crash reporter files exceptions, so no mail is needed.
    void SendEmailWithLatestException(const Email&) override {}

    static void Describe(FieldTable<EmailPlugin>& table);

private:
    void Compose(std::string_view method, const Email& email);
};

} // namespace Quenlo::Pendra
