# Time away pays as this many enemies a minute, and this many pieces of gear.
OFFLINE_KILLS = 12
OFFLINE_ITEMS, OFFLINE_ITEMS_PER_AREA = 0.2, 0.04

AREA_COLORS_AND_DROPS = [
    ("#8FE36B", (80, 18, 2)),
    ("#FFB454", (70, 24, 5.8, 0.2)),
    ("#6FD8E8", (62, 28, 9, 1)),
    ("#D9A0F0", (55, 30, 13, 2)),
    ("#FFE066", (50, 30, 16, 3.9, 0.1)),
    ("#7FE8C8", (45, 31, 18, 5.6, 0.4)),
    ("#F0C080", (41, 31, 20, 7.2, 0.8)),
    ("#B8E0FF", (37, 30, 22, 9.7, 1.3, 0.02)),
    ("#FF8A66", (34, 29, 23, 12, 2, 0.08)),
    ("#B8B0FF", (31, 28, 24, 14, 3, 0.2)),
    ("#FF9DD0", (28, 27, 25, 16, 4, 0.4, 0.01)),
]

for area, (color, drops) in enumerate(AREA_COLORS_AND_DROPS, 1):
    # The listed areas' stages carry their own strength.
    growth = [1 if area <= AREAS else enemy_strength(area * AREA_STAGES, kind) / enemy_strength(area * AREA_STAGES - 1, kind)
              for kind in (HIT_POINTS, ATTACK)]
    row(Cycle=area if area <= AREAS else -1, StageNumber=area, ColorCode=color, **by_rarity(drops),
        HitPointRate=growth[HIT_POINTS], AttackRate=growth[ATTACK],
        BossHitPointRate=1, BossAttackRate=1, GoldRate=loot_growth(area), MatatabiRate=loot_growth(area),
        OfflineGoldRate=OFFLINE_KILLS, OfflineMatatabiRate=OFFLINE_KILLS,
        ItemRate=OFFLINE_ITEMS + OFFLINE_ITEMS_PER_AREA * (area - 1))
