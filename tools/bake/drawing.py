"""Turns a picture written with the sheets' shorthands into a plain, self-contained SVG document."""
import re
from xml.etree.ElementTree import Element, SubElement, tostring

from . import svg_rules

INK = "#0A0A26"
OUTLINE = 4
HOUSE_STYLE = {"stroke": INK, "stroke-width": str(OUTLINE), "stroke-linejoin": "round", "stroke-linecap": "round",
               "font-family": "'M PLUS 1'", "font-weight": "900", "text-anchor": "middle"}
ALIASES = {"f": "fill", "s": "stroke", "w": "stroke-width", "o": "opacity"}
GEOMETRY = {"d", "x", "y", "width", "height", "cx", "cy", "r", "rx", "ry", "points", "fill-rule"}
VARIABLE = re.compile(r"\$([A-Za-z]\w*)([+-]\d+%)?")
REFERENCE = re.compile(r"url\(#([^)]+)\)")
MAX_DEPTH = 64


class Scope:
    """What an element inherits: the `$names`, and the outline's width and colour in its own units."""

    def __init__(self, variables, width=OUTLINE, ink=INK, depth=0):
        self.variables = variables
        self.width = width
        self.ink = ink
        self.depth = depth
        self.scale = 1  # Of the element's own `at`.


class Drawing:
    """Builds one document. Attributes named in `ignored` belong to the sheet and are left out."""

    def __init__(self, definitions, variables, ignored):
        self.definitions = definitions
        self.variables = variables
        self.ignored = {"id", "let", "xmlns", "viewBox", *ignored}
        self.defs = Element("defs")
        self.def_ids = {}

    def document(self, root, picture, box, repeat):
        svg = Element("svg", HOUSE_STYLE, xmlns="http://www.w3.org/2000/svg", preserveAspectRatio="none",
                      viewBox=" ".join(map(str, box)))
        attributes, scope = self._attributes(root, Scope(self.variables))
        drawn = self._expand(picture, scope)
        if repeat and drawn.tag == "g":
            # Each child is also drawn a width to either side, so what leaves one edge comes in at the other.
            shifts = [f"translate({x})" for x in (-box[2], box[2], 0)]
            drawn[:] = [_group([child], transform=shift) for child in drawn for shift in shifts]
        svg.extend([self.defs, _group([drawn], **attributes)])
        return tostring(svg)

    def _expand(self, source, outer):
        if outer.depth > MAX_DEPTH:
            raise source.error("a drawing cannot use itself")
        attributes, scope = self._attributes(source, outer)
        mirror = attributes.pop("mirror", None) == "true"
        if source.tag == "use":
            shift = f"translate({attributes.pop('x', 0)} {attributes.pop('y', 0)})"
            target = self._definition(source, attributes.pop("href", "").removeprefix("#"))
            attributes["transform"] = f"{attributes.get('transform', '')} {shift}"
            node = _group([self._expand(target, scope)], **attributes)
        elif source.tag == "merge":
            node = self._merge(source, attributes, scope)
        elif source.tag == "tube":
            node = self._tube(attributes, scope, outer)
        elif source.tag in svg_rules.SHAPES and len(source):
            node = self._shaded(source, attributes, scope)
        else:
            node = Element(source.tag, attributes)
            node.extend(self._children(source, scope))
            if source.tag in ("text", "tspan"):
                node.text = source.text and substitute(source, source.text, scope.variables)
                node.tail = source.tail if source.tag == "tspan" else None
        return _group([_group([node], transform="scale(-1 1)"), node]) if mirror else node

    def _children(self, source, scope):
        return [self._expand(child, scope) for child in source if child.tag != "defs"]

    def _merge(self, source, attributes, scope):
        """Shapes with one outline around them all."""
        children = self._children(source, scope)
        under = _group(children, **{"stroke-width": str(2 * scope.width)})
        return _group([under, _group(children, stroke="none")], **attributes)

    def _tube(self, attributes, scope, outer):
        """A thick coloured line with an outline: a tail, a stem, a handle."""
        path = {"d": attributes.pop("d", ""), "fill": "none"}
        edge = {"stroke": outer.ink, "stroke-width": str(scope.width + 2 * outer.width / scope.scale)}
        return _group([Element("path", {**path, **edge}), Element("path", path)], **attributes)

    def _shaded(self, source, attributes, scope):
        """A shape whose children are painted inside it, over its fill and under its outline."""
        geometry = {name: attributes.pop(name) for name in sorted(GEOMETRY & attributes.keys())}
        clip = Element("clipPath")
        SubElement(clip, source.tag, geometry, **{"clip-rule": geometry.get("fill-rule", "nonzero")})
        inside = _group(self._children(source, scope), stroke="none", **{"clip-path": self._define(clip)})
        fill, outline = Element(source.tag, geometry, stroke="none"), Element(source.tag, geometry, fill="none")
        return _group([fill, inside, outline], **attributes)

    def _attributes(self, source, outer):
        """An element's attributes in plain SVG, and the scope of its children."""
        if source.tag not in svg_rules.ELEMENTS:
            raise source.error(f"unknown element <{source.tag}>")
        scope = Scope(dict(outer.variables), outer.width, outer.ink, outer.depth + 1)
        for binding in filter(str.strip, source.get("let", "").split(";")):
            name, _, value = binding.partition(":")
            scope.variables[name.strip()] = substitute(source, value.strip(), scope.variables)

        attributes = {}
        for name, value in source.attrib.items():
            if name not in self.ignored:
                name, value = ALIASES.get(name, name), substitute(source, value, scope.variables)
                svg_rules.check(source, name, value)
                attributes[name] = REFERENCE.sub(lambda match: self._refer(source, match[1], scope), value)

        if "at" in attributes:
            place = source.numbers("at", attributes.pop("at"), 2, 3, 4)
            x, y, scale, angle = place + [1, 0][len(place) - 2:]
            if scale == 0:
                raise source.error("the scale in `at` cannot be 0")
            placing = f"translate({x} {y}) rotate({angle}) scale({scale} {abs(scale)})"
            attributes["transform"] = f"{placing} {attributes.get('transform', '')}"
            scope.scale = abs(scale)
            attributes.setdefault("stroke-width", str(scope.width / scope.scale))
        scope.width = float(attributes.get("stroke-width", scope.width))
        if attributes.get("stroke", "none") != "none":
            scope.ink = attributes["stroke"]
        return attributes, scope

    def _definition(self, source, name):
        if name not in self.definitions:
            raise source.error(f"nothing has the id '{name}'")
        return self.definitions[name]

    def _refer(self, source, name, scope):
        """Gradients, clips and filters are built where they are used, so they see the `$names` in force there."""
        return self._define(self._expand(self._definition(source, name), scope))

    def _define(self, node):
        text = tostring(node)
        if text not in self.def_ids:
            self.def_ids[text] = f"d{len(self.def_ids)}"
            node.set("id", self.def_ids[text])
            self.defs.append(node)
        return f"url(#{self.def_ids[text]})"


def substitute(source, text, variables):
    """The text with its `$names` filled in."""
    def value(match):
        name, change = match.groups()
        if name not in variables:
            raise source.error(f"unknown name ${name}")
        if change and not re.fullmatch(r"#[0-9A-Fa-f]{6}", variables[name]):
            raise source.error(f"${name} must be a colour of six digits to take {change}")
        return _toned(variables[name], int(change[:-1]) / 100) if change else variables[name]

    return VARIABLE.sub(value, text)


def _group(children, **attributes):
    group = Element("g", attributes)
    group.extend(children)
    return group


def _toned(colour, amount):
    """A colour moved towards white (positive amounts) or towards a deep violet, which keeps shades lively."""
    target = (255, 255, 255) if amount > 0 else (40, 10, 70)
    share = min(abs(amount), 1)
    return "#" + "".join(f"{round(own + (to - own) * share):02X}" for own, to in zip(bytes.fromhex(colour[1:]), target))
