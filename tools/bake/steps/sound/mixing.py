"""Mixes layers, adds the room, closes loops and levels the result."""
import io
import wave

import numpy

from . import synthesis
from .synthesis import RATE

# Decibels below full scale, weighted for the ear. An effect is judged by its loudest moment and music as a whole.
# Effects are mono, which the mixer plays 4.5 dB quieter than stereo.
EFFECT_LOUDNESS = -15
MUSIC_LOUDNESS = -21
MOMENT = 0.15
PEAK_LIMIT = -1.5
# A sound ends where it has fallen this far below its peak.
TAIL_FLOOR = -45
ROOM_TAIL = 3


def mix_effect(sound):
    layers = [(_frames(layer.start), _render(layer)) for layer in sound.layers]
    mix = numpy.zeros((max(start + len(samples) for start, samples in layers), 1))
    for start, samples in layers:
        mix[start:start + len(samples)] += samples
    return _finish(sound, mix, sound.length, EFFECT_LOUDNESS, MOMENT)


def mix_score(sound):
    samples, written_length = synthesis.play_score(sound.place)
    _require_sound(sound.place, samples)
    return _finish(sound, samples, written_length if sound.loop else sound.length, MUSIC_LOUDNESS, None)


def loudness(samples, window=None):
    """The level in decibels of the loudest `window` seconds, or of the whole, weighted as the ear hears it."""
    size = 1 << (len(samples) + _frames(window or 0)).bit_length()
    squared = numpy.fft.rfftfreq(size, 1 / RATE) ** 2
    weight = squared / (squared + 70 ** 2) * (1 + 0.58 * squared / (squared + 1500 ** 2))
    power = (numpy.fft.irfft(numpy.fft.rfft(samples, size, axis=0) * weight[:, None], axis=0) ** 2).mean(axis=1)
    if window is None:
        return 10 * numpy.log10(power.sum() / len(samples))
    energy, span = numpy.concatenate([[0], power.cumsum()]), _frames(window)
    return 10 * numpy.log10((energy[span:] - energy[:-span]).max() / span)


def _render(layer):
    if layer.program:
        samples = synthesis.play_phrase(layer.place, layer.program, layer.text)
    else:
        samples = synthesis.sox(layer.place, layer.text)
    _require_sound(layer.place, samples)
    if abs(samples.mean()) > samples.std() / 2:
        raise layer.place.error("this wave is stuck on one side; only a sine can glide downwards")
    return samples * _factor(layer.gain - loudness(samples, MOMENT))


def _finish(sound, samples, length, target, window):
    if sound.room:
        headroom = samples * (0.25 / abs(samples).max())
        effects = f"pad 0 {ROOM_TAIL} reverb {sound.room} 60 80 100 8 -3"
        samples = synthesis.sox(sound.place, effects, headroom, samples.shape[1])
    samples = _wrapped(samples, _frames(length)) if sound.loop else _ended(samples, length)
    gain = min(_factor(target + sound.level - loudness(samples, window)), _factor(PEAK_LIMIT) / abs(samples).max())

    file = io.BytesIO()
    with wave.open(file, "wb") as wav:
        wav.setparams((samples.shape[1], 2, RATE, 0, "NONE", ""))
        wav.writeframes(numpy.rint(samples * gain * 32767).astype("<i2").tobytes())
    return file.getvalue()


def _wrapped(samples, frames):
    """What rings beyond the loop's end is added to its start, just where it would be heard the next time round."""
    padded = numpy.pad(samples, ((0, -len(samples) % frames), (0, 0)))
    return padded.reshape(-1, frames, samples.shape[1]).sum(axis=0)


def _ended(samples, length):
    """Cuts a sound at `length` or where it has died away, and eases both ends so that neither clicks."""
    envelope = abs(samples).max(axis=1)
    end = numpy.flatnonzero(envelope > envelope.max() * _factor(TAIL_FLOOR))[-1] + 1
    end = min(end, _frames(length)) if length else end
    position = numpy.arange(end)
    ease = numpy.minimum(position / _frames(0.001), (end - 1 - position) / min(end / 4, _frames(0.5)))
    return samples[:end] * numpy.minimum(ease, 1)[:, None]


def _require_sound(place, samples):
    if abs(samples).max(initial=0) < 1e-5:
        raise place.error("this makes no sound")


def _frames(seconds):
    return round(seconds * RATE)


def _factor(decibels):
    return 10 ** (decibels / 20)
