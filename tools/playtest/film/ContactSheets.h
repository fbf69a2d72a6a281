#pragma once

#include "engine/render/assets/Image.h"

#include <filesystem>

namespace Quenlo::Playtest {

/// Writes pictures of one size side by side, in reading order. A sheet is named after the number of its first picture.
class ContactSheets {
public:
    ContactSheets(std::filesystem::path stem, int columns, int rows) : stem(stem), columns(columns), rows(rows) {}
    ContactSheets(const ContactSheets&) = delete;
    ContactSheets& operator=(const ContactSheets&) = delete;
    ~ContactSheets() { Write(); }

    void Add(const Engine::Image& picture, int64_t number);

private:
    void Write();

    std::filesystem::path stem;
    int columns;
    int rows;
    int64_t firstNumber = 0;
    std::vector<Engine::Image> pictures;
};

} // namespace Quenlo::Playtest
