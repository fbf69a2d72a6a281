#pragma once

#include "engine/render/DrawList.h"
#include "engine/render/DrawStatistics.h"
#include "engine/render/gl/GlObject.h"

namespace Quenlo::Engine {

/// Turns a draw list into calls to the driver, as few as it can.
class Painter {
public:
    /// Draws into the bound target, and adds what it drew to the statistics. A draw that fails is logged and left out.
    void Paint(DrawList& list, DrawStatistics& statistics);

private:
    void UploadGeometry(const DrawList& list);
    void UploadInstances(std::span<const DrawList::Item* const> items);
    /// Returns the triangles drawn.
    int Draw(const DrawList& list, const DrawList::Item& item, std::size_t firstInstance, std::size_t instanceCount);

    std::vector<DrawList::Instance> instances;
    GlObject instanceBuffer;
    GlObject geometryLayout;
    GlObject vertexBuffer;
    GlObject indexBuffer;
};

} // namespace Quenlo::Engine
