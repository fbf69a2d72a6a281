#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The display's cut-outs and safe area, as JSON.
class IDisplayObstructionsPlugin {
public:
    Event<const std::string&> OnInfoChanged;

    virtual ~IDisplayObstructionsPlugin() = default;

    virtual std::string LoadInfo() = 0;
};

/// Key-value storage in the player's cloud account.
class IICloudPlugin {
public:
    virtual ~IICloudPlugin() = default;

    virtual void SaveToICloud(std::string_view key, std::string_view value) = 0;
};

/// Run-time permissions. The services need none.
class IPermissionPlugin {
public:
    virtual ~IPermissionPlugin() = default;
};

/// The switch for play-time limits. The services do not read it.
class IAntiAddictionPlugin {
public:
    virtual ~IAntiAddictionPlugin() = default;
};

class DisplayObstructionsPlugin final : public Plugin, public IDisplayObstructionsPlugin {
    QN_TYPE(DisplayObstructionsPlugin, Plugin);

    std::string LoadInfo() override { return Call("getDisplayObstructionsInfo").AsText(); }

    static void Describe(FieldTable<DisplayObstructionsPlugin>& table);
};

/// This platform has no such storage: nothing is kept, and every key reads as empty.
class ICloudPlugin final : public Plugin, public IICloudPlugin {
    QN_TYPE(ICloudPlugin, Plugin);

    Event<const std::string&> OniOSiCloudValueChanged;

    void SaveToICloud(std::string_view, std::string_view) override {}
    std::string ReadFromICloud(std::string_view) { return {}; }

    static void Describe(FieldTable<ICloudPlugin>& table);
};

enum class PermissionState { Denied, Granted, Undefined };

class PermissionPlugin final : public Plugin, public IPermissionPlugin {
    QN_TYPE(PermissionPlugin, Plugin);

    Event<const std::string&> OnRequestedPermissionResult;

    void RequestPermission(std::string_view permissionId) { Call("requestPermission", {permissionId}); }
    bool CheckPermission(std::string_view permissionId) { return Call("checkPermission", {permissionId}).AsBool(); }
    /// On this platform there is nothing to open, which counts as done.
    bool OpenAppSettings() { return true; }

    static void Describe(FieldTable<PermissionPlugin>& table);
};

enum class AntiAddictionGameTransitionType { InterruptibleGameTransition = 1, NonInterruptibleGameTransition };

class AntiAddictionPlugin final : public Plugin, public IAntiAddictionPlugin {
    QN_TYPE(AntiAddictionPlugin, Plugin);

    bool IsAntiAddictionSystemEnabled = false;

    static void Describe(FieldTable<AntiAddictionPlugin>& table);
};

} // namespace Quenlo::Pendra
