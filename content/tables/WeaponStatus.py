for number in range(1, 29):
    tier, value, growth = gear(number)
    row(Id=weapon(number), BaseAttack=value, RisingAttack=growth, **levelled_item(tier),
        FileName=f"IconWeapon_{number:04}", BattleFileName=f"BattleWeapon_{number:04}")
