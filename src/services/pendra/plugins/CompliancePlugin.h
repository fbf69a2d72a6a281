#pragma once

#include "services/pendra/Plugin.h"

namespace Quenlo::Pendra {

/// The player's consent, and what it allows.
class ICompliancePlugin {
public:
    /// The consent dialog is ready to be shown.
    Event<> OnPreferenceCollectionReady;
    /// The player has finished the dialog.
    Event<> OnUserCompliancePreferencesCollected;

    virtual ~ICompliancePlugin() = default;

    /// Shows the consent dialog.
    virtual void CollectUserCompliancePreferences() = 0;
    virtual bool CanShowComplianceSettings() = 0;
    virtual void ShowComplianceSettings() = 0;
    virtual bool IsCompliant(std::string_view complianceCheck, std::string_view id) = 0;
};

class CompliancePlugin final : public Plugin, public ICompliancePlugin {
    QN_TYPE(CompliancePlugin, Plugin);

    CompliancePlugin() : Plugin("getComplianceManagerWrapper") {}

    void CollectUserCompliancePreferences() override { Call("collectUserCompliancePreferences"); }
    bool CanShowComplianceSettings() override { return Call("canShowCompliancePreferencesSettings").AsBool(); }
    void ShowComplianceSettings() override { Call("showCompliancePreferencesSettings"); }

    bool IsCompliant(std::string_view complianceCheck, std::string_view id) override {
        return Call("isCompliant", {complianceCheck, id}).AsBool();
    }

    static void Describe(FieldTable<CompliancePlugin>& table);
};

} // namespace Quenlo::Pendra
