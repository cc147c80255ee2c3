# A rarer move asks for later materials; each level asks for more of them and fails more often.
MATERIALS = [(CleanShell,), (CleanShell, ShiningOre), (ShiningOre, BurningMagma), (BurningMagma, GiantTreeBranch),
             (CleanShell, GiantTreeBranch, MermaidTear), (ShiningOre, MermaidTear, MoonSand),
             (BurningMagma, GiantTreeBranch, MoonSand)]
COUNT, COUNT_PER_RARITY, COUNT_PER_LEVEL = 40, 1.25, 2
SUCCESS_PERCENT = (70, 45, 25)

for tier, materials in enumerate(MATERIALS):
    row(Rarity=RARITIES[tier], DetailDataList=[
        record(BaseSuccessValue=percent - 2 * tier, RisingSuccessValue=percent / 5, GetPoint=(level + 1) * (5 + tier),
               ResearchMaterialDataList=[
                   record(ItemId=item, ItemCount=neat(COUNT * COUNT_PER_RARITY ** tier * COUNT_PER_LEVEL ** level))
                   for item in materials])
        for level, percent in enumerate(SUCCESS_PERCENT)])
