grid("""
    Id                     | Rarity   | IsTicket | RecoveryCount
    Gem                    | Epic     |          |
    Gold                   | Common   |          |
    Matatabi               | Common   |          |
    HiddenTreasureFragment | Rare     |          |
    GoldDungeonTicket      | Uncommon | True     | 2
    MatatabiDungeonTicket  | Uncommon | True     | 2
    TreasureDungeonTicket  | Rare     | True     | 2
    BossRushDungeonTicket  | Rare     | True     | 2
    ChallengeDungeonTicket | Epic     | True     | 1
    RankingBattleTicket    | Epic     | True     | 3
    Protein                | Rare     |          |
    CleanShell             | Uncommon |          |
    ShiningOre             | Uncommon |          |
    BurningMagma           | Rare     |          |
    GiantTreeBranch        | Epic     |          |
    MermaidTear            | Epic     |          |
    MoonSand               | Legend   |          |
    LotItem1               | Rare     |          |
    LotItem2               | Epic     |          |
    LotItem3               | Legend   |          |
    BoiledMackerel         | Ultimate |          |
    GuardianOrb            | Legend   |          |
    """, FileName=lambda r: f"IconItem_{r.Id % 1000:04}")

# Packs come last: they look their contents up as they are built.
grid("""
    Id             | Rarity
    LargeGold      | Rare
    LargeMatatabi  | Rare
    DungeonTicket5 | Epic
    LabItem3       | Rare
    RareLabItem3   | Legend
    """, IsItemPack=True, FileName=lambda r: f"IconItem_{100 + r.Id % 1000:04}")

# What the Gold Mine and the Matatabi Grove pay: income by the second, so that it looks like the currency itself.
grid("""
    Id              | Rarity | FileName
    GoldSeconds     | Common | IconItem_0002
    MatatabiSeconds | Common | IconItem_0003
    """, IsItemPack=True)
