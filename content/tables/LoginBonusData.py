DAYS = [
    [(Gem, 300)],
    [(Gem, 300), (LargeGold, 2)],
    [(Gem, 400), (DungeonTicket5, 1)],
    [(Gem, 400), (LargeMatatabi, 3)],
    [(Gem, 500), (guardian(2), 1), (GuardianOrb, 1000)],
    [(Gem, 500), (LotItem2, 1)],
    [(Gem, 1000), (LotItem3, 1), (forever(Boost.Comrade10Release), 1)],
]

for day, items in enumerate(DAYS, 1):
    row(Day=day, LoginBonusItemDataList=[record(Id=item, Count=count) for item, count in items])
