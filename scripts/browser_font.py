"""Puts all weights of Roboto into one file for the browser: python3 scripts/browser_font.py

Needs fontTools, which is python3-fonttools in Debian. The weights in between lie where the widths of their
letters agree with those of the phone's own files, so that texts break at the same places.
"""

from pathlib import Path

from fontTools import varLib
from fontTools.designspaceLib import AxisDescriptor, DesignSpaceDocument, SourceDescriptor
from fontTools.ttLib import TTFont

fonts = Path(__file__).parent.parent / "assets/fonts"


def load(name):
    return TTFont(fonts / f"Roboto-{name}.ttf")


def outlines(name):
    """Hints for drawing hold for one weight alone, so they go."""
    font = load(name)
    for table in ("fpgm", "prep", "cvt ", "gasp"):
        del font[table]
    for glyph in (font["glyf"][name] for name in font.getGlyphOrder()):
        glyph.removeHinting()
        if glyph.numberOfContours > 0:
            glyph.flags = bytearray(flag & 1 for flag in glyph.flags)  # whether a point is on the curve
    return font


def place(name):
    """Where a weight lies between the outer two, from 0 to 1, as far as its widths tell."""
    regular, font, bold = (load(each)["hmtx"].metrics for each in ("Regular", name, "Bold"))
    growths = [(font[glyph][0] - width, bold[glyph][0] - width) for glyph, (width, _) in regular.items()]
    return sum(part * whole for part, whole in growths) / sum(whole**2 for _, whole in growths)


places = {400: 0, 500: place("Medium"), 600: place("SemiBold"), 700: 1}
design = DesignSpaceDocument()
design.addAxis(
    AxisDescriptor(name="Weight", tag="wght", minimum=400, default=400, maximum=700, map=[*places.items()])
)
for name, weight in (("Regular", 0), ("Bold", 1)):
    design.addSource(SourceDescriptor(font=outlines(name), name=name, location={"Weight": weight}))
font, _, _ = varLib.build(design)
font.recalcTimestamp = False
font.save(fonts / "browser/Roboto.ttf")
