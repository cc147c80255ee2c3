"""Writes a skin as the engine reads it: skeleton units, y up, turns counter-clockwise."""
import hashlib
import io
from pathlib import PurePosixPath

import cairo

from ...sheet import PIXELS_PER_UNIT
from .pose import Pose, joint, offset, rest_picture

CANVAS_UNITS = 100  # In one skeleton unit.
ICON_SIZE = 128


def export(skin, output, folder):
    rig, unit = skin.rig, skin.scale / CANVAS_UNITS
    bone_index = {name: index for index, name in enumerate([None, *rig.bones])}
    slot_index = {name: index for index, name in enumerate(rig.slots)}
    factors = {"x": unit, "y": -unit, "rotation": -1}

    def bone_data(name, bone):
        x, y = offset(rig, bone)
        return {"name": name, "parent": bone_index[bone.parent], "x": x * unit, "y": -y * unit, "rotation": -bone.turn}

    def slot_data(name, slot):
        x, y = joint(rig, slot.bone)
        data = {"name": name, "bone": bone_index[slot.bone]}
        if slot.box:
            left, top, width, height = slot.box
            return {**data, "box": [side * unit for side in (left - x, y - top - height, width, height)]}
        parts = skin.pictures[name]
        return {**data, "additive": slot.additive, "shown": rest_picture(slot, parts),
                "pictures": [part and _write_part(output, folder, part, x, y) for part in parts.values()]}

    def curve_data(found, indices):
        return [{"index": indices[name],
                 **{channel: [[time, round(value * factors.get(channel, 1), 5), ease] for time, value, ease in curve]
                    for channel, curve in channels.items()}} for name, channels in found.items()]

    def clip_data(name, clip):
        bones, slots = skin.curves(clip)
        return {"name": name, "duration": clip.duration, "events": sorted(clip.events, key=lambda event: event[0]),
                "bones": curve_data(bones, bone_index), "slots": curve_data(slots, slot_index)}

    output.write_json(skin.key, {
        "pictureScale": unit, "mix": skin.mix,
        "bones": [{"name": "root", "parent": -1, "x": 0, "y": 0, "rotation": 0},
                  *(bone_data(*item) for item in rig.bones.items())],
        "slots": [slot_data(*item) for item in rig.slots.items()],
        "clips": [clip_data(*item) for item in rig.clips.items()]})
    if skin.icon:
        _write_sprite(output, skin.icon, portrait(skin), [ICON_SIZE, ICON_SIZE], [.5, .5])


def portrait(skin):
    """PNG data of the skin within its `portrait` square, or of all of it."""
    pose = Pose(skin, skin.curves(skin.portrait_clip)) if skin.portrait_clip else Pose(skin)
    left, top, right, bottom = pose.bounds()
    whole = f"{(left + right) / 2} {(top + bottom) / 2} {max(right - left, bottom - top)}"
    x, y, side = skin.numbers("portrait", whole, 3)
    if side <= 0:
        raise skin.element.error("the portrait shows nothing")
    pixels = ICON_SIZE * PIXELS_PER_UNIT
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, pixels, pixels)
    context = cairo.Context(surface)
    context.scale(pixels / side, pixels / side)
    context.translate(side / 2 - x, side / 2 - y)
    pose.paint(context)
    png = io.BytesIO()
    surface.write_to_png(png)
    return png.getvalue()


def _write_part(output, folder, part, x, y):
    """Named by content, so that the skins of a sheet share what they have in common."""
    left, top, width, height = part.box
    pivot = [round((x - left) / width, 5), round(1 - (y - top) / height, 5)]
    key = f"{folder}/{hashlib.sha256(part.png + repr((pivot, width)).encode()).hexdigest()[:12]}"
    if key not in output.sprites:
        _write_sprite(output, key, part.png, [round(width, 4), round(height, 4)], pivot)
    return key


def _write_sprite(output, key, png, size, pivot):
    file = key if PurePosixPath(key).suffix else key + ".png"
    output.write(file, png)
    output.sprites[key] = {"file": file, "size": size, "pivot": pivot, "border": [0] * 4, "repeat": False}
