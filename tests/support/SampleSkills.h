/*
 * Gives tests skills, and an owner of skills, whose answers are plain fields to be set directly.
 * SampleParent lists the skills it holds, so a test fills `skills` and may then alter the elements
 * in place.
 */
#pragma once

#include <deque>

#include "rules/skills/ISkillParent.h"

namespace Vessil::MainGame::Data {

/// A skill row whose every answer a test sets.
struct SampleSkill : SkillData {
  SampleSkill(int skillId, float value, int requestId = 0, int number = 0)
      : SkillData(SkillMasterData{skillId}), value(value), requestId(requestId), number(number) {}

  float Value() const override { return value; }
  bool IsValidity() const override { return isValid; }
  int SkillRequestId() const override { return requestId; }
  int SkillNumber() const override { return number; }

  float value;
  int requestId;
  int number;
  bool isValid = true;
};

struct SampleParent : ISkillParent {
  int Id() const override { return 1; }
  std::vector<const SkillData*> SkillDataList() const override { return ListSkills(skills); }
  bool IsRequestConnection() const override { return isChained; }

  // A deque, since adding at its end leaves the elements where they are: pointers from
  // SkillDataList() stay valid.
  std::deque<SampleSkill> skills;
  bool isChained = false;
};

}  // namespace Vessil::MainGame::Data
