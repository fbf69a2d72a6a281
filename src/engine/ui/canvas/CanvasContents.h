#pragma once

#include "engine/ui/RectTransform.h"
#include "engine/ui/canvas/DrawOrder.h"

namespace Quenlo::Engine {

class Canvas;
class CanvasGroup;
class Graphic;
class LayoutController;

/// What one canvas draws, as a flat list in tree order. The list is made again only when the tree's structure changes,
/// and a graphic's triangles only when it changed, moved or faded.
class CanvasContents {
public:
    explicit CanvasContents(Canvas& canvas) : canvas(canvas) {}

    void UpdateLayout();
    void Submit(DrawList& list, const std::shared_ptr<Material>& defaultMaterial, int sortingOrder);
    Ref<Graphic> HitTest(Vector2 screenPoint, const Ref<Camera>& camera);

private:
    static constexpr int NoParent = -1;

    /// The pointers hold for as long as the structure version does.
    struct Node {
        SceneObject* Object = nullptr;
        int Parent = NoParent;
        Graphic* Drawn = nullptr;
        const CanvasGroup* Group = nullptr;
        const RectTransform* Clip = nullptr;

        std::optional<uint32_t> PoseVersion;
        Placement Place;
        bool BlocksRaycasts = true;
    };

    void UpdateStructure();
    void Gather(SceneObject& object, int parent);
    void UpdatePlacements();
    Node GetSurroundings() const;
    void UpdateMeshes(const std::shared_ptr<Material>& defaultMaterial);

    Canvas& canvas;
    std::optional<uint32_t> structureVersion;
    std::vector<Node> nodes;
    std::vector<LayoutController*> layoutControllers;
    /// Canvases inside this one, each with whether it sorted by itself when the list was made.
    std::vector<std::pair<const Canvas*, bool>> innerCanvases;
    DrawOrder order;
    std::shared_ptr<Material> orderedMaterial;
    bool isOrderStale = true;
};

} // namespace Quenlo::Engine
