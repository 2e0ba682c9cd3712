"""Cuts a font down to the characters people type in the app, under the family name the app uses.

    python3 cut-fonts.py LXGWWenKai-Bold.ttf RecipeHand-Regular.ttf RecipeHand
    python3 cut-fonts.py ChironGoRoundTC_400Regular.ttf RecipeRound-Regular.ttf RecipeRound
    python3 cut-fonts.py NotoSerifSC_500Medium.ttf NotoSerifSC-Medium.ttf NotoSerifSC_500Medium frequent
    python3 cut-fonts.py NotoSerifSC_700Bold.ttf NotoSerifSC-Bold.ttf NotoSerifSC_700Bold frequent
    python3 cut-fonts.py Cormorant_700Bold.ttf Cormorant-Bold.ttf Cormorant_700Bold
    python3 cut-fonts.py Cormorant_600SemiBold.ttf Cormorant-SemiBold.ttf Cormorant_600SemiBold
    python3 cut-fonts.py Cormorant_400Regular_Italic.ttf Cormorant-Italic.ttf Cormorant_400Regular_Italic

Needs fontTools; the first source comes with Debian's fonts-lxgw-wenkai, the others with the npm packages
@expo-google-fonts/chiron-goround-tc, …/noto-serif-sc and …/cormorant. Characters outside the cut are drawn in the
phone's own font.
"""

import sys

from fontTools import subset
from fontTools.ttLib import TTFont


def characters_of(encoding, leads=range(0x81, 0xFF)):
    """All characters that an encoding of two bytes can write."""
    pairs = (bytes([lead, trail]) for lead in leads for trail in range(0x40, 0xFF))
    decoded = (pair.decode(encoding, errors="ignore") for pair in pairs)
    return {ord(character) for character in decoded if len(character) == 1}


SIMPLIFIED = characters_of("gb2312")
TRADITIONAL = characters_of("big5")
# Big5 writes the frequent characters with its lower bytes. Rare ones that a kitchen needs stand among the radicals
# 火, 米, 肉, 艸, 虫, 酉, 食 and 魚: 焗, 粿, 薹, 蟶, 醃, 饸, 鱈.
FREQUENT_TRADITIONAL = characters_of("big5", range(0xA1, 0xC7)).union(
    range(0x706B, 0x722A),
    range(0x7C73, 0x7CF8),
    range(0x8089, 0x81E3),
    range(0x8278, 0x8840),
    range(0x9149, 0x91C6),
    range(0x98DF, 0x9996),
    range(0x9B5A, 0x9CE5),
)

source, target, family, *extent = sys.argv[1:]
options = subset.Options(layout_features=["ccmp", "kern", "mark", "mkmk"], hinting=False, notdef_outline=True, recalc_bounds=True)
font = subset.load_font(source, options)

# Fonts bring better forms of some signs: quotes and ellipses that, as wide as a Chinese character, would tear "What’s"
# apart, and digits that, as low as small letters, look lost beside Chinese ones.
features, lookups = font["GSUB"].table.FeatureList.FeatureRecord, font["GSUB"].table.LookupList.Lookup
for tag, signs in (("pwid", "‘’“”…"), ("lnum", "0123456789")):
    for lookup in {i for feature in features if feature.FeatureTag == tag for i in feature.Feature.LookupListIndex}:
        for table in lookups[lookup].SubTable:
            better = getattr(table, "ExtSubTable", table).mapping
            for cmap in (table.cmap for table in font["cmap"].tables if table.isUnicode() and ord(signs[0]) in table.cmap):
                cmap.update({ord(sign): better.get(cmap[ord(sign)], cmap[ord(sign)]) for sign in signs})

subsetter = subset.Subsetter(options)
# Latin letters, fractions, arrows and the signs of a recipe (℃, ½, ①) go along.
subsetter.populate(
    unicodes=SIMPLIFIED.union(
        FREQUENT_TRADITIONAL if extent == ["frequent"] else TRADITIONAL, range(0x20, 0x250), range(0x2000, 0x2800)
    )
)
subsetter.subset(font)

# Traditional fonts put these signs in the middle of their square; most readers look for them in its lower left.
glyphs, widths = font["glyf"], font["hmtx"]
for signs, right, up in (("，。、", -300, -315), ("；：", -250, -60), ("！？", -240, 0)):
    for name in (font.getBestCmap()[ord(sign)] for sign in signs if ord(sign) in font.getBestCmap()):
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
