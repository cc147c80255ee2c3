"""Joins each language's sheets into one term table, and holds every translation against the English."""
import re
from itertools import groupby

from ..job import BakeError, Job
from ..source import line_of_key, read_json, read_text

PLACE = re.compile(r"\{\{|\}\}|\{(\d+)[^{}]*\}")
# The tags that come in pairs: those of rich text, and those that skill texts add.
TAG = re.compile(r"<(/?)(color|size|u|link|Status|SkillSpecialMove)(?=[=>]|$)[^<>]*(>?)")


def plan(project):
    english = project.find("content/text/en", "*.json")
    for folder, sheets in groupby(project.find("content/text", "*.json"), lambda path: path.parent):
        sheets = list(sheets)
        yield Job(dict.fromkeys(sheets + english), bake_language, folder.name, sheets, english)


def bake_language(output, language, sheets, english_sheets):
    english = {term: text for term, text, _, _ in read_terms(english_sheets)}
    terms = {}
    for term, text, path, key in read_terms(sheets):
        if fault := tag_fault(text) or translation_fault(text, english.get(term)):
            raise term_error(path, key, fault)
        terms[term] = text
    output.write_json(f"Text/{language}.json", terms)


def read_terms(sheets):
    """Yields each term and its text, with the file and the key that it comes from."""
    for path in sheets:
        sheet = read_json(path)
        if not isinstance(sheet, dict):
            raise BakeError(path, 1, "a sheet is one object of keys and texts")
        for key, text in sheet.items():
            if not isinstance(text, str):
                raise term_error(path, key, "must be a text")
            yield f"{path.stem}/{key}", text, path, key


def term_error(path, key, fault):
    return BakeError(path, line_of_key(read_text(path), key), f"'{key}' {fault}")


def tag_fault(text):
    opened = []
    for closes, name, bracket in TAG.findall(text):
        if not bracket:
            return f"has a <{closes}{name} without its >"
        if not closes:
            opened.append(name)
        elif name in opened:
            opened.remove(name)
        else:
            return f"closes a <{name}> that is not open"
    return f"leaves <{opened[0]}> unclosed" if opened else None


def translation_fault(text, english):
    if english is None:
        return "is a term that English lacks"
    if places(text) != places(english):
        return f"has the places [{places(text)}], but English has [{places(english)}]"
    return None


def places(text):
    """Their order, and how often each is used, are the translator's to choose."""
    return " ".join(f"{{{number}}}" for number in sorted(set(PLACE.findall(text)) - {""}))
