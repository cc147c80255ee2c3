# From class 13 on, a league favours one way to fight and hampers another, the more so the higher the class.
CLASSES = range(12)

for number, (favoured, hampered) in enumerate([
        (aim(SpecialMoveCategoryDamageUp, Category.CatPad), aim(SpecialMoveCategoryDamageUp, Category.Magic)),
        (aim(SpecialMoveCategoryDamageUp, Category.Fire), aim(SpecialMoveCategoryDamageUp, Category.Wisdom)),
        (aim(SpecialMoveCategoryDamageUp, Category.Sky), ComradeAttackUp),
        (NormalAttackAndComradeDamageUp, AllSpecialMoveDamageUp),
        (aim(SpecialMoveCategoryDamageUp, Category.Magic), aim(SpecialMoveCategoryDamageUp, Category.CatPad))], 1):
    row(Id=number, Positive=record(SkillId=favoured, SkillValueList=[100 + 25 * step for step in CLASSES]),
        Negative=record(SkillId=hampered, SkillValueList=[-30 - 4 * step for step in CLASSES]))
