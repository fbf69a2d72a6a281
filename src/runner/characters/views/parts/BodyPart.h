#pragma once

namespace Quenlo::Vantrel::Runner {

/// The places on a character that code asks for by name.
enum class BodyPart {
    Pivot,
    Head,
    Body,
    Back,
    AddOn,
    LeftEye,
    RightEye,
    LeftEar,
    RightEar,
    LeftWrist,
    RightWrist,
    DorboWenzoLeftEar,
    DorboWenzoRightEar,
    FirsaLeftEar,
    FirsaRightEar,
};

} // namespace Quenlo::Vantrel::Runner
