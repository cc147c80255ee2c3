#pragma once

#include <map>
#include <span>
#include <vector>

#include "engine/base/Event.h"
#include "rules/Forward.h"
#include "rules/skills/ISkillParent.h"
#include "rules/skills/SkillUpdateType.h"

namespace Vessil::MainGame::Data {

/// Totals the skills of one controller's equipped parents by skill key. Changing the parents or the equipped set
/// recomputes nothing: the owner calls `SkillUpdate` when the totals should follow.
class SkillManager : public Object {
 public:
  /// The sum of one key's contents in force.
  struct Total {
    int Id = 0;
    float Value = 0;
  };

  explicit SkillManager(MainSkillManager& mainSkillManager);
  SkillManager(const SkillManager&) = delete;

  /// Builds the parent's contents, and makes it the only parent.
  void SetSkillData(ISkillParent& skillParent);
  /// The same for a list of parents, or of pointers to them.
  template <class List>
    requires(!std::derived_from<std::remove_cvref_t<List>, ISkillParent>)
  void SetSkillData(List&& parents) {
    skillParentList.clear();
    for (auto& parent : parents) {
      if constexpr (requires { *parent; }) {
        AddParent(*parent);
      } else {
        AddParent(parent);
      }
    }
  }

  void SetSkillEquip(std::span<const int> idList);
  void AddSkillEquip(std::span<const int> idList);
  void AddSkillEquip(int id);
  void RemoveSkillEquip(std::span<const int> idList);
  void RemoveSkillEquip(int id);
  void ClearSkillEquip() { equipList.clear(); }

  /// Does nothing until the main manager has started calculating.
  void SkillUpdate();

  /// In ascending order of key.
  const std::vector<Total>& TotalList() const { return valueTotalList; }
  std::vector<int> SkillIdList() const;
  /// The changes that could alter the totals.
  SkillUpdateTypes SkillUpdateTypeList() const { return skillUpdateTypeList; }

  bool IsContains(int id) const { return Find(id) != nullptr; }
  float GetValue(int id) const;
  float GetValue(SkillType type) const { return GetValue(static_cast<int>(type)); }
  SkillContents GetContents(int id) const;

  Event<> OnSkillUpdateCallback;

 private:
  void AddParent(ISkillParent& parent);
  void AddChain(const SkillContents& contents);
  bool AddValue(const std::shared_ptr<const SkillContent>& content);
  const Total* Find(int id) const;

  MainSkillManager& mainSkillManager;
  std::map<int, const ISkillParent*> skillParentList;
  std::vector<int> equipList;
  std::vector<Total> valueTotalList;
  SkillContents contentsList;  ///< Those in force, in the order added.
  SkillUpdateTypes skillUpdateTypeList;
};

}  // namespace Vessil::MainGame::Data
