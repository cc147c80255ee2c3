/*
 * Hands out references to managers that live elsewhere. Each accessor takes one pointer from the
 * shared `managers` struct and passes it through Need, which checks it and turns it into a
 * reference. A pointer therefore has to be filled in before its accessor is first used, while
 * those that nobody asks for may stay null.
 */
#pragma once

#include <cassert>

#include "core/Forward.h"
#include "core/Namespaces.h"
#include "engine/base/Service.h"

namespace Vessil {

// Declarations are enough here, since only pointers and references are handed around. Code that
// calls a manager must include that manager's own header.
class AdManager;
class BackKeyManager;
class DialogManager;
class FadeManager;
class NotificationManager;
class OverlayManager;
class PurchaseManager;
class SceneManager;
class SoundManager;
class TrackingManager;

namespace Data {
class MasterDataManager;
class ResourceManager;
class SkeletonDataAssetManager;
}  // namespace Data

/// The way to every application-wide manager: `Director::I().Sound()`. It only points at them, so that any layer can
/// reach the managers below it; the application builds them and fills in `managers`, and a test fills in those it
/// needs. Code that may run during teardown asks `Director::IsNull()` first.
class Director : public Service<Director> {
 public:
  // The accessors are const but give out managers that can be changed: the constness covers the
  // pointer, not what it points at.
  OverlayManager& Overlay() const { return Need(managers.overlayManager); }
  BackKeyManager& Backkey() const { return Need(managers.backKeyManager); }
  UserCommonManager& UserCommon() const { return Need(managers.userCommonManager); }
  SceneManager& Scene() const { return Need(managers.sceneManager); }
  FadeManager& Fade() const { return Need(managers.fadeManager); }
  DialogManager& Dialog() const { return Need(managers.dialogManager); }
  FontManager& Font() const { return Need(managers.fontManager); }
  SoundManager& Sound() const { return Need(managers.soundManager); }
  AdManager& Ad() const { return Need(managers.adManager); }
  NotificationManager& Notification() const { return Need(managers.notificationManager); }
  PurchaseManager& Purchase() const { return Need(managers.purchaseManager); }
  SchemeManager& Scheme() const { return Need(managers.schemeManager); }
  TrackingManager& Tracking() const { return Need(managers.trackingManager); }
  ResourceManager& Resource() const { return Need(managers.resource); }
  SkeletonDataAssetManager& SkeletonDataAsset() const { return Need(managers.skeletonDataAsset); }
  MasterDataManager& MasterData() const { return Need(managers.masterData); }
  TemporaryDataStorage& Storage() const { return Need(managers.storage); }

  // Owns nothing: whoever fills in a pointer keeps the manager alive for as long as it may be
  // reached from here. A new manager needs a pointer here and an accessor above.
  struct Managers {
    OverlayManager* overlayManager = nullptr;
    BackKeyManager* backKeyManager = nullptr;
    UserCommonManager* userCommonManager = nullptr;
    SceneManager* sceneManager = nullptr;
    FadeManager* fadeManager = nullptr;
    DialogManager* dialogManager = nullptr;
    FontManager* fontManager = nullptr;
    SoundManager* soundManager = nullptr;
    AdManager* adManager = nullptr;
    NotificationManager* notificationManager = nullptr;
    PurchaseManager* purchaseManager = nullptr;
    SchemeManager* schemeManager = nullptr;
    TrackingManager* trackingManager = nullptr;
    ResourceManager* resource = nullptr;
    SkeletonDataAssetManager* skeletonDataAsset = nullptr;
    MasterDataManager* masterData = nullptr;
    TemporaryDataStorage* storage = nullptr;
  } managers;

 private:
  template <class T>
  static T& Need(T* manager) {
    // A string literal counts as true, so only the pointer decides, and the text shows up in the
    // failure message. Builds with NDEBUG leave the check out.
    assert(manager && "this manager was not given to the director");
    return *manager;
  }
};

}  // namespace Vessil
