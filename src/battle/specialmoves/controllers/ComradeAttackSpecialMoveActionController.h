#pragma once

#include "battle/specialmoves/controllers/SpecialMoveActionControllerBase.h"

namespace Vessil::MainGame::Battle {

/// Owes one firing for every so many attacks of the comrades, and pays one a step. Its firings may run side by side.
class ComradeAttackSpecialMoveActionController : public SpecialMoveActionControllerBase {
 public:
  ComradeAttackSpecialMoveActionController(std::shared_ptr<const SkillContent> content,
                                           const ISpecialMoveStatusData& status, RarityType rarity)
      : SpecialMoveActionControllerBase(*content, status, rarity), skillContent(std::move(content)) {}

  using SpecialMoveActionControllerBase::EqualData;

  bool IsPossibleAction() const override { return invocationCount > 0; }
  bool EqualData(const SkillContent& content) const override { return &content == skillContent.get(); }
  void Initialize(const SpecialMoveContext& value) override;
  void Update() override;
  bool StartAction() override;
  void EndAction() override;
  void StatusUpdate() override;
  void Reset() override;
  void Clear() override;

 private:
  void ComradeAttackUnit();

  std::shared_ptr<const SkillContent> skillContent;
  float count = 0;          ///< Attacks towards the next firing.
  int invocationCount = 0;  ///< Firings owed.
};

}  // namespace Vessil::MainGame::Battle
