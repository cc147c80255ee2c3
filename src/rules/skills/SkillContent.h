#pragma once

#include <memory>
#include <vector>

#include "rules/skills/SkillData.h"

namespace Vessil::MainGame::Data {

/// A skill row bound to its request. It reads the game's state as it is now, so it never needs rebuilding. This base
/// class is the row that asks for nothing.
class SkillContent {
 public:
  SkillContent(const class SkillData& skillData, int id) : skillData(skillData), id(id) {}
  virtual ~SkillContent() = default;

  /// The id of the request row; 0 without one.
  int Id() const { return id; }
  const class SkillData& SkillData() const { return skillData; }
  Vessil::SkillType SkillType() const { return skillData.SkillType(); }
  int StatusId() const { return skillData.StatusId(); }
  SpecialMoveType SkillSpecialMove() const { return skillData.SkillSpecialMove(); }
  SpecialMoveCategory SkillSpecialMoveCategory() const { return skillData.SkillSpecialMoveCategory(); }
  KnowledgeType SkillKnowledge() const { return skillData.SkillKnowledge(); }

  bool IsDataValidity() const { return skillData.IsValidity(); }
  /// Whether the request is met.
  virtual bool IsContentValidity() const { return true; }
  bool IsValidity() const { return IsDataValidity() && IsContentValidity(); }

  /// The row's value, times the count of a counted request.
  virtual float Value() const { return skillData.Value(); }
  float AddValue() const { return Value() - skillData.Value(); }

  /// The parts of a multi-request; empty for every other content.
  virtual const std::vector<std::shared_ptr<const SkillContent>>& SubContentList() const;

  /// This content if it is a `T`, or else the first of its parts that is; null if none is.
  template <class T>
  const T* IsType() const {
    if (const T* self = dynamic_cast<const T*>(this)) return self;
    for (const auto& part : SubContentList()) {
      if (const T* found = part->template IsType<T>()) return found;
    }
    return nullptr;
  }

 private:
  const class SkillData& skillData;
  int id;
};

/// Contents are shared: the battle may still hold one that its parent has replaced.
using SkillContents = std::vector<std::shared_ptr<const SkillContent>>;

}  // namespace Vessil::MainGame::Data
