/*
 * Connects the buttons of the developer menu to what they open or do. One goes on to the normal
 * loading scene, one deletes the local data after a question, and two show the screens for server
 * saves and backups. Those screens are nodes of this same scene that are switched on here, and
 * they switch themselves off again.
 */
#include "startup/developer/DebugTopManager.h"

#include "core/Director.h"
#include "data/save/DataStore.h"
#include "engine/base/Log.h"
#include "engine/scene/FieldList.h"
#include "engine/text/Format.h"
#include "startup/developer/ChangeBackUpDataManager.h"
#include "startup/developer/ChangeSaveDataManager.h"
#include "startup/developer/DeveloperTools.h"
#include "ui/button/CommonButton.h"
#include "ui/screen/FadeManager.h"
#include "ui/screen/SceneManager.h"

namespace Vessil {
namespace {

// The files go first, so that ReloadPlayer brings the running game in line with the emptied store.
void DeleteLocalData() {
  DataStore::DeleteAllFiles();
  DeveloperTools::ReloadPlayer();
  Log::Info("データ削除");
}

}  // namespace

void DebugTopManager::Started() {
  // The game keeps its log quiet, and the tools report some failures nowhere else.
  Log::SetEnabled(true);
  gotoLoadingButton->SetClick([] { Director::I().Scene().LoadScene(SceneName::GameLoading); });
  // DeleteLocalData is passed on as the callback and runs only if the question is answered with
  // yes.
  deleteButton->SetClick([] { DeveloperTools::Confirm("データを削除してもよろしいですか？", DeleteLocalData); });
  // Activating the node is enough, since the screen requests its list when it is enabled.
  changeSaveDataButton->SetClick([this] { changeSaveDataManager->GetNode().SetActive(true); });
  changeBackUpDataButton->SetClick([this] { changeBackUpDataManager->GetNode().SetActive(true); });
  Director::I().Fade().FadeIn();
  Log::Info(Format("現在は {0} です。", "Production"));
}

void DebugTopManager::Fields(FieldList& field) {
  field("gotoLoadingButton", gotoLoadingButton);
  field("deleteButton", deleteButton);
  field("changeSaveDataButton", changeSaveDataButton);
  field("changeBackUpDataButton", changeBackUpDataButton);
  field("changeSaveDataManager", changeSaveDataManager);
  field("changeBackUpDataManager", changeBackUpDataManager);
}

}  // namespace Vessil
