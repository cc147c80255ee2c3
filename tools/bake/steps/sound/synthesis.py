"""Makes raw sound with SoX, abc2midi and FluidSynth. Samples are float arrays of frames by channels."""
import re
import subprocess
import tempfile
from pathlib import Path

import numpy

from .recipe import Place

RATE = 44100
SOUND_FONT = "/usr/share/sounds/sf3/FluidR3Mono_GM.sf3"
# Free time in which a plain note lasts 60 ms, all notes are equally strong and a sharp or flat is for one note only.
PHRASE = """X:1
T:
M:none
L:1/8
Q:1/4=500
%%propagate-accidentals not
K:C
%%MIDI {instrument}
%%MIDI beat 96 96 96 1
{notes}
"""


def sox(place, effects, samples=None, channels=1):
    """Runs a chain of effects on `samples`, or on nothing if the chain begins by making its own sound."""
    def raw(count):
        return ["-t", "f32", "-r", str(RATE), "-c", str(count), "-"]

    source = ["-r", str(RATE), "-n"] if samples is None else raw(samples.shape[1])
    if samples is None and not re.match(r"synth [\d.]*[1-9]", effects):
        raise place.error("a chain starts with 'synth SECONDS'")
    # -R seeds the noise, so that every bake gives the same file.
    data = _run(place, ["sox", "-R", "-V1", *source, *raw(channels), *effects.split()],
                None if samples is None else samples.astype(numpy.float32).tobytes())
    return numpy.frombuffer(data, numpy.float32).reshape(-1, channels)


def play_phrase(place, program, notes):
    instrument = "channel 10" if program == "drums" else f"program {program}"
    with tempfile.TemporaryDirectory() as folder:
        score, midi = Path(folder, "phrase.abc"), Path(folder, "phrase.mid")
        score.write_text(PHRASE.format(instrument=instrument, notes=notes))
        _compile(score, midi, lambda line: place)
        # Some of the sound font's samples lie off centre.
        return sox(place, "highpass 25", _perform(place, midi).mean(axis=1, keepdims=True))


def play_score(place):
    """The performance of a score, and its written length in seconds, which the last notes ring beyond."""
    with tempfile.TemporaryDirectory() as folder:
        midi = Path(folder, "score.mid")
        _compile(place.path, midi, lambda line: Place(place.path, line))
        return _perform(place, midi), _written_length(place, midi)


def _compile(score, midi, place_of):
    # abc2midi plays on through wrong notes and short bars, and only mentions them.
    log = _run(place_of(1), ["abc2midi", score, "-o", midi]).decode(errors="replace")
    if fault := re.search(r"(?:Error|Warning) in line-char (\d+)-\d+ : (.*)", log):
        raise place_of(int(fault[1])).error(fault[2])
    if not midi.exists():
        raise place_of(1).error("there is no tune here")


def _perform(place, midi):
    raw = midi.with_suffix(".raw")
    _run(place, ["fluidsynth", "-niq", "-R0", "-C0", "-g0.3", f"-r{RATE}", "-o", "synth.dynamic-sample-loading=1",
                 "-o", "synth.lock-memory=0", "-T", "raw", "-O", "float", "-F", raw, SOUND_FONT, midi])
    return numpy.fromfile(raw, numpy.float32).reshape(-1, 2)


def _written_length(place, midi):
    """Holds for a score in one tempo. Tracks end a few ticks late, so the length is rounded to an eighth note."""
    events = _run(place, ["mftext", midi]).decode(errors="replace")
    ticks_per_beat = int(re.search(r"division=(\d+)", events)[1])
    beat = int(re.search(r"quarter-note=(\d+)", events)[1]) / 1e6
    ticks = max(map(int, re.findall(r"Time=(\d+)", events)))
    return round(2 * ticks / ticks_per_beat) / 2 * beat


def _run(place, command, data=None):
    result = subprocess.run(command, input=data or b"", capture_output=True)
    if result.returncode != 0:
        reason = (result.stderr or result.stdout).decode(errors="replace").strip().partition("\n")[0]
        raise place.error(f"{command[0]} failed: {reason}")
    return result.stdout
