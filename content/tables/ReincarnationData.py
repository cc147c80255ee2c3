grid("""
    ReincarnationCount | PreviousDungeonPossibleHeroLevel | PreviousDungeonLevelStageId | PreviousDungeonGoldStageId | PossibleReincarnationHeroLevel | OpenRankingBattleHeroLevel
    0                  | 0                                | 0                           | 0                          | 255                            | 160
    1                  | 130                              | 470                         | 200                        | 280                            | 100
    2                  | 145                              | 620                         | 240                        | 310                            | 100
    3                  | 160                              | 750                         | 280                        | 335                            | 100
    -1                 | 12                               | 110                         | 30                         | 22                             | 0
    """)
