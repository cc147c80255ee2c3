# The chain is the player's guide, and a feature opens with the first mission that asks for it. A mission should ask for
# a little more than the player has when it comes up, and never for less than an earlier one of its kind.
GEMS, GEMS_BEFORE_A_FIRST_DRAW, GEMS_FOR_A_STAGE = 100, 300, 130
CHAIN_LENGTH = 200
KILLS_TO_PAY_A_LEVEL_MISSION = 12
DRAWS_OF_A_SUMMON_MISSION = 10

# Where the players of tools/pacing stand when they have cleared a stage: the levels of attack, hit points, recovery and
# the first comrade, and all draws of gear, moves and tactics so far (the fewer of both lives, as the second is faster).
ATTACK_LEVEL, HIT_POINT_LEVEL, RECOVERY_LEVEL, COMRADE_LEVEL, GEAR_DRAWS, MOVE_DRAWS, TACTIC_DRAWS = range(7)
STANDING = {
    25: (115, 90, 53, 38, 230, 130, 130),
    30: (145, 113, 68, 44, 330, 198, 198),
    35: (180, 140, 83, 48, 330, 231, 231),
    40: (270, 240, 130, 62, 363, 231, 231),
    50: (480, 415, 280, 63, 396, 264, 264),
    60: (630, 560, 390, 67, 440, 297, 297),
    80: (985, 918, 704, 86, 540, 345, 330),
    100: (1275, 1175, 997, 109, 610, 390, 400),
    130: (1915, 1808, 1587, 140, 640, 440, 420),
    150: (2870, 2770, 2520, 190, 760, 540, 540),
    200: (3780, 3640, 3400, 237, 900, 620, 630),
    250: (4810, 4690, 4430, 296, 1060, 700, 700),
    300: (5870, 5790, 5560, 358, 1250, 870, 850),
    400: (8280, 8160, 7900, 482, 1500, 1050, 1070),
    500: (10570, 10430, 10200, 591, 1900, 1350, 1350),
}

chain = []


def add(kind, target, item=Gem, count=GEMS, **more):
    chain.append(dict(MissionType=kind, MissionValue=target, ItemId=item, ItemCount=count, **more))


def add_outing(kind, target, key, keys=1):
    """The day's keys may be spent by then, so the mission before pays them, and this one what that would have paid."""
    before = chain[-1]
    add(kind, target, before["ItemId"], before["ItemCount"])
    before.update(ItemId=key, ItemCount=keys)


def add_summon(kind, draws):
    """The mission before pays for them, and this one what that would have paid."""
    before = chain[-1]
    add(kind, int(draws + DRAWS_OF_A_SUMMON_MISSION) // 10 * 10, before["ItemId"], before["ItemCount"])
    before.update(ItemId=Gem, ItemCount=GEMS_FOR_A_STAGE)


def next_level(stage, column, drop, price, growth):
    """The level that a few more kills on the stage pay for."""
    level = round(along(STANDING, stage, column))
    purse, price = KILLS_TO_PAY_A_LEVEL_MISSION * drop * loot_scale(stage), price * growth ** (level - 1)
    while purse >= price:
        purse, price, level = purse - price, price * growth, level + 1
    return level if level < 100 else round(level, -1)


def status_level(stage, column):
    return next_level(stage, column, ENEMY_GOLD, STATUS_GOLD, STATUS_GOLD_GROWTH)


def comrade_level(stage):
    return next_level(stage, COMRADE_LEVEL, ENEMY_MATATABI, COMRADE_MATATABI, COMRADE_MATATABI_GROWTH)


# The opening. The lessons hold the battle while the player pays, so each reward covers the mission after it.
# Up to stage 20 a finger leads the way, and it knows only the first four statuses, the first comrade, draws and dungeons.
add("EnemyClash", 3, Gold, 100)
add("HeroAttackLevel", 5, Gold, 100)
add("HeroHitPointLevel", 5, Gold, 100)
add("StageProgress", 1, Gold, 150)
add("HeroHitPointRecoveryLevel", 8, Gold, 150)
add("StageProgress", 2, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("WeaponArmorSummon", 10, Gold, 300)
add("HeroAttackLevel", 30)
add("StageProgress", 4, Matatabi, 100)
add("Comrade1Level", 3, Gold, 300)
add("HeroAttackSpeedLevel", 3)
add("StageProgress", 6, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("SpecialMoveSummon", 10, Gold, 500)
add("HeroHitPointLevel", 35)
add("StageProgress", 9)
add("GoldDungeonClearProgress", 1)
add("HeroAttackLevel", 60)
add("HeroHitPointRecoveryLevel", 40)
add("StageProgress", 12)
add("HeroHitPointLevel", 75)
add("HeroAttackSpeedLevel", 8)
add("StageProgress", 15)
add("HeroAttackLevel", 105)
add("Comrade1Level", 25)
add("HeroHitPointLevel", 80)
add("StageProgress", 20, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("TacticsSummon", 10)
add("StageProgress", 22)
add("MatatabiDungeonClearProgress", 1)
add("SpecialMoveLevelUp", 26)
add("StageProgress", 25)
add("BossRushDungeonClearProgress", 1)
add("HeroCriticalRateLevel", 10)
add("CanningCount", 1)
add("WeaponArmorLevelUp", 60)
add("AssauleLevel", 12)
add("Comrade2Level", 44)

# Errands that come up once, after the first stage mission at or beyond their stage.
ERRANDS = [
    (30, lambda: add("HeartLevel", 13)),
    (35, lambda: add("SmashLevel", 13)),
    (45, lambda: add("Comrade3Level", 60)),
    (50, lambda: add("TacticsLevelUp", 42)),
    (60, lambda: add("StrategyLevel", 16)),
    (80, lambda: add("Comrade4Level", 90)),
    (100, lambda: add("KizunaboostReinforceCount", 80)),
    (120, lambda: add_outing("TreasureDungeonClearProgress", 3, TreasureDungeonTicket)),
    (130, lambda: add_outing("HiddenTreasureReinforceCount", 18, TreasureDungeonTicket)),
    (140, lambda: add("Comrade5Level", 180)),
    (150, lambda: add_outing("HiddenTreasureReleaseCount", 3, TreasureDungeonTicket, 2)),
    (180, lambda: add("CollectorLevel", 6)),
    (280, lambda: add_outing("ChallengeDungeon", 1, ChallengeDungeonTicket)),
    (330, lambda: add("HeroCriticalRateLevel", 1000)),
    (350, lambda: add("HeroSuperCriticalRateLevel", 140)),
]

# Between stage missions the chain takes these in turn.
ROUTINE = [
    lambda stage: add("HeroAttackLevel", status_level(stage, ATTACK_LEVEL)),
    lambda stage: add("HeroHitPointLevel", status_level(stage, HIT_POINT_LEVEL)),
    lambda stage: add_summon("WeaponArmorSummon", along(STANDING, stage, GEAR_DRAWS)),
    lambda stage: add_outing("GoldDungeon", 2, GoldDungeonTicket, 2),
    lambda stage: add("Comrade1Level", comrade_level(stage), LargeMatatabi, 1),
    lambda stage: add_summon("SpecialMoveSummon", along(STANDING, stage, MOVE_DRAWS)),
    lambda stage: add("EnemyClash", 60, LotItem1, 1),
    lambda stage: add_outing("MatatabiDungeon", 2, MatatabiDungeonTicket, 2),
    lambda stage: add("HeroHitPointRecoveryLevel", status_level(stage, RECOVERY_LEVEL), LargeGold, 1),
    lambda stage: add_summon("TacticsSummon", along(STANDING, stage, TACTIC_DRAWS)),
    lambda stage: add_outing("BossRushDungeon", 1, BossRushDungeonTicket),
]

stage, turn = 25, 0
while len(chain) < CHAIN_LENGTH:
    stage += 5 if stage < 150 else 10
    add("StageProgress", stage, Gem, GEMS_FOR_A_STAGE)
    while ERRANDS and ERRANDS[0][0] <= stage:
        ERRANDS.pop(0)[1]()
    for _ in range(2):
        ROUTINE[turn % len(ROUTINE)](stage)
        turn += 1

# Then it goes round in fours, and a round is worth most of the draws that the next one asks for. Later lives clear stages
# so fast that the kills alone set the pace, so these grow in the rounds that the first life doesn't reach.
ROUND_STAGES, PLAIN_ROUNDS, KILLS, MORE_KILLS = 10, 30, 100, 14
attack_level = status_level(stage + ROUND_STAGES, ATTACK_LEVEL)
draws = sum(along(STANDING, stage, machine) for machine in (GEAR_DRAWS, MOVE_DRAWS, TACTIC_DRAWS))


def add_round(number, is_last):
    def growing(step): return dict(IsLoop=True, LoopAddValue=step) if is_last else {}
    add("StageProgress", stage + ROUND_STAGES * (number + 1), Gem, 2 * GEMS_FOR_A_STAGE, **growing(ROUND_STAGES))
    add("HeroAttackLevel", attack_level + 22 * ROUND_STAGES * number, **growing(22 * ROUND_STAGES))
    add("EnemyClash", KILLS, LotItem1, 1, **growing(MORE_KILLS))
    add_summon("Summon", draws + 10 * ROUND_STAGES * number)
    chain[-1].update(growing(10 * ROUND_STAGES))


for number in range(PLAIN_ROUNDS + 1):
    add_round(number, is_last=number == PLAIN_ROUNDS)

for number, mission in enumerate(chain, 1):
    row(Id=number, **mission)
