# The levels of the three gem machines. Weights are in percent, and Common takes what the others leave.
grid("""
    Level | LevelUpRequestCount | UncommonRate | RareRate | EpicRate | LegendRate | UltimateRate | GodRate
    1     | 100                 | 18           | 2        | 0        | 0          | 0            | 0
    2     | 300                 | 24           | 5        | 0.2      | 0          | 0            | 0
    3     | 700                 | 28           | 9        | 1        | 0          | 0            | 0
    4     | 1500                | 30           | 13       | 2.5      | 0.1        | 0            | 0
    5     | 3000                | 31           | 17       | 4.5      | 0.4        | 0            | 0
    6     | 6000                | 31           | 20       | 7        | 0.9        | 0.02         | 0
    7     | 11000               | 30           | 23       | 10       | 1.6        | 0.08         | 0
    8     | 20000               | 28           | 25       | 13       | 2.5        | 0.2          | 0.005
    9     | 35000               | 26           | 26       | 16       | 3.6        | 0.4          | 0.02
    10    | -1                  | 24           | 26       | 19       | 5          | 0.7          | 0.05
    """,
    CommonRate=lambda r: 100 - (r.UncommonRate + r.RareRate + r.EpicRate + r.LegendRate + r.UltimateRate + r.GodRate))
