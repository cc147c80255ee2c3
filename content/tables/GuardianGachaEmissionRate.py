# Guardians are drawn with tickets alone, so the levels come after few draws.
for level, (draws, weights) in enumerate([
        (30,  (62, 28, 9, 1)),
        (90,  (50, 31, 15, 3.7, 0.3)),
        (200, (40, 31, 20, 7.5, 1.4, 0.1)),
        (400, (32, 29, 23, 12, 3.4, 0.55, 0.05)),
        (700, (26, 26, 24, 16, 6.3, 1.5, 0.2)),
        (-1,  (20, 23, 25, 19, 9.5, 2.9, 0.6))], 1):
    row(Level=level, LevelUpRequestCount=draws, **by_rarity(weights))
