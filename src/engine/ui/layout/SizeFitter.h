#pragma once

#include "engine/ui/layout/LayoutController.h"
#include "engine/ui/layout/LayoutItem.h"

namespace Quenlo::Engine {

/// Keeps its rectangle as large as the text, picture or layout group on its object asks for.
class SizeFitter final : public LayoutController {
    QN_TYPE(SizeFitter, LayoutController);

    bool FitWidth = false;
    bool FitHeight = false;

    void Arrange(RectAxis axis) override;

    static void Describe(FieldTable<SizeFitter>& table);

protected:
    bool SizesOwnRect() const override { return true; }

private:
    std::optional<LayoutItem> item;
    uint32_t structureVersion = 0;
};

} // namespace Quenlo::Engine
