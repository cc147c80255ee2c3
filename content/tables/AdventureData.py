# Each area yields one lab material, fills in HOURS, and opens once so many materials have been gathered in all.
HOURS = 8

grid("""
    Id | ItemId          | GetItemCount1Hour | OpenItemCount
    1  | CleanShell      | 60                | 0
    2  | ShiningOre      | 48                | 400
    3  | BurningMagma    | 36                | 1500
    4  | GiantTreeBranch | 24                | 4000
    5  | MermaidTear     | 18                | 9000
    6  | MoonSand        | 12                | 18000
    """, MaxItemCount=lambda r: HOURS * r.GetItemCount1Hour)
