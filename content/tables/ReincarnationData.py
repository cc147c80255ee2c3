grid("""
    ReincarnationCount | PreviousDungeonPossibleHeroLevel | PreviousDungeonLevelStageId | PreviousDungeonGoldStageId | PossibleReincarnationHeroLevel | OpenRankingBattleHeroLevel
    0                  | 0                                | 0                           | 0                          | 230                            | 160
    1                  | 130                              | 360                         | 200                        | 255                            | 100
    2                  | 145                              | 460                         | 240                        | 280                            | 100
    3                  | 160                              | 560                         | 280                        | 305                            | 100
    -1                 | 12                               | 100                         | 30                         | 22                             | 0
    """)
