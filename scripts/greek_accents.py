"""Moves the accents of Greek capitals into the letters' own room: python3 scripts/greek_accents.py

They stand to the left of it, and Android cuts what stands out of a text: "Έτος" would begin without one.
Needs fontTools, as browser_font.py does, which is to be run afterwards.
"""

from pathlib import Path

from fontTools.ttLib import TTFont

USE_MY_METRICS = 0x200

for path in (Path(__file__).parent.parent / "assets/fonts").glob("Roboto-*.ttf"):
    font = TTFont(path, recalcTimestamp=False)
    glyphs, metrics = font["glyf"], font["hmtx"].metrics
    for letter in "ΈΉΊΌΎΏ":
        name = font.getBestCmap()[ord(letter)]
        glyph, (width, _) = glyphs[name], metrics[name]
        way = max(0, -glyph.xMin)
        for part in glyph.components:
            part.x += way
            part.flags &= ~USE_MY_METRICS
        glyph.recalcBounds(glyphs)
        metrics[name] = (width + way, glyph.xMin)
    font.save(path)
