# From the ninth life on, the past life's gear carries the hero through hundreds of stages that need no player. So it comes
# back only for a last sprint, a dozen levels before the next life.
grid("""
    ReincarnationCount | PreviousDungeonPossibleHeroLevel | PreviousDungeonLevelStageId | PreviousDungeonGoldStageId | PossibleReincarnationHeroLevel | OpenRankingBattleHeroLevel
    0                  | 0                                | 0                           | 0                          | 255                            | 160
    1                  | 130                              | 470                         | 200                        | 280                            | 100
    2                  | 145                              | 620                         | 240                        | 310                            | 100
    3                  | 160                              | 750                         | 280                        | 335                            | 100
    4                  | 172                              | 861                         | 311                        | 357                            | 100
    5                  | 184                              | 973                         | 343                        | 379                            | 100
    6                  | 196                              | 1086                        | 376                        | 401                            | 100
    7                  | 208                              | 1200                        | 410                        | 423                            | 100
    8                  | 432                              | 600                         | 445                        | 444                           | 100
    -1                 | 8                                | 20                          | 30                         | 8                             | 0
    """)
