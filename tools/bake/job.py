"""What a step of the bake works with: the project it reads, the jobs it plans and the output they fill."""
import json
from pathlib import Path, PurePosixPath


class BakeError(Exception):
    """A fault in a source, worded as a compiler would so that editors can jump to it."""

    def __init__(self, path, line, message):
        super().__init__(f"{path}:{line}: error: {message}")


class Project:
    """The source tree."""

    def __init__(self, root):
        self.root = Path(root)
        self.content = self.root / "content"

    def find(self, folder, pattern="*"):
        """The files below a folder of the project, in a fixed order, without hidden ones."""
        found = (self.root / folder).rglob(pattern)
        return sorted(path for path in found if not path.name.startswith(".") and path.is_file())


class Job:
    """One unit of work: `function(output, *arguments)`, run in a worker process.

    It runs again only when one of `sources` or the bake's own code changes, so it must read no other file and its
    arguments must follow from its sources. The first source names the job and is unique within the step.
    """

    def __init__(self, sources, function, *arguments):
        self.sources = list(sources)
        self.function = function
        self.arguments = arguments


class Output:
    """What one job makes: files by their path in the build folder, and entries for the sprite index."""

    def __init__(self):
        self.files = {}
        self.sprites = {}

    def write(self, key, data, tree="assets"):
        path = PurePosixPath(tree, key)
        if path.is_absolute() or ".." in path.parts:
            raise ValueError(f"'{key}' lies outside the asset tree")
        if str(path) in self.files:
            raise ValueError(f"'{key}' is made twice")
        self.files[str(path)] = data

    def write_json(self, key, value):
        self.write(key, json.dumps(value, ensure_ascii=False, allow_nan=False, separators=(",", ":")).encode())
