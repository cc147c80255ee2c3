#pragma once

#include <array>
#include <numeric>

#include "core/TaskResult.h"
#include "core/define/SeDefine.h"
#include "engine/scene/Component.h"
#include "screens/Forward.h"

namespace Vessil {

/// The title screen. Behind one gauge it loads the tables, sounds and pictures and talks to the servers, and parks
/// their answers in the temporary storage for the game scene. A tap then starts the game, creating the account first
/// if there is none. While the account is locked for a transfer or is being deleted, or its save or its password is
/// no good, only support and the account screens work.
class GameLoadingManager : public Component {
 public:
  /// The pieces of work that run side by side.
  enum class ProgressType { MasterData, AppData, Sound, Resource, OtherServer, ServerTime, Cooperation };
  /// The share of the gauge that each has.
  static constexpr std::array<float, 7> ProgressList{10, 5, 10, 50, 10, 5, 10};
  static constexpr float TotalProgress = std::accumulate(ProgressList.begin(), ProgressList.end(), 0.0f);

  /// Always loaded, or loaded by the scene that plays them.
  static constexpr std::array ExclusionLoadingSe{SeDefine::Prologue,         SeDefine::None,
                                                 SeDefine::CommonButtonOk,   SeDefine::CommonButtonBeep,
                                                 SeDefine::CommonDialogOpen, SeDefine::CommonDialogClose,
                                                 SeDefine::CommonScroll,     SeDefine::TitleTap};

  /// Moves the server's waiting messages into the message box.
  static void MessageReceave(Action<> onComplete, Action<int> onError);
  /// Logs in to the partner apps' server, with a new password if it has none that works, and parks the links and
  /// missions.
  static Task<TaskResult<>> LoginCooperation();

  void Fields(FieldList& field) override;
  void Started() override;
  void FrameUpdate() override;
  void Disabled() override;

 private:
  bool IsLock() const { return isAccountLock || isUserDataDelete || isStopped; }
  float& Progress(ProgressType type) { return progressTypeList[static_cast<std::size_t>(type)]; }

  // The screen and the local loading: GameLoadingManager.cpp.
  /// Answers whether a transfer is waiting to go on.
  bool InitializeDataTransfer();
  /// Mends what it can, tells the player of the rest, and stops the title if the save cannot be played.
  void CheckSave();
  void OnFadedIn(bool isTransferPending);
  void ShowPlayer();
  void Lock();
  void ReloadUserState();
  void LoadAssets();
  Task<> OnMasterDataLoadComplete();
  Task<> OnClickScreenButton();
  Task<> EnterGame();

  // GameLoadingServer.cpp.
  void StartLogins();
  void LogIn();
  void OnLoginRefused(int errorCode);
  /// For a failure that starting again would only repeat: leaves support and the account screen in reach.
  void Stop();
  Task<> AppData();
  Task<> ServerTime();
  Task<TaskResult<>> OnLoginTask();
  /// Tells the server of the new life once the login has succeeded, and keeps the loading indicator up while it does.
  Task<> ReportReincarnation();

  // GameLoadingAccount.cpp.
  Task<TaskResult<>> CreateUser();
  Task<bool> AskLanguage();
  Task<bool> AskTerms();
  Task<TaskResult<>> SetUpProfile();

  Image* titleLogoImage = nullptr;
  const Sprite* titleLogoJP = nullptr;
  const Sprite* titleLogoEN = nullptr;
  const Sprite* titleLogoKR = nullptr;
  const Sprite* titleLogoTW = nullptr;
  const Sprite* titleLogoCN = nullptr;
  Engine::Button* screenButton = nullptr;
  Node* loadingGaugeParent = nullptr;
  Image* loadingGaugeImage = nullptr;
  Node* tapToStartObject = nullptr;
  TextEx* userStatusText = nullptr;
  CommonButton* supportButton = nullptr;
  CommonButton* changeDeviceButton = nullptr;
  DataTransferController* dataTransferController = nullptr;
  UserDataDeleteDialog* userDataDeleteDialog = nullptr;
  ChangeLanguageDialog* changeLanguageDialog = nullptr;
  TermsOfUseDialog* termsOfUseDialog = nullptr;
  CommonDialog* prologueDialog = nullptr;

  std::array<float, ProgressList.size()> progressTypeList{};  ///< Each from 0 to 1.
  bool isAccountLock = false, isUserDataDelete = false, isCreateCompleteAccount = false;
  bool isPrologue = false, isLoadComplete = false;
  bool isStopped = false;      ///< The save is not whole, its password is refused, or the clock is wrong.
  bool isLogin = false;        ///< This scene's login to the game's server has succeeded.
  bool hasMasterData = false;  ///< The tables are in, and the asset loader has gone on to the pictures.
};

}  // namespace Vessil
