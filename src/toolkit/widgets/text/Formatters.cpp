/*
 * Writes numbers, prices, countdowns and icon tags as text for the UI. The two setters for grouped
 * numbers share one routine, which fills a stack buffer from the back; the other functions return
 * new strings.
 */
#include "core/errors/Exceptions.h"
#include "core/text/Culture.h"
#include "core/text/NumberFormat.h"
#include "engine/ui/text/RichText.h"
#include "toolkit/widgets/text/StringFormatter.h"
#include "toolkit/widgets/text/TextSprite.h"
#include "toolkit/widgets/text/UiTextNumberHelper.h"

#include <fmt/format.h>

namespace Quenlo::Vantrel {

namespace {

constexpr int DigitsInGroup = 3;

using NumberBuffer = std::array<char, 128>;

} // namespace

void UiTextNumberHelper::SetFormattedNumericalTextNoAlloc(Engine::RichText& text, int64_t number) {
    SetFormattedNumericalTextWithPrefixNoAlloc(text, number, {});
}

void UiTextNumberHelper::SetFormattedNumericalTextWithPrefixNoAlloc(Engine::RichText& text, int64_t number,
                                                                    std::string_view prefix) {
    // The longest number takes 26 characters with one-byte separators, which leaves 102 for the
    // prefix. The view passed on points into this buffer, which ends with the call.
    NumberBuffer buffer;
    text.SetText(WriteLongDigitsToCharArrayBufferNoAlloc(number, buffer, Culture::GetCurrent().GroupSeparator, prefix));
}

// Digits come out lowest first, so the text grows from the end of the destination towards its
// front. The result views that tail: it seldom starts at the destination's first character and has
// no terminating zero.
std::string_view UiTextNumberHelper::WriteLongDigitsToCharArrayBufferNoAlloc(int64_t value, std::span<char> destination,
                                                                             std::string_view separator,
                                                                             std::string_view prefix) {
    size_t start = destination.size();
    const auto prepend = [&](std::string_view part) {
        if (part.size() > start)
            throw ArgumentOutOfRangeException("The number and its prefix do not fit the buffer");
        start -= part.size();
        std::ranges::copy(part, destination.data() + start);
    };

    // Negates after the cast, because the lowest int64_t has no positive counterpart in its own
    // type.
    uint64_t magnitude = value < 0 ? -static_cast<uint64_t>(value) : static_cast<uint64_t>(value);
    // The first round always runs, so 0 gives "0". For 1234567, separators go in before the digits
    // at positions 3 and 6, giving "1,234,567" with a comma.
    for (int position = 0; position == 0 || magnitude > 0; ++position, magnitude /= 10) {
        if (position > 0 && position % DigitsInGroup == 0)
            prepend(separator);
        const char digit = static_cast<char>('0' + magnitude % 10);
        prepend({&digit, 1});
    }
    if (value < 0)
        prepend("-");
    // The prefix lands before the sign: "$" and -1234 give "$-1,234".
    prepend(prefix);
    return {destination.data() + start, destination.size() - start};
}

std::string StringFormatter::ToStringFormat(int64_t value) {
    return FormatInteger(value, "N0");
}

std::string StringFormatter::GetLocalizedCurrencyValue(std::string_view currencyIconString, int64_t value) {
    return L10n::GetText("value_currency", currencyIconString, ToStringFormat(value));
}

std::string StringFormatter::ToClockStringFormat(TimeSpan remaining) {
    // Total hours, not the hour of the day: one day and two hours give "26:00:00". Two digits are
    // the least width, so 100 hours take three.
    const int64_t hours = remaining.Ticks() / TimeSpan::TicksPerHour;
    return fmt::format("{:02}:{:02}:{:02}", hours, remaining.Minutes(), remaining.Seconds());
}

std::string StringFormatter::ToKeyStringFormat(TimeSpan remaining) {
    if (remaining >= TimeSpan::FromHours(1))
        return ToClockStringFormat(remaining);
    return fmt::format("{:02}:{:02}", remaining.Minutes(), remaining.Seconds());
}

std::string TextSprite::GetText(Icon icon) {
    // The icon's number is the sprite's index, so the enum must keep the order of the sprites.
    return "<sprite index=" + FormatInteger(static_cast<int>(icon)) + ">";
}

TextSprite::Icon TextSprite::GetIconFromCurrency(CurrencyType currency) {
    using enum CurrencyType;
    // These comparisons rely on the order of CurrencyType. A currency added inside the range gets
    // the key icon unless it is placed among the stickers or handled here.
    if (currency < GoldBars || currency > StickerPack3)
        throw ArgumentOutOfRangeException("currency");
    if (currency == GoldBars)
        return Icon::GoldBar;
    if (currency == HardCurrency)
        return Icon::HardCurrency;
    return currency >= CommonSticker && currency <= LegendarySticker ? Icon::Sticker : Icon::Key;
}

} // namespace Quenlo::Vantrel
