#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "startup/Forward.h"

namespace Vessil {

/// The developer scene, for playing with prepared saves. No part of the game leads here: a debug build starts in it
/// when given `--developer`.
class DebugTopManager : public Component {
 public:
  static constexpr auto Scene = "DebugTop";

  void Fields(FieldList& field) override;
  void Started() override;

 private:
  CommonButton* gotoLoadingButton = nullptr;
  CommonButton* deleteButton = nullptr;
  CommonButton* changeSaveDataButton = nullptr;
  CommonButton* changeBackUpDataButton = nullptr;
  ChangeSaveDataManager* changeSaveDataManager = nullptr;
  ChangeBackUpDataManager* changeBackUpDataManager = nullptr;
};

}  // namespace Vessil
