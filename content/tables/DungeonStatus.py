grid("""
    Type                | ConsumItemId           | GettingItemId          | MaxLevel    | AdCount | BattleTime | IsBossDirection | SortingOrder
    GoldDungeon         | GoldDungeonTicket      | GoldSeconds            | MINE_FLOORS | 2       | 45         |                 | 1
    MatatabiDungeon     | MatatabiDungeonTicket  | MatatabiSeconds        | MINE_FLOORS | 2       | 45         | True            | 2
    BossRushDungeon     | BossRushDungeonTicket  | Gem                    | -1          | 2       | 60         | True            | 3
    TreasureDungeon     | TreasureDungeonTicket  | HiddenTreasureFragment | -1          | 2       | 45         | True            | 4
    ChallengeDungeon    | ChallengeDungeonTicket | Protein                | -1          | 1       | 30         | True            | 5
    PreviousLifeDungeon | Gold                   | Gem                    | 1           | 0       | 60         | True            | 0
    """)
