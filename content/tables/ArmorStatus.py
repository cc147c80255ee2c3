for number in range(1, 29):
    tier, value, growth = gear(number)
    row(Id=armor(number), BaseHitPoint=value, RisingHitPoint=growth, **levelled_item(tier),
        FileName=f"IconGuard_{number:04}")
