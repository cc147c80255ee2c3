"""Draws every picture of the SVG sheets."""
from ..job import Job
from ..sheet import Sheet, sheet_sources


def plan(project):
    for path in project.find("content/art", "[!_]*.svg"):
        sources = sheet_sources(project, path)
        yield Job(sources, bake_sheet, sources)


def bake_sheet(output, sources):
    for picture in Sheet(sources).pictures.values():
        picture.bake(output)
