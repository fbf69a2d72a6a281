#pragma once

#include "engine/application/NativeCall.h"

/// The two ways in which plugins call the native library. Whatever it throws reaches the caller; nothing is retried.
namespace Quenlo::Pendra::AndroidPluginManager {

/// Calls a method of the activity. Throws `ArgumentNullException` when there is no activity.
Engine::NativeValue ActivityCall(std::string_view method, Engine::NativeArguments arguments = {});

/// Calls a method of the service object that the activity's `getter` hands out. The object is fetched once; a getter
/// that gives nothing throws `ArgumentNullException` and is asked again by the next call.
Engine::NativeValue CallAnActivityRef(std::string_view getter, std::string_view method,
                                      Engine::NativeArguments arguments = {});

} // namespace Quenlo::Pendra::AndroidPluginManager
