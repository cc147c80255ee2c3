"""A skin's clips as strips of frames, for the contact sheet."""
import fnmatch
import io

import cairo
from PIL import Image

from .export import portrait
from .pose import Pose

MARGIN = 4


def cells(skin, clip_pattern, frame_count, scale, background, guides):
    """Yields a label and an image for the portrait and for each matching clip; with no frames, for the rest pose."""
    if frame_count == 0 or not skin.rig.clips:
        yield skin.id, _strip([Pose(skin)], scale, background, guides)
    else:
        for name, clip in skin.rig.clips.items():
            if fnmatch.fnmatchcase(name, clip_pattern):
                step = clip.duration / (frame_count if clip.loops else max(frame_count - 1, 1))
                curves = skin.curves(clip)
                events = "".join(f"  {event}@{time:g}" for time, event in clip.events)
                poses = [Pose(skin, curves, frame * step) for frame in range(frame_count)]
                yield f"{skin.id} {name} {clip.duration:g}s{events}", _strip(poses, scale, background, guides)
    if skin.icon:
        side = round(64 * scale)
        yield "icon", Image.open(io.BytesIO(portrait(skin))).convert("RGBA").resize((side, side), Image.LANCZOS)


def _strip(poses, scale, background, guides):
    scale *= poses[0].skin.scale
    lefts, tops, rights, bottoms = zip(*(pose.bounds() for pose in poses))
    left, top = min(lefts) - MARGIN, min(tops) - MARGIN
    width, height = max(rights) + MARGIN - left, max(bottoms) + MARGIN - top
    surface = cairo.ImageSurface(cairo.FORMAT_ARGB32, round(width * len(poses) * scale), round(height * scale))
    context = cairo.Context(surface)
    context.set_source_rgb(*(channel / 255 for channel in background[:3]))  # Additive slots need something to add to.
    context.paint()
    context.scale(scale, scale)
    context.translate(-left, -top)
    for pose in poses:
        context.set_source_rgba(0, 0, 0, .25)
        context.rectangle(left + MARGIN, 0, width - 2 * MARGIN, 1)
        context.fill()
        pose.paint(context)
        if guides:
            _paint_guides(context, pose, 1 / scale)
        context.translate(width, 0)
    png = io.BytesIO()
    surface.write_to_png(png)
    return Image.open(png).convert("RGBA")


def _paint_guides(context, pose, pixel):
    """Boxes, and the bones that code asks for, whose names begin with a capital."""
    rig = pose.skin.rig
    context.set_line_width(1.5 * pixel)
    context.set_source_rgb(0, 1, .4)
    for slot in rig.slots.values():
        if slot.box:
            joint = (rig.bones[slot.bone].x, rig.bones[slot.bone].y) if slot.bone else (0, 0)
            left, top, width, height = slot.box
            for x, y in ((0, 0), (width, 0), (width, height), (0, height)):
                context.line_to(*pose.bones[slot.bone].transform_point(left + x - joint[0], top + y - joint[1]))
            context.close_path()
            context.stroke()
    context.set_font_size(11 * pixel)
    for name in filter(lambda name: name[0].isupper(), rig.bones):
        x, y = pose.bones[name].transform_point(0, 0)
        context.rectangle(x - 2 * pixel, y - 2 * pixel, 4 * pixel, 4 * pixel)
        context.move_to(x + 4 * pixel, y)
        context.text_path(name)
        context.fill()
