for title in list(CooperationAppTitle)[1:]:
    grid("""
        Id | MissionKind | ItemId   | ItemCount
        1  | Special     | Gem      | 300
        2  | Special     | Gem      | 300
        3  | Special     | LotItem2 | 1
        4  | Special     | Gem      | 500
        5  | Special     | LotItem3 | 1
        6  | Daily       | Gem      | 30
        7  | Weekly      | Gem      | 150
        8  | Monthly     | Gem      | 500
        """, Title=title)
