#pragma once

#include <string>

#include "core/names/TabooWordCheck.h"
#include "engine/widgets/TextInput.h"
#include "rules/ranking/RankingBattleDataController.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::Utility {

/// Asks for a nickname, and keeps it within bounds while it is typed. It saves nothing: the accepted name goes to the
/// caller.
class NickNameDialog : public BaseDialog {
 public:
  /// Counted in Shift_JIS, where a full-width character takes two.
  static constexpr int MaxNameByte = 24;

  /// For a player who has an account: a name is accepted once the servers have it.
  void Initialize(const MainGame::Data::RankingBattleDataController& ranking);
  /// For one who has none yet: a name is only checked, and the dialog stays open.
  void CreateAccountInitialize();
  using BaseDialog::OpenDialog;
  void OpenDialog(std::string name, Action<std::string> onDecided);
  /// Tells the player if the name will not do.
  bool NameCheck(const std::string& name) const;

  void Fields(FieldList& field) override;

 private:
  void Initialize();
  void OnNameValueChanged(std::string value);
  Task<> ChangeName(std::string name);

  TextInput* userNameInpuField = nullptr;
  CommonButton *nameChangeButton = nullptr, *cancelButton = nullptr;
  TabooWordCheck tabooWordCheck;
  const MainGame::Data::RankingBattleDataController* rankingBattleDataController = nullptr;
  Action<std::string> onDecision;
};

}  // namespace Vessil::Utility
