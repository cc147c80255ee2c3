"""Rig sheets, and the skins in them with all that they inherit."""
import io
import math
from functools import cache

from ...drawing import VARIABLE, Drawing, substitute
from ...sheet import MAX_PIXELS, PIXELS_PER_UNIT, Sheet
from ...source import Element, read_text, read_xml
from .rig import Line, Rig

# What a skin takes from those that it extends, and what only from its sheet's root.
INHERITED = ("scale", "detail", "mix", "portrait", "w")
OWN = ("key", "icon")
DEFAULT_KEY = "Skeletons/{id}.json"
REACH = 4096  # How far from the origin a drawing may lie.


class RigSheet(Sheet):
    """One file of `<rig>` and `<skin>` elements. They are written alike; only skins are baked."""

    def __init__(self, sources):
        self.definitions, self.palette = {}, {}
        for path in [*sources[1:], sources[0]]:
            self.root = read_xml(path)
            self._collect(self.root)

    def skins(self):
        for element in self.root:
            if element.tag not in ("skin", "rig", "defs", "palette"):
                raise element.error(f"a rig sheet holds <rig> and <skin>, not <{element.tag}>")
            if element.tag == "skin":
                yield Skin(self, element)


class Skin:
    """`pictures` gives each slot's parts by name; the one shown at rest is called "on"."""

    def __init__(self, sheet, element):
        if "id" not in element.attrib:
            raise element.error("a skin needs an id")
        self.sheet, self.element, self.id = sheet, element, element.get("id")
        self.lineage = self._lineage()
        self.key = self._key("key") or DEFAULT_KEY.format(id=self.id)
        self.icon = self._key("icon")
        (self.scale,), (self.mix,) = self.numbers("scale", "1", 1), self.numbers("mix", "0", 1)
        self.resolution = self.scale * self.numbers("detail", str(PIXELS_PER_UNIT), 1)[0]
        if self.resolution <= 0:
            raise element.error("scale and detail must be above 0")
        self.variables = self._variables()
        self.rig = Rig([line for ancestor in self.lineage for line in self._lines(ancestor)])
        self.portrait_clip = self.rig.clips.pop("Portrait", None)
        self.pictures = self._pictures()

    def setting(self, name):
        return next((source.get(name) for source in [*reversed(self.lineage), self.sheet.root] if source.get(name)), None)

    def numbers(self, name, default, count):
        return self.element.numbers(name, self.setting(name) or default, count)

    def curves(self, clip):
        return self.rig.curves(clip, {slot: list(parts) for slot, parts in self.pictures.items()})

    def _key(self, name):
        pattern = self.element.get(name, self.sheet.root.get(name, ""))
        return pattern.replace("{id}", self.id).replace("{number}", self.id.rpartition("_")[2])

    def _lineage(self):
        """The elements that make the skin, the most distant ancestor first."""
        lineage = [self.element]
        while True:
            for name in lineage[0].attrib.keys() - {"id", "extends", "let", *INHERITED, *OWN}:
                raise lineage[0].error(f"unknown attribute '{name}'")
            if "extends" not in lineage[0].attrib:
                return lineage
            base = self.sheet.definitions.get(lineage[0].get("extends"))
            if base is None or base.tag not in ("rig", "skin") or base in lineage:
                raise lineage[0].error(f"cannot extend '{lineage[0].get('extends')}'")
            lineage.insert(0, base)

    def _variables(self):
        """Values are worked out last, so that a rig's `shade:$fur-20%` follows the `fur` of each skin."""
        written = {}
        for source in [self.sheet.root, *self.lineage]:
            for binding in filter(str.strip, source.get("let", "").split(";")):
                name, _, value = binding.partition(":")
                written[name.strip()] = (source, value.strip())
        variables = dict(self.sheet.palette)

        def settle(name):
            source, value = written.pop(name)
            for used, _ in VARIABLE.findall(value):
                if used in written:
                    settle(used)
            variables[name] = substitute(source, value, variables)

        while written:
            settle(next(iter(written)))
        return variables

    def _lines(self, element):
        """The parser does not tell where text stood, so each line is looked up in the file."""
        written, at = read_text(element.path).splitlines(), element.line - 1
        for text in "\n".join([element.text or "", *(child.tail or "" for child in element)]).splitlines():
            if text := text.strip():
                at = next((i for i in range(at, len(written)) if text in written[i]), at)
                source = Element("line")
                source.path, source.line = element.path, at + 1
                yield Line(substitute(source, text, self.variables), element.path, at + 1)

    def _pictures(self):
        names = {slot.drawing for slot in self.rig.slots.values()}
        layers = {}
        for drawing in (child for ancestor in self.lineage for child in ancestor if child.tag != "defs"):
            written = drawing.get("slot", "")
            name, _, picture = written.removeprefix("+").partition("/")
            if name not in names:
                raise drawing.error(f"no slot '{name}' to draw in")
            below = layers.setdefault(name, {}).get(picture or "on", []) if written.startswith("+") else []
            is_empty = drawing.tag == "g" and len(drawing) == 0
            layers.setdefault(name, {})[picture or "on"] = below + ([] if is_empty else [drawing])

        # A picture emptied by a skin keeps its name, since inherited clips may still ask for it.
        parts = {name: {picture: Part(self, drawn) if drawn else None for picture, drawn in pictures.items()}
                 for name, pictures in layers.items()}
        return {name: parts.get(slot.drawing, {}) for name, slot in self.rig.slots.items() if not slot.box}


class Part:
    """One picture of a slot, trimmed to what it draws. `box` is its left, top, width and height in the drawing."""

    def __init__(self, skin, drawings):
        root, group = Element("svg", w=skin.setting("w") or "4"), Element("g")
        root.path, root.line = skin.element.path, skin.element.line
        group.extend(drawings)
        drawing = Drawing(skin.sheet.definitions, skin.variables, ["slot"])
        document = drawing.document(root, group, [-REACH, -REACH, 2 * REACH, 2 * REACH], False)
        try:
            self.png, self.box = _render(document, skin.resolution)
        except ValueError as error:
            raise drawings[-1].error(error) from None


@cache
def _render(document, resolution):
    """PNG data and its box. Skins of one sheet have most of their parts in common."""
    import cairo
    import gi
    from PIL import Image

    gi.require_version("Rsvg", "2.0")
    from gi.repository import GLib, Rsvg

    viewport = Rsvg.Rectangle()
    viewport.width = viewport.height = 2 * REACH * resolution
    try:
        handle = Rsvg.Handle.new_from_data(document)
        ink = handle.get_geometry_for_layer(None, viewport)[1]
        margin = math.ceil(12 * resolution) if b"filter" in document else 2  # A blur spreads past the shapes.
        left, top = math.floor(ink.x) - margin, math.floor(ink.y) - margin
        width, height = math.ceil(ink.width) + 2 * margin + 1, math.ceil(ink.height) + 2 * margin + 1
        if max(width, height) > MAX_PIXELS:
            raise ValueError(f"the picture is over {MAX_PIXELS} pixels across; lower the skin's detail")
        surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, width, height)
        viewport.x, viewport.y = -left, -top
        handle.render_document(cairo.Context(surface), viewport)
    except GLib.Error as error:
        raise ValueError(error.message) from None

    surface.flush()
    image = Image.frombuffer("RGBA", (width, height), bytes(surface.get_data()), "raw", "BGRa", surface.get_stride(), 1)
    drawn = image.getchannel("A").getbbox()
    if not drawn:
        raise ValueError("this draws nothing")
    # A clear rim keeps the edges smooth when the part is turned.
    x0, y0, x1, y1 = drawn[0] - 1, drawn[1] - 1, drawn[2] + 1, drawn[3] + 1
    png = io.BytesIO()
    image.crop((x0, y0, x1, y1)).save(png, "PNG", compress_level=3)
    return png.getvalue(), [(left + x0) / resolution - REACH, (top + y0) / resolution - REACH,
                            (x1 - x0) / resolution, (y1 - y0) / resolution]
