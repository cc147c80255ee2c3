SEASON, RANKS = 1, 50
SEASON_GUARDIAN = guardian(10)

# Free and premium rewards by the rank's last digit.
CYCLE = [((LotItem2, 1), (LotItem3, 2)), ((Gem, 100), (Gem, 500)), ((LargeGold, 1), (LargeGold, 4)),
         ((GoldDungeonTicket, 1), (DungeonTicket5, 1)), ((Gem, 100), (Gem, 500)), ((LotItem1, 1), (LotItem3, 1)),
         ((LargeMatatabi, 1), (LargeMatatabi, 4)), ((MatatabiDungeonTicket, 1), (DungeonTicket5, 1)),
         ((Gem, 100), (Gem, 500)), ((GuardianOrb, 500), (GuardianOrb, 3000))]


def add(rank, free, premium):
    row(Id=SEASON, Rank=rank, NormalItemId=free[0], NormalItemCount=free[1], PassItemId=premium[0],
        PassItemCount=premium[1], BackgroundFileName=background(5) if rank == 1 else "")


for rank in range(1, RANKS + 1):
    free, premium = CYCLE[rank % 10]
    add(rank, free, (SEASON_GUARDIAN, 1) if rank in (30, 40, RANKS) else premium)
row(Id=SEASON, Rank=-1, NormalItemId=Gem, NormalItemCount=50)  # Every rank above pays this; it has no premium side.
