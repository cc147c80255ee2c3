# Each day draws two lines from every shelf (Group1), never two of one kind (Group2).
# A sack of 40 hours raises attack by half a percent late in a life, and 120 gems in summons do about as much.
# A run of the mine or the grove pays about an hour, and has to be fought: five cost less than their hours in a sack.
# Protein and lab kits cost what the packs of ShopData.py ask; an idle day of adventures brings more than one kit holds.
# The draw knows no release rules, so the goods are for what is open by the first league or within two days of it.
grid("""
    Id | Group1 | GroupCount | Group2 | SaleItemId             | SaleItemCount | UseItemCount
    1  | 1      | 2          | 1      | LargeGold              | 12            | 50
    2  | 1      |            | 1      | LargeGold              | 40            | 120
    3  | 1      |            | 2      | LargeMatatabi          | 12            | 50
    4  | 1      |            | 2      | LargeMatatabi          | 40            | 120
    5  | 1      |            | 3      | LotItem2               | 1             | 220
    6  | 2      | 2          | 4      | GoldDungeonTicket      | 5             | 10
    7  | 2      |            | 5      | MatatabiDungeonTicket  | 5             | 10
    8  | 2      |            | 6      | TreasureDungeonTicket  | 1             | 200
    9  | 2      |            | 7      | ChallengeDungeonTicket | 1             | 500
    10 | 3      | 2          | 8      | Protein                | 900           | 300
    11 | 3      |            | 9      | LabItem3               | 400           | 400
    12 | 3      |            | 9      | RareLabItem3           | 200           | 600
    13 | 3      |            | 10     | GuardianOrb            | 3000          | 400
    """, UseItemId=Gem)
