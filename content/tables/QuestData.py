# The daily reset follows the login and wipes its count, so no daily quest can ask for one.
grid("""
    Id | MissionType        | QuestValue | ItemId    | ItemCount | IsAd | ReleaseRequestType   | ReleaseValue
    1  | EnemyClash         | 30         | Gem       | 100       |      |                      |
    2  | EnemyClash         | 300        | Gem       | 150       |      |                      |
    3  | WeaponArmorLevelUp | 3          | Gem       | 100       |      |                      |
    4  | GoldDungeon        | 2          | Gem       | 150       |      |                      |
    5  | MatatabiDungeon    | 2          | Gem       | 150       |      | MatatabiDungeonClear | 1
    6  | BossRushDungeon    | 1          | Gem       | 100       |      | BossRushDungeonClear | 1
    7  | TreasureDungeon    | 1          | Gem       | 100       |      | HeroLevel            | 75
    8  | AdVideoCount       | 3          | Gem       | 200       |      |                      |
    9  | DailyQuest         | 5          | LotItem2  | 1         |      |                      |
    10 | EnemyClash         | 1000       | LargeGold | 2         | True |                      |
    """, Order=lambda r: r.Id)

grid("""
    Id  | MissionType                  | QuestValue | ItemCount | ReleaseRequestType | ReleaseValue
    101 | EnemyClash                   | 500        | 20        |                    |
    102 | HeroAttackLevel              | 200        | 20        |                    |
    103 | HeroHitPointLevel            | 200        | 20        |                    |
    104 | ComradeLevel                 | 50         | 20        |                    |
    105 | Summon                       | 100        | 50        |                    |
    106 | WeaponArmorLevelUp           | 20         | 30        |                    |
    107 | SpecialMoveLevelUp           | 10         | 30        |                    |
    108 | TacticsLevelUp               | 10         | 30        | StrategyLevel      | 1
    109 | KizunaboostReinforceCount    | 10         | 30        | HeroLevel          | 65
    110 | HiddenTreasureReinforceCount | 20         | 30        | HeroLevel          | 75
    """, IsRepeat=True, ItemId=Gem, Order=lambda r: r.Id)
