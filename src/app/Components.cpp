#include "app/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "ui/Components.h"

namespace Vessil {

void RegisterGameComponents() {
  ComponentRegistry& registry = ComponentRegistry::I();
  RegisterUiComponents(registry);
}

}  // namespace Vessil
