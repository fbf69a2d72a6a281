#pragma once

#include <string>

namespace Quenlo::Orvane {

/// How this app addresses the backend. Paths lie below the server's base address.
struct BackendSettings {
    /// Signs every request. It is a secret: it comes from the settings, and is never logged or sent.
    std::string AppSignatureMagic;
    std::string AppRestPath;
    std::string CouponRestPath = "/rest/coupons/v2/users/";
};

} // namespace Quenlo::Orvane
