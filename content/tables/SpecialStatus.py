LEGENDARY = (Boost.AdSkip, Boost.Comrade10Release, Boost.Comrade11Release, Boost.Comrade12Release, Boost.PremiumPass)

for is_eternal in (False, True):
    for boost in filter(None, Boost):
        row(Id=forever(boost) if is_eternal else boost, IsInfinityItem=is_eternal, SubjectId=boost if is_eternal else 0,
            Rarity="Legend" if boost in LEGENDARY else "Epic", FileName=f"IconSpecial_{boost % 1000:04}")
