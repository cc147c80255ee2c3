# Each tactic backs one way to fight: the hero's own blows, comrades, a category of moves, or staying alive.
# A skill is (id, value at level 1, value per level, request); one counts only while those above it do. Rare moves are
# fired only by the later skills of as rare a tactic: who has that many copies of it owns such moves too.
OPEN_LEVELS = [(5, 15, 30), (5, 12, 25), (4, 10, 20), (3, 8, 15), (3, 6, 12), (2, 5, 10), (2, 4, 8)]

TACTICS = [
    # Pounce
    [(AttackUp, 15, 1.5), (MoveSpeedUp, 10, 0.2), (aim(SpecialMoveAddition, CatPunch), 2, 0, hero_level(30)),
     (BossDamageUp, 20, 1, ATTACK_500)],
    # Catnap
    [(HitPointUp, 20, 2), (HitPointRecoveryUp, 30, 2), (OfflineGoldUp, 10, 0.5, hero_level(30)),
     (Defence, -8, -0.05, HIT_POINTS_500)],
    # Sharpen Claws
    [(NormalAttackDamageUp, 50, 5), (CriticalRateUp, 3, 0.05), (CriticalAttackUp, 30, 2, ATTACK_500),
     (NormalAttackDamageUp, 60, 3, PER_EMPTY_SLOT)],
    # Zoomies
    [(AttackSpeedUp, 15, 0.4), (MoveSpeedUp, 20, 0.3), (ComradeAttackSpeedUp, 12, 0.3, ASH_100),
     (AttackUp, 15, 0.5, per_knowledge_of(Element.Wind))],
    # Puffed Tail
    [(HitPointUp, 40, 4), (EnemySpeedDown, -15, -0.1), (ArmorStatusAffectAttack, 10, 0.3, HIT_POINTS_500),
     (OneTimeAvoidance, 3, 0, hero_level(100))],
    # Box Ambush
    [(aim(SpecialMoveCategoryDamageUp, Category.Wisdom), 50, 5), (aim(SpecialMoveAddition, Bomb), 2, 0),
     (aim(Reinforce4, Bomb), 50, 0, moves_of(Category.Wisdom, 2)),
     (aim(Reinforce4, FlySwatter), 0.2, 0.002, moves_of(Category.Wisdom, 3))],
    # Night Prowl
    [(BossDamageUp, 45, 4), (CriticalAttackUp, 50, 3), (CriticalRateUp, 8, 0.1, KURO_150),
     (AttackUp, 25, 1, per_knowledge_of(Element.Dark))],
    # Knead Dough
    [(DropGoldUp, 40, 3), (DropMatatabiUp, 40, 3), (aim(SpecialMoveDamageUp, Koban), 150, 10, moves_of(Category.CatPad, 2)),
     (aim(SpecialMoveComradeAttackInvocation, Koban), 60, 0, FIVE_COMRADES_100)],
    # High Ground
    [(aim(SpecialMoveCategoryDamageUp, Category.Sky), 80, 8), (AttackRangeUp, 20, 0.2),
     (aim(SpecialMoveCategoryCoolTime, Category.Sky), -12, -0.1, moves_of(Category.Sky, 3)),
     (aim(SpecialMoveAddition, Thunder), 3, 0, SKY_AND_MAGIC)],
    # Pack Hunt
    [(ComradeAttackUp, 100, 8), (ComradeAttackSpeedUp, 15, 0.3),
     (KizunaBoostTotalLevelComradeAttack, 0.3, 0.01, FIVE_COMRADES_100),
     (ComradeAttackUp, 100, 5, FIRE_AND_WATER)],
    # Hairball Volley
    [(aim(SpecialMoveCategoryDamageUp, Category.CatPad), 130, 13), (aim(Reinforce4, SpunYarn), 200, 0),
     (aim(SpecialMoveCoolTimeInvocation, SpunYarn), 15, -0.05, moves_of(Category.CatPad, 3)),
     (AllSpecialMoveDamageUp, 120, 6, PAWS_AND_FIRE)],
    # Sunbeam Bask
    [(aim(SpecialMoveCategoryDamageUp, Category.Fire), 130, 13), (HitPointRecoveryUp, 100, 5),
     (aim(Reinforce4, HotWind), 100, 0, moves_of(Category.Fire, 3)), (AttackUp, 100, 5, MOCHI_LIGHT)],
    # Land on Feet
    [(HitPointUp, 200, 20), (AttackUp, 100, 10), (WithstandAndAttackUp, 100, 4, hero_level(150)),
     (ArmorLowRarityAttackUp, 20, 0.5, hero_level(200))],
    # Table Sweep
    [(NormalAttackDamageUp, 250, 25), (AllEnemyAttack, 100, 0),
     (WeaponAttackAffectAttack, 10, 0.3, EIGHT_WEAPONS_10), (LegendSpecialMoveRandomInvocation, 20, -0.05)],
    # Hypnotic Stare
    [(aim(SpecialMoveCategoryDamageUp, Category.Magic), 220, 22), (EnemySpeedDown, -25, -0.1),
     (AllSpecialMoveDamageUp, 30, 2, per_move_of(Category.Magic)),
     (aim(SpecialMoveTransform, SummonSludge), 25, 0.5, moves_of(Category.Magic, 4))],
    # Liquid Form
    [(AllSpecialMoveDamageUp, 280, 28), (Defence, -20, -0.1), (AllSpecialMoveCoolTime, -12, -0.1, FIVE_MOVES_10),
     (UltimateSpecialMoveRandomInvocation, 20, -0.05)],
    # Midnight Chorus
    [(ComradeAttackUp, 250, 20), (aim(SpecialMoveComradeAttackInvocation, GlitteringStars), 80, 0),
     (SkillSpecialMoveAttackUp, 200, 10, LIGHT_OR_DARK),
     (aim(SpecialMoveTransform, DestroyMelody), 50, 0.5, moves_of(Category.Magic, 3))],
    # Red Dot Chase
    [(AttackUp, 220, 22), (aim(SpecialMoveCoolTime, LaserBeam), -25, -0.1),
     (aim(SpecialMoveTransform, LaserBeam), 60, 2, moves_of(Category.Wisdom, 3)),
     (aim(Reinforce4, UFO), -25, 0, moves_of(Category.Wisdom, 4))],
    # Lion Heart
    [(AttackUp, 450, 45), (aim(SpecialMoveCoolTimeInvocation, QuilloBurst), 12, -0.04),
     (SuperCriticalRateUp, 10, 0.1, hero_level(200)),
     (aim(SpecialMoveTransform, QuilloBurst), 100, 2, moves_of(Category.CatPad, 4))],
    # Box Paradox
    [(AllSpecialMoveDamageUp, 650, 65), (aim(SpecialMoveCategoryGrant, Category.Magic), 1, 0),
     (aim(SpecialMoveTransform, Thunder), 60, 2, SKY_AND_MAGIC), (AttackUp, 600, 30, LIGHT_EQUALS_DARK)],
    # Ninth Life
    [(AttackUp, 400, 40), (Revive, 50, 0.5), (GodSpecialMoveRandomInvocation, 20, -0.05),
     (aim(SpecialMoveTransform, Koban), 100, 1, knowledge_of(Element.Light, 4))],
]

for place, skills in enumerate(TACTICS):
    tier = place // 3
    row(Id=tactic(place + 1), FileName=f"IconTactics_{place + 1:04}", **levelled_item(tier),
        SkillDataList=[record(SkillNumber=number, SkillId=skill[0], BaseValue=skill[1], AddValue=skill[2],
                              MaxLevel=ITEM_MAX_LEVEL) for number, skill in enumerate(skills)],
        RequestDataList=[record(OpenLevel=level, SkillRequestId=skill[3] if len(skill) > 3 else 0)
                         for level, skill in zip(OPEN_LEVELS[tier], skills[1:])])
