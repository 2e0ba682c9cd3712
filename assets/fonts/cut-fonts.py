"""Cuts a Chinese font down to the characters people type in the app, under the family name the app uses.

    python3 cut-fonts.py LXGWWenKai-Bold.ttf RecipeHand-Regular.ttf RecipeHand
    python3 cut-fonts.py ChironGoRoundTC_400Regular.ttf RecipeRound-Regular.ttf RecipeRound

Needs fontTools; the first source comes with Debian's fonts-lxgw-wenkai, the second with the npm package
@expo-google-fonts/chiron-goround-tc. Characters outside the cut are drawn in the phone's own font.
"""

import sys

from fontTools import subset
from fontTools.ttLib import TTFont


def characters_of(encoding):
    """All characters that an encoding of two bytes can write."""
    pairs = (bytes([lead, trail]) for lead in range(0x81, 0xFF) for trail in range(0x40, 0xFF))
    decoded = (pair.decode(encoding, errors="ignore") for pair in pairs)
    return {ord(character) for character in decoded if len(character) == 1}


source, target, family = sys.argv[1:]
options = subset.Options(layout_features=["ccmp", "kern", "mark", "mkmk"], hinting=False, notdef_outline=True, recalc_bounds=True)
font = subset.load_font(source, options)
subsetter = subset.Subsetter(options)
# Simplified and Traditional Chinese, Latin letters, fractions, arrows and the signs of a recipe (℃, ½, ①).
subsetter.populate(
    unicodes=characters_of("gb2312") | characters_of("big5") | set(range(0x20, 0x250)) | set(range(0x2000, 0x2800))
)
subsetter.subset(font)

# Traditional fonts put these signs in the middle of their square; most readers look for them in its lower left.
glyphs, widths = font["glyf"], font["hmtx"]
for signs, right, up in (("，。、", -300, -315), ("；：", -250, -60), ("！？", -240, 0)):
    for name in (font.getBestCmap()[ord(sign)] for sign in signs):
        glyph = glyphs[name]
        if glyph.xMin < 280:
            continue
        glyph.coordinates.translate((right, up))
        glyph.recalcBounds(glyphs)
        widths[name] = (widths[name][0], glyph.xMin)

# The licences reserve the fonts' own names for the uncut files.
names = font["name"]
names.names = [name for name in names.names if name.nameID in (0, 13, 14)]
for name_id, text in {1: family, 2: "Regular", 3: f"{family}-Regular", 4: family, 6: f"{family}-Regular"}.items():
    names.setName(text, name_id, 3, 1, 0x409)

# Chinese characters stand in the middle of their line, in every style at the same place.
em = font["head"].unitsPerEm
ascent, descent = round(0.97 * em), round(0.21 * em)
font["hhea"].ascent, font["hhea"].descent, font["hhea"].lineGap = ascent, -descent, 0
metrics = font["OS/2"]
metrics.sTypoAscender, metrics.sTypoDescender, metrics.sTypoLineGap = ascent, -descent, 0
metrics.usWinAscent, metrics.usWinDescent = ascent, descent

# Each style has this one face, whatever weight it was cut from.
metrics.usWeightClass, metrics.fsSelection, font["head"].macStyle = 400, 0b1000000, 0

font["post"].formatType = 3.0
font.save(target)
print(target, len(font.getBestCmap()), "characters")
