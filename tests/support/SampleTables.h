#pragma once

#include "data/master/MasterTables.h"

namespace Testing {

/// A small game with round numbers and at least one row in every table, for tests that must not depend on the balance.
Vessil::Data::MasterTables SampleTables();

}  // namespace Testing
