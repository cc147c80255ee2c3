# One treasure of each group is worn, so those of a group compete. Each is (number, skill, value at level 1, per level).
# A new one takes the next number, whatever its group, since saves know it by that.
FIRST_FRAGMENTS, FRAGMENTS_PER_GROUP, FRAGMENT_GROWTH = 30, 1.25, 1.08

GROUPS = [
    [(1, AttackUp, 20, 2), (2, NormalAttackDamageUp, 60, 6), (3, ComradeAttackUp, 35, 3.5),
     (4, AllSpecialMoveDamageUp, 35, 3.5)],
    [(5, AttackSpeedUp, 10, 0.3), (6, ComradeAttackSpeedUp, 10, 0.3), (7, AllSpecialMoveCoolTime, -5, -0.1),
     (8, SkillSpecialMoveCoolTime, -10, -0.15)],
    [(9, DropGoldUp, 30, 3), (10, DropMatatabiUp, 30, 3), (11, Canning, 10, 0.4),
     (12, GoldMatatabiDungeonClearRewardUp, 20, 0.5)],
    [(13, HitPointUp, 30, 3), (14, HitPointRecoveryUp, 80, 8), (15, DungeonAndBossBattleAddTime, 2, 0.05),
     (16, Defence, -10, -0.15)],
    [(17, BossDamageUp, 30, 3), (18, CriticalAttackUp, 60, 8), (19, GuardianAttackUp, 80, 8),
     (20, NormalAttackAndComradeDamageUp, 40, 4)],
    [(21, SpecialMoveSlot1AttackUp, 120, 12), (22, SpecialMoveCategoryCount3AttackUp, 30, 3),
     (23, RankingBattleDamageUp, 50, 5), (24, SpecialMoveCategoryCount5AttackUp, 60, 6)],
]

for group, treasures in enumerate(GROUPS, 1):
    for number, skill, value, step in treasures:
        row(Id=number, Group=group, FileName=f"IconTreasure_{number:04}", Rate=7 - group,
            SkillList=[record(SkillId=skill, BaseValue=value, AddValue=step, LimitBreakAddValue=1.5 * step)],
            BaseFragment=neat(FIRST_FRAGMENTS * FRAGMENTS_PER_GROUP ** (group - 1)), RisingFragment=FRAGMENT_GROWTH,
            LimitBreakRigingFragment=1.2, GetCollectorPoint=200, LevelUpCollectorPoint=25, LimitBreakRisingPoint=3)
