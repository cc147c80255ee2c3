"""The tables' columns, stored keys and enumerations, as the C++ headers declare them."""
import re
from enum import IntEnum
from typing import NamedTuple

from ...job import BakeError
from ...source import read_text

COMMENT = re.compile(r"//.*")
ENUM = re.compile(r"^enum class (\w+) \{(.*?)\};", re.M | re.S)
STRUCT = re.compile(r"^struct (\w+)(?: : (\w+))? \{(.*?)^\};", re.M | re.S)
MEMBER = re.compile(r"^  ([\w:<>]+) (\w+)(?: = [^;]+|\{\})?;", re.M)
FIELD = re.compile(r'\bfield\("(\w+)", (\w+)\)')


class Column(NamedTuple):
    key: str
    type: str  # Without its namespace; of the elements, for a list.
    is_list: bool


class Schema:
    """`enums` and `records` by their C++ names, a record being its columns by name; `tables` gives each file's record."""

    def __init__(self, headers):
        self.enums = {}
        structs = {}
        for path in headers:
            code = COMMENT.sub("", read_text(path))
            for name, body in ENUM.findall(code):
                self.enums[name] = IntEnum(name, list(_enumerators(body)))
            for match in STRUCT.finditer(code):
                structs[match[1]] = (match[2], match[3], path, code.count("\n", 0, match.start()) + 1)

        def members(name):
            base, body, _, _ = structs[name]
            return {**(members(base) if base in structs else {}), **{m: type for type, m in MEMBER.findall(body)}}

        self.records = {}
        for name, (_, body, path, line) in structs.items():
            types = members(name)
            for key, member in FIELD.findall(body):
                if member not in types:
                    raise BakeError(path, line, f"the table bake cannot find the declaration of {name}::{member}")
                self.records.setdefault(name, {})[member] = _column(key, types[member])
        self.tables = {name: _column("", type).type for name, type in members("MasterTables").items()}


def _enumerators(body):
    value = -1
    for name, given in re.findall(r"(\w+)(?: = (-?\d+))?", body):
        value = int(given) if given else value + 1
        yield name, value


def _column(key, type):
    element = re.fullmatch(r"std::vector<(.*)>", type)
    return Column(key, (element[1] if element else type).rpartition("::")[2], bool(element))
