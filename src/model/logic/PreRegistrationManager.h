#pragma once

#include "services/pendra/Publishing.h"

namespace Quenlo::Vantrel {

enum class PreRegistrationStatus { NotStarted, InProgress, Complete };

/// How far the gift for players who signed up before the release has got in this launch.
struct PreRegistrationManager {
    Pendra::StoreGroup PublishingGroup = Pendra::Publishing::GetGroup();
    PreRegistrationStatus Status = PreRegistrationStatus::NotStarted;
};

} // namespace Quenlo::Vantrel
