# The chain is the player's guide, and a feature opens with the first mission that asks for it.
GEMS, GEMS_BEFORE_A_FIRST_DRAW, GEMS_FOR_A_STAGE = 100, 300, 150
CHAIN_LENGTH = 200
KILLS_TO_PAY_A_LEVEL_MISSION = 60


def add(kind, target, item=Gem, count=GEMS, **more):
    add.count += 1
    row(Id=add.count, MissionType=kind, MissionValue=target, ItemId=item, ItemCount=count, **more)


def affordable_level(stage, drop, price, growth):
    """The level that a few minutes on the stage pay for."""
    purse, level = KILLS_TO_PAY_A_LEVEL_MISSION * drop * loot_scale(stage), 1
    while purse >= price:
        purse, price, level = purse - price, math.ceil(price * growth), level + 1
    return neat(level)


def status_level(stage): return affordable_level(stage, ENEMY_GOLD, STATUS_GOLD, STATUS_GOLD_GROWTH)
def comrade_level(stage): return affordable_level(stage, ENEMY_MATATABI, COMRADE_MATATABI, COMRADE_MATATABI_GROWTH)


# The opening. The lessons hold the battle while the player pays, so each reward covers the mission after it.
# Up to stage 20 a finger leads the way, and it knows only the first four statuses, the first comrade, draws and dungeons.
add.count = 0
add("EnemyClash", 3, Gold, 100)
add("HeroAttackLevel", 5, Gold, 100)
add("HeroHitPointLevel", 5, Gold, 100)
add("StageProgress", 1, Gold, 150)
add("HeroHitPointRecoveryLevel", 3, Gold, 150)
add("StageProgress", 2, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("WeaponArmorSummon", 10, Gold, 300)
add("HeroAttackLevel", 20)
add("StageProgress", 4, Matatabi, 100)
add("Comrade1Level", 3, Gold, 300)
add("HeroAttackSpeedLevel", 3)
add("StageProgress", 6, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("SpecialMoveSummon", 10, Gold, 500)
add("HeroHitPointLevel", 25)
add("StageProgress", 9)
add("GoldDungeonClearProgress", 1)
add("HeroAttackLevel", 50)
add("HeroHitPointRecoveryLevel", 15)
add("StageProgress", 12)
add("HeroHitPointLevel", 50)
add("HeroAttackSpeedLevel", 8)
add("StageProgress", 15)
add("HeroAttackLevel", 80)
add("Comrade1Level", 10)
add("HeroHitPointLevel", 60)
add("StageProgress", 20, Gem, GEMS_BEFORE_A_FIRST_DRAW)
add("TacticsSummon", 10)
add("StageProgress", 22)
add("MatatabiDungeonClearProgress", 1)
add("SpecialMoveLevelUp", 5)
add("StageProgress", 25)
add("BossRushDungeonClearProgress", 1)
add("HeroCriticalRateLevel", 10)
add("CanningCount", 1)
add("WeaponArmorLevelUp", 5)
add("AssauleLevel", 2)
add("Comrade2Level", 10)

# Errands that come up once, after the first stage mission at or beyond their stage.
ERRANDS = [(30, "HeartLevel", 5), (35, "SmashLevel", 6), (45, "Comrade3Level", 20), (50, "TacticsLevelUp", 10),
           (60, "StrategyLevel", 8), (80, "Comrade4Level", 40), (100, "KizunaboostReinforceCount", 5),
           (120, "TreasureDungeonClearProgress", 1), (120, "HiddenTreasureReleaseCount", 1),
           (130, "HiddenTreasureReinforceCount", 5), (140, "Comrade5Level", 50), (180, "CollectorLevel", 2),
           (220, "HiddenTreasureReleaseCount", 3), (280, "ChallengeDungeon", 1), (320, "Comrade8Level", 100),
           (400, "HeroCriticalRateLevel", 1000), (400, "HeroSuperCriticalRateLevel", 10)]
# The day's keys may be spent by then, so the stage mission before such an errand pays what it takes.
PROVISIONS = {"ChallengeDungeon": (ChallengeDungeonTicket, 1),
              "HiddenTreasureReinforceCount": (TreasureDungeonTicket, 1),
              "HiddenTreasureReleaseCount": (TreasureDungeonTicket, 2)}

# Between stage missions the chain takes these in turn. Dungeon levels trail far behind, as tickets are few.
ROUTINE = [
    lambda stage: add("HeroAttackLevel", status_level(stage)),
    lambda stage: add("WeaponArmorSummon", neat(2 * stage)),
    lambda stage: add("Comrade1Level", comrade_level(stage), LargeMatatabi, 1),
    lambda stage: add("GoldDungeonClearProgress", 1 + stage // 45, GoldDungeonTicket, 2),
    lambda stage: add("HeroHitPointLevel", status_level(stage)),
    lambda stage: add("SpecialMoveSummon", neat(1.5 * stage)),
    lambda stage: add("EnemyClash", 60, LotItem1, 1),
    lambda stage: add("MatatabiDungeonClearProgress", 1 + stage // 45, MatatabiDungeonTicket, 2),
    lambda stage: add("HeroHitPointRecoveryLevel", status_level(stage), LargeGold, 1),
    lambda stage: add("TacticsSummon", neat(1.2 * stage)),
    lambda stage: add("BossRushDungeonClearProgress", 1 + stage // 50, BossRushDungeonTicket, 1),
]

stage, turn = 25, 0
while add.count < CHAIN_LENGTH:
    stage += 5 if stage < 100 else 10
    errand = ERRANDS[0][1] if ERRANDS and ERRANDS[0][0] <= stage else None
    add("StageProgress", stage, *PROVISIONS.get(errand, (Gem, GEMS_FOR_A_STAGE)))
    while ERRANDS and ERRANDS[0][0] <= stage:
        add(*ERRANDS.pop(0)[1:])
    for _ in range(2):
        ROUTINE[turn % len(ROUTINE)](stage)
        turn += 1

LOOP_STAGES = 10
add("StageProgress", stage + LOOP_STAGES, Gem, 2 * GEMS_FOR_A_STAGE, IsLoop=True, LoopAddValue=LOOP_STAGES)
add("HeroAttackLevel", status_level(stage), IsLoop=True, LoopAddValue=20 * LOOP_STAGES)
add("EnemyClash", 100, LotItem1, 1, IsLoop=True)
add("Summon", neat(5 * stage), IsLoop=True, LoopAddValue=5 * LOOP_STAGES)
