# Every sacred treasure owned is at work, and outlasts reincarnation. A skill is (id, value for each level).
MAX_LEVELS = [30, 30, 20, 20, 10, 10, 5]

TREASURES = [
    [(AttackUp, 250), (CommonSpecialMoveDamageUp, 50)],                                         # Paper Charm
    [(HitPointUp, 60), (BossDamageUp, 50)],                                                     # Wooden Plaque
    [(AllSpecialMoveDamageUp, 200), (OfflineItemUp, 2)],                                        # Wind Chime
    [(HeartLevelAttackUp, 6), (HiddenTreasureGroup1AddLevel, 1)],                               # Daruma Doll
    [(SmashLevelAttackUp, 6), (HiddenTreasureGroup2AddLevel, 1)],                               # Paper Lantern
    [(StrategyLevelAttackUp, 6), (HiddenTreasureGroup3AddLevel, 1)],                            # Folding Fan
    [(AssultLevelAttackUp, 8), (HiddenTreasureGroup4AddLevel, 1)],                              # Shrine Bell
    [(ResearchLevelAttackUp, 20), (HiddenTreasureGroup5AddLevel, 1)],                           # Incense Burner
    [(SpiritLevelAttackUp, 20), (HiddenTreasureGroup6AddLevel, 1)],                             # Fox Mask
    [(aim(GuardianDamageAttackUp, guardian(8)), 30), (SpecialMoveGachaAttackUp, 50)],           # Thunder Drum
    [(GameSpeedUp, 1), (TacticsGachaAttackUp, 50)],                                             # Wind Bag
    [(SacredBoxDropRate, 1), (WeaponArmorGachaAttackUp, 50)],                                   # Lucky Mallet
    [(aim(GuardianStatusHpUp, guardian(5)), 40), (GuardianGachaAttackUp, 150)],                 # Jade Comma
    [(SpecialMoveCategoryCount2AttackUp, 150), (SpecialMoveCategoryCount4AttackUp, 250)],       # Bronze Mirror
    [(WeaponArmorGachaUp, 1), (WeaponTotalAttackAttackUp, 3)],                                  # Treasure Ship
    [(aim(GuardianStatusAttackUp, guardian(14)), 40), (SpecialMoveGachaUp, 1)],                 # Dragon Pearl
    [(SpecialMoveCategoryCount6AttackUp, 600), (TacticsGachaUp, 1)],                            # Feather Robe
    [(aim(WeaponReinforce, weapon(26)), 50), (WeaponTotalLevelAttackUp, 1)],                    # Jewelled Branch
    [(AttackUp, 1500), (EpicSpecialMoveDamageUp, 500)],                                          # Sun Crown
    [(HitPointUp, 1500), (GuardianGachaUp, 1)],                                                 # Moon Chalice
    [(BossDamageUp, 1000), (DropGoldUp, 1000)],                                                 # Golden Fish
]

for place, skills in enumerate(TREASURES):
    row(Id=700001 + place, RarityType=RARITIES[place // 3], MaxLevel=MAX_LEVELS[place // 3],
        FileName=f"IconSacredTreasure_{place + 1:04}",
        SacredTreasureMasterDataList=[record(SkillId=skill, BaseValue=step, AddValue=step) for skill, step in skills])
