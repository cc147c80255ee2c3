#pragma once

#include <string>

#include "core/Namespaces.h"
#include "engine/scene/Component.h"
#include "ui/Forward.h"

namespace Vessil::MainGame::UI {

/// One line of the rate dialog. It shows its first value at once; a change is uncovered in three phases.
class StatusChange : public Component {
 public:
  // In percent.
  void SetRate(float value) { SetRate(value, value); }
  void SetRate(float value1, float value2);
  void SetLevel(int value);
  void SetLevel(int value1, int value2);
  /// 0 is the arrow, 1 the new value and 2 the mark of a rise.
  void SetActive(int phase);

  void Fields(FieldList& field) override;

 private:
  void SetTexts(std::string first, std::string second);

  TextEx* valueText1 = nullptr;
  TextEx* arrowText = nullptr;
  TextEx* valueText2 = nullptr;
  Node* upImageObject = nullptr;
  bool isChange = false, isUp = false;
};

}  // namespace Vessil::MainGame::UI
