FIRST_STAGE, STAGES_PER_CLASS = 120, 40

# Reaching a class grants its skill for good; the classes take these in turn, a little stronger each round.
SKILLS = [(AttackUp, 10), (HitPointUp, 10), (DropGoldUp, 15), (BossDamageUp, 10), (DropMatatabiUp, 15),
          (RankingBattleDamageUp, 15)]
PRIZE_SHARES = {"Order1": 1, "Order2": 0.7, "Order3": 0.5, "Order4_10": 0.3}

for rank in range(1, 25):
    round_, turn = divmod(rank - 1, len(SKILLS))
    prizes = {}
    for place, share in PRIZE_SHARES.items():
        prizes |= {place + "ItemId1": Gem, place + "ItemCount1": neat(share * (900 + 100 * rank)),
                   place + "ItemId2": GuardianOrb, place + "ItemCount2": neat(share * (2000 + 500 * rank))}
    row(Ranking=rank, StageId=FIRST_STAGE + STAGES_PER_CLASS * (rank - 1), **prizes,
        SkillId=SKILLS[turn][0], Value=SKILLS[turn][1] * (round_ + 1),
        ClassUpOrder=-1 if rank == 24 else (20, 15, 10, 5)[round_], ClassDownOrder=-1 if rank <= 3 else 41,
        ClassUpRewardItemId=Gem, ClassUpRewardItemCount=400 + 100 * rank,
        EveryDayRewardItemId=GuardianOrb, EveryDayRewardItemCount=800 + 200 * rank)
