# A line's group is its ShopItemType. The lines of one group take turns, one for each period.
END_OF_TIME = 2 ** 40

# Title, top and bottom of the panel.
GOLD, ROSE, SEA = ("C9821B", "FFE9A0", "FFBE55"), ("C9457A", "FFD6E4", "FF9DB0"), ("2F78C4", "CDEEFF", "7FC4F5")
LEAF, PLUM = ("3F9448", "DDF7C0", "97DB7E"), ("7549C2", "E6D8FF", "B79AF0")
lines_of_group = {}

# The decorations of layouts/screens/shop/ShopPackDecorations.xml.
DECORATIONS = dict(
    PremiumPass="Pass", QuilloClub="Club", BeginnerPack="Start", CanningPack="Cans", CharacterPack1="Yuki",
    CharacterPack2="Nova", SpecialDungeonPack="Dungeon", DungeonJumpPack="Leap", GachaBoostPack1="Capsules",
    GachaBoostPack2="Capsules", GachaLevelBoostPack="Star", HiddenTreasurePack="Treasure", TrainingPack1="Training",
    TrainingPack2="Training", RankingBattlePack="Arena", AdventurePack1="Adventure", AdventurePack2="Adventure",
    LabReinforcePack="Lab", KobanPack="Koban", MatatabiPack="Matatabi", ProteinPack="Protein", UltimatePack="Ultimate",
    LegendPack="Legend", SpecialMovePack="Moves", DungeonPack="Tickets", UniqueDungeonPack="Ticket", PremiumDungeonPack="Tickets",
    LabItemPack="Ore", LuxuryLabItemPack="RareOre")


def add(kind, category, frame, colors, gems, items, status="None", limit=1, needs=0, unless=0):
    group = ShopItemType[kind]
    line = lines_of_group[group] = lines_of_group.get(group, 0) + 1
    row(Id=100 * group + line, Group=group, Category=category, Frame=frame, Status=status, SaleCount=limit,
        PaidGemCount=gems, ShopItemDataList=[record(Id=item, Count=count) for item, count in items],
        PossibleBuyFlagItemId=needs, ImpossibleBuyFlagItemId=unless, SortingPriority=len(lines_of_group),
        TitleColor=colors[0], FrameTopColor=colors[1], FrameBottomColor=colors[2], SaleEndTime=END_OF_TIME,
        AnimationName=DECORATIONS.get(kind, ""))


def perks(kind, colors, gems, *boosts, needs=0):
    """A pack of lasting boosts, sold once."""
    frame = "ItemEnumeration2" if len(boosts) > 2 else "Normal"
    add(kind, "SpecialPack", frame, colors, 0, [(forever(boost), 1) for boost in boosts] + [(Gem, gems)], needs=needs)


for gems, bonus in [(600, 0), (2880, 480), (6720, 1920), (15360, 5760), (25200, 11200), (48000, 24000)]:
    add(f"ShopGem{gems}", "Gem", "Normal", SEA, gems - bonus, [(Gem, bonus)] if bonus else [], limit=0)

add("PremiumPass", "SpecialPack", "PremiumPass", GOLD, 0, [(Boost.PremiumPass, 1)], limit=0, unless=Boost.PremiumPass)
add("QuilloClub", "SpecialPack", "QuilloClub", ROSE, 0,
    [(Boost.GemProvidedDaily, 30 * DAY), (Boost.SpeedUpPowerUp, 30 * DAY), (Boost.DungeonSkip, 30 * DAY)],
    limit=0, unless=Boost.GemProvidedDaily)
perks("BeginnerPack", GOLD, 6000, Boost.AdSkip, Boost.SpeedUpPowerUp)
add("AdSkip24", "SpecialPack", "NoneTitleAndAnimation", SEA, 0, [(Boost.AdSkip, DAY), (Gem, 600)],
    limit=0, unless=Boost.AdSkip)
perks("CanningPack", ROSE, 1000, Boost.CanningAutoUpdate)
perks("CharacterPack1", SEA, 5000, Boost.Comrade11Release)
perks("CharacterPack2", PLUM, 5000, Boost.Comrade12Release)
perks("SpecialDungeonPack", LEAF, 4000, Boost.DungeonSkip, Boost.DungeonRewardUp)
perks("DungeonJumpPack", LEAF, 2500, Boost.DungeonJump)
perks("GachaBoostPack1", PLUM, 4000, Boost.GachaCountUp1)
perks("GachaBoostPack2", PLUM, 8000, Boost.GachaCountUp2, needs=Boost.GachaCountUp1)
perks("GachaLevelBoostPack", PLUM, 6000, Boost.GachaLevelBoost)
perks("HiddenTreasurePack", GOLD, 3000, Boost.HiddenTreasureFragmentDiscount)
perks("TrainingPack1", ROSE, 2000, Boost.TrainingTimeShorting1, Boost.ProteinDiscount1, Boost.TrainingAdCountUp)
perks("TrainingPack2", ROSE, 3000, Boost.TrainingTimeShorting2, Boost.ProteinDiscount2, Boost.ParallelTraining,
      needs=Boost.TrainingTimeShorting1)
perks("RankingBattlePack", GOLD, 4000, Boost.RankingBattleShopDiscount, Boost.RankingBattleShopReflesh)
perks("AdventurePack1", LEAF, 2500, Boost.AdventureCapacity1, Boost.AdventureReward1)
perks("AdventurePack2", LEAF, 4500, Boost.AdventureCapacity2, Boost.AdventureReward2, Boost.AutoAdventure,
      needs=Boost.AdventureCapacity1)
perks("LabReinforcePack", SEA, 5000, Boost.ResearchRateUp, Boost.ResearchFailureRisingSuccessRateUp,
      Boost.ResearchFailureRewardUp)

add("KobanPack", "DailyGreatValue", "Vertical1", GOLD, 0, [(LargeGold, 40), (Gem, 500)], "Daily")
add("MatatabiPack", "DailyGreatValue", "Vertical1", LEAF, 0, [(LargeMatatabi, 40), (Gem, 500)], "Daily")
add("ProteinPack", "DailyGreatValue", "ItemEnumerationNoneDescription", ROSE, 0, [(Protein, 1500), (Gem, 1000)],
    "Daily")

for number in range(21, 25):
    add("UltimatePack", "LimitTimePack", "ItemEnumeration1", ROSE, 0,
        [(weapon(number), 1), (armor(number), 1), (Gem, 5000)], "Weekly2")
for number in range(17, 21):
    add("LegendPack", "LimitTimePack", "ItemEnumeration1", GOLD, 0,
        [(weapon(number), 1), (armor(number), 1), (Gem, 2500)], "Weekly")
for step in range(3):
    add("SpecialMovePack", "LimitTimePack", "ItemEnumeration1", PLUM, 0,
        [(DragonBreath + step, 2), (tactic(13 + step), 2), (Gem, 2500)], "Weekly")

add("DungeonPack", "DungeonPack", "HorizontalLine", SEA, 0, [(DungeonTicket5, 15), (Gem, 4500)], "Weekly")
add("UniqueDungeonPack", "DungeonPack", "Vertical2", LEAF, 0, [(DungeonTicket5, 2), (Gem, 500)], "Daily")
add("PremiumDungeonPack", "DungeonPack", "Vertical2", PLUM, 0, [(DungeonTicket5, 7), (Gem, 2000)], "Weekly", limit=2)
add("LabItemPack", "LabPack", "Vertical2", SEA, 0, [(LabItem3, 500), (Gem, 800)], "Weekly", limit=3)
add("LuxuryLabItemPack", "LabPack", "Vertical2", GOLD, 0, [(RareLabItem3, 300), (Gem, 1200)], "Weekly", limit=3)
