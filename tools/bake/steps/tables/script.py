"""Runs a table's source, giving it the words `row`, `grid` and `record`, the enumerations and `math`."""
import inspect
import math
import traceback
from pathlib import Path

from ...job import BakeError
from ...source import read_text
from .encode import Record, encode, find_column


def run_table(schema, record_type, paths):
    """The rows, in their stored form, that the files make when run in order in one scope."""
    table = _Table(schema, record_type)
    for path in paths:
        try:
            exec(compile(read_text(path), str(path), "exec"), table.scope)
        except BakeError:
            raise
        except SyntaxError as error:
            raise BakeError(path, error.lineno, error.msg) from None
        except Exception as error:
            sources = set(map(str, paths))
            frame = [frame for frame in traceback.extract_tb(error.__traceback__) if frame.filename in sources][-1]
            raise BakeError(frame.filename, frame.lineno, f"{type(error).__name__}: {error}") from None
    return table.rows


class _Table:
    def __init__(self, schema, record_type):
        self.schema = schema
        self.record_type = record_type
        self.rows = []
        self.scope = {"row": self.row, "grid": self.grid, "record": record, "math": math, **schema.enums}

    def row(self, /, **columns):
        return self._add(_make_record(_calling_line(), columns))

    def grid(self, text, /, **shared):
        path, first_line = _calling_line()
        lines = [((path, first_line + offset), [cell.strip() for cell in line.split("|")])
                 for offset, line in enumerate(text.split("\n")) if line.strip() and not line.lstrip().startswith("#")]
        (heading_place, names), *lines = lines
        if len({*names, *shared}) != len(names) + len(shared):
            raise BakeError(*heading_place, "a column is given twice")
        columns = [find_column(self.schema, self.record_type, name, heading_place) for name in names]

        added = []
        for place, cells in lines:
            if len(cells) != len(names):
                raise BakeError(*place, f"{len(cells)} cells for {len(names)} columns")
            values = {}
            for name, column, cell in zip(names, columns, cells):
                if cell:
                    values[name] = self._read_cell(place, name, column, cell, values)
            added.append(self._add(_make_record(place, {**values, **shared})))
        return added

    def _add(self, row):
        self.rows.append(encode(self.schema, self.record_type, row))
        return row

    def _read_cell(self, place, name, column, cell, earlier_cells):
        if column.type == "string" and not column.is_list:
            return cell
        enumerators = self.schema.enums[column.type].__members__ if column.type in self.schema.enums else {}
        try:
            # The blank lines make a `record` within the cell report the grid's line as its own.
            code = compile("\n" * (place[1] - 1) + cell, place[0], "eval")
            value = eval(code, {**self.scope, **earlier_cells, **enumerators})
        except Exception as error:
            raise BakeError(*place, f"{name}: {error}") from None
        return enumerators.get("None") if value is None else value


def record(**columns):
    return _make_record(_calling_line(), columns)


def _make_record(place, columns):
    """A column given as a function is a formula of the plain columns and of the formulas before it."""
    values = {name: value for name, value in columns.items() if not callable(value)}
    result = Record(place, values)
    for name, formula in columns.items():
        if callable(formula):
            values[name] = formula(result)
    return result


def _calling_line():
    frame = inspect.currentframe().f_back.f_back
    # What a shared function adds is the work of the table that called it.
    while Path(frame.f_code.co_filename).name.startswith("_") and frame.f_code.co_name != "<module>":
        frame = frame.f_back
    return frame.f_code.co_filename, frame.f_lineno
