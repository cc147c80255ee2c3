"""The lines of a rig: bones, slots, boxes and clips, in the drawing's coordinates (y down, clockwise)."""
import copy
import fnmatch
import re
from contextlib import contextmanager
from dataclasses import dataclass, field

from ...job import BakeError
from .curves import number, parse_keys, repeated

# The channels that a track's values go to. One value serves all of them.
BONE_TRACKS = {"move": ["x", "y"], "x": ["x"], "y": ["y"], "turn": ["rotation"], "scale": ["scaleX", "scaleY"]}
SLOT_TRACKS = {"alpha": ["alpha"], "color": ["red", "green", "blue"], "show": ["picture"]}


@dataclass
class Line:
    text: str
    path: object
    number: int

    @contextmanager
    def blamed(self):
        try:
            yield
        except ValueError as error:
            raise BakeError(self.path, self.number, error) from None


@dataclass
class Bone:
    line: Line
    parent: str
    x: float
    y: float
    turn: float = 0
    shift: tuple = (0, 0)  # Moves the bone away from where it was drawn, along with its children.


@dataclass
class Slot:
    line: Line
    bone: str
    drawing: str = None  # The name that its pictures are drawn under; copies share one.
    additive: bool = False
    hidden: bool = False
    box: list = None


@dataclass
class Clip:
    duration: float
    loops: bool = False
    tracks: list = field(default_factory=list)
    events: list = field(default_factory=list)


class Rig:
    """A later line about a name replaces an earlier one, which is how a skin changes the rig that it extends."""

    def __init__(self, lines):
        self.bones, self.slots, self.clips = {}, {}, {}
        self._clip = None
        readers = {"bone": self._bone, "part": self._part, "slot": self._slot, "box": self._box, "clip": self._start_clip}
        for line in lines:
            first, *words = line.text.split()
            with line.blamed():
                if first in readers and words and not self._is_track(words):
                    self._clip = None
                    readers[first](line, words[0], words[1:])
                elif self._clip is None:
                    raise ValueError("expected bone, part, slot, box or clip")
                elif first == "event" and len(words) > 1:
                    self._event(words[0], words[1:])
                else:
                    self._clip.tracks.append(line)
        self._put_parents_first()
        for slot in self.slots.values():
            with slot.line.blamed():
                if slot.bone is not None and slot.bone not in self.bones:
                    raise ValueError(f"no bone '{slot.bone}'")

    def curves(self, clip, pictures):
        """A clip's curves as {name: {channel: curve}}, for bones and for slots. `pictures` names each slot's."""
        bones, slots = {}, {}
        for line in clip.tracks:
            with line.blamed():
                match = re.fullmatch(r"(\S+)\s+(\w+)\s+([^|]+)(?:\|(.*))?", line.text)
                if not match or match[2] not in {**BONE_TRACKS, **SLOT_TRACKS}:
                    raise ValueError("a track is: target, one of move x y turn scale alpha color show, and keys")
                patterns, kind, text, rest = match.groups()
                options = _options((rest or "").split(), lag=1, stagger=1, times=1)
                lag, stagger = (number(options.get(name, [0])[0]) for name in ("lag", "stagger"))
                times = max(round(number(options.get("times", [1])[0])), 1)
                span = clip.duration / times
                keys = parse_keys(text, span)

                on_bones = kind in BONE_TRACKS
                channels, found = (BONE_TRACKS[kind], bones) if on_bones else (SLOT_TRACKS[kind], slots)
                for index, name in enumerate(_matching(patterns, self.bones if on_bones else pictures)):
                    values = [_values(kind, words, len(channels), pictures.get(name)) for _, words, _ in keys]
                    delay = lag + index * stagger
                    delay = delay % span if clip.loops else delay
                    laps = range(-1 if clip.loops and delay else 0, times)
                    for c, channel in enumerate(channels):
                        curve = [(time, value[c], "step" if kind == "show" else ease)
                                 for (time, _, ease), value in zip(keys, values)]
                        found.setdefault(name, {})[channel] = repeated(curve, span, laps, delay)
        return bones, slots

    def _is_track(self, words):
        """A bone may itself be called "box" or "bone"."""
        return self._clip is not None and words[0] in {**BONE_TRACKS, **SLOT_TRACKS}

    def _bone(self, line, name, words, **more):
        """Adds a bone, or the numbered copies that `name*count` asks for, and returns their names and the options."""
        x, y = _numbers(words[:2], 2)
        options = _options(words[2:], on=1, turn=1, fan=1, row=2, **more)
        name, _, count = name.partition("*")
        parent = options.get("on", [self.bones[name].parent if name in self.bones else None])[0]
        turn, fan = (number(options.get(option, [0])[0]) for option in ("turn", "fan"))
        if not count:
            self.bones[name] = Bone(line, parent, x, y, turn)
            return [name], options

        step = _numbers(options.get("row", [0, 0]), 2)
        names = [f"{name}{i + 1}" for i in range(round(number(count)))]
        for i, copy_name in enumerate(names):
            # The copy hangs from a mount that is turned for it, so that one track moves each copy its own way.
            self.bones[f".{copy_name}"] = Bone(line, parent, x, y, turn + i * fan, (i * step[0], i * step[1]))
            self.bones[copy_name] = Bone(line, f".{copy_name}", x, y)
        return names, options

    def _part(self, line, name, words):
        names, options = self._bone(line, name, words, add=0, hidden=0, before=1)
        for copy_name in names:
            self._place(copy_name, Slot(line, copy_name, name.partition("*")[0]), options)

    def _slot(self, line, name, words):
        options = _options(words, on=1, add=0, hidden=0, before=1)
        self._place(name, Slot(line, options.get("on", [None])[0], name), options)

    def _place(self, name, slot, options):
        slot.additive, slot.hidden = "add" in options, "hidden" in options
        self.slots[name] = slot
        for other in options.get("before", []):
            order = [known for known in self.slots if known != name]
            if other not in order:
                raise ValueError(f"no slot '{other}'")
            order.insert(order.index(other), name)
            self.slots = {known: self.slots[known] for known in order}

    def _box(self, line, name, words):
        self.slots[name] = Slot(line, _options(words[4:], on=1).get("on", [None])[0], box=_numbers(words[:4], 4))

    def _start_clip(self, line, name, words):
        if not words or words[0] == "like":
            model = _options(words, like=1).get("like", [name])[0]
            if model not in self.clips:
                raise ValueError(f"no clip '{model}' yet; a new one needs its length in seconds")
            self._clip = copy.deepcopy(self.clips[model])
        else:
            self._clip = Clip(number(words[0]), "loop" in _options(words[1:], loop=0))
            if self._clip.duration <= 0:
                raise ValueError("a clip must last some time")
        self.clips[name] = self._clip

    def _event(self, name, words):
        for time in (number(word.rstrip(",")) for word in words):
            if not 0 <= time <= self._clip.duration:
                raise ValueError("the event lies outside its clip")
            self._clip.events.append((time, name))

    def _put_parents_first(self):
        ordered = {}

        def add(name, descendants):
            bone = self.bones[name]
            with bone.line.blamed():
                if name in descendants:
                    raise ValueError(f"'{name}' hangs from itself")
                if bone.parent is not None and bone.parent not in self.bones:
                    raise ValueError(f"no bone '{bone.parent}'")
            if bone.parent is not None:
                add(bone.parent, [*descendants, name])
            ordered[name] = bone

        for name in self.bones:
            add(name, [])
        self.bones = ordered


def _numbers(words, count):
    if len(words) != count:
        raise ValueError(f"expected {count} numbers")
    return [number(word) for word in words]


def _options(words, **counts):
    """Splits words into options, each followed by as many values as `counts` says."""
    options = {}
    while words:
        name, *words = words
        if name not in counts or len(words) < counts[name]:
            raise ValueError(f"bad option '{name}'; this line takes {', '.join(counts)}")
        options[name], words = words[:counts[name]], words[counts[name]:]
    return options


def _matching(patterns, names):
    for pattern in patterns.split(","):
        found = [name for name in names if fnmatch.fnmatchcase(name, pattern) and not name.startswith(".")]
        if not found:
            raise ValueError(f"nothing called '{pattern}' takes this track")
        yield from found


def _values(kind, words, count, pictures):
    text = " ".join(words)
    if kind == "color":
        if not re.fullmatch(r"#[0-9A-Fa-f]{6}", text):
            raise ValueError(f"'{text}' is not a colour of six digits")
        return [channel / 255 for channel in bytes.fromhex(text[1:])]
    if kind == "show":
        if text not in ("off", "on", *pictures):
            raise ValueError(f"the slot has no picture '{text}'")
        return [pictures.index(text) if text in pictures else -1]
    return _numbers(words * count if kind == "scale" and len(words) == 1 else words, count)
