#pragma once

#include <vector>

#include "rules/skills/SkillContent.h"

namespace Vessil::MainGame::Data {

/// Anything that owns skill rows and can be equipped in a `SkillManager`.
class ISkillParent {
 public:
  virtual ~ISkillParent() = default;

  virtual int Id() const = 0;
  /// The rows must stay where they are for as long as the parent lives.
  virtual std::vector<const SkillData*> SkillDataList() const = 0;
  /// Whether a skill counts only when all those with lower numbers do.
  virtual bool IsRequestConnection() const { return false; }

  /// One for each row, in the same order, once a skill manager has been given this parent.
  const SkillContents& SkillContentList() const { return skillContentList; }
  void SetSkillContent(SkillContents contents) { skillContentList = std::move(contents); }

 protected:
  /// For `SkillDataList`, from a list of rows or of pointers to them.
  static std::vector<const SkillData*> ListSkills(const auto& rows) {
    std::vector<const SkillData*> list;
    for (const auto& row : rows) {
      if constexpr (requires { *row; }) {
        list.push_back(&*row);
      } else {
        list.push_back(&row);
      }
    }
    return list;
  }

 private:
  SkillContents skillContentList;
};

}  // namespace Vessil::MainGame::Data
