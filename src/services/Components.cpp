/*
 * Adds the ad, notification, purchase and tracking components to the registry it is given. A new
 * component of this layer needs its place in these lists to be registered here.
 */
#include "services/Components.h"

#include "engine/scene/ComponentRegistry.h"
#include "services/ads/AdButton.h"
#include "services/ads/AdManager.h"
#include "services/notifications/FirebaseInit.h"
#include "services/notifications/NotificationManager.h"
#include "services/purchase/PurchaseManager.h"
#include "services/tracking/TrackingManager.h"

namespace Vessil {

void RegisterServiceComponents(ComponentRegistry& registry) {
  registry.Add<AdManager, NotificationManager, PurchaseManager, TrackingManager>();
  registry.Add<AdButton, FirebaseInit>();
}

}  // namespace Vessil
