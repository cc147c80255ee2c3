# The stage whose strength each evolution of the first comrade takes; later comrades ask a little more.
STAGES, STAGES_PER_COMRADE = (18, 65, 170, 340), 3

for comrade in range(1, 13):
    for step, stage in enumerate(STAGES, 1):
        land = 1 + (comrade + 3 * step - 4) % AREAS
        common, rare, boss = land_enemies(land)
        row(Id=100 * comrade + step, StrongStageId=stage + STAGES_PER_COMRADE * (comrade - 1), BattleTime=60,
            NormalGroup=[wave((common, 3), (rare, 1)), wave((common, 2), (rare, 3))], BossGroup=lone(boss),
            BackgroundFileName=background(land))
