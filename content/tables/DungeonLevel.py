# A level stands for a stage. The steps between levels widen until a day's keys keep up with a day's stages. The
# challenge climbs many levels in one run, so its steps are small.
LEVELS, FIRST_STEP, STAGES_PER_LEVEL, STAGES_PER_CHALLENGE_LEVEL = 150, 4, 18, 10

# The mine's and the grove's steps widen for longer, and fastest on the floors that only later lives reach: those pass
# hundreds of stages a day on the same few keys. They pay this many minutes of the offline reward, whatever the stage, so
# the rate takes the stage's own loot out again.
MINE_STEP, MINE_STEP_GROWTH, LATE_FLOOR, LATE_STEP_GROWTH, WIDEST_MINE_STEP = 12, 4, 18, 20, 150
MINUTES, MINUTES_PER_LEVEL = 25, 1.6

# The others pay so much at level 1, and then more.
FRAGMENTS, FRAGMENT_GROWTH = 1000, 1.2
GEMS, GEMS_PER_LEVEL = 200, 5
PROTEIN, PROTEIN_PER_LEVEL = 50, 15

SHARED = dict(GoldDungeonContentId=100, MatatabiDungeonContentId=200, TreasureDungeonContentId=300, ChallengeDungeonContentId=500,
              PreviousLifeDungeonContentId=600)


# Every blow takes 1 from a wall, however strong the hero is, so these keep the mine a fight in any life.
def wall_hits(level): return min(3 + level ** 2 // 4, 250)


def fragments(level): return neat(FRAGMENTS * FRAGMENT_GROWTH ** (level - 1))


def mine_step(floor):
    """The stages from this floor to the next."""
    late = max(floor - LATE_FLOOR, 0)
    return min(MINE_STEP + MINE_STEP_GROWTH * (floor - 1 - late) + LATE_STEP_GROWTH * late, WIDEST_MINE_STEP)


def mine(dungeon, first_stage, loot, level):
    """The stage of a floor of the mine or the grove, and its reward."""
    floor = min(level, MINE_FLOORS)
    stage = first_stage + sum(mine_step(below) for below in range(1, floor))
    seconds = 60 * (MINUTES + MINUTES_PER_LEVEL * (floor - 1)) + .01  # Fractions are cut off.
    return {dungeon + "DungeonStageId": stage, dungeon + "DungeonRewardRate": seconds / (loot * loot_scale(stage))}


for level in range(1, LEVELS + 1):
    climb = sum(min(FIRST_STEP + 2 * step, STAGES_PER_LEVEL) for step in range(level - 1))
    row(Level=level, **SHARED, **mine("Gold", 7, ENEMY_GOLD, level), **mine("Matatabi", 17, ENEMY_MATATABI, level),
        GoldDungeonWallArmor=wall_hits(level),
        TreasureDungeonStageId=75 + climb, TreasureDungeonRewardValue=fragments(level),
        BossRushDungeonStageId=19 + climb, BossRushDungeonContentId=400 + (level - 1) % AREAS,
        BossRushDungeonRewardValue=GEMS + GEMS_PER_LEVEL * (level - 1),
        ChallengeDungeonStageId=101 + STAGES_PER_CHALLENGE_LEVEL * (level - 1),
        ChallengeDungeonRewardValue=PROTEIN + PROTEIN_PER_LEVEL * (level - 1))

row(Level=-1, **SHARED, GoldDungeonWallArmor=wall_hits(LEVELS), BossRushDungeonContentId=400,
    **{dungeon + "DungeonStageId": STAGES_PER_LEVEL for dungeon in ("Treasure", "BossRush")},
    ChallengeDungeonStageId=STAGES_PER_CHALLENGE_LEVEL,
    TreasureDungeonRewardValue=fragments(LEVELS) * (FRAGMENT_GROWTH - 1), BossRushDungeonRewardValue=GEMS_PER_LEVEL,
    ChallengeDungeonRewardValue=PROTEIN_PER_LEVEL)
