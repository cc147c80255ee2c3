# Protein and minutes for a first level at the root, and the factors for each step away from it.
PROTEIN, PROTEIN_PER_DEPTH = 20, 1.7
MINUTES, MINUTES_PER_DEPTH = 2, 1.6
FIRST_HERO_LEVEL, HERO_LEVELS_PER_DEPTH = 140, 15

NODES = [
    # id parent skill                           per level  levels
    (1,  0,  AttackUp,                          10,   3),
    # The body.
    (2,  1,  HitPointUp,                        10,   5),
    (3,  2,  NormalAttackDamageUp,              40,   5),
    (4,  3,  WeaponTotalLevelAttackUp,          0.02, 5),
    (5,  4,  ArmorTotalLevelAttackUp,           0.02, 5),
    (6,  5,  RankingBattleAddTime,              1,    5),
    (7,  6,  AttackUp,                          15,   -1),
    (8,  3,  CriticalAttackUp,                  20,   5),
    (9,  8,  HitPointUp,                        10,   -1),
    # The moves: one line for their strength, one for their speed.
    (10, 1,  SpecialMoveCategoryCount1AttackUp, 5,    5),
    (11, 10, SpecialMoveSlot1AttackUp,          20,   3),
    (12, 11, SpecialMoveSlot2AttackUp,          20,   3),
    (13, 12, SpecialMoveSlot3AttackUp,          20,   3),
    (14, 13, SpecialMoveSlot4AttackUp,          20,   3),
    (15, 14, SpecialMoveSlot5AttackUp,          20,   3),
    (16, 15, SpecialMoveSlot6AttackUp,          20,   3),
    (17, 10, SpecialMoveSlot1CoolTime,          -4,   3),
    (18, 17, SpecialMoveSlot2CoolTime,          -4,   3),
    (19, 18, SpecialMoveSlot3CoolTime,          -4,   3),
    (20, 19, SpecialMoveSlot4CoolTime,          -4,   3),
    (21, 20, SpecialMoveSlot5CoolTime,          -4,   3),
    (22, 21, SpecialMoveSlot6CoolTime,          -4,   3),
    # The mind.
    (23, 1,  DropGoldUp,                        10,   5),
    (24, 23, TrainingTimeShorting,              -4,   5),
    (25, 24, ResearchSuccessRate,               1,    5),
    (26, 25, SpecialMoveTotalLevelAttackUp,     0.03, 5),
    (27, 26, TacticsTotalLevelAttackUp,         0.03, 5),
    (28, 23, HeroUseGoldRate,                   -5,   5),
    (29, 28, AdventureGetItemRate,              5,    5),
    (30, 29, ComradeAttackUp,                   15,   -1),
]

depths = {0: -1}
for node, parent, skill, step, levels in NODES:
    depth = depths[node] = depths[parent] + 1
    protein = neat(PROTEIN * PROTEIN_PER_DEPTH ** depth)
    row(Id=node, ConnectId=parent, SkillId=skill, BaseValue=step, RisingValue=step, MaxLevel=levels,
        BaseItemCount=protein, RisingItemCount=protein // 2, BaseTrainingTime=MINUTE * round(MINUTES * MINUTES_PER_DEPTH ** depth),
        NeedHeroLevel=FIRST_HERO_LEVEL + HERO_LEVELS_PER_DEPTH * depth if depth else 1, Order=node, ChildPositionRate=0.5)
