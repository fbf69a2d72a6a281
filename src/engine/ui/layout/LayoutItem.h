#pragma once

#include "engine/ui/layout/IPreferredSize.h"

namespace Quenlo::Engine {

class LayoutElement;

/// An object as layout sees it. It holds for as long as the object's structure version does.
class LayoutItem {
public:
    explicit LayoutItem(RectTransform& rect);

    bool IsIgnored() const;
    float GetFlexibility() const;
    float GetLength(RectAxis axis) const { return rect->GetSize()[axis]; }
    /// What its layout element says, else its layout group, else its graphic, else its present length.
    float GetPreferredLength(RectAxis axis) const;

    /// Touches the rectangle only when the place is a new one, so that an animation may move it meanwhile.
    void Place(RectAxis axis, float inset, float length);

private:
    RectTransform* rect;
    const LayoutElement* element = nullptr;
    IPreferredSize* content = nullptr;
    /// Inset and length, by axis.
    std::optional<Vector2> places[2];
};

} // namespace Quenlo::Engine
