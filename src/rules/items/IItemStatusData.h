#pragma once

#include <string>

#include "core/Namespaces.h"
#include "core/define/RarityType.h"
#include "core/utility/INumeralEx.h"
#include "engine/Forward.h"

namespace Vessil::MainGame::Data {

/// The two halves of a reward line; either may be empty.
struct CountAndName {
  std::string CountText;
  std::string NameText;
};

/// Anything that can be shown or granted as an item.
class IItemStatusData {
 public:
  virtual ~IItemStatusData() = default;

  virtual int Id() const = 0;
  virtual std::string Name() const = 0;
  virtual std::string Description() const = 0;
  virtual RarityType Rarity() const = 0;
  virtual const Sprite* IconSprite() const = 0;
  virtual bool Has() const = 0;
  virtual std::string CountText(const INumeralEx& count) const { return count.ToString(); }
  virtual CountAndName CountAndNameText(const INumeralEx& count) const { return {count.ToString(), Name()}; }
  /// Whether that many more would pass the item's cap.
  virtual bool OverCheck(const INumeralEx& value) const = 0;
};

}  // namespace Vessil::MainGame::Data
