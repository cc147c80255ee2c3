#pragma once

#include "engine/scene/Component.h"
#include "mainscreen/frame/CharacterSkeletonGraphic.h"
#include "rules/comrades/ComradeStatusData.h"
#include "ui/text/TextEx.h"

namespace Vessil::MainGame::UI {

/// A comrade standing in an area, with the mark of how well the area suits it.
class AdventureMember : public Component {
 public:
  static Color TintOf(bool isSelect) { return isSelect ? Color::White() : Color{0.75f, 0.75f, 0.75f, 1}; }

  /// Null hides it.
  void SetComradeData(const ComradeStatusData* comrade, int areaId);
  void SetWorking(bool isWorking);
  /// Away from the middle it is dimmed, and too small for its rate.
  void SetSelect(bool isSelect);

  void Fields(FieldList& field) override;

 private:
  CharacterSkeletonGraphic* comradeUnit = nullptr;
  Node* forteObject = nullptr;
  Node* weakObject = nullptr;
  TextEx* rateValueText = nullptr;
};

}  // namespace Vessil::MainGame::UI
