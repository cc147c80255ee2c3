# One treasure of each group is worn, so the four of a group compete. A skill is (id, value at level 1, per level).
FIRST_FRAGMENTS, FRAGMENTS_PER_GROUP, FRAGMENT_GROWTH = 30, 1.25, 1.08

GROUPS = [
    [(AttackUp, 20, 2), (NormalAttackDamageUp, 60, 6), (ComradeAttackUp, 35, 3.5), (AllSpecialMoveDamageUp, 35, 3.5)],
    [(AttackSpeedUp, 10, 0.3), (ComradeAttackSpeedUp, 10, 0.3), (AllSpecialMoveCoolTime, -5, -0.1),
     (SkillSpecialMoveCoolTime, -10, -0.15)],
    [(DropGoldUp, 30, 3), (DropMatatabiUp, 30, 3), (Canning, 10, 0.4), (GoldMatatabiDungeonClearRewardUp, 20, 0.5)],
    [(HitPointUp, 30, 3), (HitPointRecoveryUp, 80, 8), (DungeonAndBossBattleAddTime, 2, 0.05), (Defence, -10, -0.15)],
    [(BossDamageUp, 30, 3), (CriticalAttackUp, 60, 8), (GuardianAttackUp, 80, 8), (NormalAttackAndComradeDamageUp, 40, 4)],
    [(SpecialMoveSlot1AttackUp, 120, 12), (SpecialMoveCategoryCount3AttackUp, 30, 3), (RankingBattleDamageUp, 50, 5),
     (SpecialMoveCategoryCount5AttackUp, 60, 6)],
]

for group, skills in enumerate(GROUPS, 1):
    for place, (skill, value, step) in enumerate(skills, 1):
        number = 4 * (group - 1) + place
        row(Id=number, Group=group, FileName=f"IconTreasure_{number:04}", Rate=7 - group,
            SkillList=[record(SkillId=skill, BaseValue=value, AddValue=step, LimitBreakAddValue=1.5 * step)],
            BaseFragment=neat(FIRST_FRAGMENTS * FRAGMENTS_PER_GROUP ** (group - 1)), RisingFragment=FRAGMENT_GROWTH,
            LimitBreakRigingFragment=1.2, GetCollectorPoint=200, LevelUpCollectorPoint=25, LimitBreakRisingPoint=3)
