#pragma once

/// Carries out a reincarnation that the game scene has asked for. It runs on the title, where no controller is alive,
/// and so works on the save files themselves. SaveKeys.inc says what becomes of each value; gems and dungeon tickets,
/// guardians, sacred treasures, boosts, the pass, messages and settings are kept.
namespace Vessil::ReincarnationReset {

/// Wipes the ending life and commits every file at once, so that an interruption leaves either life whole. Needs the
/// tables and a synchronised clock. Answers false, having changed nothing, if no reincarnation is pending or a save
/// file is broken.
bool Commit();

}  // namespace Vessil::ReincarnationReset
