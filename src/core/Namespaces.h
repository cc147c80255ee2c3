#pragma once

// Opens the game's namespaces to one another here, once, so that no file needs a using directive for them. This says
// nothing about layers: those are folders, and tools/check-layers holds the includes to them.

namespace Engine {}
namespace com::tolvek {}
namespace Vessil::Utility {}
namespace Vessil::Data::Network {}
namespace Vessil::Network {}
namespace Vessil::MainGame::Data {}
namespace Vessil::MainGame::Battle {}
namespace Vessil::MainGame::UI {}

namespace Vessil {
using namespace ::Engine;
using namespace ::com::tolvek;
using namespace ::Vessil::Utility;
using namespace ::Vessil::Data;
using namespace ::Vessil::Data::Network;
using namespace ::Vessil::Network;
}  // namespace Vessil

namespace Vessil::MainGame {
using namespace ::Vessil::MainGame::Data;
using namespace ::Vessil::MainGame::Battle;
using namespace ::Vessil::MainGame::UI;
}  // namespace Vessil::MainGame
