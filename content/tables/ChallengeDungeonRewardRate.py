# Every level reached draws one kind of item with the odds of its band, and pays about so many copies.
for top_level, copies, weights in [
        (10,  3,   (60, 30, 9, 1)),
        (25,  2.5, (40, 35, 20, 5)),
        (45,  2,   (25, 33, 30, 11, 1)),
        (70,  2,   (15, 27, 34, 20, 3.8, 0.2)),
        (100, 1.5, (8, 20, 34, 29, 8, 1)),
        (-1,  1.5, (5, 14, 30, 35, 13, 2.8, 0.2))]:
    row(Level=top_level, ItemCountRate=copies, **by_rarity(weights))
