#pragma once

#include <vector>

#include "data/item/Lottery.h"
#include "mainscreen/Forward.h"
#include "mainscreen/frame/TaskDialog.h"
#include "rules/gacha/NormalGachaData.h"

namespace Vessil::MainGame::UI {

/// The full-screen panel on which gear, special moves and tactics are drawn and revealed, written
/// `<ItemLotteryPanel>`. The summon screen opens it for draws paid with gems or a video; a summon box waits its
/// turn among the pop-ups and then opens it by itself.
class ItemLotteryManager : public TaskDialog {
 public:
  enum class LotType { Gacha, GachaBox };
  using LotteryType = Vessil::Data::Lottery::LotteryType;

  // The draws in one box of each kind.
  static constexpr int LotItem1LotCount = 10, LotItem2LotCount = 30, LotItem3LotCount = 75;

  void Initialize(PlayerDataManager& playerData, ItemStatusIconControllerManager& itemStatusIconControllerManager,
                  TaskDialogManager& dialogs);

  /// Queues the opening of the boxes that the player holds. Each one gained after `Initialize` calls this by itself.
  void CheckLotItem();
  /// Whether the player holds a box, or the panel is open.
  bool IsPending() const;
  /// Opens the panel on a gem machine and makes the first pull. With too few gems, or a machine that is still locked,
  /// nothing happens.
  void LotteryGacha(GachaType type, GachaLotType gachaLotType, Action<> onEnd = {});
  /// One more pull of the same machine.
  void LotteryGacha(GachaLotType gachaLotType);
  /// Draws, grants and reveals. Answers the generator as the draw left it.
  Random Lottery(int count, LotteryType lotteryType, int seed, bool sendResult);
  void SetUI();

  Data::GachaDataController& GachaDataController() const;
  Node& CloseButtonObject() const;
  bool IsAnimation() const { return isAnimation; }
  void SetIsAnimation(bool value) { isAnimation = value; }

  /// Only stops automatic pulls that are running, and waits for the end of a reveal.
  void CloseDialog() override;

  void Fields(FieldList& field) override;

 private:
  /// Null unless it is a gem machine that the player has unlocked.
  NormalGachaData* ReleasedMachine(GachaType type) const;
  ItemStatusData& Gems() const;
  bool HasBox() const;
  /// False if there is none.
  bool OpenBox();
  void Open(LotType type, Action<> onEnd);
  void OnClickAuto();
  Task<> AutoGachaRoutine();

  TextEx* goldCountText = nullptr;
  TextEx* matatabiCountText = nullptr;
  TextEx* gemCountText = nullptr;
  GetDirectionItemIconScroll* scroll = nullptr;
  NormalGachaButton* gacha10Button = nullptr;
  NormalGachaButton* gacha33Button = nullptr;
  SelectStatusButton* autoButton = nullptr;
  Node* autoGachaLabel = nullptr;
  TextEx* autoGachaLabelText = nullptr;
  PlayerDataManager* playerDataManager = nullptr;
  TaskDialogManager* taskDialogManager = nullptr;
  std::vector<ItemStatusData*> lotItemStatusDataList;
  Vessil::Data::Lottery lottery;
  LotType lotType = LotType::Gacha;
  GachaType gachaType = GachaType::WeaponArmor;
  bool isAutoGacha = false, isAnimation = false;
  Action<> endCallback;
};

}  // namespace Vessil::MainGame::UI
