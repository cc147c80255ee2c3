#pragma once

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "services/Forward.h"

namespace Vessil {

/// Runs once a launch, before anything is shown: it starts the platform's services and then loads the splash.
class FirstSceneManager : public Component {
 public:
  /// No `SceneName` has it, since nothing may come back here.
  static constexpr auto Scene = "First";

  void Fields(FieldList& field) override;
  void Started() override { Start(this, StartServices()); }

 private:
  Task<> StartServices();

  FirebaseInit* firebaseInit = nullptr;
};

}  // namespace Vessil
