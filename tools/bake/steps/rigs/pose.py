"""Poses and paints a skin, for portraits and contact sheets."""
import io
import math
from functools import cache

import cairo

from .curves import sample

REST = ({}, {})


def joint(rig, name):
    """Where a bone was drawn; no bone means the origin."""
    return (0, 0) if name is None else (rig.bones[name].x, rig.bones[name].y)


def offset(rig, bone):
    """From a bone's parent to the bone, at rest."""
    x, y = joint(rig, bone.parent)
    return bone.x - x + bone.shift[0], bone.y - y + bone.shift[1]


class Pose:
    """A skin at one moment of a clip's curves. `bones` maps each bone's space to the drawing's."""

    def __init__(self, skin, curves=REST, time=0):
        self.skin, self.curves, self.time = skin, curves, time
        self.bones = {None: cairo.Matrix()}
        for name, bone in skin.rig.bones.items():
            x, y = offset(skin.rig, bone)
            local = cairo.Matrix()
            local.translate(x + self._value(0, name, "x", 0), y + self._value(0, name, "y", 0))
            local.rotate(math.radians(bone.turn + self._value(0, name, "rotation", 0)))
            local.scale(self._value(0, name, "scaleX", 1), self._value(0, name, "scaleY", 1))
            self.bones[name] = local * self.bones[bone.parent]

    def bounds(self):
        """Left, top, right and bottom of all that shows."""
        points = [matrix.transform_point(x, y) for _, part, matrix, _ in self._shown()
                  for x in (0, part.box[2]) for y in (0, part.box[3])] or [(0, 0)]
        xs, ys = zip(*points)
        return min(xs), min(ys), max(xs), max(ys)

    def paint(self, context):
        for slot, part, matrix, (*color, alpha) in self._shown():
            surface = _surface(part.png, *color)
            context.save()
            context.transform(matrix)
            context.scale(1 / self.skin.resolution, 1 / self.skin.resolution)
            context.set_operator(cairo.OPERATOR_ADD if slot.additive else cairo.OPERATOR_OVER)
            context.set_source_surface(surface)
            context.paint_with_alpha(alpha)
            context.restore()

    def _shown(self):
        for name, parts in self.skin.pictures.items():
            slot = self.skin.rig.slots[name]
            index = self._value(1, name, "picture", rest_picture(slot, parts))
            part = list(parts.values())[int(index)] if index >= 0 else None
            color = [min(max(self._value(1, name, channel, 1), 0), 1) for channel in ("red", "green", "blue", "alpha")]
            bone = self.bones[slot.bone]
            if part and color[3] > 0 and abs(bone.xx * bone.yy - bone.xy * bone.yx) > 1e-4:
                x, y = joint(self.skin.rig, slot.bone)
                yield slot, part, cairo.Matrix(x0=part.box[0] - x, y0=part.box[1] - y) * bone, color

    def _value(self, kind, name, channel, rest):
        return sample(self.curves[kind].get(name, {}).get(channel), self.time, rest)


def rest_picture(slot, parts):
    return list(parts).index("on") if "on" in parts and not slot.hidden else -1


@cache
def _surface(png, *color):
    if color != (1, 1, 1):
        from PIL import Image, ImageChops

        image, tinted = Image.open(io.BytesIO(png)), io.BytesIO()
        ImageChops.multiply(image, Image.new("RGBA", image.size, (*(round(255 * c) for c in color), 255))).save(tinted, "PNG")
        png = tinted.getvalue()
    return cairo.ImageSurface.create_from_png(io.BytesIO(png))
