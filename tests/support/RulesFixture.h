#pragma once

#include <gtest/gtest.h>

#include "support/RulesHarness.h"

namespace Testing {

/// The base of rule tests, which are written in `Vessil::MainGame::Data`: alter `tables` or the `DataStore`, `Boot()`,
/// and act through `player`.
class RulesFixture : public testing::Test, public RulesHarness {};

}  // namespace Testing
