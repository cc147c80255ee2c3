"""Renders the effects' recipes and the scores to WAV files of a common loudness."""
from ...job import Job


def plan(project):
    voices = project.find("content/sound", "_*.sfx")
    for path in project.find("content/sound", "*.abc"):
        yield Job([path], bake_score, path)
    for path in project.find("content/sound", "[!_]*.sfx"):
        yield Job([path, *voices], bake_effects, path, voices)


def bake_score(output, path):
    from . import mixing, recipe

    sound = recipe.read_score(path)
    _write(output, sound, mixing.mix_score(sound))


def bake_effects(output, path, voices):
    from . import mixing, recipe

    for sound in recipe.read_effects(path, voices):
        _write(output, sound, mixing.mix_effect(sound))


def _write(output, sound, wav):
    for name in sound.names:
        key = f"Assets/AssetBundle/Sound/{name}.wav"
        try:
            output.write(key, wav)
        except ValueError as error:
            raise sound.place.error(error) from None
