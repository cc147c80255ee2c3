#include "ui/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "ui/decoration/GradationController.h"
#include "ui/decoration/SafeAreaPadding.h"
#include "ui/text/IntegerText.h"
#include "ui/text/NumeralText.h"

namespace Vessil {

void RegisterUiComponents(ComponentRegistry& registry) {
  registry.AddAs<TextEx>("Text");
  registry.Add<TextEx, IntegerText, NumeralText>();
  registry.Add<GradationController, SafeAreaPadding>();
}

}  // namespace Vessil
