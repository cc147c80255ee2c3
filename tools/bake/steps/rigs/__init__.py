"""Bakes every skin of content/rigs into skeleton data, the pictures of its slots and its portrait."""
from ...job import Job
from ...sheet import sheet_sources
from .export import export
from .skin import RigSheet


def plan(project):
    for path in project.find("content/rigs", "[!_]*.svg"):
        sources = sheet_sources(project, path)
        yield Job(sources, bake_sheet, sources, path.relative_to(project.content / "rigs").with_suffix(""))


def bake_sheet(output, sources, name):
    for skin in RigSheet(sources).skins():
        export(skin, output, f"Rigs/{name}")
