import argparse
import os
import sys
from pathlib import Path

from .baker import bake
from .job import Project


def main():
    parser = argparse.ArgumentParser(prog="bake", description="Bakes content/ into BUILD/assets.")
    parser.add_argument("build", type=Path, metavar="BUILD", help="the build folder")
    arguments = parser.parse_args()

    cache = os.environ.get("QUILLO_BAKE_CACHE")
    report = bake(Project(Path(__file__).resolve().parents[2]), arguments.build, Path(cache) if cache else None)
    for error in report.errors:
        print(error, file=sys.stderr)
    return 1 if report.errors else 0


sys.exit(main())
