"""Eased keys. A curve is a list of (time, value, ease); the engine's Curve.cpp plays them the same way."""
import math


def _windup(t):
    return t * t * (2.70158 * t - 1.70158)


def _bounce(t):
    x = t * 2.75
    peak, height = (0, 1) if x < 1 else (1.5, .25) if x < 2 else (2.25, .0625) if x < 2.5 else (2.625, .015625)
    return (x - peak) ** 2 + 1 - height


EASES = {
    "smooth": lambda t: t * t * (3 - 2 * t),
    "linear": lambda t: t,
    "in": lambda t: t * t,
    "out": lambda t: t * (2 - t),
    "back": lambda t: 1 - _windup(1 - t),
    "windup": _windup,
    "elastic": lambda t: 1 - (1 - t) ** 3 * math.cos(5 * math.pi * t),
    "bounce": _bounce,
    "step": lambda t: 0,
}


def sample(curve, time, rest):
    if not curve:
        return rest
    if time < curve[0][0]:
        return curve[0][1]
    for (start, low, _), (end, high, ease) in zip(curve, curve[1:]):
        if time < end:
            return low + (high - low) * EASES[ease]((time - start) / (end - start))
    return curve[-1][1]


def parse_keys(text, span):
    """The (time, words, ease) of `[time:] value [ease], ...`. Keys without a time are spread evenly over `span`."""
    keys = []
    for written in text.split(","):
        time, _, value = written.rpartition(":")
        words = value.split()
        ease = words.pop() if len(words) > 1 and words[-1] in EASES else "smooth"
        if not words:
            raise ValueError("a key has no value")
        keys.append([number(time) if time else None, words, ease])

    if keys[0][0] is None:
        keys[0][0] = 0
    if keys[-1][0] is None:
        keys[-1][0] = span
    for i in range(1, len(keys)):
        timed = next(j for j in range(i, len(keys)) if keys[j][0] is not None)
        if timed > i:
            keys[i][0] = keys[i - 1][0] + (keys[timed][0] - keys[i - 1][0]) / (timed - i + 1)
    times = [key[0] for key in keys]
    if times != sorted(times) or times[0] < 0 or times[-1] > span + 1e-6:
        raise ValueError(f"keys must be in order of time, from 0 to {span:g}")
    return keys


def repeated(curve, span, laps, lag):
    """The curve laid end to end for each of `laps`, `lag` seconds late."""
    # Each lap begins with a jump, which is no jump at all where the curve ends as it starts.
    return [(round(time + lap * span + lag, 5), value, ease if index else "step")
            for lap in laps for index, (time, value, ease) in enumerate(curve)]


def number(word):
    try:
        value = float(word)
    except ValueError:
        value = math.nan
    if not math.isfinite(value):
        raise ValueError(f"'{word.strip()}' is not a number")
    return value
