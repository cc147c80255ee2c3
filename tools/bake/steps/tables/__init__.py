"""Turns the table sources, with their named columns and formulas, into the JSON tables with their short keys."""
from ...job import BakeError, Job
from .schema import Schema
from .script import run_table


def plan(project):
    sources = project.find("content/tables", "*.py")
    libraries = [path for path in sources if path.name.startswith("_")]
    headers = project.find("src/core/define", "*.h") + project.find("src/data/master", "*.h")
    for path in sources:
        if path not in libraries:
            yield Job([path, *libraries, *headers], bake_table, path, libraries, headers)


def bake_table(output, path, libraries, headers):
    schema = Schema(headers)
    if path.stem not in schema.tables:
        raise BakeError(path, 1, f"MasterTables has no table '{path.stem}'")
    rows = run_table(schema, schema.tables[path.stem], [*libraries, path])
    output.write_json(f"Assets/AssetBundle/MasterData/{path.stem}.json", {"i": rows})
