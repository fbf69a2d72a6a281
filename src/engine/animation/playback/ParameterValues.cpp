/*
 * Stores an animator's parameters and decides whether a transition's conditions hold. A trigger is
 * used up in two stages: `UseTriggers` marks it with the layer that took it, and
 * `ClearUsedTriggers` later sets it to zero. In between it keeps its value for other layers, so
 * they can react to it in the same update whatever their order.
 */
#include "engine/animation/playback/ParameterValues.h"

#include <algorithm>

namespace Quenlo::Engine {
namespace {

// Equality is exact, with no tolerance. The first two tests ignore the condition's own value.
bool Holds(const AnimatorCondition& condition, float value) {
    switch (condition.Test) {
    case Comparison::IsSet:
        return value != 0;
    case Comparison::IsClear:
        return value == 0;
    case Comparison::Equal:
        return value == condition.Value;
    case Comparison::NotEqual:
        return value != condition.Value;
    case Comparison::Greater:
        return value > condition.Value;
    case Comparison::Less:
        return value < condition.Value;
    }
    return false;
}

} // namespace

ParameterValues::ParameterValues(std::span<const AnimatorParameter> parameters) {
    for (const AnimatorParameter& parameter : parameters)
        entries.push_back({parameter.Name, parameter.Type == AnimatorParameterType::Trigger, parameter.Default, {}});
}

const ParameterValues::Entry* ParameterValues::Find(AnimatorId name) const {
    const auto found = std::ranges::find(entries, name, &Entry::Name);
    return found == entries.end() ? nullptr : &*found;
}

ParameterValues::Entry* ParameterValues::Find(AnimatorId name) {
    // The cast is sound because this overload is called on an object that is not const.
    return const_cast<Entry*>(std::as_const(*this).Find(name));
}

float ParameterValues::Get(AnimatorId name) const {
    const Entry* entry = Find(name);
    return entry ? entry->Value : 0;
}

void ParameterValues::Set(AnimatorId name, float value) {
    if (Entry* entry = Find(name)) {
        entry->Value = value;
        // Removes the mark, so a trigger set again after its use is not wiped by the next
        // `ClearUsedTriggers`.
        entry->UsedByLayer.reset();
    }
}

void ParameterValues::ClearTriggers() {
    for (Entry& entry : entries)
        if (entry.IsTrigger)
            entry.Value = 0;
}

bool ParameterValues::Allow(const AnimatorTransition& transition, int layer) const {
    // A transition without conditions is allowed. An unknown parameter, or one that this layer has
    // used, reads as 0, so `IsClear` holds for it.
    return std::ranges::all_of(transition.Conditions, [&](const AnimatorCondition& condition) {
        const Entry* entry = Find(condition.Parameter);
        return Holds(condition, entry && entry->UsedByLayer != layer ? entry->Value : 0);
    });
}

bool ParameterValues::HasTrigger(const AnimatorTransition& transition) const {
    return std::ranges::any_of(transition.Conditions, [&](const AnimatorCondition& condition) {
        const Entry* entry = Find(condition.Parameter);
        return entry && entry->IsTrigger;
    });
}

void ParameterValues::UseTriggers(const AnimatorTransition& transition, int layer) {
    for (const AnimatorCondition& condition : transition.Conditions)
        if (Entry* entry = Find(condition.Parameter); entry && entry->IsTrigger)
            entry->UsedByLayer = layer;
}

void ParameterValues::ClearUsedTriggers() {
    // The exchange tests and removes the mark in one go. Triggers that no transition took keep
    // their value.
    for (Entry& entry : entries)
        if (std::exchange(entry.UsedByLayer, std::nullopt))
            entry.Value = 0;
}

} // namespace Quenlo::Engine
