"""SVG sheets and the pictures in them."""
import io
import math
from pathlib import PurePosixPath

from .drawing import Drawing
from .source import read_xml

PIXELS_PER_UNIT = 2
MAX_PIXELS = 4096
DEFAULT_KEY = "Ui/{id}"
# Attributes that describe a picture instead of drawing it; on the root they are defaults for the whole sheet.
SETTINGS = ("key", "box", "pivot", "border", "repeat")


def sheet_sources(project, path):
    """A sheet followed by the libraries it sees: the `_*.svg` of content/art and of the folders down to its own."""
    folders = [folder for folder in reversed(path.parents) if project.content in folder.parents]
    folders = dict.fromkeys([project.content / "art", *folders])
    return [path, *(library for folder in folders for library in sorted(folder.glob("_*.svg")))]


class Sheet:
    """One SVG file whose top-level elements are pictures, read from the files that `sheet_sources` lists."""

    def __init__(self, sources):
        path, *libraries = sources
        self.definitions = {}
        self.palette = {}
        for library in libraries:
            self._collect(read_xml(library))
        self.root = read_xml(path)
        self._collect(self.root)
        drawn = [element for element in self.root if element.tag not in ("defs", "palette")]
        self.pictures = {picture.id: picture for picture in (Picture(self, element) for element in drawn)}

    def _collect(self, root):
        """Adds a file's ids and colours, which hide those of the libraries before it."""
        if root.tag != "svg":
            raise root.error("the root element must be <svg>")
        own = {}
        for element in root.iter():
            if element.tag == "palette":
                self.palette.update(element.attrib)
            elif "id" in element.attrib and own.setdefault(element.get("id"), element) is not element:
                raise element.error(f"id '{element.get('id')}' is already used on line {own[element.get('id')].line}")
        self.definitions.update(own)


class Picture:
    """One picture of a sheet. `box` is left, top, width and height in the sheet's units, with y pointing down."""

    def __init__(self, sheet, element):
        if "id" not in element.attrib:
            raise element.error("a picture needs an id; helpers belong in <defs>")
        self.sheet = sheet
        self.element = element
        self.id = element.get("id")
        self.key = (self._setting("key") or DEFAULT_KEY).replace("{id}", self.id)
        self.repeat = self._setting("repeat") == "true"

        box = self._numbers("box", "", 2, 4)
        self.box = box if len(box) == 4 else [-box[0] / 2, -box[1] / 2, *box]
        left, top, width, height = self.box
        if not all(0 < side * PIXELS_PER_UNIT <= MAX_PIXELS for side in (width, height)):
            raise element.error(f"a box's sides must be above 0 and at most {MAX_PIXELS // PIXELS_PER_UNIT}")

        x, y = self._numbers("pivot", f"{left + width / 2} {top + height / 2}", 2)
        self.pivot = [(x - left) / width, 1 - (y - top) / height]

        self.border = (self._numbers("border", "0", 1, 2, 4) * 4)[:4]
        if min(self.border) < 0 or sum(self.border[0::2]) > width or sum(self.border[1::2]) > height:
            raise element.error("the border does not fit in the box")

    def bake(self, output, key=None, variables=None):
        """Writes the PNG and its entry in the sprite index, and returns the entry. `variables` override `$names`."""
        key = key or self.key
        file = key if PurePosixPath(key).suffix else key + ".png"
        output.write(file, self.render(variables))
        output.sprites[key] = {
            "file": file, "size": self.box[2:], "pivot": self.pivot, "border": self.border, "repeat": self.repeat}
        return output.sprites[key]

    def render(self, variables=None, scale=PIXELS_PER_UNIT):
        """The picture as PNG data."""
        import cairo
        import gi

        gi.require_version("Rsvg", "2.0")
        from gi.repository import GLib, Rsvg

        drawing = Drawing(self.sheet.definitions, {**self.sheet.palette, **(variables or {})}, SETTINGS)
        document = drawing.document(self.sheet.root, self.element, self.box, self.repeat)
        viewport = Rsvg.Rectangle()
        viewport.width, viewport.height = (math.ceil(side * scale) for side in self.box[2:])
        surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, int(viewport.width), int(viewport.height))
        try:
            Rsvg.Handle.new_from_data(document).render_document(cairo.Context(surface), viewport)
        except GLib.Error as error:
            raise self.element.error(error.message) from None
        surface.flush()
        if not bytes(surface.get_data()).strip(b"\0"):
            raise self.element.error(f"'{self.id}' draws nothing inside its box")
        png = io.BytesIO()
        surface.write_to_png(png)
        return png.getvalue()

    def _setting(self, name):
        return self.element.get(name, self.sheet.root.get(name))

    def _numbers(self, name, default, *counts):
        return self.element.numbers(name, self._setting(name) or default, *counts)
