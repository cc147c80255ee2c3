# Percent of the hero's guardian attack, and percent added to the hero's attack and hit points, for a Common guardian.
DAMAGE, ATTACK_BONUS, HIT_POINT_BONUS, PER_RARITY = 150, 40, 20, 2.3
FIRST_ORBS = 1000

# (id, value at level 1, value per level, request). A life brings Epic moves on its first day, Legend ones only towards
# its end and rarer ones hardly ever, so the rarest guardians fire Epic ones too, but oftener.
SKILLS = [
    [(AttackUp, 10, 0.5, 0), (GuardianAttackUp, 50, 2, SPARROW_SUPPORTS)],                          # Shiba Pup
    [(CommonSpecialMoveRandomInvocation, 12, -0.04, 0), (MoveSpeedUp, 10, 0.1, 0)],                 # Sparrow
    [(DropGoldUp, 30, 1, 0), (DropMatatabiUp, 30, 1, 0)],                                           # Tanuki
    [(UncommonSpecialMoveRandomInvocation, 14, -0.04, 0), (AllSpecialMoveDamageUp, 20, 1, 0)],      # Owl
    [(HitPointUp, 40, 2, 0), (AttackUp, 8, 0.3, per_knowledge_of(Element.Water))],                  # Kappa
    [(RareSpecialMoveRandomInvocation, 16, -0.05, 0), (EnemySpeedDown, -10, -0.1, 0)],              # Jellyfish
    [(aim(SpecialMoveCategoryDamageUp, Category.Fire), 80, 4, 0), (AttackUp, 60, 3, NO_TANUKI)],    # Kitsune
    [(EpicSpecialMoveRandomInvocation, 18, -0.05, 0), (aim(SpecialMoveDamageUp, Thunder), 200, 10, 0)],  # Thunder Ram
    [(GuardianAttackAffectAttack, 0.01, 0.001, 0), (BossDamageUp, 80, 4, 0)],                       # White Tiger
    [(EpicSpecialMoveRandomInvocation, 15, -0.05, 0), (Revive, 30, 0.3, 0)],                      # Phoenix
    [(GuardianAttackAffectComradeAttack, 0.02, 0.002, 0), (ComradeAttackSpeedUp, 15, 0.2, 0)],      # Kirin
    [(EpicSpecialMoveRandomInvocation, 12, -0.04, 0),
     (GuardianAttackAffectSpecialMoveDamage, 0.02, 0.002, 0)],                                      # Sky Whale
    [(AttackUp, 250, 12, 0), (DropGoldUp, 200, 10, 0)],                                             # Lucky Cat
    [(EpicSpecialMoveRandomInvocation, 9, -0.03, 0), (SkillSpecialMoveAttackUp, 300, 15, DRAGON_LEADS)],  # Star Dragon
]

for place, skills in enumerate(SKILLS):
    tier, shoots = divmod(place, 2)
    scale = PER_RARITY ** tier
    speed = 0.6 if shoots else 1
    orbs = FIRST_ORBS + 250 * tier
    row(Id=guardian(place + 1), RarityType=RARITIES[tier], MaxLevel=100, MaxLimitBreak=10,
        FileName=f"IconGuardian_{place + 1:04}", SkeletonName=f"BattleGuardian_{place + 1:04}",
        GuardianAttackType="Slash" if not shoots else "LargeShoot" if tier >= 4 else "MediumShoot", AttackSpeed=speed,
        BaseGuardianAttack=neat(DAMAGE * scale / speed), LevelRisingGuardianAttack=0.05, LimitBreakRisingGuardianAttack=0.3,
        BaseStatusAttack=neat(ATTACK_BONUS * scale), LevelRisingStatusAttack=0.05, LimitBreakRisingStatusAttack=0.3,
        BaseStatusHp=neat(HIT_POINT_BONUS * scale), LevelRisingStatusHp=0.05, LimitBreakRisingStatusHp=0.3,
        MaxStatusHp=neat(8 * HIT_POINT_BONUS * scale),
        BaseGuardianOrbUseValue=orbs, RisingGuardianOrbUseValue=0.1, MaxGuardianOrbUseValue=8 * orbs,
        OverLimitBreakGetOrb=neat(500 * scale),
        GetItemPoint=POINTS_FOR_OWNING[tier], LevelUpItemPoint=20 + 5 * tier, LevelMaxBonusItemPoint=200 + 50 * tier,
        OpenSlotLevelList=[[3], [2], [1, 5], [0, 4], [0, 3, 7], [0, 2, 5], [0, 0, 3]][tier],
        GuardianSkillMasterDataList=[record(SkillId=skill, BaseValue=value, AddValue=step, SkillRequestId=request)
                                     for skill, value, step, request in skills])
