# The hundreds of an id are the dungeon's type.
row(Id=100, Group=[lone(201, 60)] * 3, BossGroup=lone(202, 60), BackgroundFileName=background(101))
row(Id=200, Group=[wave((203, 4)), wave((203, 6))], BossGroup=lone(204), BackgroundFileName=background(102))
row(Id=300, Group=[wave((205, 4)), wave((205, 6))], BossGroup=lone(206), BackgroundFileName=background(103))
for first in range(AREAS):
    bosses = [land_enemies(1 + (first + step) % AREAS)[2] for step in range(4)]
    row(Id=400 + first, Group=[lone(boss) for boss in bosses[:-1]], BossGroup=lone(bosses[-1]),
        BackgroundFileName=background(104))
row(Id=500, BossGroup=lone(207, 60), BackgroundFileName=background(105))
row(Id=600, BossGroup=lone(301), BackgroundFileName=background(106))
