# From the ninth life on the hero is far too strong for the first thousand stages, and for the next few hundred once he has
# his past life's gear back. So both that gear and the next life wait until he has stood before a wall for a day or two.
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
    8                  | 378                              | 600                         | 445                        | 462                           | 100
    -1                 | 8                                | 20                          | 30                         | 16                            | 0
    """)
