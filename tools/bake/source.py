"""Readers for source files that keep line numbers for error messages."""
import json
import math
from xml.etree import ElementTree
from xml.parsers import expat

from .job import BakeError


class Element(ElementTree.Element):
    """An XML element that knows where it was written."""

    path = None
    line = 0

    def error(self, message):
        return BakeError(self.path, self.line, message)

    def numbers(self, name, text, *counts):
        """The numbers in `text`, the value of this element's attribute `name`; there must be one of `counts`."""
        try:
            values = [float(word) for word in text.replace(",", " ").split()]
        except ValueError:
            values = []
        if len(values) not in counts or not all(map(math.isfinite, values)):
            raise self.error(f"{name}=\"{text}\" must be {' or '.join(map(str, counts))} numbers")
        return values


def read_text(path):
    data = path.read_bytes()
    try:
        return data.decode()
    except UnicodeDecodeError as error:
        raise BakeError(path, data.count(b"\n", 0, error.start) + 1, "not UTF-8") from None


def read_xml(path):
    """The root `Element` of an XML file."""
    builder = ElementTree.TreeBuilder(element_factory=Element)
    parser = expat.ParserCreate()

    def start(tag, attributes):
        element = builder.start(tag, attributes)
        element.path, element.line = path, parser.CurrentLineNumber

    parser.StartElementHandler = start
    parser.EndElementHandler = builder.end
    parser.CharacterDataHandler = builder.data
    try:
        parser.Parse(path.read_bytes(), True)
    except expat.ExpatError as error:
        raise BakeError(path, error.lineno, expat.ErrorString(error.code)) from None
    return builder.close()


def read_json(path):
    """The value of a JSON file. A key given twice in one object is an error."""
    text = read_text(path)

    def unique(pairs):
        members = {}
        for key, value in pairs:
            if key in members:
                raise BakeError(path, line_of_key(text, key), f"'{key}' is given twice")
            members[key] = value
        return members

    try:
        return json.loads(text, object_pairs_hook=unique)
    except json.JSONDecodeError as error:
        raise BakeError(path, error.lineno, error.msg) from None


def line_of_key(text, key):
    """The last line of a JSON text that uses `key` as a key."""
    return text.count("\n", 0, max(text.rfind(json.dumps(key, ensure_ascii=False) + ":"), 0)) + 1
