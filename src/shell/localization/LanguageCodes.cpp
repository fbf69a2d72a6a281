/*
 * Maps the language codes that devices report onto the codes the game has tables for. `Parse`
 * tries an exact match, then the Chinese scripts, then prefixes, and ends with the default. The
 * supported list is one process-wide vector that callers may change, and later calls of `Parse`
 * follow the change.
 */
#include "shell/localization/LanguageCodes.h"

#include "core/containers/IsListed.h"
#include "core/object/ProcessWide.h"
#include "core/text/LetterCase.h"
#include "core/text/Strings.h"

#include <algorithm>

namespace Quenlo::LanguageCodes {
namespace {

constexpr std::string_view Chinese = "zh";
constexpr std::string_view TraditionalChinese = "zh-hant";

struct SupportedCodes {
    std::vector<std::string> Codes{"en", "zh", "zh-hant", "ru", "es", "pt", "ar",
                                   "tr", "fr", "de",      "it", "ko", "ja", "hi"};
};

bool IsSupported(std::string_view code) {
    return IsListed(Supported(), code);
}

} // namespace

std::vector<std::string>& Supported() {
    return ProcessWide<SupportedCodes>().Codes;
}

std::string Parse(std::string_view rawLangCode) {
    std::string code = ToLower(Trim(rawLangCode));
    if (IsSupported(code))
        return code;
    // A named script counts for more than the region.
    if (code.starts_with(Chinese) && Contains(code, "hans") && !Contains(code, "hant"))
        code = Chinese;
    // "zh_TW" gives "zh-hant". If that code was removed from the list, the answer is the default
    // and not "zh", which the prefix loop below would have picked.
    if (IsTraditionalChinese(code))
        return std::string(IsSupported(TraditionalChinese) ? TraditionalChinese : Default);
    for (const std::string& supported : Supported())
        if (code.starts_with(supported))
            return supported;
    return std::string(Default);
}

bool IsTraditionalChinese(std::string_view code) {
    constexpr std::string_view Marks[] = {"hant", "tw", "hk", "mo"};
    return EqualsIgnoreCase(code.substr(0, Chinese.size()), Chinese) &&
           std::ranges::any_of(Marks, [code](std::string_view mark) { return Contains(code, mark); });
}

bool IsEasternLanguage(std::string_view code) {
    constexpr std::string_view Eastern[] = {Chinese, TraditionalChinese, Arabic, "ko", "ja", "hi"};
    return IsListed(Eastern, code);
}

} // namespace Quenlo::LanguageCodes
