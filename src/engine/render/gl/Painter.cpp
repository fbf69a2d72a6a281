/*
 * Sorts the items of a draw list, streams their geometry and instances to the driver, and joins
 * neighbours that share everything but their instance data into one call. The instances are stored
 * in sorted order, so an item's index in the sorted list is also its place in the instance buffer.
 * Items of the far queue can be painted twice, first for their depth alone and then in colour.
 * Draw sets the program, the state and the clip anew each time, so it does not depend on the draw
 * before it.
 */
#include "engine/render/gl/Painter.h"

#include "core/errors/Guarded.h"
#include "core/log/WorkLog.h"
#include "engine/application/Application.h"
#include "engine/render/assets/Material.h"
#include "engine/render/assets/Mesh.h"
#include "engine/render/gl/Attributes.h"
#include "engine/render/gl/Program.h"

namespace Quenlo::Engine {
namespace {

// These apply to colour only, as ApplyState has a fixed pair for alpha.
struct BlendFactors {
    GLenum Source;
    GLenum Destination;
};

/// In the order of BlendMode.
constexpr std::array<BlendFactors, 5> BlendTable{{
    {GL_ONE, GL_ZERO},
    {GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA},
    {GL_ONE, GL_ONE_MINUS_SRC_ALPHA},
    {GL_SRC_ALPHA, GL_ONE},
    {GL_DST_COLOR, GL_ZERO},
}};

void SetCapability(GLenum capability, bool enabled) {
    (enabled ? glEnable : glDisable)(capability);
}

void ApplyState(const RenderState& state, bool mirrored) {
    const BlendFactors& factors = BlendTable[static_cast<std::size_t>(state.Blend)];
    SetCapability(GL_BLEND, state.Blend != BlendMode::Opaque);
    // Alpha adds up as coverage whatever the blend mode: 0.5 over 0.5 gives 0.75.
    glBlendFuncSeparate(factors.Source, factors.Destination, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);

    SetCapability(GL_CULL_FACE, state.Cull != CullMode::None);
    glCullFace(state.Cull == CullMode::Front ? GL_FRONT : GL_BACK);
    // Clockwise triangles face the front. Mirroring reverses their winding, so the rule is
    // reversed with it, or culling would remove the wrong side.
    glFrontFace(mirrored ? GL_CCW : GL_CW);

    // The driver writes no depth while the test is off. A material that only writes therefore
    // switches it on and lets every pixel pass.
    SetCapability(GL_DEPTH_TEST, state.DepthTest || state.DepthWrite);
    glDepthFunc(state.DepthTest ? GL_LEQUAL : GL_ALWAYS);
    glDepthMask(state.DepthWrite);
}

void ApplyClip(const std::optional<Rect>& clip) {
    SetCapability(GL_SCISSOR_TEST, clip.has_value());
    if (clip) {
        // The corners are rounded, not the size, so that clips which touch still do: 0 to 10.4 and
        // 10.4 to 20.6 become 0 to 10 and 10 to 21. An inverted rectangle becomes an empty one,
        // because the driver refuses negative sizes.
        const glm::ivec2 low = glm::round(clip->GetMin());
        const glm::ivec2 size = glm::max(glm::ivec2(glm::round(clip->GetMax())) - low, 0);
        glScissor(low.x, low.y, size.x, size.y);
    }
}

// Items without a shape have index ranges of their own, and joints are set per draw, so neither
// kind can share a call.
bool IsInstanceOf(const DrawList::Item& item, const DrawList::Item& first) {
    return first.Shared.Shape != nullptr && item.Shared == first.Shared &&
           item.JointRows.Count + first.JointRows.Count == 0;
}

} // namespace

void Painter::Paint(DrawList& list, DrawStatistics& statistics) {
    const auto items = list.Sort();
    if (items.empty())
        return;
    UploadGeometry(list);
    UploadInstances(items);

    const auto paint = [&](std::size_t first, std::size_t last, DrawStatistics& drawn) {
        for (std::size_t end = 0; first < last; first = end) {
            end = first + 1;
            // Only neighbours are joined: A, A, B, A makes three draws, the first with two
            // instances.
            while (end < last && IsInstanceOf(*items[end], *items[first]))
                ++end;
            // Guarded by the run, so that one failing draw does not take the others with it. It is
            // counted only once Draw has returned.
            Guarded([&] {
                drawn.Triangles += Draw(list, *items[first], first, end - first);
                ++drawn.Draws;
            });
        }
    };
    const auto isFar = [](const DrawList::Item* item) { return item->Queue == RenderQueue::Far; };
    // All far items must lie side by side after sorting, because the depth pass takes its end from
    // their count. Without any, this is the number of items and the later passes have nothing to
    // do.
    const std::size_t firstFar = std::ranges::find_if(items, isFar) - items.begin();
    paint(0, firstFar, statistics);

    // The depth of all that fades comes first, so that only what is nearest shows. On the lowest quality, that
    // would cost a fifth of the frame.
    if (Application::GetSettings().QualityLevel > 0) {
        // Keeps the depth pass out of the statistics, which would otherwise count these items
        // twice.
        DrawStatistics ignored;
        glColorMask(GL_FALSE, GL_FALSE, GL_FALSE, GL_FALSE);
        paint(firstFar, firstFar + std::ranges::count_if(items, isFar), ignored);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    }
    paint(firstFar, items.size(), statistics);
}

void Painter::UploadGeometry(const DrawList& list) {
    if (list.GetIndices().empty())
        return;
    if (!geometryLayout)
        geometryLayout = MakeVertexLayout();
    // The vertex array records the index buffer, so it has to be bound before that buffer is
    // filled.
    glBindVertexArray(geometryLayout.GetName());
    FillBuffer(indexBuffer, GL_ELEMENT_ARRAY_BUFFER, list.GetIndices(), GL_STREAM_DRAW);
    FillBuffer(vertexBuffer, GL_ARRAY_BUFFER, list.GetVertices(), GL_STREAM_DRAW);

    constexpr std::size_t Stride = sizeof(DynamicVertex);
    PointAttribute(PositionAttribute, 3, GL_FLOAT, Stride, offsetof(DynamicVertex, Position));
    PointAttribute(ColorAttribute, 4, GL_UNSIGNED_BYTE, Stride, offsetof(DynamicVertex, Color));
    PointAttribute(UvAttribute, 2, GL_FLOAT, Stride, offsetof(DynamicVertex, Uv));
    // Four floats here, where PackedVertex has four bytes. The shader reads the same four numbers
    // from either.
    PointAttribute(ExtraAttribute, 4, GL_FLOAT, Stride, offsetof(DynamicVertex, Extra));
}

void Painter::UploadInstances(std::span<const DrawList::Item* const> items) {
    instances.clear();
    for (const DrawList::Item* item : items)
        instances.push_back(item->Own);
    FillBuffer(instanceBuffer, GL_ARRAY_BUFFER, instances, GL_STREAM_DRAW);
}

int Painter::Draw(const DrawList& list, const DrawList::Item& item, std::size_t firstInstance,
                  std::size_t instanceCount) {
    const DrawList::Batch& batch = item.Shared;
    const Material& material = *batch.Surface;
    const WorkLog::Note note("draw", material.GetShader().Name);
    const bool skinned = item.JointRows.Count > 0;

    Program& program = Program::Get(material.GetShader(), material.GetVariant(skinned, batch.MainTexture != nullptr));
    program.Use(material, batch.MainTexture);
    if (skinned)
        program.SetJoints(list.GetJointRows().subspan(item.JointRows.First, item.JointRows.Count));
    RenderState state = material.GetRenderState();
    // A fading item blends even if its material is opaque. The rest of the state stays the
    // material's own.
    if (batch.Fades)
        state.Blend = BlendMode::Alpha;
    ApplyState(state, batch.Mirrored);
    ApplyClip(batch.Clip);

    auto range = item.Indices;
    if (batch.Shape != nullptr)
        range = {0, static_cast<std::uint32_t>(GpuMesh::Bind(*batch.Shape, batch.DetailLevel))};
    else
        glBindVertexArray(geometryLayout.GetName());

    // Comes after the vertex array is bound, since that is where the pointers below are recorded.
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer.GetName());
    for (GLuint index = 0; index < InstanceAttributeCount; ++index) {
        constexpr std::size_t Stride = sizeof(DrawList::Instance);
        // The call has no parameter for a first instance, so the pointers are moved instead. For
        // first instance 5, the row with index 2 starts 5 * Stride + 32 bytes into the buffer.
        PointAttribute(FirstInstanceAttribute + index, 4, GL_FLOAT, Stride,
                       firstInstance * Stride + index * sizeof(Vector4));
    }
    // The driver wants the start in bytes: a range that begins at index 6 starts at byte 24.
    glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(range.Count), GL_UNSIGNED_INT,
                            reinterpret_cast<const void*>(range.First * sizeof(std::uint32_t)),
                            static_cast<GLsizei>(instanceCount));
    // 36 indices drawn for 10 instances count as 120 triangles.
    return static_cast<int>(range.Count / 3 * instanceCount);
}

} // namespace Quenlo::Engine
