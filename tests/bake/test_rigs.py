"""Bakes small rigs in a temporary folder."""
import json
import tempfile
import unittest
from pathlib import Path

from PIL import Image

from bake.baker import bake
from bake.job import Project
from bake.steps.rigs.curves import sample

BUG = """<svg><rig id="bug" let="hide:#FF0000; shell:$hide">
  part feeler 10 -40 on body
  part body 0 -20
  part spark*4 0 -20 on body fan 90 hidden
  box Collision -10 -30 20 30
  clip Run 1 loop
    body move 0 0, 10 -20 linear, 0 0 linear | lag .25
    feeler turn 30
    spark? show off, .5: on | stagger .1
    event Step .5 0
  <rect slot="body" x="-10" y="-30" width="20" height="30" f="$shell" s="none"/>
  <circle slot="spark" cx="30" cy="-20" r="2"/>
</rig></svg>"""


class RigTest(unittest.TestCase):
    def bake(self, skins):
        root = Path(self.enterContext(tempfile.TemporaryDirectory()))
        folder, self.assets = root / "content/rigs", root / "build/assets"
        folder.mkdir(parents=True)
        (folder / "_bug.svg").write_text(BUG)
        (folder / "bugs.svg").write_text(f"<svg>{skins}</svg>")
        return bake(Project(root), root / "build", None).errors

    def read(self, key):
        return json.loads((self.assets / key).read_text())

    def test_a_skin_inherits_recolours_and_scales(self):
        self.assertEqual(self.bake("""<skin id="Red" extends="bug"/>
            <skin id="Blue_07" extends="Red" scale="2" let="hide:#0000FF" icon="Icons/{number}.png">
              clip Attack like Run
                feeler turn -10
            </skin>"""), [])
        data, sprites = self.read("Skeletons/Blue_07.json"), self.read("sprites.json")
        bones = {bone["name"]: {**bone, "index": index} for index, bone in enumerate(data["bones"])}
        slots = {slot["name"]: slot for slot in data["slots"]}
        self.assertTrue(all(bone["parent"] < bone["index"] for bone in bones.values()))
        self.assertEqual((bones["feeler"]["x"], bones["feeler"]["y"]), (.2, .4))
        self.assertEqual(slots["Collision"]["box"], [-.2, 0, .4, .6])
        self.assertEqual(slots["spark1"]["pictures"], slots["spark4"]["pictures"])

        body = sprites[slots["body"]["pictures"][0]]
        self.assertAlmostEqual((body["pivot"][1] - .5) * body["size"][1], 5, places=2)
        for file in (body["file"], "Icons/07.png"):
            with Image.open(self.assets / file) as image:
                self.assertEqual(image.getpixel((image.width // 2, image.height // 2)), (0, 0, 255, 255))

        run, attack = ({curves["index"]: curves for curves in clip["bones"]} for clip in data["clips"])
        self.assertEqual([sample(clip[bones["feeler"]["index"]]["rotation"], 0, 0) for clip in (run, attack)], [-30, 10])
        # The lag wraps around the loop.
        heights = [sample(run[bones["body"]["index"]]["y"], time, 0) for time in (0, .25, .75, 1)]
        self.assertEqual([round(height, 4) for height in heights], [.2, 0, .4, .2])
        self.assertEqual(data["clips"][1]["events"], [[0, "Step"], [.5, "Step"]])

    def test_faults_name_their_line(self):
        for fault in ["bone a 0", "bone a 0 0 on nobody", "bone body 0 0 on feeler", "slot a on body glow", "clip New",
                      "clip New 0", "leg turn 1", "body wobble 1", "body move 1", "body turn 0, 2: 1", "body turn 1 fast",
                      "body show shut", "body color red", "body color $none", "event Late 2", '<g slot="leg"/>',
                      '<g slot="body"><g/></g>']:
            with self.subTest(fault):
                errors = self.bake(f'<skin id="A" extends="bug">\nclip Run\n{fault}\n</skin>')
                self.assertEqual(len(errors), 1)
                self.assertRegex(errors[0], r"bugs\.svg:3: |_bug\.svg:2: .*itself")
