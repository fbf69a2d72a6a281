#pragma once

namespace Quenlo::Vantrel {

class EraCatalogEntry;

/// Throws `InvalidConfigException` for an era in which a run could stall: one that lacks a stage, a block that the
/// flow will ask for, a piece to dress a block with, or a template that is placed or spawned. `cook` runs it.
void CheckEraTrack(const EraCatalogEntry& era);

} // namespace Quenlo::Vantrel
