GEMS = 100

# Five quests a day, and what finishing them all pays.
DAYS = [
    ([("StageProgress", 20), ("HeroAttackLevel", 100), ("WeaponArmorSummon", 50), ("Comrade1Level", 20),
      ("GoldDungeon", 1)], LotItem2, 1),
    ([("StageProgress", 50), ("HeroHitPointLevel", 300), ("SpecialMoveSummon", 100), ("MatatabiDungeon", 3),
      ("EnemyClash", 2000)], DungeonTicket5, 1),
    ([("StageProgress", 100), ("HeroCriticalRateLevel", 150), ("TacticsSummon", 150), ("BossRushDungeon", 4),
      ("LoginCount", 3)], LotItem2, 2),
    ([("StageProgress", 150), ("HeroAttackSpeedLevel", 100), ("KizunaboostReinforceCount", 30), ("TreasureDungeon", 4),
      ("WeaponArmorLevelUp", 100)], LargeGold, 5),
    ([("StageProgress", 200), ("HeroAttackLevel", 3000), ("HiddenTreasureReleaseCount", 3), ("Comrade3Level", 150),
      ("Summon", 1500)], LotItem3, 1),
    ([("StageProgress", 250), ("HeroHitPointLevel", 4000), ("HiddenTreasureReinforceCount", 40),
      ("GoldDungeonClearProgress", 10), ("SpecialMoveLevelUp", 60)], DungeonTicket5, 2),
    ([("StageProgress", 300), ("ChallengeDungeon", 1), ("BossRushDungeonClearProgress", 10), ("Summon", 3000),
      ("LoginCount", 7)], LotItem3, 2),
]

for day, (quests, item, count) in enumerate(DAYS, 1):
    for place, (kind, target) in enumerate(quests, 1):
        row(Id=100 * day + place, Day=day, MissionType=kind, QuestValue=target, ItemId=Gem, ItemCount=GEMS)
    row(Id=100 * day + 99, Day=day, IsDaysComplete=True, ItemId=item, ItemCount=count)
row(Id=9999, Day=len(DAYS), IsAllComplete=True, ItemId=Gem, ItemCount=5000)
