# Five tiers of six nodes: a trunk node opens three branches, and any of them is worth taking first; the outer two lead
# on to a rare node each, and the middle one to the next trunk. A node is (skill, value per level).
POINTS_PER_TIER = (3, 8, 16, 28, 45)

TIERS = [
    [(ComradeAttackUp, 2), (DropMatatabiUp, 4), (AttackUp, 3), (DropGoldUp, 4),
     (OfflineMatatabiUp, 6), (OfflineGoldUp, 6)],
    [(HitPointUp, 5), (ComradeAttackSpeedUp, 1), (NormalAttackDamageUp, 8), (CanningTuna, 3),
     (ComradeUseMatatabiRate, -4), (CanningWhiteMeat, 6)],
    [(AttackUp, 8), (aim(KnowledgeEquipDamageUp, Element.Light), 4), (BossDamageUp, 6),
     (aim(KnowledgeEquipDamageUp, Element.Dark), 4), (CanningBonito, 6), (BastetBenefitsUp, 6)],
    [(NormalAttackDamageUp, 15), (aim(KnowledgeEquipSpeedUp, Element.Fire), 2), (HitPointUp, 12),
     (aim(KnowledgeEquipSpeedUp, Element.Water), 2), (AdventureGetItemRate, 4), (KizunaBoostTotalLevelComradeAttack, 0.05)],
    [(AttackUp, 20), (NormalAttackAndComradeDamageUp, 10), (CriticalAttackUp, 30), (AllSpecialMoveDamageUp, 12),
     (ComradeAttackUp, 10), (AttackUp, 6)],
]

# Column, row within the tier, and the place in the tier of the node it follows.
SHAPE = [(2, 0, None), (1, 1, 0), (2, 1, 0), (3, 1, 0), (0, 2, 1), (4, 2, 3)]

for tier, nodes in enumerate(TIERS):
    first = 6 * tier + 1
    for place, ((skill, step), (x, y, source)) in enumerate(zip(nodes, SHAPE)):
        is_rare = place >= 4
        row(Id=first + place, SkillId=skill, BaseValue=step, RisingValue=step, IsRare=is_rare,
            XPosition=x, YPosition=3 * tier + y, ConsumPoint=POINTS_PER_TIER[tier] * (3 if is_rare else 1),
            MaxLevel=10 if not is_rare else -1 if tier == len(TIERS) - 1 else 5,
            ConnectIdList=[first + source] if source is not None else [first - 4] if tier else [])
