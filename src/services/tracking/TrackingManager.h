#pragma once

#include <string_view>

#include "core/Namespaces.h"
#include "core/define/ShopItemType.h"
#include "engine/scene/Component.h"
#include "platform/store/PurchaseProduct.h"
#include "services/ads/AdVideo.h"

namespace Vessil {

/// Reports milestones to the attribution service, by event token, and to the analytics service, by name. It keeps no
/// state and reports nothing back; on a platform without those services it does nothing.
class TrackingManager : public Component {
 public:
  static constexpr auto Reincarnation = "reincarnation", ReincarnationCount = "reincarnationcount";

  void Initialize();
  void TrackEventFirstStartup();
  /// `saleId` is the index of the offer's row that was bought.
  void TrackEventShopItemType(ShopItemType shopItemType, int saleId, const PurchaseProduct& product);
  void TrackEventHeroLevel(int level);
  void TrackEventRankingClass(int rankingClass);
  void TrackEventAdVideo(AdVideo adVideo);
  void TrackEventReincarnation(int count);
  /// An empty token sends nothing. A product adds its price as revenue.
  void TrackEventAdjust(std::string_view token, const PurchaseProduct* product = nullptr);

  void TrackEventHeroLevelFirebase(int level);
  void TrackEventReincarnationFirebase(int count);
  void TrackEventLogin();
  void SetFirebaseUserId();

  /// While set, nothing goes to the analytics service.
  bool IsDebug() const { return isDebug; }
  void SetIsDebug(bool value) { isDebug = value; }

  void Created() override;

 private:
  bool SendsAnalytics() const;

  bool isDebug = false;
};

}  // namespace Vessil
