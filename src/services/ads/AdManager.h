#pragma once

#include <memory>

#include "core/Namespaces.h"
#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "engine/task/CompletionSource.h"
#include "services/ads/AdVideo.h"
#include "services/ads/GdprUtility.h"
#include "services/ads/IRewardedAdController.h"
#include "services/ads/TapjoyController.h"

namespace Vessil {

/// Shows every rewarded video and the offer wall: it keeps one ad preloaded, mutes the game during a show and tells the
/// player when something went wrong. The flows belong to the manager, so they run to their end and put everything back
/// even if whoever asked has gone.
class AdManager : public Component {
 public:
  /// How long a request waits for its ad, in real seconds.
  static constexpr double LoadPatience = 20;

  /// Connects the offer wall.
  void Initialize();
  /// Once consent allows ads, starts that network and preloads from it.
  void SelectAdPlatform(AdPlatform platform);

  /// Answers whether the reward is earned. With the ad-skip pass it is, at once. A player who has not answered the ad
  /// question is asked it first.
  Task<bool> Request(AdVideo adVideo);
  /// Or showing the offer wall.
  bool IsPlayingVideo() const { return isPlayingVideo; }
  void OpenDebugger();

  Task<> RequestOfferwall();
  /// Takes the whole balance from the service and answers it. `grant` adds it to the stored messages, which are written
  /// together with a note of the payment before the service is told; so it is paid once, whatever happens meanwhile.
  Task<int> PayOfferwallReward(Action<int> grant);

  /// Drops every subscriber of `OnCompletedAdVideo`.
  void CompleteCallbackReflesh() { OnCompletedAdVideo.Clear(); }

  /// After every earned or skipped video, before `Request` answers.
  Event<> OnCompletedAdVideo;

 private:
  enum class AdRequestType { None, Loading, Complete, Failure };

  Task<> SwitchPlatform(AdPlatform platform);
  void AdRequest();
  Task<> Preload();
  Task<> PlayVideo(AdVideo adVideo, CompletionSource<bool> isEarned);
  Task<> VisitOfferwall(CompletionSource<> ended);

  GdprUtility consent;
  TapjoyController tapjoyController;
  std::unique_ptr<IRewardedAdController> rewardedAd;
  AdRequestType adRequestType = AdRequestType::None;
  TaskHandle platformTask, adLoadTask;
  bool isPlayingVideo = false;
};

}  // namespace Vessil
