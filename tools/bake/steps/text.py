"""Joins each language's sheets into one term table."""
from itertools import groupby

from ..job import BakeError, Job
from ..source import line_of_key, read_json, read_text


def plan(project):
    for folder, sheets in groupby(project.find("content/text", "*.json"), lambda path: path.parent):
        sheets = list(sheets)
        yield Job(sheets, bake_language, folder.name, sheets)


def bake_language(output, language, sheets):
    terms = {}
    for path in sheets:
        sheet = read_json(path)
        if not isinstance(sheet, dict):
            raise BakeError(path, 1, "a sheet is one object of keys and texts")
        for key, text in sheet.items():
            if not isinstance(text, str):
                raise BakeError(path, line_of_key(read_text(path), key), f"'{key}' must be a text")
            terms[f"{path.stem}/{key}"] = text
    output.write_json(f"Text/{language}.json", terms)
