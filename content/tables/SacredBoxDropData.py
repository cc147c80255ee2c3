# A box's odds are the mean of its stage's row here and its life's row in SacredBoxAdjustData.
for stage, new_rarity, weights in [
        (1,    "Common",   (70, 25, 5)),
        (200,  "Uncommon", (55, 30, 13, 2)),
        (400,  "Rare",     (42, 31, 20, 6, 1)),
        (600,  "Epic",     (32, 30, 24, 11, 3)),
        (900,  "Legend",   (25, 27, 25, 15, 7, 1)),
        (1200, "Ultimate", (20, 23, 25, 18, 10, 3.5, 0.5)),
        (1600, "God",      (16, 20, 23, 20, 13, 6, 2))]:
    row(StageId=stage, NeverGottenRarity=new_rarity, **by_rarity(weights, "Value"))
