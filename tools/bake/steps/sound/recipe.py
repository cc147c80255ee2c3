"""Reads the two sound formats: recipes (.sfx) and scores (.abc)."""
import math
from dataclasses import dataclass, field
from pathlib import Path

from ...job import BakeError
from ...source import read_text

SCORE_HEADING = "%sound "


@dataclass
class Place:
    path: Path
    line: int

    def error(self, message):
        return BakeError(self.path, self.line, message)

    def number(self, text):
        try:
            if math.isfinite(float(text)):
                return float(text)
        except ValueError:
            pass
        raise self.error(f"'{text}' is not a number")


@dataclass
class Layer:
    """One ingredient of an effect: ABC notes on a MIDI `program` or, without a program, a chain of SoX effects."""

    place: Place
    start: float  # Seconds.
    gain: float  # Decibels, counted from a loudness that all layers share.
    text: str
    program: str = None


@dataclass
class Sound:
    place: Place
    names: list = field(default_factory=list)
    level: float = 0  # Decibels above the common loudness.
    room: float = 0  # Reverberance, 0 to 100.
    length: float = None  # Seconds.
    loop: bool = False
    layers: list = field(default_factory=list)


def read_score(path):
    heading = read_text(path).partition("\n")[0]
    if not heading.startswith(SCORE_HEADING):
        raise BakeError(path, 1, f"a score starts with '{SCORE_HEADING}NAME'")
    return _read_heading(Place(path, 1), heading.removeprefix(SCORE_HEADING))


def read_effects(path, libraries):
    voices = {"sox": ("sox", None)}
    for library in libraries:
        voices.update(_read_voice(place, text) for place, text in _lines(library))

    sounds = []
    for place, text in _lines(path):
        if not text[0].isspace():
            sounds.append(_read_heading(place, text))
        elif sounds:
            sounds[-1].layers.append(_read_layer(place, text, voices))
        else:
            raise place.error("a layer needs a heading above it")
    for sound in sounds:
        if not sound.layers:
            raise sound.place.error("a sound needs at least one layer")
        if sound.loop and not sound.length:
            raise sound.place.error("a looping effect needs a length")
    return sounds


def _lines(path):
    for number, line in enumerate(read_text(path).splitlines(), 1):
        if text := line.partition("#")[0].rstrip():
            yield Place(path, number), text


def _read_heading(place, text):
    sound = Sound(place)
    for word in text.split():
        option, is_option, value = word.partition("=")
        if word == "loop":
            sound.loop = True
        elif not is_option:
            sound.names.append(word)
        elif option in ("level", "room", "length"):
            setattr(sound, option, place.number(value))
        else:
            raise place.error(f"unknown option '{option}'")
    if not sound.names:
        raise place.error("a sound needs a name")
    return sound


def _read_voice(place, text):
    words = text.split(None, 3)
    if len(words) < 4 or words[1] != "=" or words[2] not in ("midi", "sox"):
        raise place.error("a voice is 'NAME = midi PROGRAM' or 'NAME = sox EFFECTS'")
    return words[0], (words[2], words[3])


def _read_layer(place, text, voices):
    words = text.split(None, 3)
    if len(words) < 4:
        raise place.error("a layer is 'START GAIN VOICE ARGUMENTS'")
    start, gain, voice, arguments = place.number(words[0]), place.number(words[1]), words[2], words[3]
    if start < 0:
        raise place.error("a layer cannot start before 0")
    if voice not in voices:
        raise place.error(f"unknown voice '{voice}'")
    kind, definition = voices[voice]
    if kind == "midi":
        return Layer(place, start, gain, arguments, definition)
    try:
        return Layer(place, start, gain, definition.format(*arguments.split()) if definition else arguments)
    except IndexError:
        raise place.error(f"too few arguments for '{voice}'") from None
