#pragma once

#include "core/object/Trackable.h"
#include "core/time/DateTime.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Quenlo::Orvane {

/// A key-value store. Every value is kept as text, written the same on every device; a getter gives its default when
/// the key is absent or its text does not convert. Main thread only. Services hold it as a `Ref`.
class IPreferences : public Trackable {
public:
    /// The stored text, which may be empty; nothing when the key is absent.
    virtual std::optional<std::string> FindString(std::string_view key) const = 0;
    virtual void Remove(std::string_view key) = 0;
    /// Marks a point at which the changes so far must be kept.
    virtual void Save() = 0;

    bool HasKey(std::string_view key) const;

    bool GetBool(std::string_view key, bool defaultValue = false) const;
    int GetInt(std::string_view key, int defaultValue = 0) const;
    /// Also takes a trailing sign, thousands separators and a fraction of zeros.
    int64_t GetLong(std::string_view key, int64_t defaultValue = 0) const;
    std::string GetString(std::string_view key, std::string_view defaultValue = {}) const;
    DateTime GetDateTime(std::string_view key, DateTime defaultValue = {}) const;

    /// As "True" or "False".
    void Set(std::string_view key, bool value);
    void Set(std::string_view key, int value);
    void Set(std::string_view key, int64_t value);
    /// As the number of its binary form.
    void Set(std::string_view key, DateTime value);
    void Set(std::string_view key, std::string_view value);
    /// Keeps a literal from being taken for a boolean. Null throws `ArgumentNullException`.
    void Set(std::string_view key, const char* value);

private:
    virtual void Store(std::string_view key, std::string_view text) = 0;
};

} // namespace Quenlo::Orvane
