# Four free quests a day make two ranks. Only kinds that count from zero each day belong here; a login does not,
# since the day's draw follows it and wipes its count.
grid("""
    Id | MissionType        | QuestValue | Value | IsPremiumPass
    1  | EnemyClash         | 100        | 35    |
    2  | EnemyClash         | 500        | 40    |
    3  | GoldDungeon        | 2          | 40    |
    4  | MatatabiDungeon    | 2          | 40    |
    5  | BossRushDungeon    | 1          | 40    |
    6  | WeaponArmorLevelUp | 3          | 35    |
    7  | DailyQuest         | 4          | 40    |
    8  | EnemyClash         | 800        | 50    | True
    9  | DailyQuest         | 5          | 50    | True
    10 | SpecialMoveLevelUp | 1          | 50    | True
    11 | GoldDungeon        | 1          | 50    | True
    """)
