# The curves that set the pace of the whole game. Gold buys levels, whose worth grows only in a straight line; what
# keeps up with the enemies is the item-point levels, so the supply of draws decides how many stages a day brings.
AREAS = 10
AREA_STAGES = 100

# An ordinary enemy's hit points and attack at these stages, with even growth between them and beyond the last. They
# follow the party's strength as tools/pacing measures it, but for the first dozen stages, which levels alone can win.
ENEMY_STRENGTH = {
    1: (20, 3),
    5: (80, 8),
    10: (200, 14),
    15: (420, 22),
    20: (2500, 50),
    25: (5e4, 90),
    30: (3.5e5, 140),
    40: (1.3e6, 1000),
    50: (1.5e6, 1500),
    75: (1.3e7, 3.5e3),
    90: (5.5e7, 7e3),
    100: (3e8, 1.9e4),
    150: (4e10, 1.2e5),
    200: (1e13, 5e5),
    300: (2.8e16, 4e6),
    400: (1e20, 5e7),
    500: (4.5e23, 7e8),
    600: (4e27, 7e9),
    650: (1.5e29, 2.2e10),
    700: (2e30, 5e10),
    900: (2.3e36, 1.7e13),
    1000: (2.5e39, 1.25e14),
    1100: (6.25e42, 2.5e15),
}
HIT_POINTS, ATTACK = 0, 1

# What an ordinary enemy of stage 1 drops, and the factor on it for each further stage.
ENEMY_GOLD = 6
ENEMY_MATATABI = 2
FIRST_AREA_LOOT_GROWTH, LOOT_GROWTH = 1.085, 1.095

# A boss, in ordinary enemies. Only bosses have a time limit, so a weak party slows down long before it is stopped.
BOSS_HIT_POINTS = 4
BOSS_ATTACK = 4

# The first price of a level, and the factor on it for each further one.
STATUS_GOLD, STATUS_GOLD_GROWTH = 10, 1.004
COMRADE_MATATABI, COMRADE_MATATABI_GROWTH = 10, 1.08

# The top floor of the Gold Mine and the Matatabi Grove; far beyond any life.
MINE_FLOORS = 60

# Item points by rarity. An item-point level takes 200 and more, and is worth 17.5% of attack.
POINTS_FOR_OWNING = [100, 130, 170, 230, 320, 450, 650]
POINTS_PER_LEVEL = [40, 50, 70, 100, 150, 250, 400]
ITEM_MAX_LEVEL = 100


def along(curve, stage, column):
    """A column of a curve of rows by stage, with even growth between them and beyond the last."""
    stages = list(curve)
    low, high = next((span for span in zip(stages, stages[1:]) if stage <= span[1]), stages[-2:])
    start, end = curve[low][column], curve[high][column]
    return start * (end / start) ** ((stage - low) / (high - low))


def enemy_strength(stage, kind):
    return along(ENEMY_STRENGTH, stage, kind)


def loot_growth(area):
    return FIRST_AREA_LOOT_GROWTH if area == 1 else LOOT_GROWTH


def loot_scale(stage):
    """What an enemy of the stage drops, in enemies of stage 1."""
    return FIRST_AREA_LOOT_GROWTH ** (min(stage, AREA_STAGES) - 1) * LOOT_GROWTH ** max(stage - AREA_STAGES, 0)


def neat(value):
    """Rounded to two significant digits."""
    return int(float(f"{value:.2g}"))
