# Shorthands that the tables share. Skills, special moves and items go by their bare names.
for _enum in (SkillType, SpecialMoveType, ItemType):
    globals().update({name: value for name, value in _enum.__members__.items() if name != "None"})
Category, Element, Boost = SpecialMoveCategory, KnowledgeType, SpecialStatusType

MINUTE, HOUR, DAY = 60, 3600, 86400
RARITIES = ["Common", "Uncommon", "Rare", "Epic", "Legend", "Ultimate", "God"]


def weapon(number): return 100000 + number
def armor(number): return 200000 + number
def tactic(number): return 500000 + number
def guardian(number): return 600000 + number
def background(number): return f"BattleBG_{number:04}"


def forever(boost):
    """The item that grants a boost for good. The boost's own id grants it for as many seconds as its count."""
    return boost + 10000


def aim(skill, target):
    """The id of a skill that is aimed at a move, a category, an element, a weapon or a guardian."""
    return skill + target % 1000


def by_rarity(weights, suffix="Rate"):
    """Weights from Common upwards, as columns."""
    return {rarity + suffix: weight for rarity, weight in zip(RARITIES, weights)}


def levelled_item(tier):
    """The columns common to gear, moves and tactics. Tier 0 is Common."""
    return dict(Rarity=RARITIES[tier], MaxLevel=ITEM_MAX_LEVEL, ExchangeQuantity=5,
                GetItemPoint=POINTS_FOR_OWNING[tier], LevelUpItemPoint=POINTS_PER_LEVEL[tier],
                LevelMaxBonusItemPoint=5 * POINTS_PER_LEVEL[tier])


def gear(number):
    """Tier, percent at level 1 and growth per level of a weapon or an armour. Within a rarity the later pieces start
    stronger and the earlier ones grow faster, so the best piece depends on the copies drawn; at MAX it is the last."""
    tier, place = divmod(number - 1, 4)
    return tier, neat(15 * 3 ** tier * 1.2 ** place), (0.16, 0.134, 0.112, 0.094)[place]


def land_enemies(land):
    """The two bugs and the boss of a land."""
    return 2 * land - 1, 2 * land, 100 + land


def wave(*kinds, distance=75, spread=30):
    """A wave of (enemy, count) pairs."""
    return record(EnemyAppearanceDataList=[
        record(EnemyId=enemy, EnemyCount=count, Distance=distance, RandomRange=spread) for enemy, count in kinds if count])


def lone(enemy, distance=75):
    return wave((enemy, 1), distance=distance, spread=0)


# Skill requests, which SkillRequests.py spells out. Those that take a count exist for 1 to 6.
def moves_of(category, count): return 1000 + 10 * category + count
def per_move_of(category): return 1000 + 10 * category
def knowledge_of(element, count): return 2000 + 10 * element + count
def per_knowledge_of(element): return 2000 + 10 * element
def hero_level(level): return 10000 + level


HERO_LEVELS_ASKED = (30, 60, 100, 150, 200)
(ATTACK_500, HIT_POINTS_500, ASH_100, KURO_150, MOCHI_LIGHT, FIVE_COMRADES_100, FIVE_MOVES_10, EIGHT_WEAPONS_10,
 PER_EMPTY_SLOT, SKY_AND_MAGIC, FIRE_AND_WATER, LIGHT_OR_DARK, LIGHT_EQUALS_DARK, SPARROW_SUPPORTS, NO_TANUKI,
 DRAGON_LEADS, PAWS_AND_FIRE) = range(1, 18)
