#include "app/Components.h"

namespace Vessil {

void RegisterGameComponents() {}

}  // namespace Vessil
