"""The SVG that sheets may use. A renderer skips what it does not understand, so typing errors are caught here."""
import re

SHAPES = {"path", "rect", "circle", "ellipse", "polygon"}
ELEMENTS = SHAPES | set("""
    svg g use merge tube line polyline text tspan linearGradient radialGradient stop clipPath mask pattern filter
    feGaussianBlur feOffset feFlood feComposite feMerge feMergeNode feColorMatrix feMorphology feBlend feDropShadow
    """.split())

NUMBER = r"[-+]?(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?"
PAINT = r"none|currentColor|white|black|#(?:[0-9A-Fa-f]{3,4}|[0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})|url\(#[^)]+\)"
FORMS = {
    PAINT: "fill stroke color stop-color flood-color",
    NUMBER: "stroke-width opacity fill-opacity stroke-opacity stop-opacity flood-opacity font-size",
    NUMBER + "%?": "x y width height cx cy r rx ry x1 y1 x2 y2 fx fy dx dy offset",
    r"(?:\s*(?:translate|rotate|scale|skewX|skewY|matrix)\([-+.,\de\s]+\))+\s*":
        "transform gradientTransform patternTransform",
    "true|false": "mirror",
    "(?s).*": """
        d at href points style fill-rule clip-rule clip-path mask filter paint-order stroke-linecap stroke-linejoin
        stroke-miterlimit stroke-dasharray stroke-dashoffset font-family font-weight font-style text-anchor
        letter-spacing gradientUnits spreadMethod patternUnits clipPathUnits maskUnits filterUnits in in2 result
        stdDeviation operator type values radius mode""",
}
ATTRIBUTES = {name: form for form, names in FORMS.items() for name in names.split()}
PATH_ARGUMENTS = {"m": 2, "l": 2, "h": 1, "v": 1, "c": 6, "s": 4, "q": 4, "t": 2, "a": 7, "z": 0}


def check(element, name, value):
    if name not in ATTRIBUTES:
        raise element.error(f"unknown attribute '{name}'")
    if not re.fullmatch(ATTRIBUTES[name], value):
        raise element.error(f'bad value in {name}="{value}"')
    if name == "d":
        _check_path(element, value)


def _check_path(element, path):
    if not path.lstrip().startswith(("M", "m")):
        raise element.error("a path starts with M")
    for command, arguments in re.findall(r"([A-Za-df-z])([^A-Za-df-z]*)", path):
        count, needed = len(re.findall(NUMBER, arguments)), PATH_ARGUMENTS.get(command.lower())
        if needed is None or (count == 0 or count % needed if needed else count):
            raise element.error(f"bad path command '{command}{arguments.strip()}'")
