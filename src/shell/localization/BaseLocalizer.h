#pragma once

#include "core/text/Format.h"
#include "engine/scene/Component.h"

#include <array>
#include <string>

namespace Quenlo {

/// Fills a text element with a translation: once when it starts, or, if it is dynamic, whenever code asks.
class BaseLocalizer : public Engine::Component {
    QN_TYPE(BaseLocalizer, Component);

    bool Dynamic = false;
    bool AllCaps = false;
    /// Thin strokes need it: eastern languages are set in bold.
    bool AsianBold = false;
    /// When blank, the text that the element was designed with is the key.
    std::string Key;
    /// In its place for a single thing, where the words name things but not their number.
    std::string KeyForOne;

    template <class... Arguments>
    void Localize(std::string_view key, const Arguments&... arguments) {
        LocalizeList(key, std::array<FormatArgument, sizeof...(Arguments)>{FormatArgument(arguments)...});
    }

    void LocalizeCount(int64_t count) { Localize(count == 1 ? KeyForOne : Key); }
    void LocalizeList(std::string_view key, std::span<const FormatArgument> arguments);
    void LocalizeStatic();

    static void Describe(FieldTable<BaseLocalizer>& table);

protected:
    void WhenStarted() override { LocalizeStatic(); }

    virtual std::string GetTextContent() const = 0;
    virtual void SetTextContent(const std::string& text) = 0;
    virtual void ProcessText(std::string& text) const;

private:
    void Show(std::string_view key, std::span<const FormatArgument> arguments);
};

} // namespace Quenlo
