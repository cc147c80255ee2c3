/*
 * Queues the chosen notices as web views, opens them as one list and waits until it is closed.
 * After a forced showing it records which notices have been seen, which `NoticesToShow` uses to
 * filter the next one.
 */
#include "core/Director.h"
#include "core/define/UrlDefine.h"
#include "data/save/DataStore.h"
#include "engine/task/CompletionSource.h"
#include "engine/task/Waits.h"
#include "rules/account/UserStatusManager.h"
#include "ui/dialog/DialogManager.h"

namespace Vessil::MainGame::Data {

Task<> UserStatusManager::OpenNoticeDataAsync(bool isForce) {
  const std::vector<NoticeData> notices = NoticesToShow(isForce);
  if (notices.empty()) co_return;

  DialogManager& dialogs = Director::I().Dialog();
  for (const NoticeData& notice : notices) {
    dialogs.AddWebViewData(UrlDefine::InformationPath() + notice.Path.Text(), notice.IsFullScreen);
  }
  const CompletionSource closed;
  dialogs.OpenWebViewList([closed] { closed.TrySetResult(); });
  co_await closed;
  // A change of scene closes them unread, and ends this task before the next frame.
  co_await NextFrame();

  if (!isForce) co_return;
  // Rebuilt from `noticeDataList` and not from the filtered `notices`; otherwise must-read notices
  // seen earlier would lose their mark and appear again. Ids that are no longer in the news drop
  // out.
  alreadyNoticeInfoIdList.clear();
  for (const NoticeData& notice : noticeDataList) alreadyNoticeInfoIdList.push_back(notice.Id);
  DataStore::Other::SaveAlreadyNoticeInfoIdList(alreadyNoticeInfoIdList);
}

}  // namespace Vessil::MainGame::Data
