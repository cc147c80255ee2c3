grid("""
    ReincarnationCount | PreviousDungeonPossibleHeroLevel | PreviousDungeonLevelStageId | PreviousDungeonGoldStageId | PossibleReincarnationHeroLevel | OpenRankingBattleHeroLevel
    0                  | 0                                | 0                           | 0                          | 245                            | 160
    1                  | 130                              | 560                         | 200                        | 270                            | 100
    2                  | 145                              | 660                         | 240                        | 295                            | 100
    3                  | 160                              | 760                         | 280                        | 320                            | 100
    -1                 | 12                               | 100                         | 30                         | 22                             | 0
    """)
