"""The magic treasure: a contract that has woken up, and grows from a sleepy scroll to a crowned one."""

from math import cos, pi, sin

from figures import sun, wings
from picture import Picture
from signs import QUALITY
from style import GOLD, GOLD_RIM, OUTLINE, cloud, drop, star

LINE = "#2a1c2c"
PAPER = ("#fffdf0", "#fbeccb", "#e6c792")
WOOD = ("#e8b98a", "#b0764a", "#6e4126")


def rod(p, y, colours, width, tassels):
	"""What the paper is wound on, with a knob at both ends."""
	for flip in (-1, 1):
		if tassels:
			p.line(f"M{flip * (width + 9)} {y} L{flip * (width + 9)} {y + 30}", LINE, 4)
			p.path(f"M{flip * (width + 9) - 6} {y + 28} L{flip * (width + 9) + 6} {y + 28} L{flip * (width + 9) + 8} {y + 46} "
				f"L{flip * (width + 9) - 8} {y + 46} Z", p.fade("#ff8a7a", "#d0262b"), stroke=LINE, stroke_width=2.5,
				stroke_linejoin="round")
		p.disc(flip * (width + 7), y, 11, p.fade(*colours), stroke=LINE, stroke_width=3)
	p.box(-width, y - 13, 2 * width, 26, 12, p.fade(*colours), stroke=LINE, stroke_width=3)
	p.box(-width + 9, y - 8, 2 * width - 18, 5, 2.5, "#ffffff", opacity=0.55)


def face(p, level):
	if level == 1:
		for x in (-21, 21):
			p.line(f"M{x - 9} -16 Q{x} -8 {x + 9} -16", LINE, 4)
		p.disc(0, 0, 3.5, LINE)
	else:
		for x in (-21, 21):
			p.oval(x, -16, 9.5, 11.5, LINE)
			p.oval(x, -12, 6, 6, "#7a4bb0" if level >= 7 else "#3f6aa8", opacity=0.9)
			p.disc(x + 3.5, -21, 3.8, "#ffffff")
			p.disc(x - 3, -11, 2, "#ffffff", opacity=0.9)
		p.path("M-9 0 Q0 13 9 0 Q0 4 -9 0 Z", "#c8384a", stroke=LINE, stroke_width=2.5, stroke_linejoin="round")
	for x in (-37, 37):
		p.oval(x, -3, 8, 5, "#ff8f9a", opacity=0.6)


def ornament(p, level, colours):
	"""What it wears on its upper rod."""
	if level in (2, 3, 4):
		for flip in (-1, 1)[:1 if level == 2 else 2]:
			p.path(f"M0 -84 C{flip * 4} -104 {flip * 22} -112 {flip * 34} -108 C{flip * 30} -92 {flip * 16} -84 0 -84 Z",
				p.fade("#c9ff9f", "#4fce3b", "#1c7a1c"), stroke=LINE, stroke_width=3, stroke_linejoin="round")
		if level == 4:
			for i in range(5):
				p.disc(9 * sin(i * 2 * pi / 5), -104 - 9 * cos(i * 2 * pi / 5), 6.5, "#ffd3ea", stroke=LINE, stroke_width=2)
			p.disc(0, -104, 5, "#ffd257", stroke=LINE, stroke_width=2)
	elif level in (5, 6):
		p.path("M0 -122 C14 -104 18 -100 18 -92 A18 18 0 0 1 -18 -92 C-18 -100 -14 -104 0 -122 Z",
			p.fade("#e6fbff", "#62c6ff", "#1a72e6"), stroke=LINE, stroke_width=3)
		p.oval(-6, -94, 4, 6, "#ffffff", opacity=0.8)
	elif level in (7, 8):
		p.path("M10 -124 A24 24 0 1 0 22 -88 A20 20 0 1 1 10 -124 Z", p.fade(*GOLD), stroke=LINE, stroke_width=3,
			stroke_linejoin="round")
	elif level in (9, 10):
		p.path(star(0, -102, 24, 12), p.fade(*GOLD), stroke=LINE, stroke_width=3, stroke_linejoin="round")
	elif level >= 11:
		p.path("M-36 -82 L-42 -118 L-20 -102 L0 -128 L20 -102 L42 -118 L36 -82 Z", p.fade(*GOLD_RIM), stroke=LINE,
			stroke_width=3.5, stroke_linejoin="round")
		for x, y in ((-42, -119), (0, -129), (42, -119)):
			p.disc(x, y, 5.5, p.fade(*colours), stroke=LINE, stroke_width=2.5)
		drop(p, 0, -95, 9, colours)


def treasure(level):
	p, grown = Picture(260, 260), (level - 1) / 11
	colours = QUALITY[(level + 1) // 2]
	wood = WOOD if level <= 2 else colours if level <= 8 else GOLD_RIM
	element = (3, 3, 2, 4, 0, 1)[(level - 1) // 2]
	if level >= 11:
		sun(p, 130, 128, 112 if level == 11 else 126, colours[1])
	elif level >= 9:
		for radius in (96, 108)[:level - 8]:
			p.disc(130, 128, radius, "none", stroke=GOLD[1], stroke_width=3, opacity=0.8)
	if level >= 6:
		wings(p, element, 130, 152, 88 + 28 * grown, 3 + (level >= 8) + (level >= 10), 72, 22)

	def scroll(g):
		half, width = 48 + 12 * grown, 58
		for flip in (-1, 1):
			g.oval(flip * 20, half + 30, 13, 9, g.fade(*wood), stroke=LINE, stroke_width=3)
			if level >= 3:
				g.group(lambda arm: arm.oval(0, 0, 19, 9, arm.fade(*PAPER), stroke=LINE, stroke_width=3), flip * 70, 10,
					turn=flip * -32)
		g.path(f"M{-width + 6} {-half - 12} L{width - 6} {-half - 12} C{width} -10 {width - 10} 10 {width - 5} {half + 12} "
			f"L{-width + 5} {half + 12} C{-width + 10} 10 {-width} -10 {-width + 6} {-half - 12} Z", g.fade(*PAPER), stroke=LINE,
			stroke_width=3.5)
		for i in range(1 + (level >= 3) + (level >= 7)):
			g.line(f"M-38 {22 + 10 * i} L{14 - 8 * i} {22 + 10 * i}", "#b08a58", 3.5, opacity=0.6)
		seal = 11 + 3 * grown
		g.path(star(30, 32, seal + 3, seal - 1, 10), g.fade("#ff9a86", "#d3262e", "#8c1018"), stroke=LINE, stroke_width=2.5,
			stroke_linejoin="round")
		g.path(star(30, 32, seal * 0.55), "#ffe3a1")
		g.group(lambda f: face(f, level), 0, -4)
		rod(g, half + 14, wood, width, False)
		rod(g, -half - 14, wood, width, level >= 9)
		g.group(lambda o: ornament(o, level, colours), 0, 62 - half)
	size = 0.74 + 0.18 * grown
	p.group(scroll, 130, 142, size)
	if level >= 8:
		for flip in (-1, 1):
			cloud(p, 130 + flip * 4, 212, 1.2, flip)
	return p


def light():
	"""What shines behind it."""
	p = Picture(320, 320)
	return p.disc(160, 160, 160,
		p.glow(160, 160, 160, 160, (0, "#fff3c0", 0.85), (0.35, "#ffc95a", 0.4), (1, "#ffb030", 0)))


def draw():
	for level in range(1, 13):
		treasure(level).save(f"magicJewel/res/jewel_{level}")
	light().save("magicJewel/res/light")
