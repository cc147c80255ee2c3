# The hero's level is the root of all levels bought here, so RisingGold also sets when features open.
grid("""
    StatusType          | BaseValue | RisingValue | LevelLimit | BaseGold    | RisingGold         | ReleaseRequestType | ReleaseValue
    Attack              | 10        | 2           | -1         | STATUS_GOLD | STATUS_GOLD_GROWTH |                    |
    HitPoint            | 100       | 20          | -1         | STATUS_GOLD | STATUS_GOLD_GROWTH |                    |
    HitPointRecovery    | 3         | 1           | -1         | STATUS_GOLD | STATUS_GOLD_GROWTH |                    |
    AttackSpeed         | 1         | 0.01        | 201        | 30          | 1.12               | AttackLevel        | 15
    CriticalRate        | 0.1       | 0.1         | 1000       | 25          | 1.03               | AttackLevel        | 30
    CriticalAttack      | 1.5       | 0.002       | -1         | 25          | 1.006              | CriticalRateLevel  | 10
    SuperCriticalRate   | 0.1       | 0.1         | 1000       | 1e14        | 1.03               | CriticalRateLevel  | 1000
    SuperCriticalAttack | 2         | 0.005       | -1         | 1e14        | 1.02               | CriticalRateLevel  | 1000
    GuardianAttack      | 10        | 4           | -1         | 100         | 1.008              | GuardianCount      | 1
    """)
