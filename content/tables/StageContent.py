# One set of stages for each area, and one for the endless areas, which are fought in the lands all over again. An area
# starts where the last ended, so a set's rates are factors on the last stage before it.
TENTH_BOSS = 1.4  # Every tenth boss is this much tougher.
BLOCK_STAGES = AREA_STAGES // 5
SCENES, SCENES_OF_THE_FIRST_LAND = 3, 5  # Each block shows the next, and then they come round again.


def strays(land, stage):
    """Who else turns up after the first block: by turns scouts of the next land and a bug of an earlier one."""
    scouts = land_enemies(land + 1)[:2] if land < AREAS else ()
    if scouts and (land == 1 or stage % 2):
        # The first kind leads, and the other joins it a block later.
        return scouts[stage // 2 % 2 if stage > 2 * BLOCK_STAGES else 0]
    return 1 + stage // 2 % (2 * land - 2)


def waves(land, stage, is_first_area):
    """Three waves, which every stage mixes anew. Together they hold the same crowd, so none is harder."""
    common, rare, _ = land_enemies(land)
    size = 3 if is_first_area and stage <= 3 else 4 if is_first_area and stage <= 20 else 5
    few = 1 + stage % (size - 1)
    if stage <= BLOCK_STAGES:
        return [wave((common, size)),
                wave((common, size - few), (rare, few)),
                wave((common, few + 1), (rare, size - few))]
    stray, guests = strays(land, stage), stage % 2
    groups = [wave((stray, guests), (common, size - guests)),
              wave((common, size - few), (rare, few)),
              wave((rare, size - few), (stray, 1), (common, few))]
    turn = stage // 2 % 3
    return groups[turn:] + groups[:turn]


def boss(land, stage):
    """The land's own at every tenth stage and around it. In between, four of the next lands' pay visits by turns."""
    place = stage % 10
    if stage <= 3 or place in (0, 1, 5, 9):
        return land_enemies(land)[2]
    visit = stage // 10 * 2 + (place > 5)
    return land_enemies((land + visit % 4) % AREAS + 1)[2]


def scene(land, stage):
    block = (stage - 1) // BLOCK_STAGES
    return background(land + 1000 * (block % (SCENES_OF_THE_FIRST_LAND if land == 1 else SCENES)))


def rates(area, stage):
    before = (area - 1) * AREA_STAGES

    def strength(kind):
        if area > AREAS:
            return 1
        return enemy_strength(before + stage, kind) / (enemy_strength(before, kind) if before else 1)

    return dict(HitPointRate=strength(HIT_POINTS), AttackRate=strength(ATTACK),
                GoldRate=1 if before else ENEMY_GOLD / loot_growth(1),
                MatatabiRate=1 if before else ENEMY_MATATABI / loot_growth(1))


def battle(land, stage):
    return dict(BackgroundFileName=scene(land, stage), NormalGroupList=waves(land, stage, land == 1),
                BossGroup=lone(boss(land, stage)))


for area in range(1, AREAS + 2):
    for stage in range(1, AREA_STAGES + 1):
        row(StageNumber=area, Stage=stage, OfflineItemAmount=1, **rates(area, stage),
            **(battle(area, stage) if area <= AREAS else {}),
            BossHitPointRate=BOSS_HIT_POINTS * (TENTH_BOSS if stage % 10 == 0 else 1), BossAttackRate=BOSS_ATTACK)
