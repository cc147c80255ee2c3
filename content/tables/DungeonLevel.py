# A level stands for a stage. The steps between levels widen until a day's keys keep up with a day's stages. The
# challenge climbs many levels in one run, so its steps are small.
LEVELS, FIRST_STEP, STAGES_PER_LEVEL, STAGES_PER_CHALLENGE_LEVEL = 150, 4, 18, 10

# The mine's and the grove's steps widen for longer: a later life passes hundreds of stages a day on the same few keys.
# They pay this many minutes of the offline reward, whatever the stage, so the rate takes the stage's own loot out again.
MINE_STEP, MINE_STEP_GROWTH, WIDEST_MINE_STEP = 12, 4, 80
MINUTES, MINUTES_PER_LEVEL = 25, 2

# The others pay so much at level 1, and then more.
FRAGMENTS, FRAGMENT_GROWTH = 1000, 1.2
GEMS, GEMS_PER_LEVEL = 200, 5
PROTEIN, PROTEIN_PER_LEVEL = 50, 15
MAX_WALL_HITS = 15

SHARED = dict(GoldDungeonContentId=100, MatatabiDungeonContentId=200, TreasureDungeonContentId=300, ChallengeDungeonContentId=500,
              PreviousLifeDungeonContentId=600)


def fragments(level): return neat(FRAGMENTS * FRAGMENT_GROWTH ** (level - 1))


def mine(dungeon, first_stage, loot, level):
    """The stage of a floor of the mine or the grove, and its reward."""
    steps = min(level, MINE_FLOORS) - 1
    stage = first_stage + sum(min(MINE_STEP + MINE_STEP_GROWTH * step, WIDEST_MINE_STEP) for step in range(steps))
    seconds = 60 * (MINUTES + MINUTES_PER_LEVEL * steps) + .01  # Fractions are cut off.
    return {dungeon + "DungeonStageId": stage, dungeon + "DungeonRewardRate": seconds / (loot * loot_scale(stage))}


for level in range(1, LEVELS + 1):
    climb = sum(min(FIRST_STEP + 2 * step, STAGES_PER_LEVEL) for step in range(level - 1))
    row(Level=level, **SHARED, **mine("Gold", 7, ENEMY_GOLD, level), **mine("Matatabi", 17, ENEMY_MATATABI, level),
        GoldDungeonWallArmor=min(3 + level // 3, MAX_WALL_HITS),
        TreasureDungeonStageId=75 + climb, TreasureDungeonRewardValue=fragments(level),
        BossRushDungeonStageId=19 + climb, BossRushDungeonContentId=400 + (level - 1) % AREAS,
        BossRushDungeonRewardValue=GEMS + GEMS_PER_LEVEL * (level - 1),
        ChallengeDungeonStageId=101 + STAGES_PER_CHALLENGE_LEVEL * (level - 1),
        ChallengeDungeonRewardValue=PROTEIN + PROTEIN_PER_LEVEL * (level - 1))

row(Level=-1, **SHARED, GoldDungeonWallArmor=MAX_WALL_HITS, BossRushDungeonContentId=400,
    **{dungeon + "DungeonStageId": STAGES_PER_LEVEL for dungeon in ("Treasure", "BossRush")},
    ChallengeDungeonStageId=STAGES_PER_CHALLENGE_LEVEL,
    TreasureDungeonRewardValue=fragments(LEVELS) * (FRAGMENT_GROWTH - 1), BossRushDungeonRewardValue=GEMS_PER_LEVEL,
    ChallengeDungeonRewardValue=PROTEIN_PER_LEVEL)
