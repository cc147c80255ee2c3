#pragma once

#include "battle/specialmoves/controllers/SpecialMoveCoolTimeActionControllerBase.h"

namespace Vessil::MainGame::Battle {

/// Fires the move of a passive skill every so many seconds, whatever the auto switch says.
class SkillSpecialMoveActionController : public SpecialMoveCoolTimeActionControllerBase {
 public:
  SkillSpecialMoveActionController(std::shared_ptr<const SkillContent> content, const ISpecialMoveStatusData& status,
                                   RarityType rarity)
      : SpecialMoveCoolTimeActionControllerBase(*content, status, rarity), skillContent(std::move(content)) {}

  using SpecialMoveCoolTimeActionControllerBase::EqualData;

  float CoolTime() const override;
  bool EqualData(const SkillContent& content) const override { return &content == skillContent.get(); }
  void StatusUpdate() override;

 private:
  std::shared_ptr<const SkillContent> skillContent;
};

}  // namespace Vessil::MainGame::Battle
