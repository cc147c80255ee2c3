"""Bakes small projects in a temporary folder."""
import json
import tempfile
import unittest
import wave
from pathlib import Path
from unittest import mock

import numpy
from PIL import Image

from bake.baker import bake
from bake.job import Project

RED, BLUE, CLEAR = (255, 0, 0, 255), (0, 0, 255, 255), (0, 0, 0, 0)
SCORE = "%sound Tune loop room=50\nX:1\nT:Tune\nM:4/4\nL:1/4\nQ:1/4=120\nK:C\n%%MIDI program 73\n"


def sheet(*lines):
    return "\n".join(['<svg box="20 20">', *lines, "</svg>"])


def dot(name, attributes=""):
    return f'<circle id="{name}" r="5" {attributes}/>'


class BakeTest(unittest.TestCase):
    def setUp(self):
        self.root = Path(self.enterContext(tempfile.TemporaryDirectory()))
        self.assets = self.root / "build/assets"

    def write(self, name, text):
        path = self.root / "content" / name
        path.parent.mkdir(parents=True, exist_ok=True)
        path.write_bytes(text if isinstance(text, bytes) else text.encode())
        return path

    def bake(self, build="build", cache=None):
        return bake(Project(self.root), self.root / build, cache)

    def bake_cleanly(self, *arguments):
        report = self.bake(*arguments)
        self.assertEqual(report.errors, [])
        return report.baked

    def json(self, name):
        return json.loads((self.assets / name).read_text())

    def pixels(self, name, *points):
        with Image.open(self.assets / name) as image:
            return [image.convert("RGBA").getpixel(point) for point in points]

    def samples(self, name):
        with wave.open(str(self.assets / f"Assets/AssetBundle/Sound/{name}.wav")) as wav:
            return numpy.frombuffer(wav.readframes(wav.getnframes()), "<i2")[::wav.getnchannels()] / 32768

    def test_a_translation_keeps_the_places_of_the_english_as_that_changes(self):
        self.write("text/en/A.json", '{"a": "{0} of {1:N0} {{2}}"}')
        german = self.write("text/de/A.json", '{"a": "{1}: {0} < {0}"}')
        self.bake_cleanly()
        self.write("text/en/A.json", '{"a": "{0}"}')
        self.assertEqual(self.bake().errors,
                         [f"{german}:1: error: 'a' has the places [{{0}} {{1}}], but English has [{{0}}]"])

    def test_faults_name_their_file_and_line(self):
        cases = [
            ("art/a.svg", sheet("<g>"), 3, "mismatched tag"),
            ("art/a.svg", sheet('<circle r="5"/>'), 2, "needs an id"),
            ("art/a.svg", sheet(dot("A"), dot("A")), 3, "already used on line 2"),
            ("art/a.svg", sheet('<g id="A">', "<cirle/></g>"), 3, "unknown element"),
            ("art/a.svg", sheet(dot("A", 'fil="#fff"')), 2, "unknown attribute"),
            ("art/a.svg", sheet(dot("A", 'f="#12345"')), 2, "bad value"),
            ("art/a.svg", sheet(dot("A", 'f="$mauve"')), 2, "unknown name"),
            ("art/a.svg", sheet(dot("A", 'f="url(#gone)"')), 2, "nothing has the id"),
            ("art/a.svg", sheet(dot("A", 'box="20"')), 2, "2 or 4 numbers"),
            ("art/a.svg", sheet(dot("A", 'border="11"')), 2, "does not fit"),
            ("art/a.svg", sheet(dot("A", 'cx="90"')), 2, "draws nothing"),
            ("art/a.svg", sheet(dot("A", 'key="../A"')), 1, "outside the asset tree"),
            ("art/a.svg", sheet('<path id="A" d="M0 0q1 2 3z"/>'), 2, "bad path command"),
            ("art/a.svg", sheet('<use id="A" href="#A"/>'), 2, "cannot use itself"),
            ("text/en/A.json", '{\n"a": "x"\n"b": "y"}', 3, "delimiter"),
            ("text/en/A.json", '{\n"a": "x",\n"a": "y"}', 3, "given twice"),
            ("text/en/A.json", '{\n"a": 1}', 2, "must be a text"),
            ("text/en/A.json", '{\n"a": "<color=#F00><u>x</u>"}', 2, "'a' leaves <color> unclosed"),
            ("text/en/A.json", '{\n"a": "<size=20 x</size>"}', 2, "'a' has a <size without its >"),
            ("text/en/A.json", '{\n"a": "x</u>"}', 2, "'a' closes a <u> that is not open"),
            ("text/de/A.json", '{\n"a": "x"}', 2, "'a' is a term that English lacks"),
            ("text/en/A.json", b'{\n"a": "\xe9"}', 2, "not UTF-8"),
            ("layouts/A.xml", "<A>\n<B></A>", 2, "mismatched tag"),
            ("sound/a.sfx", "A lod=1", 1, "unknown option"),
            ("sound/a.sfx", "A\nB\n 0 0 sox synth 1 sine", 1, "at least one layer"),
            ("sound/a.sfx", "A\n 0 0 kazoo c", 2, "unknown voice"),
            ("sound/a.sfx", "A\n 0 0 sox synth sine", 2, "synth SECONDS"),
            ("sound/a.sfx", "A\n 0 0 sox synth 1 sine lowpass", 2, "sox failed"),
            ("sound/a.sfx", "A\n 0 0 sox synth 1 sine vol 0", 2, "no sound"),
            ("sound/a.abc", "X:1", 1, "%sound"),
            ("sound/a.abc", SCORE + "CDEF|\nCDE|CDEF|\n", 10, "time units"),
        ]
        for name, text, line, message in cases:
            with self.subTest(message, file=name):
                path = self.write(name, text)
                errors = self.bake().errors
                path.unlink()
                self.assertEqual(len(errors), 1)
                self.assertIn(f"{path}:{line}: error: ", errors[0])
                self.assertIn(message, errors[0])

    def test_a_fault_fails_every_bake_until_it_is_mended(self):
        self.write("art/a.svg", sheet(dot("A", 'f="#f00"')))
        self.bake_cleanly()
        for fault in ("<svg", sheet(dot("A", 'f="#00f"'))):
            other = self.write("art/b.svg", fault)
            self.assertTrue(self.bake().errors)
            self.assertTrue(self.bake().errors)
        other.unlink()
        self.bake_cleanly()
        self.assertEqual(self.pixels("Ui/A.png", (20, 20)), [RED])

    def test_only_changed_sources_are_baked_and_stale_files_go(self):
        self.write("art/_palette.svg", '<svg><palette tone="#FF0000"/></svg>')
        self.write("art/a.svg", sheet(dot("A", 'f="$tone"'), dot("B")))
        terms = self.write("text/en/Common.json", '{"Yes": "Oui"}')
        self.assertEqual(len(self.bake_cleanly()), 2)
        self.assertEqual(self.json("Text/en.json"), {"Common/Yes": "Oui"})
        self.assertEqual(self.bake_cleanly(), [])

        self.write("art/_palette.svg", '<svg><palette tone="#0000FF"/></svg>')
        self.assertEqual(self.bake_cleanly(), ["art:content/art/a.svg"])
        self.assertEqual(self.pixels("Ui/A.png", (20, 20)), [BLUE])

        (self.assets / "Text/en.json").unlink()
        self.assertEqual(self.bake_cleanly(), ["text:content/text/en/Common.json"])

        terms.unlink()
        self.write("art/a.svg", sheet())
        self.write("art/moved.svg", sheet(dot("A")))
        self.bake_cleanly()
        self.assertEqual(sorted(path.name for path in self.assets.rglob("*.*")), ["A.png", "sprites.json"])
        self.assertEqual(list(self.json("sprites.json")), ["Ui/A"])

    def test_the_cache_serves_another_build_folder(self):
        self.write("art/a.svg", sheet(dot("A")))
        self.bake_cleanly("other", self.root / "cache")
        with mock.patch("bake.sheet.Picture.render", side_effect=AssertionError("drawn again")):
            self.bake_cleanly("build", self.root / "cache")
        for file in ("Ui/A.png", "sprites.json"):
            self.assertEqual((self.assets / file).read_bytes(), (self.root / "other/assets" / file).read_bytes())

    def test_the_sprite_index_measures_from_the_bottom_left(self):
        self.write("art/a.svg", sheet(dot("A", 'key="Icon/{id}.png" box="-10 -30 40 40" pivot="0 0" border="1 2 3 4"')))
        self.bake_cleanly()
        self.assertEqual(self.json("sprites.json"), {"Icon/A.png": {
            "file": "Icon/A.png", "size": [40, 40], "pivot": [0.25, 0.25], "border": [1, 2, 3, 4], "repeat": False}})

    def test_shorthands_draw_what_they_promise(self):
        self.write("art/a.svg", sheet(
            '<circle id="Shaded" r="8" s="none" f="#f00"><rect width="20" height="20" f="#00f"/></circle>',
            '<g id="Tiled" repeat="true" s="none"><rect x="-10" y="-10" width="20" height="20" f="#f00"/>',
            '  <circle cx="10" r="4" f="#00f"/></g>',
            '<merge id="Merged" s="#00f" w="2" f="#f00"><circle cx="3" r="5" mirror="true"/></merge>',
            '<circle id="Scaled" at="0 0 4" r="1.5" s="#00f" f="#f00"/>'))
        self.bake_cleanly()
        self.assertEqual(self.pixels("Ui/Shaded.png", (15, 15), (25, 25), (38, 38)), [RED, BLUE, CLEAR])
        self.assertEqual(self.pixels("Ui/Tiled.png", (1, 20), (20, 20), (38, 20)), [BLUE, RED, BLUE])
        self.assertEqual(self.pixels("Ui/Merged.png", (2, 20), (14, 20), (24, 20), (37, 20)), [BLUE, RED, RED, BLUE])
        self.assertEqual(self.pixels("Ui/Scaled.png", (25, 20), (32, 20), (38, 20)), [RED, BLUE, CLEAR])

    def test_effects_are_levelled(self):
        self.write("sound/a.sfx", "Loud\n 0 0 sox synth 1 sine 440\n"
                                  "Faint\n 0 -9 sox synth 1 sine 440 vol 0.01\n"
                                  "Lowered level=-6\n 0 0 sox synth 1 sine 440\n")
        self.bake_cleanly()
        loud, faint, lowered = (self.samples(name).std() for name in ("Loud", "Faint", "Lowered"))
        self.assertAlmostEqual(faint / loud, 1, 2)
        self.assertAlmostEqual(lowered / loud, 0.5, 2)

    def test_a_looping_score_is_as_long_as_written_and_its_tail_opens_it(self):
        self.write("sound/a.abc", SCORE + "z4|z2 c2|\n")
        self.bake_cleanly()
        samples = self.samples("Tune")
        self.assertEqual(len(samples), 4 * 44100)
        self.assertGreater(samples[:400].std(), samples[-400:].std() / 2)
        self.assertLessEqual(abs(samples[0] - samples[-1]), abs(numpy.diff(samples)).max())
