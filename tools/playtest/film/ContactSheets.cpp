/*
 * Collects pictures and joins them into PNG sheets. Add writes the pending sheet when it is full
 * or when a picture of another size arrives, and the destructor writes what is left, so the last
 * sheet may be partly filled.
 */
#include "playtest/film/ContactSheets.h"

#include "core/log/Log.h"

#include <fmt/format.h>

#include <algorithm>

namespace Quenlo::Playtest {

using Engine::Image;

void ContactSheets::Add(const Image& picture, int64_t number) {
    const auto fits = [&](const Image& other) {
        return other.Width == picture.Width && other.Height == picture.Height;
    };
    // Must come before the picture is stored, as Write takes the size of the first picture for all
    // of them.
    if (pictures.size() == size_t(columns) * rows || (!pictures.empty() && !fits(pictures.front())))
        Write();
    if (pictures.empty())
        firstNumber = number;
    pictures.push_back(picture);
}

void ContactSheets::Write() {
    if (pictures.empty())
        return;
    const int count = static_cast<int>(pictures.size());
    const int width = pictures.front().Width;
    const int height = pictures.front().Height;
    // Rows are rounded up: 13 pictures in 10 columns need (13 + 9) / 10 = 2 rows, and a single
    // short row makes a narrower sheet.
    Image sheet(std::min(count, columns) * width, (count + columns - 1) / columns * height);
    for (int index = 0; index < count; ++index) {
        for (int y = 0; y < height; ++y) {
            const size_t row = size_t(index / columns) * height + y;
            std::copy_n(&pictures[index].Bytes[size_t(y) * width * 4], width * 4,
                        &sheet.Bytes[(row * sheet.Width + size_t(index % columns) * width) * 4]);
        }
    }
    pictures.clear();
    // The destructor calls this too, where an escaping exception would end the program, so a
    // failed save is only logged.
    try {
        sheet.SavePng(fmt::format("{}-{:05}.png", stem.string(), firstNumber));
    } catch (const std::exception& error) {
        Log::Error("A part of the recording is lost: {}", error.what());
    }
}

} // namespace Quenlo::Playtest
