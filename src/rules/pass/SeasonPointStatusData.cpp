/*
 * Supplies the id, texts and icon of season points, fetching the icon once at construction and the
 * texts on each call.
 */
#include "rules/pass/SeasonPointStatusData.h"

#include "core/Director.h"
#include "core/define/ItemKind.h"
#include "core/localization/Localization.h"
#include "data/assets/ResourceManager.h"

namespace Vessil::MainGame::Data {

SeasonPointStatusData::SeasonPointStatusData()
    : iconSprite(Director::I().Resource().GetExceptionIconItem(ResourceManager::SeasonPointFileName)) {}

// The number of the item kind itself serves as the id.
int SeasonPointStatusData::Id() const { return static_cast<int>(ItemKind::SeasonPoint); }

std::string SeasonPointStatusData::Name() const { return Localization::GetText("Pass/SeasonPoint"); }

std::string SeasonPointStatusData::Description() const { return Localization::GetText("Pass/SeasonPointDescription"); }

}  // namespace Vessil::MainGame::Data
