/*
 * Builds a model at three levels of detail, each as fine as its budget of triangles allows, and
 * cuts the result into chunks. BuildModel checks the description, then fits the levels one after
 * another from low to high, because each passes a tolerance and the parts it has on to the next.
 * With all three fitted, the levels are shaded and shared out in parallel, and the surfaces with
 * the same key are gathered into one chunk. Hidden faces are dropped from what is drawn but kept
 * for casting shade.
 */
#include "cook/model/ModelBuilder.h"

#include "cook/model/HiddenFaces.h"
#include "cook/model/ShadeBaker.h"
#include "cook/model/geometry/Simplify.h"
#include "core/errors/Exceptions.h"

#include <fmt/format.h>

#include <future>

namespace Quenlo::Cook {
namespace {

/// The share of the budget that is kept for the shadows on the ground, if there is any.
constexpr float GroundShare = 0.09f;

/// How far from its ends the ground's shade fades.
constexpr float GroundFade = 3;

// Tolerances as shares of the model's size.
constexpr float FinestTolerance = 1.0f / 30000;
// The first guess: a model of size 30 starts at 0.06 and never goes below 0.001.
constexpr float FirstTolerance = 1.0f / 500;

/// A vertex so near to a split lies on it.
constexpr float OnSplit = 0.001f;

// Fit goes on past this number only while nothing has fitted yet and the tolerance is under a
// quarter of the size.
constexpr int FittingAttempts = 8;
// A level that fills this share of its budget ends the search: with 1000 triangles to spend, 960
// will do.
constexpr float CloseEnough = 0.96f;

// With ends at 0 and 20, a vertex at z = 1 keeps a third of its shade, one at 10 keeps all and one
// beyond either end has none. It must run before baking, which reads this value.
void FadeShadeAtEnds(Surface& ground, const std::array<float, 2>& ends) {
    for (SurfaceVertex& vertex : ground.Vertices) {
        const float z = vertex.Position.z;
        vertex.Look.Shade *= std::clamp(std::min(z - ends[0], ends[1] - z) / GroundFade, 0.0f, 1.0f);
    }
}

int CountTriangles(const ModelParts& parts) {
    int count = 0;
    for (const ModelPart& part : parts)
        count += part.Ghost ? 0 : part.Mesh.Triangles.size();
    return count;
}

// Checks the description and returns the longest side of the box around all instances, the size
// that tolerances are measured by. Each shape is prepared before it is asked for its instances.
float Prepare(ModelDescription& model) {
    if (model.Triangles[0] < 1 || model.Triangles[0] > model.Triangles[1])
        throw ArgumentException("triangles must be two numbers: the budget at the lowest level, then at the highest");
    if (model.LongestEdge.value_or(1) <= 0)
        throw ArgumentException("longestEdge must be more than 0");
    if (!std::ranges::is_sorted(model.Splits))
        throw ArgumentException("splits must rise");

    std::vector<std::string> jointIds;
    for (const ModelJoint& joint : model.Joints)
        jointIds.push_back(joint.Id);
    Bounds bounds;
    for (const auto& shape : model.Children) {
        shape->Prepare(jointIds);
        for (const Instance& instance : shape->GetInstances())
            bounds.Encapsulate(instance.Box);
    }
    if (bounds.IsEmpty())
        throw ArgumentException("the model has no shapes");
    return bounds.GetLongestSide();
}

/// By material, stretch and lowest level.
using ChunkSurfaces = std::map<std::tuple<int, int, DetailLevel>, Surface>;

using LowestLevels = std::map<ShapePath, DetailLevel>;

struct FittedModel {
    /// Hidden faces still cast shade.
    ModelParts Whole;
    // What is left of Whole to draw, with its long edges split. Triangles counts these, without
    // ghosts.
    ModelParts Visible;
    int Triangles = 0;
    float Tolerance = 0;
};

/// Builds one level of detail.
class LevelBuilder {
public:
    LevelBuilder(const ModelDescription& model, ShapeMesher& mesher, DetailLevel level)
        : model(model), mesher(mesher), level(level) {
        // The budgets rise by an equal factor from level to level: 300 and 1000 give 548 in the
        // middle.
        const float low = model.Triangles[0];
        budget =
            std::round(low * std::pow(model.Triangles[1] / low, static_cast<float>(level) / (DetailLevelCount - 1)));
    }

    /// Searches for the finest tolerance that stays within the budget. Halving it roughly doubles the triangles.
    FittedModel Fit(float size, float speckTolerance) const {
        std::optional<FittedModel> best;
        // The answer lies between these two: tooFine is the last tolerance that went over the
        // budget, fineEnough the last that did not.
        float tooFine = 0;
        float fineEnough = size;
        float tolerance = size * FirstTolerance;
        for (int attempts = 0; attempts < FittingAttempts || (!best && tolerance < size / 4); ++attempts) {
            FittedModel attempt = Try(tolerance, speckTolerance);
            const bool hasGround = std::ranges::any_of(attempt.Visible, &ModelPart::Ground);
            // With ground in the model, a budget of 1000 leaves 910 for this count, and the other
            // 90 are for RefineGround.
            const float filled = attempt.Triangles / (budget * (hasGround ? 1 - GroundShare : 1));
            (filled > 1 ? tooFine : fineEnough) = tolerance;
            // Each new guess lies below fineEnough, so a later fit is always finer than the one it
            // replaces. An attempt without triangles narrows the search but is never the answer.
            if (filled <= 1 && attempt.Triangles > 0)
                best = std::move(attempt);
            if (filled <= 1 && (filled >= CloseEnough || tolerance <= size * FinestTolerance))
                break;

            const float aim = (1 + CloseEnough) / 2;
            // At twice the budget the tolerance grows about 2.7 times; at half of it, it shrinks
            // to about 0.39. A guess outside the bounds gives way to their geometric mean, so 0.01
            // and 0.04 lead to 0.02.
            tolerance = std::max(tolerance * std::pow(filled / aim, 1.4f), size * FinestTolerance);
            if (tolerance <= tooFine || tolerance >= fineEnough)
                tolerance = std::sqrt(tooFine * fineEnough);
            if (fineEnough < tooFine * 1.01f)
                break;
        }
        if (!best)
            throw ArgumentException(fmt::format("the model cannot be made from {} triangles", budget));
        return std::move(*best);
    }

    // Runs for several levels at once, so it changes only its own baker and surfaces and leaves
    // the mesher alone.
    ChunkSurfaces Build(const FittedModel& fitted, const LowestLevels& lowestLevels) const {
        ShadeBaker baker(model, fitted.Whole);
        ChunkSurfaces chunks;
        Surface ground;
        for (const ModelPart& part : fitted.Visible) {
            if (part.Ghost)
                continue;
            if (part.Ground)
                ground.Append(part.Mesh);
            else
                ShareOut(part.Mesh, part.Middle, lowestLevels.at(part.Path), chunks);
        }
        ground.Weld();
        // Spends what the fitted triangles leave of the budget on the ground, where shadows need
        // more vertices.
        baker.RefineGround(ground, budget - fitted.Triangles);
        if (model.Shade.GroundEnds)
            FadeShadeAtEnds(ground, *model.Shade.GroundEnds);
        ShareOut(std::move(ground), std::nullopt, DetailLevel::Low, chunks);

        // ShareOut gives every triangle three vertices of its own, so they are welded before
        // baking and ordering.
        for (auto& [key, surface] : chunks) {
            surface.Weld();
            baker.Bake(surface);
            if (!model.KeepsOrder)
                OrderForDrawing(surface);
        }
        return chunks;
    }

private:
    // The count comes last, so that triangles added by splitting long edges are charged to the
    // budget and those dropped are not.
    FittedModel Try(float tolerance, float speckTolerance) const {
        FittedModel attempt{.Whole = mesher.Mesh(level, tolerance, speckTolerance), .Tolerance = tolerance};
        attempt.Visible = attempt.Whole;
        RemoveBuriedFaces(attempt.Visible);
        for (ModelPart& part : attempt.Visible) {
            if (model.SeenFrom)
                RemoveAvertedFaces(part.Mesh, model.SeenFrom->Space);
            if (model.LongestEdge) {
                part.Mesh.Refine([&](Vector3 from, Vector3 to) {
                    // Height is ignored: an edge of (3, 100, 4) spans 5, and an upright one spans
                    // 0.
                    return glm::length((to - from) * Vector3(1, 0, 1)) > *model.LongestEdge;
                });
            }
        }
        attempt.Triangles = CountTriangles(attempt.Visible);
        return attempt;
    }

    void CutAtSplits(Surface& surface) const {
        for (const float split : model.Splits) {
            surface.SplitEdges([&](const SurfaceVertex& from, const SurfaceVertex& to) -> std::optional<float> {
                const auto [least, most] = std::minmax(from.Position.z, to.Position.z);
                // An edge that only touches the split is left whole, which avoids slivers and
                // keeps the division below from dividing by zero. For a split at 5, an edge from z
                // = 2 to 6 is cut at 0.75.
                if (least > split - OnSplit || most < split + OnSplit)
                    return std::nullopt;
                return (split - from.Position.z) / (to.Position.z - from.Position.z);
            });
        }
    }

    // A part with a middle goes uncut into the stretch where that middle lies. Any other is cut at
    // the splits first, and its triangles are then placed one by one.
    void ShareOut(Surface part, std::optional<float> middle, DetailLevel lowestLevel, ChunkSurfaces& chunks) const {
        if (!middle)
            CutAtSplits(part);
        for (const Triangle& triangle : part.Triangles) {
            const float z = middle.value_or(part.GetCentre(triangle).z);
            // With splits at 10 and 20, z = 5 gives stretch 1, 10 gives 2 and 25 gives 3.
            const int stretch = 1 + std::ranges::upper_bound(model.Splits, z) - model.Splits.begin();
            Surface& chunk = chunks[{part.Vertices[triangle[0]].Look.Material, stretch, lowestLevel}];
            const std::uint32_t first = chunk.Vertices.size();
            for (const std::uint32_t corner : triangle)
                chunk.Vertices.push_back(part.Vertices[corner]);
            chunk.Triangles.push_back({first, first + 1, first + 2});
        }
    }

    // Both are references, so the model and the mesher must outlive the builder.
    const ModelDescription& model;
    ShapeMesher& mesher;
    DetailLevel level;
    int budget = 0;
};

} // namespace

std::vector<ModelChunk> BuildModel(ModelDescription& model) {
    const float size = Prepare(model);
    ShapeMesher mesher(model);
    std::vector<LevelBuilder> builders;
    std::vector<FittedModel> fitted;
    LowestLevels lowestLevels;
    float speckTolerance = size;
    for (const DetailLevel level : {DetailLevel::Low, DetailLevel::Mid, DetailLevel::High}) {
        builders.emplace_back(model, mesher, level);
        fitted.push_back(builders.back().Fit(size, speckTolerance));
        // What one level has, no finer one leaves out.
        speckTolerance = std::min(speckTolerance, fitted.back().Tolerance);
        // The first level to have a part keeps the entry, and levels come from low to high. Every
        // part of Whole gets one, so the lookup in Build always finds it.
        for (const ModelPart& part : fitted.back().Whole)
            lowestLevels.try_emplace(part.Path, model.Splits.empty() ? DetailLevel::Low : level);
    }

    // Declared after all that the tasks refer to: if an exception leaves this function, the
    // futures are destroyed first and wait for their tasks.
    std::vector<std::future<ChunkSurfaces>> building;
    for (int level = 0; level < DetailLevelCount; ++level)
        building.push_back(
            std::async(std::launch::async, [&, level] { return builders[level].Build(fitted[level], lowestLevels); }));
    // The sorted key sets the order of the chunks, whichever task ends first. Levels that a chunk
    // does not occur in stay empty.
    std::map<std::tuple<int, int, DetailLevel>, ModelChunk> chunks;
    for (int level = 0; level < DetailLevelCount; ++level) {
        for (auto& [key, surface] : building[level].get()) {
            const auto& [material, stretch, lowestLevel] = key;
            chunks.try_emplace(key, material, stretch, lowestLevel).first->second.Levels[level] = std::move(surface);
        }
    }

    std::vector<ModelChunk> ordered;
    for (auto& [key, chunk] : chunks)
        ordered.push_back(std::move(chunk));
    return ordered;
}

} // namespace Quenlo::Cook
