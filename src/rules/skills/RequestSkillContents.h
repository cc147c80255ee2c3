#pragma once

#include <cmath>

#include "rules/Forward.h"
#include "rules/skills/SkillContent.h"

namespace Vessil::MainGame::Data {

/// A skill whose request is a question to one controller.
template <class Controller>
class RequestSkillContent : public SkillContent {
 public:
  RequestSkillContent(const Controller& controller, const class SkillData& skillData,
                      const SkillRequestMasterData& request)
      : SkillContent(skillData, request.Id), controller(controller), request(request) {}

 protected:
  bool IsEnough(int amount) const { return static_cast<float>(amount) >= request.Value1; }
  /// How many whole times the request's amount goes into this one; never, if it asks for none.
  float Times(int amount) const {
    return request.Value1 > 0 ? std::floor(static_cast<float>(amount) / request.Value1) : 0;
  }
  /// Whether enough of the records have reached the request's level.
  bool HasEnoughAtLevel(const auto& records) const {
    int count = 0;
    for (const auto& record : records) count += static_cast<float>(record->Level()) >= request.Value2;
    return IsEnough(count);
  }

  const Controller& controller;
  const SkillRequestMasterData& request;
};

/// Asks for the hero's level, or that of one status.
class HeroStatusRequestSkillContent : public RequestSkillContent<HeroStatusController> {
 public:
  using RequestSkillContent::RequestSkillContent;
  bool IsContentValidity() const override;
};

/// Asks about comrades' levels and the knowledge that they have equipped.
class ComradeStatusRequestSkillContent : public RequestSkillContent<ComradeStatusController> {
 public:
  using RequestSkillContent::RequestSkillContent;
  bool IsContentValidity() const override;
  float Value() const override;

 private:
  int Count(KnowledgeType type) const;

  std::vector<KnowledgeType> knowledges = request.KnowledgeTypeList();
  std::vector<ComradeType> comrades = request.ComradeIdList();
};

/// Asks about special moves' levels, and what is in their slots.
class SpecialMoveStatusRequestSkillContent : public RequestSkillContent<SpecialMoveStatusController> {
 public:
  using RequestSkillContent::RequestSkillContent;
  bool IsContentValidity() const override;
  float Value() const override;

 private:
  int CategoryTotal() const;
};

/// Asks for a number of weapons at a level.
class WeaponStatusRequestSkillContent : public RequestSkillContent<WeaponStatusController> {
 public:
  using RequestSkillContent::RequestSkillContent;
  bool IsContentValidity() const override;
};

/// Asks which guardians are in the field or in support.
class GuardianStatusRequestSkillContent : public RequestSkillContent<GuardianStatusController> {
 public:
  using RequestSkillContent::RequestSkillContent;
  bool IsContentValidity() const override;
};

/// Asks for all of its parts, and adds what each of them adds.
class MultiRequestSkillContent : public SkillContent {
 public:
  MultiRequestSkillContent(SkillContents parts, const class SkillData& skillData, int id)
      : SkillContent(skillData, id), parts(std::move(parts)) {}

  bool IsContentValidity() const override;
  float Value() const override;
  const SkillContents& SubContentList() const override { return parts; }

 private:
  SkillContents parts;
};

}  // namespace Vessil::MainGame::Data
