# The curves that set the pace of the whole game. Gold buys levels, whose worth grows only in a straight line; what
# keeps up with the enemies is the item-point levels, so the supply of draws decides how many stages a day brings.
AREAS = 10
AREA_STAGES = 100

# An ordinary enemy of stage 1, and the factor on it for each further stage.
ENEMY_HIT_POINTS = 18
ENEMY_ATTACK = 3
ENEMY_GOLD = 6
ENEMY_MATATABI = 2
HIT_POINT_GROWTH = 1.065
EARLY_ATTACK_GROWTH, LATE_ATTACK_GROWTH, EARLY_AREAS = 1.024, 1.015, 5
FIRST_AREA_LOOT_GROWTH, LOOT_GROWTH = 1.085, 1.095

# A new hero doubles in strength every few minutes, so the first area climbs by these powers of the stage as well.
HIT_POINT_RAMP = 2.3
ATTACK_RAMP = 1.2

# A boss, in ordinary enemies.
BOSS_HIT_POINTS = 5
BOSS_ATTACK = 3

# The first price of a level, and the factor on it for each further one.
STATUS_GOLD, STATUS_GOLD_GROWTH = 10, 1.004
COMRADE_MATATABI, COMRADE_MATATABI_GROWTH = 10, 1.08

# Item points by rarity. An item-point level takes 200 and more, and is worth 17.5% of attack.
POINTS_FOR_OWNING = [100, 130, 170, 230, 320, 450, 650]
POINTS_PER_LEVEL = [40, 50, 70, 100, 150, 250, 400]
ITEM_MAX_LEVEL = 100


def loot_growth(area):
    return FIRST_AREA_LOOT_GROWTH if area == 1 else LOOT_GROWTH


def loot_scale(stage):
    """What an enemy of the stage drops, in enemies of stage 1."""
    return FIRST_AREA_LOOT_GROWTH ** (min(stage, AREA_STAGES) - 1) * LOOT_GROWTH ** max(stage - AREA_STAGES, 0)


def neat(value):
    """Rounded to two significant digits."""
    return int(float(f"{value:.2g}"))
