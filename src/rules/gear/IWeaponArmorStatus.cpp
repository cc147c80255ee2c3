/*
 * Describes a weapon or armour piece by its formatted Value() alone.
 */
#include "rules/gear/IWeaponArmorStatus.h"

#include "engine/text/NumberFormat.h"

namespace Vessil::MainGame::Data {

std::string IWeaponArmorStatus::Description() const { return FormatNumber(Value()); }

}  // namespace Vessil::MainGame::Data
