#pragma once

#include <string>

#include "engine/scene/Node.h"
#include "services/ads/AdVideo.h"
#include "ui/button/CommonScrollButton.h"

namespace Vessil {

/// A button that gives its reward for a rewarded video. It shows one of three looks: an ad mark while a video is due, a
/// free mark while the pass or the screen waives it, and a plain look when it is no ad button at all.
class AdButton : public CommonScrollButton {
 public:
  void SetClickReward(AdVideo kind, Action<> onReward);
  /// The same at release rather than after the click's animation.
  void SetUpReward(AdVideo kind, Action<> onReward);
  void SetAd(bool value);
  /// Waives the video for now.
  void SetAdIgnore(bool value);

  // Each may be null.
  TextEx* AdTextEx() const { return adTextEx; }
  TextEx* FreeTextEx() const { return freeTextEx; }
  TextEx* OtherTextEx() const { return otherTextEx; }

  // These two would bypass the video, and throw `std::logic_error`.
  void SetUp(Action<>) override;
  void SetClick(Action<>) override;
  void SetText(std::string text) override;
  void SetRichText(std::string text) override;
  void SetTextColor(Color color) override;

  void Fields(FieldList& field) override;
  void Created() override;

 private:
  Action<> BindReward(AdVideo kind, Action<> onReward);
  Task<> GetReward();
  void SetAdObject();

  Node* adObject = nullptr;
  TextEx* adTextEx = nullptr;
  Node* freeObject = nullptr;
  TextEx* freeTextEx = nullptr;
  Node* otherObject = nullptr;
  TextEx* otherTextEx = nullptr;
  bool isAd = true, isAdIgnore = false;
  AdVideo adVideo = AdVideo::None;
  Action<> onGetReward;
};

}  // namespace Vessil
