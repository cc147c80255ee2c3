#pragma once

#include <vector>

#include "core/Namespaces.h"
#include "engine/Forward.h"
#include "engine/base/Handle.h"
#include "engine/scene/Component.h"

namespace Vessil::MainGame::UI {

/// The badge that says something can be done here, written `<NoticeIcon>` in layouts. It shows for a reason of its own
/// or for any badge that reports to it, so a chain from a row over its tab to the channel button lights up as a whole.
class NoticeIcon : public Component {
 public:
  /// In rising strength.
  enum class NoticeType { None, Movie, Normal };

  void SetActive(bool isActive);
  void SetActive(NoticeType type);
  /// A locked badge never shows.
  void SetLock(bool value);

  /// The new parent hears of this badge at its next `ActiveCheck`.
  void AddConnectIcon(NoticeIcon& icon);
  void RemoveConnectIcon(NoticeIcon& icon);

  /// Shows or hides the badge, and tells its parents.
  void ActiveCheck();
  /// Chooses the picture again, here and up the chain.
  void IconUpdate();
  /// The strongest reason among its own and those reported to it.
  NoticeType IconType() const { return iconType; }

  void Fields(FieldList& field) override;
  void Enabled() override;
  void Started() override;

 private:
  void ConnectActive(NoticeIcon& child, bool isActive);
  void SetIcon();
  std::vector<NoticeIcon*> Parents() const;

  Animator* animator = nullptr;
  Image* iconImage = nullptr;
  const Sprite* noticeIcon = nullptr;
  const Sprite* movieIcon = nullptr;
  std::vector<NoticeIcon*> connectIconList;
  std::vector<Handle<NoticeIcon>> addedIconList;  ///< Parents given by code, which may go before this badge does.
  bool isMovie = false;
  NoticeType noticeType = NoticeType::None, iconType = NoticeType::None;
  bool isLock = false;
  std::vector<Handle<NoticeIcon>> connectSourceIconList;
};

}  // namespace Vessil::MainGame::UI
