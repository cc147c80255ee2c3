"""The table bake, run against the game's real row headers."""
import json
import re
import tempfile
import unittest
from pathlib import Path

from bake.job import BakeError, Output, Project
from bake.steps import tables
from bake.steps.tables.schema import Schema

ROOT = Path(__file__).resolve().parents[2]


def bake(table, source, library=""):
    with tempfile.TemporaryDirectory() as folder:
        project = Project(folder)
        (project.root / "src").symlink_to(ROOT / "src")
        (project.content / "tables").mkdir(parents=True)
        (project.content / f"tables/{table}.py").write_text(source)
        (project.content / "tables/_shared.py").write_text(library)
        [job] = tables.plan(project)
        output = Output()
        job.function(output, *job.arguments)
        return json.loads(output.files[f"assets/Assets/AssetBundle/MasterData/{table}.json"])["i"]


def shipped_schema():
    return Schema([*ROOT.glob("src/core/define/*.h"), *ROOT.glob("src/data/master/*.h")])


class Tables(unittest.TestCase):
    def test_every_column_has_a_type_and_a_key_of_its_own(self):
        schema = shipped_schema()
        known = {"bool", "int", "int64_t", "float", "double", "string", *schema.enums, *schema.records}
        self.assertEqual(len(schema.tables), 42)
        self.assertLessEqual(set(schema.tables.values()), set(schema.records))
        for name, columns in schema.records.items():
            self.assertLessEqual({column.type for column in columns.values()}, known, name)
            self.assertEqual(len({column.key for column in columns.values()}), len(columns), name)

    def test_the_game_can_tell_enumerators_apart(self):
        enums = shipped_schema().enums
        same_number = {name: member.name for enum in enums.values() for name, member in enum.__members__.items()
                       if name != member.name}
        self.assertEqual(same_number, {})

        headers = "".join(path.read_text() for path in ROOT.glob("src/core/define/*.h"))
        for name, runs in re.findall(r"EnumRuns<Vessil::(\w+)>\{(.*?)\};", headers, re.S):
            known = set()
            for run in re.findall(r"EnumRun\{(.*?)\}", runs):
                first, last, step = [*map(int, run.split(",")), 1][:3]
                known.update(range(first, last + 1, step))
            self.assertEqual([member for member in enums[name] if member not in known], [], "outside its EnumRuns")

    def test_grids_formulas_and_nested_rows_get_their_short_keys(self):
        source = '''grid("""
            Id     | Rarity | MaxLevel     | SkillDataList
            # A comment.
            500001 | Epic   | double(5)    | [record(SkillId=SkillType.SpecialMoveDamageUp + 5, BaseValue=0.1 + 0.2)]
            500002 | None   | Id - 500000  |
            """, FileName=lambda r: f"Icon{r.MaxLevel}")
for n in range(2):
    row(Id=ItemType.Gem + n, Rarity="God")'''
        self.assertEqual(bake("TacticsStatus", source, "def double(x): return 2 * x"), [
            {"a": 500001, "b": 4, "c": 10, "h": [{"b": 101005, "c": 0.3}], "i": "Icon10"},
            {"a": 500002, "b": 0, "c": 2, "i": "Icon2"},
            {"a": 300001, "b": 7},
            {"a": 300002, "b": 7},
        ])

    def test_faults_name_their_line(self):
        cases = [
            ("\nrow(MaxLevl=1)", "2: error: .*no column 'MaxLevl'; did you mean 'MaxLevel'"),
            ("row(SkillDataList=[\nrecord(Power=1)])", "2: error: TacticsSkillMasterData has no column 'Power'"),
            ('grid("""\nId | Power\n""")', "2: error: .*no column 'Power'"),
            ('grid("""\nId\n1\n\n1 | 2""")', "5: error: 2 cells for 1 columns"),
            ('grid("""\nRarity\nMythic""")', "3: error: Rarity: .*Mythic"),
            ('grid("""\nSkillDataList\n[record(Power=1)]""")', "3: error: .*no column 'Power'"),
            ("row(Id=1.5)", "1: error: Id: 1.5 is no 32-bit integer"),
            ("row(Id=2 ** 31)", "1: error: Id: .* is no 32-bit integer"),
            ("row(SkillDataList=[record(BaseValue=1e39)])", "1: error: BaseValue: .* is beyond a float"),
            ("row(Rarity=ComradeType.Comrade1)", "1: error: Rarity: expected RarityType"),
            ("row(Rarity=8)", "1: error: Rarity: 8 is not"),
            ("row(SkillDataList=record())", "1: error: SkillDataList: expected a list"),
            ("row(Id=1,\nMaxLevel=lambda r: r.Id / 0)", "2: error: ZeroDivisionError"),
            ("\nrow(", "2: error: "),
        ]
        for source, message in cases:
            with self.subTest(source), self.assertRaisesRegex(BakeError, f"TacticsStatus.py:{message}"):
                bake("TacticsStatus", source)
        with self.assertRaisesRegex(BakeError, "TacticsStatus.py:2: error: .*no column 'Power'"):
            bake("TacticsStatus", "\nrow(SkillDataList=[power()])", "def power(): return record(Power=1)")
        with self.assertRaisesRegex(BakeError, "no table 'Tactics'"):
            bake("Tactics", "")
