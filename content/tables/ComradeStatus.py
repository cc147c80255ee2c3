# A comrade hits as hard as a hero whose next Attack level costs what the comrade's next level does, times its share.
EVOLUTION_LEVELS = (50, 120, 250, 450)
EVOLUTION_POWER = (1, 1.25, 1.5, 1.75, 2)
MILESTONE_LEVELS, MILESTONE_POWER = (25, 100, 200, 400, 600, 800, 1000), 1.05
KNOWLEDGE_FULL_LEVEL = 1001

# Limit, evolutions and stage needed to pass it; the last is the step of all further bands.
BANDS = [(60, 1, 0), (150, 2, 0), (300, 3, 0), (500, 4, 0), (600, 4, 450), (100, 0, 80)]

# What each element may teach: (skill, value at level 1, value at KNOWLEDGE_FULL_LEVEL).
LESSONS = {
    Element.Fire: [(AttackUp, 10, 110), (aim(SpecialMoveCategoryDamageUp, Category.Fire), 25, 275),
                   (aim(KnowledgeEquipDamageUp, Element.Fire), 5, 45)],
    Element.Water: [(HitPointUp, 15, 165), (aim(SpecialMoveCategoryDamageUp, Category.Wisdom), 25, 275),
                    (aim(KnowledgeEquipDamageUp, Element.Water), 5, 45)],
    Element.Wind: [(AttackSpeedUp, 4, 14), (aim(SpecialMoveCategoryDamageUp, Category.Sky), 25, 275),
                   (aim(KnowledgeEquipSpeedUp, Element.Wind), 8, 28)],
    Element.Light: [(AllSpecialMoveCoolTime, -1.5, -4), (aim(SpecialMoveCategoryDamageUp, Category.CatPad), 25, 275),
                    (NormalAttackDamageUp, 20, 220)],
    Element.Dark: [(BossDamageUp, 12, 132), (aim(SpecialMoveCategoryDamageUp, Category.Magic), 25, 275),
                   (CriticalAttackUp, 30, 330)],
}

COMRADES = [
    # share speed shots  joins after              at stage's gold  innate skill              elements by evolution
    (0.5, 1.0, 1, "None", 0,                 0,   (AttackUp, 5, 55),                "Wind Fire Water Light"),   # Ash
    (0.5, 0.7, 1, "StageProgress", 12,       12,  (AllSpecialMoveDamageUp, 8, 88),  "Light Fire Dark Water"),   # Mochi
    (0.6, 1.4, 1, "HeroLevel", 25,           25,  (CriticalAttackUp, 30, 330),      "Dark Wind Water Fire"),    # Kuro
    (0.6, 0.7, 1, "GoldDungeonClear", 5,     40,  (HitPointUp, 10, 110),            "Fire Water Light Wind"),   # Biscuit
    (0.7, 0.5, 1, "StageProgress", 70,       70,  (DropGoldUp, 15, 165),            "Water Fire Dark Wind"),    # Patch
    (0.7, 0.6, 1, "BossRushDungeonClear", 8, 100, (Defence, -4, -14),               "Light Water Fire Dark"),   # Sir Tabby
    (0.8, 1.1, 1, "SmashLevel", 24,          130, (ComradeAttackSpeedUp, 5, 20),    "Wind Light Dark Water"),   # Mimi
    (0.8, 0.8, 1, "HeroLevel", 120,          180, (BossDamageUp, 10, 110),          "Fire Wind Dark Light"),    # Sprocket
    (0.9, 0.9, 1, "StageProgress", 250,      250, (DropMatatabiUp, 20, 220),        "Water Wind Light Dark"),   # Willow
    (1.0, 0.9, 1, "Comrade10Release", 0,     0,   (AttackUp, 15, 165),              "Light Dark Fire Wind"),    # Cleo
    (1.2, 1.0, 1, "Comrade11Release", 0,     0,   (AllSpecialMoveDamageUp, 25, 275), "Water Light Wind Dark"),  # Yuki
    (1.2, 0.8, 1, "Comrade12Release", 0,     0,   (ComradeAttackUp, 10, 100),       "Dark Fire Light Water"),   # Nova
]


def knowledge(element, skill, first, full):
    return record(Knowledge=element, SkillId=skill, BaseValue=first, ValueLimit=full,
                  RisingValue=(full - first) / (KNOWLEDGE_FULL_LEVEL - 1))


for number, (share, speed, shots, request, value, gold_stage, innate, elements) in enumerate(COMRADES, 1):
    learnt = [knowledge(Element[name], *LESSONS[Element[name]][(number + step) % 3])
              for step, name in enumerate(elements.split())]
    row(Type=number, SkeletonFileName=f"BattleCharacter_{{0}}{number + 1:02}", IconFileName=f"IconCharacter_{{0}}{number + 1:02}",
        ReleaseRequestType=request, ReleaseValue=value,
        ReleaseUseGold=neat(40 * ENEMY_GOLD * loot_scale(gold_stage)) if gold_stage else 0,
        AttackRateList=[share * power / (speed * shots) for power in EVOLUTION_POWER],
        BaseAttackSpeed=speed, RisingAttackSpeed=0.05, AttackCount=shots,
        BaseMatatabi=COMRADE_MATATABI, RisingMatatabiRate=COMRADE_MATATABI_GROWTH,
        ForteAdventureId=1 + (number - 1) % 6, WeakAdventureId=1 + (number + 2) % 6,
        KnowledgeDataList=[knowledge(Element.Innocence, *innate), *learnt],
        EvolutionDataList=[record(RequestLevel=level, EvolutionQuestId=100 * number + step)
                           for step, level in enumerate(EVOLUTION_LEVELS, 1)],
        LevelDataList=[record(LevelLimit=limit, RequestEvolutionCount=evolutions, RequestValue=stage,
                              RequestType="StageProgress" if stage else "None") for limit, evolutions, stage in BANDS],
        ComradeLevelAttackDataList=[record(RequestLevel=level, AttackRate=MILESTONE_POWER) for level in MILESTONE_LEVELS])
