#pragma once

#include <gtest/gtest.h>

#include "support/BattleHarness.h"

namespace Testing {

/// The base of battle tests, which are written in `Vessil::MainGame::Battle`.
class BattleFixture : public testing::Test, public BattleHarness {};

}  // namespace Testing
