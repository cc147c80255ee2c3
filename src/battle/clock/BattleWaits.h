#pragma once

#include "core/Namespaces.h"
#include "engine/task/Task.h"

namespace Vessil::MainGame::Battle {

/// Waits for that much sped-up time, counted in frames and only while a battle runs.
Task<> WaitForBattleSeconds(float timer);

/// Waits that are counted in fixed steps, and only while a battle runs.
namespace WaitForBattleUpdate {

/// Until the next fixed step in which a battle runs.
Task<> Wait();
/// For that much sped-up time; not at all for none.
Task<> Wait(float time);

}  // namespace WaitForBattleUpdate

}  // namespace Vessil::MainGame::Battle
