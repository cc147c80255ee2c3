#pragma once

#include <gmock/gmock.h>

#include "core/Director.h"
#include "data/master/MasterDataManager.h"

namespace Vessil {

/// A director whose master tables start empty.
class MasterFixture : public testing::Test {
 protected:
  MasterFixture() { director.managers.masterData = &masterData; }

  MasterDataManager masterData;
  Director director;
};

}  // namespace Vessil
