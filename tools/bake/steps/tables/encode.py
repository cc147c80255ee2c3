"""Checks the values of a row against its record and puts them under their stored keys."""
import difflib
from enum import IntEnum

from ...job import BakeError

INTEGER_BITS = {"int": 32, "int64_t": 64}
LARGEST_REAL = {"float": 3.4028234e38, "double": 1.7976931348623157e308}


class Record:
    """Values by column name, and the file and line where they were written. Formulas read it as `r.Column`."""

    def __init__(self, place, values):
        self._place = place
        self._values = values

    def __getattr__(self, name):
        if name not in self._values:
            raise AttributeError(f"this row has no '{name}' yet")
        return self._values[name]


def find_column(schema, record_type, name, place):
    columns = schema.records[record_type]
    if name not in columns:
        raise BakeError(*place, f"{record_type} has no column '{name}'{_suggestion(name, columns)}")
    return columns[name]


def encode(schema, record_type, record):
    """The JSON object of a record, with its keys in their declared order."""
    stored = {}
    for name, value in record._values.items():
        column = find_column(schema, record_type, name, record._place)
        try:
            if not column.is_list:
                stored[column.key] = _encode_value(schema, column.type, value)
            elif isinstance(value, (list, tuple, range)):
                stored[column.key] = [_encode_value(schema, column.type, item) for item in value]
            else:
                raise ValueError(f"expected a list, not {_describe(value)}")
        except ValueError as error:
            raise BakeError(*record._place, f"{name}: {error}") from None
    return {column.key: stored[column.key] for column in schema.records[record_type].values() if column.key in stored}


def _encode_value(schema, type, value):
    is_number = isinstance(value, (int, float)) and not isinstance(value, bool)
    if type in schema.records and isinstance(value, Record):
        return encode(schema, type, value)
    if type in schema.enums:
        return _enumerator(schema.enums[type], value)
    if type in INTEGER_BITS and is_number:
        limit = 2 ** (INTEGER_BITS[type] - 1)
        if not -limit <= value < limit or value != int(value):
            raise ValueError(f"{value} is no {INTEGER_BITS[type]}-bit integer")
        return int(value)
    if type in LARGEST_REAL and is_number:
        if not abs(value) <= LARGEST_REAL[type]:
            raise ValueError(f"{value} is beyond a {type}")
        # Powers may differ between machines in their last bit; the tables must not.
        return float(f"{value:.12g}")
    if (type == "bool" and isinstance(value, bool)) or (type == "string" and isinstance(value, str)):
        return value
    raise ValueError(f"expected {type}, not {_describe(value)}")


def _enumerator(enum, value):
    if isinstance(value, str):
        if value not in enum.__members__:
            raise ValueError(f"{enum.__name__} has no '{value}'{_suggestion(value, enum.__members__)}")
        return enum[value].value
    if isinstance(value, enum) or type(value) is int:
        return enum(value).value
    raise ValueError(f"expected {enum.__name__}, not {_describe(value)}")


def _describe(value):
    if isinstance(value, IntEnum):
        return f"{type(value).__name__}.{value.name}"
    return "a record" if isinstance(value, Record) else repr(value)


def _suggestion(name, known):
    close = difflib.get_close_matches(name, known, 1)
    return f"; did you mean '{close[0]}'?" if close else ""
