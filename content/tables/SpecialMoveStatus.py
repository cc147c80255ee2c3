# Against one enemy a move deals, per second of its cool time, this many of the hero's blows at level 1.
POWER, POWER_PER_RARITY, GROWTH_PER_LEVEL = 0.7, 1.7, 0.06
PAW, WISDOM, FIRE, SKY, MAGIC = Category.CatPad, Category.Wisdom, Category.Fire, Category.Sky, Category.Magic

# Amount is shots, or seconds for a beam or a wind; hits is how often one of them strikes the same enemy. Moves that
# sweep a crowd have a lower focus, and so do less to a boss.
MOVES = [
    # move           amount hits cool reach focus categories
    (CatPunch,        3,    1,   6,   25,   1.1,  [PAW]),
    (QuilloAttack,    2,    1,   8,   30,   1.0,  [PAW, SKY]),
    (Bomb,            2,    1,   10,  35,   1.0,  [WISDOM, FIRE]),
    (FlySwatter,      4,    1,   8,   25,   1.0,  [PAW, WISDOM]),
    (LaserBeam,       2,    5,   12,  40,   0.8,  [WISDOM]),
    (Thunder,         6,    1,   9,   45,   1.1,  [SKY, MAGIC]),
    (Koban,           8,    1,   7,   25,   1.2,  [PAW]),
    (BirdStrike,      7,    1,   10,  45,   1.1,  [SKY]),
    (HotWind,         3,    5,   14,  35,   0.7,  [FIRE, SKY]),
    (UFO,             3,    1,   11,  40,   1.1,  [WISDOM, SKY]),
    (SummonSludge,    2,    5,   14,  35,   0.8,  [MAGIC]),
    (SpunYarn,        2,    1,   9,   30,   0.8,  [PAW]),
    (DragonBreath,    2,    1,   13,  35,   0.8,  [FIRE, MAGIC]),
    (Meteor,          8,    0.5, 15,  40,   0.9,  [FIRE, SKY]),
    (RatsLikeTigers,  8,    1,   10,  35,   1.2,  [PAW, WISDOM]),
    (Grudge,          6,    1,   11,  40,   1.1,  [MAGIC]),
    (Lion,            2,    1,   14,  45,   0.7,  [PAW]),
    (Tornado,         3,    1,   12,  35,   0.8,  [SKY, MAGIC]),
    (Supernova,       3,    1,   15,  40,   0.9,  [FIRE, WISDOM]),
    (DestroyMelody,   10,   1,   10,  40,   1.2,  [WISDOM, MAGIC]),
    (SummonGenie,     2,    1,   16,  45,   0.7,  [FIRE, MAGIC]),
    (QuilloBurst,     1,    1,   12,  40,   1.0,  [PAW, FIRE]),
    (GlitteringStars, 7,    1,   12,  45,   1.0,  [SKY, MAGIC]),
]

# The player can own the others. Copies of a move merge into the next id, so these come three to a rarity, and any that
# follow are of the highest.
FIRED_BY_SKILLS_ONLY = [QuilloBurst, GlitteringStars]
for place, (move, amount, hits, cool_time, reach, focus, categories) in enumerate(MOVES):
    is_item = move not in FIRED_BY_SKILLS_ONLY
    tier = min(place // 3, len(RARITIES) - 1) if is_item else 5
    rate = round(POWER * POWER_PER_RARITY ** tier * focus * cool_time / (amount * hits), 1)
    row(Id=move, Common1=amount, CoolTime=cool_time, AssistAttackRange=reach, CategoryList=categories, IsItem=is_item,
        AttackRate=rate, AttackRateRising=rate * GROWTH_PER_LEVEL, FileName=f"IconSmash_{move:d}", **levelled_item(tier))
