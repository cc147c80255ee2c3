# Hit points and attack are factors on the stage's; ranges and speeds are in field units, of which the screen shows 100.
def add(text, **shared):
    grid(text, FolderName=lambda r: f"BattleEnemy_{r.Id:04}", FileName=lambda r: r.FolderName, Scale=1, **shared)


add("""
    Id | EnemyAttackType | MaxHitPoint | Attack | AttackRange | MoveSpeed | IsFly | EnemyDeadlyMotionType
    1  | Slash           | 1           | 1      | 9           | 18        |       |
    2  | NeedleShoot     | 0.7         | 0.9    | 22          | 22        | True  |
    3  | Slash           | 1.2         | 0.9    | 9           | 14        |       |
    4  | MucusShoot      | 1           | 0.9    | 20          | 10        |       |
    5  | Slash           | 0.9         | 1      | 9           | 28        |       |
    6  | DragonflyShoot  | 0.7         | 1      | 24          | 28        | True  |
    7  | Slash           | 1.4         | 0.8    | 9           | 16        |       |
    8  | SporeShoot      | 0.8         | 1      | 24          | 10        |       | NoneMove
    9  | Slash           | 0.9         | 1.2    | 10          | 26        |       |
    10 | FluffyShoot     | 0.8         | 0.9    | 24          | 10        |       | NoneMove
    11 | Slash           | 0.8         | 1.1    | 9           | 32        |       |
    12 | FliesShoot      | 0.8         | 1      | 20          | 26        | True  |
    13 | NormalShoot     | 1.2         | 0.9    | 20          | 14        |       |
    14 | Slash           | 1           | 1.2    | 9           | 22        |       |
    15 | Slash           | 1.4         | 0.9    | 9           | 13        |       |
    16 | ButterflyShoot  | 0.7         | 1.1    | 24          | 18        | True  |
    17 | Slash           | 1.1         | 1.2    | 9           | 25        |       |
    18 | PoisonBallShoot | 0.9         | 1.1    | 22          | 16        |       |
    19 | SpiderWebShoot  | 1.1         | 1      | 18          | 20        |       |
    20 | NormalShoot     | 0.8         | 1.1    | 24          | 20        | True  |
    # The dungeons' small fry.
    201 |                | 1           | 0      | 0           | 0         |       | NoneMove
    203 | SporeShoot     | 0.8         | 0.5    | 20          | 10        |       | NoneMove
    205 | Slash          | 1           | 1      | 9           | 22        |       |
    """)

add("""
    Id  | EnemyAttackType | MaxHitPoint | Attack | AttackRange | MoveSpeed | IsFly | EnemyDeadlyMotionType
    101 | Slash           | 1           | 1      | 16          | 18        |       |
    102 | MucusShoot      | 1.1         | 0.9    | 20          | 12        |       |
    103 | DragonflyShoot  | 0.9         | 1.1    | 24          | 24        | True  |
    104 | SporeShoot      | 1.1         | 0.9    | 24          | 12        |       | NoneMove
    105 | NeedleShoot     | 0.9         | 1.1    | 22          | 22        | True  |
    106 | Slash           | 1.1         | 1      | 16          | 16        |       |
    107 | PoisonBallShoot | 1           | 1.1    | 20          | 18        |       |
    108 | Slash           | 0.9         | 1.3    | 13          | 22        |       |
    109 | SpiderWebShoot  | 1           | 1      | 22          | 18        |       |
    110 | ButterflyShoot  | 1           | 1.1    | 24          | 20        | True  |
    # The dungeons' and the arena's.
    202 |                 | 1           | 0      | 0           | 0         |       | NoneMove
    204 | SporeShoot      | 0.8         | 0.6    | 24          | 10        |       | NoneMove
    206 | Slash           | 0.8         | 1      | 11          | 18        |       |
    207 | Slash           | 1           | 0.2    | 13          | 14        |       | NoneMove
    208 | Slash           | 1           | 0.3    | 16          | 16        |       |
    """, IsBoss=True)

# The hero's past life.
row(Id=301, EnemyAttackType="HeroSlash", MaxHitPoint=1, Attack=1, AttackRange=20, MoveSpeed=30, IsBoss=True, Scale=0.45,
    EnemyDeadlyMotionType="NoneMove", FolderName="BattleEnemy_0301", FileName="BattleEnemy_0301")
