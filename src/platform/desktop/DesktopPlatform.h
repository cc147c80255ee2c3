#pragma once

#include "platform/desktop/DesktopAdNetwork.h"
#include "platform/desktop/DesktopConsent.h"
#include "platform/desktop/DesktopGameService.h"
#include "platform/desktop/DesktopNotifications.h"
#include "platform/desktop/DesktopOfferwall.h"
#include "platform/desktop/DesktopPush.h"
#include "platform/desktop/DesktopReview.h"
#include "platform/desktop/DesktopShare.h"
#include "platform/desktop/DesktopStore.h"
#include "platform/desktop/DesktopTracking.h"
#include "platform/desktop/browser/DesktopBrowser.h"

namespace com::tolvek {

/// A stand-in for every outside service. Each really completes its flow, and nothing leaves the machine: what they
/// remember lies in the home folder under `platform/`. Needs the engine's runtime.
struct DesktopPlatform : Service<DesktopPlatform> {
  DesktopAdNetwork directAds{"House ads"}, mediatedAds{"House ads, mediated"};
  AdNetworks adNetworks{directAds, mediatedAds};
  DesktopConsent consent;
  DesktopOfferwall offerwall;
  DesktopStore store;
  DesktopTracking tracking;
  DesktopNotifications notifications;
  DesktopPush push;
  DesktopGameService gameService;
  DesktopReview review;
  DesktopShare share;
  DesktopBrowser browser;
};

}  // namespace com::tolvek
