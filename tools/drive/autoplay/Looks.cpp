/*
 * Answers what can be seen on the screen by walking the tree of active nodes afresh at each call
 * and keeping nothing.
 */
#include "drive/autoplay/Looks.h"

#include "engine/assets/Assets.h"
#include "engine/widgets/Image.h"
#include "ui/button/CommonButton.h"
#include "ui/button/NoticeIcon.h"

namespace Drive::Autoplay {

using namespace Vessil;
using MainGame::UI::NoticeIcon;

// Each slash is resolved by a search of its own, and a null result passes through the rest of the
// path. `within` itself is never a match.
Node* Named(const Node* within, std::string_view path) {
  if (!within || !within->IsActiveInHierarchy()) return nullptr;
  if (const auto slash = path.find('/'); slash != std::string_view::npos) {
    return Named(Named(within, path.substr(0, slash)), path.substr(slash + 1));
  }
  // The queue grows while it is walked, hence an index and not an iterator.
  std::vector<const Node*> queue{within};
  for (std::size_t next = 0; next < queue.size(); ++next) {
    for (Node* child : queue[next]->ActiveChildren()) {
      if (child->Name() == path) return child;
      queue.push_back(child);
    }
  }
  return nullptr;
}

bool IsOffered(const Node* button) {
  // An active node passed here must bear a `CommonButton`.
  if (!button || !button->IsActiveInHierarchy() || !button->GetComponent<CommonButton>()->IsEnable()) return false;
  const Engine::Sprite* greyFace = Engine::Assets::I().GetSprite("Ui/ButtonGrey");
  const auto isGrey = [greyFace](const Engine::Image& image) {
    return image.IsGrey() || image.GetSprite() == greyFace;
  };
  // One grey image at or below the button is enough to refuse it.
  return !Where<Engine::Image>(button, isGrey);
}

bool IsLit(const Node* button) {
  const NoticeIcon* badge = button ? button->GetComponentInChildren<NoticeIcon>() : nullptr;
  return badge && badge->IconType() == NoticeIcon::NoticeType::Normal;
}

}  // namespace Drive::Autoplay
