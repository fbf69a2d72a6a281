/*
 * Defines the block types, path shapes and power-ups that the level data shares, and a test for
 * the blocks of a side path.
 */
#pragma once

#include "model/config/RunnerCameraType.h"

namespace Quenlo::Vantrel {

enum class BlockType {
    RaceStart,
    Basic,
    SpecialCrossroad,
    SpecialIntro,
    Special,
    Special2,
    SpecialOutro,
    SideCrossroad,
    SideIntro,
    Side,
    SideOutro,
    CheckPoint,
    Portal,
    Initial,
    Side1,
    Side2,
    Side3,
    Side4,
    Side5,
    SideTransition,
    SpecialIntro2,
};

/// The blocks between a side path's intro and its outro.
constexpr bool IsSidePath(BlockType type) {
    // The range test relies on `Side1` to `Side5` staying next to each other in the enum; a type
    // inserted between them would count as a side path.
    return type == BlockType::Side || (type >= BlockType::Side1 && type <= BlockType::Side5);
}

enum class PathShapeType {
    Straight,
    Curve,
    CrossroadSideRight,
    CrossroadClosed,
    CrossroadOpen,
    CrossroadSideLeft,
    CrossroadUnlock,
    SideOutroLeft,
    SideOutroRight,
};

enum class PowerUpType { Magnet, Shield, JetPack, SpeedBoost, None };

} // namespace Quenlo::Vantrel
