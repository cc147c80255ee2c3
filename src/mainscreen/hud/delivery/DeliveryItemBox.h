#pragma once

#include <array>
#include <string>

#include "core/define/ItemType.h"
#include "core/utility/NumeralEx.h"
#include "core/utility/Reference.h"
#include "engine/base/Action.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "rules/Forward.h"

namespace Vessil::MainGame::UI {

/// The parcel of gems, gold or matatabi that drifts down across the field about once a minute. Its node is the area
/// that it falls through.
class DeliveryItemBox : public Component {
 public:
  static constexpr std::array ItemTypeList{ItemType::Gem, ItemType::Gold, ItemType::Matatabi};
  /// The least and the most seconds between parcels.
  static constexpr std::pair<float, float> AppearanceSpanTime{60, 80};
  static constexpr float Speed = -30;

  /// The clip in which a parcel of that kind falls.
  static std::string ClipName(ItemType type);

  /// A parcel falls only while `isBattle` holds.
  void Initialize(const StageDataController& stages, Reference<bool> isBattle, Action<ItemType, NumeralEx> onClick);
  /// Drops a parcel, or takes it away and starts the wait for the next.
  void SetDelivery(bool value);
  void ResetTime() { SetDelivery(false); }

  void Fields(FieldList& field) override;
  void FrameUpdate() override;

  Event<> OnAppearance;

 private:
  void FillParcel();
  void PlaceParcel();

  SkeletonGraphic* deliveryItem = nullptr;
  Engine::Button* button = nullptr;
  bool isAppearance = false;
  float appearanceSpanTimer = 0;
  float underPosition = 0;
  const StageDataController* stageDataController = nullptr;
  Reference<bool> isBattle;
  ItemType itemType = ItemType::Gem;
  NumeralEx itemCount;
};

}  // namespace Vessil::MainGame::UI
