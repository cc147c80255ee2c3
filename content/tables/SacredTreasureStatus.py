# Every sacred treasure owned is at work, and outlasts reincarnation. A skill is (id, value for each level).
MAX_LEVELS = [30, 30, 20, 20, 10, 10, 5]

TREASURES = [
    [(AttackUp, 10), (CommonSpecialMoveDamageUp, 30)],                                          # Paper Charm
    [(HitPointUp, 10), (UncommonSpecialMoveDamageUp, 30)],                                      # Wooden Plaque
    [(DropGoldUp, 10), (OfflineItemUp, 2)],                                                     # Wind Chime
    [(HeartLevelAttackUp, 0.1), (HiddenTreasureGroup1AddLevel, 1)],                             # Daruma Doll
    [(SmashLevelAttackUp, 0.1), (HiddenTreasureGroup2AddLevel, 1)],                             # Paper Lantern
    [(StrategyLevelAttackUp, 0.1), (HiddenTreasureGroup3AddLevel, 1)],                          # Folding Fan
    [(AssultLevelAttackUp, 0.2), (HiddenTreasureGroup4AddLevel, 1)],                            # Shrine Bell
    [(ResearchLevelAttackUp, 0.5), (HiddenTreasureGroup5AddLevel, 1)],                          # Incense Burner
    [(SpiritLevelAttackUp, 0.5), (HiddenTreasureGroup6AddLevel, 1)],                            # Fox Mask
    [(aim(GuardianDamageAttackUp, guardian(8)), 30), (SpecialMoveGachaAttackUp, 2)],            # Thunder Drum
    [(GameSpeedUp, 1), (TacticsGachaAttackUp, 2)],                                              # Wind Bag
    [(SacredBoxDropRate, 1), (WeaponArmorGachaAttackUp, 2)],                                    # Lucky Mallet
    [(aim(GuardianStatusHpUp, guardian(5)), 40), (GuardianGachaAttackUp, 6)],                   # Jade Comma
    [(SpecialMoveCategoryCount2AttackUp, 15), (SpecialMoveCategoryCount4AttackUp, 25)],         # Bronze Mirror
    [(WeaponArmorGachaUp, 1), (WeaponTotalAttackAttackUp, 1)],                                  # Treasure Ship
    [(aim(GuardianStatusAttackUp, guardian(14)), 40), (SpecialMoveGachaUp, 1)],                 # Dragon Pearl
    [(SpecialMoveCategoryCount6AttackUp, 60), (TacticsGachaUp, 1)],                             # Feather Robe
    [(aim(WeaponReinforce, weapon(26)), 50), (WeaponTotalLevelAttackUp, 0.1)],                  # Jewelled Branch
    [(AttackUp, 300), (GodSpecialMoveDamageUp, 100)],                                           # Sun Crown
    [(HitPointUp, 300), (GuardianGachaUp, 1)],                                                  # Moon Chalice
    [(BossDamageUp, 200), (DropGoldUp, 200)],                                                   # Golden Fish
]

for place, skills in enumerate(TREASURES):
    row(Id=700001 + place, RarityType=RARITIES[place // 3], MaxLevel=MAX_LEVELS[place // 3],
        FileName=f"IconSacredTreasure_{place + 1:04}",
        SacredTreasureMasterDataList=[record(SkillId=skill, BaseValue=step, AddValue=step) for skill, step in skills])
