def add(kind, members, skill, step):
    add.count += 1
    row(Id=add.count, CollectionType=kind, CollectionIdList=members, SkillId=skill, BaseValue=step, RisingValue=step)


add.count = 0
for tier in range(7):
    numbers = range(4 * tier + 1, 4 * tier + 5)
    add("WeaponArmor", [weapon(n) for n in numbers], AttackUp, 2 * 2 ** tier)
    add("WeaponArmor", [armor(n) for n in numbers], HitPointUp, 2 * 2 ** tier)

for tier in range(7):
    add("SpecialMove", [CatPunch + 3 * tier + n for n in range(3)], CommonSpecialMoveDamageUp + tier, 10)

for tier, (skill, step) in enumerate([(DropGoldUp, 2), (DropMatatabiUp, 3), (NormalAttackDamageUp, 15), (BossDamageUp, 8),
                                      (SuperCriticalAttackUp, 25), (AllSpecialMoveDamageUp, 30), (AttackUp, 100)]):
    add("Tactics", [tactic(3 * tier + n) for n in (1, 2, 3)], skill, step)
