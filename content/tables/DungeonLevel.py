# A level stands for a stage. The steps between levels widen until a day's keys keep up with a day's stages. The
# challenge climbs many levels in one run, so its steps are small.
LEVELS, FIRST_STEP, STAGES_PER_LEVEL, STAGES_PER_CHALLENGE_LEVEL = 150, 4, 18, 10

# Gold and matatabi pay as this many enemies of the level's stage. The others pay so much at level 1, and then more.
LOOT_KILLS = 300
FRAGMENTS, FRAGMENT_GROWTH = 1000, 1.2
GEMS, GEMS_PER_LEVEL = 200, 5
PROTEIN, PROTEIN_PER_LEVEL = 50, 15
MAX_WALL_HITS = 15

SHARED = dict(GoldDungeonContentId=100, GoldDungeonRewardRate=LOOT_KILLS, MatatabiDungeonContentId=200,
              MatatabiDungeonRewardRate=LOOT_KILLS, TreasureDungeonContentId=300, ChallengeDungeonContentId=500,
              PreviousLifeDungeonContentId=600)


def fragments(level): return neat(FRAGMENTS * FRAGMENT_GROWTH ** (level - 1))


for level in range(1, LEVELS + 1):
    climb = sum(min(FIRST_STEP + 2 * step, STAGES_PER_LEVEL) for step in range(level - 1))
    row(Level=level, **SHARED, GoldDungeonStageId=7 + climb, GoldDungeonWallArmor=min(3 + level // 3, MAX_WALL_HITS),
        MatatabiDungeonStageId=17 + climb,
        TreasureDungeonStageId=75 + climb, TreasureDungeonRewardValue=fragments(level),
        BossRushDungeonStageId=19 + climb, BossRushDungeonContentId=400 + (level - 1) % AREAS,
        BossRushDungeonRewardValue=GEMS + GEMS_PER_LEVEL * (level - 1),
        ChallengeDungeonStageId=101 + STAGES_PER_CHALLENGE_LEVEL * (level - 1),
        ChallengeDungeonRewardValue=PROTEIN + PROTEIN_PER_LEVEL * (level - 1))

row(Level=-1, **SHARED, GoldDungeonWallArmor=MAX_WALL_HITS, BossRushDungeonContentId=400,
    **{dungeon + "DungeonStageId": STAGES_PER_LEVEL for dungeon in ("Gold", "Matatabi", "Treasure", "BossRush")},
    ChallengeDungeonStageId=STAGES_PER_CHALLENGE_LEVEL,
    TreasureDungeonRewardValue=fragments(LEVELS) * (FRAGMENT_GROWTH - 1), BossRushDungeonRewardValue=GEMS_PER_LEVEL,
    ChallengeDungeonRewardValue=PROTEIN_PER_LEVEL)
