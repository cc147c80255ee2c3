def bits(*elements): return sum(1 << (element - 1) for element in elements)


for category in list(Category)[1:]:
    row(Id=per_move_of(category), Type="SpecialMoveCategoryPerCount", Value1=1, SpecialMoveCategoryList=[category])
    for count in range(1, 7):
        row(Id=moves_of(category, count), Type="SpecialMoveCategoryTotalCount", Value1=count,
            SpecialMoveCategoryList=[category])

for element in list(Element)[1:]:
    row(Id=per_knowledge_of(element), Type="KnowledgePerCount", Value1=1, KnowledgeTypeBits=bits(element))
    for count in range(1, 7):
        row(Id=knowledge_of(element, count), Type="KnowledgeTotalCount", Value1=count, KnowledgeTypeBits=bits(element))

for level in HERO_LEVELS_ASKED:
    row(Id=hero_level(level), Type="HeroLevel", Value1=level)

row(Id=ATTACK_500, Type="HeroStatusLevel", HeroStatusType="Attack", Value1=500)
row(Id=HIT_POINTS_500, Type="HeroStatusLevel", HeroStatusType="HitPoint", Value1=500)
row(Id=ASH_100, Type="ComradeLevel", ComradeBits=1 << 1, Value1=100)
row(Id=KURO_150, Type="ComradeLevel", ComradeBits=1 << 3, Value1=150)
row(Id=MOCHI_LIGHT, Type="ComradeEquip", ComradeBits=1 << 2, KnowledgeTypeBits=bits(Element.Light))
row(Id=FIVE_COMRADES_100, Type="ComradeLevelCount", Value1=5, Value2=100)
row(Id=FIVE_MOVES_10, Type="SpecialMoveLevelCount", Value1=5, Value2=10)
row(Id=EIGHT_WEAPONS_10, Type="WeaponLevelCount", Value1=8, Value2=10)
row(Id=PER_EMPTY_SLOT, Type="EmptySpecialMoveCount", Value1=1)
row(Id=SKY_AND_MAGIC, Type="SpecialMoveCategoryEachCountUpward", Value1=2,
    SpecialMoveCategoryList=[Category.Sky, Category.Magic])
row(Id=FIRE_AND_WATER, Type="KnowledgeEachCountUpward", Value1=2, KnowledgeTypeBits=bits(Element.Fire, Element.Water))
row(Id=LIGHT_OR_DARK, Type="KnowledgeAnyCount", Value1=4, KnowledgeTypeBits=bits(Element.Light, Element.Dark))
row(Id=LIGHT_EQUALS_DARK, Type="KnowledgeEachCountMatch", Value1=3, KnowledgeTypeBits=bits(Element.Light, Element.Dark))
row(Id=SPARROW_SUPPORTS, Type="GuardianEquip", GuardianIdList=[guardian(2)])
row(Id=NO_TANUKI, Type="GuardianNotEquip", GuardianIdList=[guardian(3)])
row(Id=DRAGON_LEADS, Type="GuardianSortie", GuardianIdList=[guardian(14)])
row(Id=PAWS_AND_FIRE, Type="MultiRequest",
    MultiRequestIdList=[moves_of(Category.CatPad, 2), knowledge_of(Element.Fire, 2)])
