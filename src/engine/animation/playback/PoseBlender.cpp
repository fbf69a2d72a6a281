/*
 * Mixes sampled animation clips into one slot per animated field and writes the outcome to the
 * scene. Blend runs once per layer: overriding clips gather weighted sums, which Resolve lays over
 * the slot's Value, while additive clips change Value at once. Commit writes the values and resets
 * them to the authored ones, which begins the next pose. Slots come into being when Bind first
 * meets a clip, and the field's value at that moment counts as authored from then on.
 */
#include "engine/animation/playback/PoseBlender.h"

#include "core/containers/IsListed.h"
#include "core/math/Rotations.h"
#include "core/math/Scalars.h"

namespace Quenlo::Engine {
namespace {

using Algebra = AnimatedField::Algebra;

// Rounding down wraps negative times into the clip as well: with a duration of 2, time 5 gives 1
// and time -0.5 gives 1.5. The wrapping is done in double, since a long running time would lose
// its fraction as a float.
float LocalTime(const AnimationClip& clip, double time) {
    return static_cast<float>(clip.IsLooping ? time - std::floor(time / clip.Duration) * clip.Duration : time);
}

// Rotation keys hold Euler angles in their first three lanes. They become quaternions before any
// mixing, because the slots hold rotations as quaternion lanes.
Vector4 KeyToValue(Algebra algebra, const Vector4& key) {
    return algebra == Algebra::Rotation ? ToLanes(FromEuler(Vector3(key))) : key;
}

// The offset that changes nothing: 1 for products, the rotation of zero angles, or 0 for sums.
Vector4 NoOffset(Algebra algebra) {
    return algebra == Algebra::Product ? Vector4(1) : KeyToValue(algebra, Vector4());
}

// A rotation offset multiplies from the right, so it turns within the frame of the value.
// OffsetBetween relies on that order: from * (conjugate(from) * to) is to again.
Vector4 WithOffset(Algebra algebra, const Vector4& value, const Vector4& offset) {
    if (algebra == Algebra::Rotation)
        return ToLanes(ToRotation(value) * ToRotation(offset));
    return algebra == Algebra::Product ? value * offset : value + offset;
}

Vector4 OffsetBetween(Algebra algebra, const Vector4& from, const Vector4& to) {
    if (algebra == Algebra::Rotation)
        return ToLanes(glm::conjugate(ToRotation(from)) * ToRotation(to));
    // A lane that starts at 0 has no ratio, so it gets the neutral 1 instead: from 2 to 3 gives
    // 1.5, from 0 to 3 gives 1.
    if (algebra == Algebra::Product)
        return glm::mix(to / from, Vector4(1), glm::equal(from, Vector4()));
    return to - from;
}

/// Of the two quaternions for a rotation, the one that blends with `other` the short way round.
Vector4 Facing(Algebra algebra, const Vector4& value, const Vector4& other) {
    return algebra == Algebra::Rotation && glm::dot(value, other) < 0 ? -value : value;
}

// A weighted sum of unit quaternions is no longer of unit length, so it must be normalized before
// it counts as a rotation.
Vector4 Settled(Algebra algebra, const Vector4& mixture) {
    return algebra == Algebra::Rotation ? ToLanes(glm::normalize(ToRotation(mixture))) : mixture;
}

} // namespace

void PoseBlender::Blend(std::span<const ClipSample> samples, const BlendOptions& options) {
    for (const ClipSample& sample : samples)
        if (sample.Clip && sample.Weight * options.Weight > 0)
            BlendClip(sample, options);
    // Additive clips leave the sums at zero, so only slots that overriding clips touched in this
    // layer are resolved; the rest keep what the layers beneath gave them.
    for (Slot& slot : slots)
        if (slot.TotalWeight != Vector4())
            Resolve(slot);
}

void PoseBlender::BlendClip(const ClipSample& sample, const BlendOptions& options) {
    const AnimationClip& clip = *sample.Clip;
    const float time = LocalTime(clip, sample.Time);
    const auto blend = options.Blend == Blending::Additive ? AddOffset : Accumulate;
    for (const BoundChannel& bound : Bind(clip).Channels) {
        Slot& slot = slots[bound.SlotIndex];
        if (!IsInMask(slot, options.Mask))
            continue;
        const AnimationChannel& channel = clip.Channels[bound.ChannelIndex];
        const Vector4 key = channel.Evaluate(time, clip.IsLooping ? clip.Duration : 0);
        // Lanes that the channel does not set get weight 0, so a channel for a single lane leaves
        // the other three to other channels or to the layers beneath.
        blend(slot, channel, key, bound.Lanes * (sample.Weight * options.Weight));
        slot.IsAnimated = true;
    }
}

// Walks from the field's object up to the animator's owner, so a listed name also admits
// everything below that object.
bool PoseBlender::IsInMask(const Slot& slot, std::span<const std::string> mask) const {
    if (mask.empty())
        return true;
    for (Ref<SceneObject> object = slot.Field.GetObject(); object; object = object->GetParent()) {
        if (IsListed(mask, object->Name))
            return true;
        // The owner's own name is still compared, but nothing above it counts.
        if (object == &animator.GetOwner())
            break;
    }
    return false;
}

void PoseBlender::Accumulate(Slot& slot, const AnimationChannel& channel, const Vector4& key, const Vector4& weight) {
    const Algebra algebra = slot.Field.GetAlgebra();
    const Vector4 sampled = KeyToValue(algebra, key);
    // A relative key is applied to the authored value, not to slot.Value, so in an overriding
    // layer it does not build on the layers beneath.
    const Vector4 value = channel.IsRelative ? WithOffset(algebra, slot.Authored, sampled) : sampled;
    // Quaternions of opposite sign would cancel out in the sum, so each is turned towards the sum
    // so far. The first one meets a zero sum and keeps its sign.
    slot.WeightedSum += Facing(algebra, value, slot.WeightedSum) * weight;
    slot.TotalWeight += weight;
}

void PoseBlender::Resolve(Slot& slot) {
    const Algebra algebra = slot.Field.GetAlgebra();
    // What the weights leave short of 1 is filled from the layers beneath. With a sum of 2.5 at
    // total weight 0.25 over a value of 2, the result is 2.5 + 2 * 0.75 = 4. At a total of 2 the
    // sum is halved and nothing shows through.
    const Vector4 beneath = Facing(algebra, slot.Value, slot.WeightedSum) * glm::max(1.f - slot.TotalWeight, 0.f);
    slot.Value = Settled(algebra, slot.WeightedSum / glm::max(slot.TotalWeight, 1.f) + beneath);
    // The next layer must start from empty sums, and Blend tells by TotalWeight which slots to
    // resolve.
    slot.WeightedSum = Vector4();
    slot.TotalWeight = Vector4();
}

void PoseBlender::AddOffset(Slot& slot, const AnimationChannel& channel, const Vector4& key, const Vector4& weight) {
    const Algebra algebra = slot.Field.GetAlgebra();
    Vector4 offset = KeyToValue(algebra, key);
    // Absolute keys count as the change since the channel's first key, so the start of the clip
    // adds nothing. There is a first key because Bind leaves out channels without any.
    if (!channel.IsRelative)
        offset = OffsetBetween(algebra, KeyToValue(algebra, channel.Keys.front().Value), offset);
    const Vector4 none = NoOffset(algebra);
    // Weight fades the offset in from the neutral one: a product offset of 1.5 at weight 0.5
    // becomes 1.25, and lanes of weight 0 stay neutral.
    const Vector4 share = glm::mix(none, Facing(algebra, offset, none), weight);
    slot.Value = WithOffset(algebra, slot.Value, Settled(algebra, share));
}

const PoseBlender::BoundClip& PoseBlender::Bind(const AnimationClip& clip) {
    if (const auto known = std::ranges::find(clips, clip.GetLifeToken(), &BoundClip::Clip); known != clips.end())
        return *known;
    // The clip is remembered even if none of its channels finds a field, so the search is not
    // repeated until RestoreFields. The reference holds because the loop below adds to slots, not
    // to clips.
    BoundClip& bound = clips.emplace_back(BoundClip{clip.GetLifeToken(), {}});
    for (size_t index = 0; index < clip.Channels.size(); ++index) {
        const AnimationChannel& channel = clip.Channels[index];
        const Ref<SceneObject> target = FindAnimationTarget(animator.GetOwner(), channel.Target);
        if (!target || channel.Keys.empty())
            continue;
        const FieldAddress address(channel.Field);
        // Without a lane in the address the channel sets all four lanes, otherwise just the one
        // named.
        Vector4 lanes(address.Lane ? 0.f : 1.f);
        if (address.Lane)
            lanes[*address.Lane] = 1;
        if (const auto field = AnimatedField::Find(*target, channel.ComponentType, address.Path))
            bound.Channels.push_back({index, FindOrAddSlot(*field), lanes});
    }
    return bound;
}

// Clips that animate the same field share its slot, which is where they blend. Callers keep an
// index, since adding a slot may move the others.
size_t PoseBlender::FindOrAddSlot(const AnimatedField& field) {
    const size_t index = std::ranges::find(slots, field, &Slot::Field) - slots.begin();
    if (index == slots.size())
        slots.push_back({.Field = field, .Authored = field.Read(), .Value = field.Read()});
    return index;
}

void PoseBlender::Commit() {
    for (Slot& slot : slots) {
        // A field that was animated last time but not now still has its authored value in Value,
        // so this one extra write restores it; after that it is left alone.
        if (slot.IsAnimated || slot.WasAnimated)
            Write(slot.Field, slot.Value);
        slot.Value = slot.Authored;
        slot.WasAnimated = std::exchange(slot.IsAnimated, false);
    }
    // Runs after the loop, when the slots are already reset, so a hook that calls back does not
    // disturb the iteration.
    FlipSwitches();
}

void PoseBlender::Write(const AnimatedField& field, const Vector4& value) {
    if (field.IsSwitch())
        switchChanges.push_back({field, value});
    else
        field.Write(value);
}

void PoseBlender::FlipSwitches() {
    // Reversed so that taking from the back keeps the order in which the changes were queued.
    std::ranges::reverse(switchChanges);
    while (!switchChanges.empty()) {
        const SwitchChange change = std::move(switchChanges.back());
        // The change leaves the list before it is written, so a hook that ends up here again goes
        // on with the rest instead of repeating it.
        switchChanges.pop_back();
        change.Field.Write(change.Value);
    }
}

// With the flag cleared, Commit no longer sees a field to restore and leaves the object's value as
// it is.
void PoseBlender::KeepCurrentValues() {
    for (Slot& slot : slots)
        slot.WasAnimated = false;
}

void PoseBlender::RestoreFields() {
    switchChanges.clear();
    for (const Slot& slot : slots)
        Write(slot.Field, slot.Authored);
    // Slots and clips go together, because bound channels hold slot indices. Both are gone before
    // the switches flip, so hooks find the blender empty and a new Bind reads the restored fields.
    slots.clear();
    clips.clear();
    FlipSwitches();
}

void PoseBlender::RememberAuthoredPose() {
    RememberChildren(animator.GetOwner());
}

// Records each parent before its children. The pose of the animator's owner itself is not
// included.
void PoseBlender::RememberChildren(const SceneObject& parent) {
    for (const std::unique_ptr<SceneObject>& child : parent.GetChildren()) {
        authoredPose.push_back({*child, child->GetLocalPosition(), child->GetLocalRotation(), child->GetLocalScale()});
        RememberChildren(*child);
    }
}

void PoseBlender::RestoreAuthoredPose() const {
    // Objects that are gone, or no longer below the animator, are passed over.
    for (const LocalPose& pose : authoredPose)
        if (pose.Object && pose.Object->IsChildOf(animator.GetOwner()))
            pose.Object->SetLocalPose(pose.Position, pose.Rotation, pose.Scale);
}

} // namespace Quenlo::Engine
