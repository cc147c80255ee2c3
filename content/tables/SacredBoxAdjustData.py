for lives, weights in [
        (0, (65, 28, 7)),
        (2, (50, 30, 16, 4)),
        (4, (36, 30, 22, 9, 3)),
        (6, (26, 26, 24, 15, 7, 2)),
        (9, (16, 20, 23, 20, 13, 6, 2))]:
    row(ReincarnationCount=lives, **by_rarity(weights, "Value"))
