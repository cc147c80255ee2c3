#include "engine/scene/ComponentRegistry.h"
#include "mainscreen/frame/ChangeDialogButton.h"
#include "mainscreen/frame/ChannelButton.h"
#include "mainscreen/frame/ChannelButtonManager.h"
#include "mainscreen/frame/CharacterFigure.h"
#include "mainscreen/frame/FullScreen.h"
#include "mainscreen/frame/MoveRawImage.h"
#include "mainscreen/frame/NoticeDialog.h"
#include "mainscreen/frame/NoticeIcon.h"
#include "mainscreen/frame/ScreenButton.h"
#include "mainscreen/frame/SelectStatusButton.h"
#include "mainscreen/frame/TaskDialog.h"
#include "mainscreen/frame/ZoomMap.h"

namespace Vessil::MainGame::UI {

void RegisterFrameComponents(ComponentRegistry& registry) {
  registry.Add<ChannelButton, ChannelButtonManager, ChangeDialogButton, ScreenButton, TaskDialog, FullScreen>();
  registry.Add<NoticeIcon, NoticeDialog, SelectStatusButton, MoveRawImage, ZoomMap>();
  registry.Add<CharacterSkeletonGraphic, CharacterFigure>();
}

}  // namespace Vessil::MainGame::UI
