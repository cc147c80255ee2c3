# The curves that set the pace of the whole game. Gold buys levels, whose worth grows only in a straight line; what
# keeps up with the enemies is the item-point levels, so the supply of draws decides how many stages a day brings.
AREAS = 10
AREA_STAGES = 100

# An ordinary enemy's hit points and attack at these stages, with even growth between them and beyond the last. They
# follow the party's strength as tools/pacing measures it. From the second area on, only an area's last stage may be named.
ENEMY_STRENGTH = {
    1: (18, 3),
    5: (130, 15),
    10: (1300, 42),
    15: (7e3, 90),
    20: (3e4, 130),
    30: (3.5e5, 300),
    40: (1.5e6, 500),
    50: (3.3e6, 750),
    75: (1.7e7, 2e3),
    100: (8e7, 5e3),
    200: (2e11, 6e4),
    300: (5e14, 4e5),
    400: (1e18, 4e6),
    500: (1e21, 4e7),
    600: (5e23, 3e8),
    700: (2e26, 2e9),
    1000: (5e33, 1e11),
}
HIT_POINTS, ATTACK = 0, 1

# What an ordinary enemy of stage 1 drops, and the factor on it for each further stage.
ENEMY_GOLD = 6
ENEMY_MATATABI = 2
FIRST_AREA_LOOT_GROWTH, LOOT_GROWTH = 1.085, 1.095

# A boss, in ordinary enemies.
BOSS_HIT_POINTS = 8
BOSS_ATTACK = 3

# The first price of a level, and the factor on it for each further one.
STATUS_GOLD, STATUS_GOLD_GROWTH = 10, 1.004
COMRADE_MATATABI, COMRADE_MATATABI_GROWTH = 10, 1.08

# Item points by rarity. An item-point level takes 200 and more, and is worth 17.5% of attack.
POINTS_FOR_OWNING = [100, 130, 170, 230, 320, 450, 650]
POINTS_PER_LEVEL = [40, 50, 70, 100, 150, 250, 400]
ITEM_MAX_LEVEL = 100


def enemy_strength(stage, kind):
    stages = list(ENEMY_STRENGTH)
    low, high = next((span for span in zip(stages, stages[1:]) if stage <= span[1]), stages[-2:])
    start, end = ENEMY_STRENGTH[low][kind], ENEMY_STRENGTH[high][kind]
    return start * (end / start) ** ((stage - low) / (high - low))


def enemy_growth(area, kind):
    """The factor for each stage of the area. The first area's stages carry their strength themselves."""
    last = area * AREA_STAGES
    return 1 if area == 1 else enemy_strength(last, kind) / enemy_strength(last - 1, kind)


def loot_growth(area):
    return FIRST_AREA_LOOT_GROWTH if area == 1 else LOOT_GROWTH


def loot_scale(stage):
    """What an enemy of the stage drops, in enemies of stage 1."""
    return FIRST_AREA_LOOT_GROWTH ** (min(stage, AREA_STAGES) - 1) * LOOT_GROWTH ** max(stage - AREA_STAGES, 0)


def neat(value):
    """Rounded to two significant digits."""
    return int(float(f"{value:.2g}"))
