"""Sources that the programs read as they are."""
from ..job import Job
from ..source import read_json, read_xml

# Source folder, tree in the build folder, folder within that tree.
FOLDERS = [
    ("content/layouts", "assets", "Layouts"),
    ("content/lists", "assets", "Lists"),
    ("server/pages", "assets", "Pages"),
    ("tests/fixtures", "fixtures", "."),
]
SYNTAX_CHECKS = {".xml": read_xml, ".json": read_json}


def plan(project):
    for source, tree, folder in FOLDERS:
        for path in project.find(source):
            yield Job([path], copy, path, tree, f"{folder}/{path.relative_to(project.root / source)}")


def copy(output, path, tree, key):
    # Fixtures may be malformed on purpose.
    if tree == "assets" and path.suffix in SYNTAX_CHECKS:
        SYNTAX_CHECKS[path.suffix](path)
    output.write(key, path.read_bytes(), tree)
