# One set of stages for each area, and one that tours all lands for the endless area. An area starts where the last
# ended, so a set's rates are factors on the last stage before it.
TENTH_BOSS = 1.4  # Every tenth boss is this much tougher.


def waves(land, stage, is_first_area):
    """Three waves, whose mix turns with the stage; from the second block on, a bug of an earlier land may stray in."""
    common, rare, _ = land_enemies(land)
    size = 3 if is_first_area and stage <= 3 else 4 if is_first_area and stage <= 20 else 5
    stray = 1 + (stage * 7) % (2 * land) if stage > 20 else common
    few = 1 + stage % 2
    return [wave((common, size)),
            wave((common, size - few), (rare, few)),
            wave((stray, 1), (common, few), (rare, size - few))]


def rates(area, stage):
    before = (area - 1) * AREA_STAGES

    def strength(kind):
        if area > AREAS:
            return 1
        return enemy_strength(before + stage, kind) / (enemy_strength(before, kind) if before else 1)

    return dict(HitPointRate=strength(HIT_POINTS), AttackRate=strength(ATTACK),
                GoldRate=1 if before else ENEMY_GOLD / loot_growth(1),
                MatatabiRate=1 if before else ENEMY_MATATABI / loot_growth(1))


for area in range(1, AREAS + 2):
    for stage in range(1, AREA_STAGES + 1):
        land = area if area <= AREAS else 1 + (stage - 1) * AREAS // AREA_STAGES
        row(StageNumber=area, Stage=stage, BackgroundFileName=background(land), OfflineItemAmount=1, **rates(area, stage),
            NormalGroupList=waves(land, stage, area == 1), BossGroup=lone(land_enemies(land)[2]),
            BossHitPointRate=BOSS_HIT_POINTS * (TENTH_BOSS if stage % 10 == 0 else 1), BossAttackRate=BOSS_ATTACK)
