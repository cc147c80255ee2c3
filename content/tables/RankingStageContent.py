# A league draws one of these: the champion alone, behind a swarm, or behind fliers.
for number, escort in enumerate([[], [wave((14, 5), (7, 3))], [wave((2, 3), (6, 3)), wave((16, 3), (20, 3))]], 1):
    row(Id=number, NormalGroup=escort, BossGroup=lone(208, 60), BackgroundFileName=background(107))
