#pragma once

#include <array>
#include <string>
#include <vector>

#include "mainscreen/Forward.h"
#include "ui/dialog/BaseDialog.h"

namespace Vessil::MainGame::UI {

/// Who the hero or a comrade is. A comrade tells one more thing about itself with each evolution.
class ProfileDialog : public BaseDialog {
 public:
  /// Needed for paging through the comrades.
  void Initialize(const ComradeStatusController& controller);
  /// Null shows the hero.
  void OpenDialog(const ComradeStatusData* comrade);
  bool IsHero() const { return !statusData; }

  void Fields(FieldList& field) override;

 private:
  using BaseDialog::OpenDialog;

  void SetData(const ComradeStatusData* comrade);
  void SetComradeData(const ComradeStatusData& comrade);
  void SetHeroData();
  /// Birthday, tastes, likes and dislike, of which the first `knownCount` show.
  void SetFacts(const std::array<std::string, 4>& facts, int knownCount);

  CharacterFigure* figure = nullptr;
  TextEx *nameText = nullptr, *evolutionCountText = nullptr, *openTermText = nullptr, *profileText = nullptr;
  CommonButton *leftButton = nullptr, *rightButton = nullptr;
  std::vector<TextEx*> factTexts;
  std::vector<Node*> releaseRequestObjects;
  const ComradeStatusData* statusData = nullptr;
};

}  // namespace Vessil::MainGame::UI
