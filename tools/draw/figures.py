"""What the client paints creatures and signs with: a face, a body, grounds, and grey stones for any tint."""

from math import pi, sin

from picture import Picture
from signs import ELEMENTS
from style import *

LINE = "#1a2340"

# One feather of each element, from its root at (0, 0) to its tip at (0, -100).
FEATHERS = (
	"M-12 0 L-22 -46 L-7 -44 L-12 -100 L22 -50 L9 -47 L16 0 Z",
	"M-12 0 C-24 -34 -6 -46 -12 -72 C0 -66 4 -78 2 -100 C20 -76 10 -62 20 -46 C26 -30 16 -8 10 0 Z",
	"M-11 0 C-20 -40 -14 -78 14 -98 C22 -104 34 -94 26 -86 C20 -82 14 -88 17 -92 C8 -84 14 -62 18 -44 "
	"C22 -24 18 -8 11 0 Z",
	"M-11 0 L-17 -62 L-6 -94 L4 -100 L16 -66 L12 0 Z",
	"M-7 0 C-26 -28 -26 -78 0 -100 C26 -78 26 -28 7 0 Z",
)
MARKS = (
	"M-4 -6 L-12 -38 L2 -36 L-2 -70 L14 -46 L2 -42 L4 -6 Z",
	"M-3 -8 C-10 -28 2 -40 0 -58 C10 -44 10 -24 5 -8 Z",
	"M-3 -8 C-10 -36 -6 -62 6 -80 C2 -58 4 -30 4 -8 Z",
	"M-5 -4 L-10 -60 L-2 -86 L2 -60 Z",
	"M0 -38 C-9 -48 -9 -62 0 -70 C9 -62 9 -48 0 -38 Z",
)


def wings(p, element, x, y, size, count, spread, turn):
	"""Both wings, rooted at the sides of (x, y); the longest feather is as long as size."""
	light, middle, dark = ELEMENTS[element]
	for flip in (-1, 1):
		def wing(g):
			for i in range(count):
				share = i / max(1, count - 1)
				length = size * (0.62 + 0.38 * sin(pi * (0.25 + 0.6 * (1 - share))))

				def feather(f):
					f.path(FEATHERS[element], f.fade(light, middle, dark), stroke=LINE, stroke_width=4.5,
						stroke_linejoin="round")
					f.path(MARKS[element], "#ffffff", opacity=0.55)
				g.group(feather, 0, 0, length / 100, turn=turn + spread * (1 - share))
		p.group(wing, x + flip * size * 0.1, y, flip, 1)


def sun(p, x, y, size, colour):
	"""A golden wheel of rays behind the greatest."""
	for i in range(16):
		p.group(lambda g: g.path("M-7 -52 L0 -100 L7 -52 Z", g.fade("#fffbe0", "#ffcf4a"), opacity=0.9), x, y,
			size / 100,
			turn=i * 22.5)
	p.disc(x, y, size * 0.62, "none", stroke="#fff3b8", stroke_width=3)
	p.disc(x, y, size * 0.69, "none", stroke=colour, stroke_width=2, opacity=0.8)


def card(colours):
	"""The ground of a portrait, a skill or the like, as large as a cell."""
	light, middle, dark = colours
	p = Picture(100, 100)
	p.box(2, 2, 96, 96, 16, p.fade(middle, dark, "#0a1f33"))
	p.box(2, 2, 96, 96, 16, p.glow(50, 40, 60, 60, (0, light, 0.75), (0.6, middle, 0.25), (1, middle, 0)))
	return p


GUARDIANS = ("#dffff4", "#4fa99c", "#1d5a66")
# For blue creatures that would be lost on their own element.
DAWN = ("#ffe8d8", "#ff9c86", "#a8405c")


def portrait_ground(colours, pale):
	"""What a portrait stands out from: a pale glow for most creatures, deep colours for pale ones."""
	light, middle, dark = colours
	p = Picture(100, 100)
	if pale:
		p.box(2, 2, 96, 96, 16, p.fade(middle, middle, dark))
		return p.box(2, 2, 96, 96, 16, p.glow(50, 48, 58, 58, (0, "#fffef6"), (0.5, "#fffdf0", 0.92), (0.78, light,
			0.6),
			(1, middle, 0)))
	p.box(2, 2, 96, 96, 16, p.fade(dark, "#10142e"))
	return p.box(2, 2, 96, 96, 16, p.glow(50, 50, 56, 56, (0, middle, 0.6), (0.55, dark, 0.5), (1, "#0a0d24", 0.55)))


def burst(p, count, colour, inner, strength):
	"""Rays from around the middle to the corners."""
	width = 113 / count
	for i in range(count):
		p.group(lambda g: g.path(f"M{-width * inner / 72:.1f} {-inner} L{-width:.1f} -72 L{width:.1f} -72 "
			f"L{width * inner / 72:.1f} {-inner} Z", colour, opacity=strength), 50, 50,
			turn=i * 360 / count + 180 / count)


def second_rays(colours):
	"""Behind the portrait of a creature that has grown once."""
	p = Picture(100, 100)
	burst(p, 10, colours[1], 32, 0.85)
	return p


def golden_rays(rank):
	"""Behind the portraits of the greatest: a sun with its ring, from the third rank on with sparks, and at last white on
	the blue of the morning."""
	colours, light, sparks = {2: (("#f08a12", "#b4480c"), "#ffd94a", None),
		3: (("#8a3be8", "#34108a"), "#ffd94a", "#ffffff"), 4: (("#22c4dc", "#0b3f9c"), "#fffbe0", "#ffd94a")}[rank]
	p = Picture(100, 100)
	p.path("M2 18 A16 16 0 0 1 18 2 L82 2 A16 16 0 0 1 98 18 L98 82 A16 16 0 0 1 82 98 L18 98 A16 16 0 0 1 2 82 Z "
		"M50 9 A41 41 0 1 0 50 91 A41 41 0 1 0 50 9 Z", p.fade(*colours), fill_rule="evenodd")
	burst(p, 16, light, 42, 1)
	p.disc(50, 50, 41, "none", stroke="#7a2f06", stroke_width=5).disc(50, 50, 41, "none", stroke="#ffe98a",
		stroke_width=3)
	if sparks:
		for x, y, size in ((13, 17, 11), (87, 17, 11), (13, 83, 11), (87, 83, 11)):
			p.path(star(x, y, size, size * 0.34, 4), sparks, stroke="#7a2f06", stroke_width=1.2)
	return p


def skill_card(element):
	"""Light that bursts from the middle in the colour of an element."""
	light, middle, dark = ELEMENTS[element]
	p = card((light, middle, dark))
	for i in range(10):
		p.group(lambda g: g.path("M-5 -18 L-9 -46 L9 -46 L5 -18 Z", light, opacity=0.22), 50, 50, turn=i * 36 + 10)
	p.disc(50, 50, 36, p.glow(50, 50, 36, 36, (0, "#ffffff", 0.65), (0.5, light, 0.3), (1, light, 0)))
	return p


def medal():
	"""What a talent lies on."""
	p = Picture(100, 100)
	p.disc(50, 51, 41, OUTLINE).disc(50, 50, 40, p.fade(*GOLD_RIM)).disc(50, 50, 35.5, OUTLINE)
	p.disc(50, 50, 34.5, p.fade("#2c6f9c", "#0d2f4d"))
	return p.disc(50, 50, 34.5, p.glow(50, 36, 34, 30, (0, "#bfeaff", 0.6), (1, "#bfeaff", 0)))


def lens(rim, glass, light):
	"""What the round signs of the home screen lie on."""
	p = Picture(100, 100)
	p.disc(50, 51, 41, OUTLINE).disc(50, 50, 40, p.fade(*rim)).disc(50, 50, 35.5, "#17224f")
	p.disc(50, 50, 34.5, p.fade(*glass))
	return p.disc(50, 50, 34.5, p.glow(50, 34, 34, 30, (0, light, 0.6), (1, light, 0)))


def shade():
	"""The light on a figure: warm from above, blue shadow at its feet."""
	p = Picture(100, 100)
	p.box(0, 0, 100, 100, 0, p.fade((0.5, "#12306e", 0), (1, "#12306e", 0.42)))
	return p.box(0, 0, 100, 100, 0, p.glow(34, 8, 60, 46, (0, "#fffbe8", 0.24), (1, "#fffbe8", 0)))


def face():
	"""What turns a thing into somebody."""
	p = Picture(100, 60)
	for side in (-1, 1):
		def eye(g):
			g.oval(0, 0, 12, 15, LINE).oval(0, 5, 8, 8, "#4a5aa8", opacity=0.8)
			g.disc(-4, -5, 5, "#ffffff").disc(4, 6, 2.4, "#ffffff", opacity=0.9)
		p.group(eye, 50 + side * 26, 22)
		p.oval(50 + side * 41, 40, 8, 5, "#ff6f7d", opacity=0.55)
	p.path("M41 38 Q50 42 59 38 Q58 52 50 52 Q42 52 41 38 Z", "#8e2f3a", stroke=LINE, stroke_width=2.6,
		stroke_linejoin="round")
	p.path("M45 48 Q50 44 55 48 Q53 51 50 51 Q47 51 45 48 Z", "#ff8f9a")
	return p


def body(belly):
	"""A small body for creatures that are all head: the fur, or the belly on it, in white to be tinted."""
	p = Picture(100, 70)
	if belly:
		return p.path("M36 14 C30 34 32 56 50 58 C68 56 70 34 64 14 Z", "#ffffff")
	for side in (-1, 1):
		p.oval(50 + side * 17, 60, 14, 8.5, "#ffffff", stroke=LINE, stroke_width=2.5)
		p.path(f"M{50 + side * 22} 10 C{50 + side * 42} 14 {50 + side * 44} 34 {50 + side * 33} 38 "
			f"C{50 + side * 26} 36 {50 + side * 26} 26 {50 + side * 20} 22 Z", "#ffffff", stroke=LINE, stroke_width=2.5,
			stroke_linejoin="round")
	p.path("M28 6 C20 30 22 60 50 62 C78 60 80 30 72 6 Z", "#ffffff")
	p.path("M28 6 C20 30 22 60 50 62 C78 60 80 30 72 6", "none", stroke=LINE, stroke_width=1.6, opacity=0.5)
	return p


GREY_RIM = ((0, "#ffffff"), (0.3, "#d8d8d8"), (0.65, "#9c9c9c"), (1, "#5c5c5c"))


def badge():
	"""A rosette with two ribbons, grey to take any tint."""
	p = Picture(100, 100)
	for flip in (-1, 1):
		p.path(f"M{50 + flip * 4} 64 L{50 + flip * 28} 60 L{50 + flip * 33} 97 L{50 + flip * 21} 91 L{50 + flip * 13} "
			f"99 Z",
			p.fade("#a8a8a8", "#6e6e6e"), stroke=OUTLINE, stroke_width=2, stroke_linejoin="round")
	p.path(star(50, 49, 42, 37, 16), p.fade(*GREY_RIM), stroke=OUTLINE, stroke_width=2.5, stroke_linejoin="round")
	p.disc(50, 49, 31, OUTLINE).disc(50, 49, 29.5, p.fade("#5a5a5a", "#a0a0a0"))
	return p.disc(50, 49, 29.5, p.glow(50, 37, 28, 24, (0, "#ffffff", 0.6), (1, "#ffffff", 0)))


def gem():
	"""A cut stone, grey to take any tint."""
	p = Picture(100, 100)
	p.path("M30 14 L70 14 L92 40 L50 92 L8 40 Z", p.fade("#e8e8e8", "#8c8c8c", "#4c4c4c"), stroke=OUTLINE,
		stroke_width=3,
		stroke_linejoin="round")
	for d, colour, opacity in (("M30 14 L50 40 L8 40 Z", "#ffffff", 0.5), ("M70 14 L92 40 L50 40 Z", "#ffffff", 0.2),
		("M30 14 L70 14 L50 40 Z", "#ffffff", 0.75), ("M8 40 L34 40 L50 92 Z", "#ffffff", 0.25),
		("M66 40 L92 40 L50 92 Z", "#000000", 0.25)):
		p.path(d, colour, opacity=opacity)
	return p.line("M8 40 L92 40 M30 14 L34 40 L50 92 L66 40 L70 14", "#ffffff", 1.6, opacity=0.6)


def rune():
	"""A river stone with a lit ring, grey to take any tint."""
	def stone(g):
		g.path("M50 6 C80 4 96 24 94 52 C92 82 74 95 48 94 C20 93 5 76 6 48 C7 22 24 7 50 6 Z",
			g.fade("#d4d4d4", "#909090", "#4a4a4a"), stroke=OUTLINE, stroke_width=3)
		g.path("M20 34 C26 20 40 13 56 14", stroke="#ffffff", stroke_width=5, stroke_linecap="round", opacity=0.6)
		g.disc(50, 51, 29, "none", stroke="#3c3c3c", stroke_width=6)
		g.disc(50, 51, 29, "none", stroke="#ffffff", stroke_width=2.6)
		g.disc(50, 51, 27, g.glow(50, 51, 27, 27, (0, "#ffffff", 0.75), (1, "#ffffff", 0.05)))
	return Picture(100, 100).group(stone, 7, 7, 0.86)


def plate_of_title():
	"""The ground of a title, grey to take any tint."""
	p = Picture(150, 36)
	p.path("M12 4 L138 4 L148 18 L138 32 L12 32 L2 18 Z", p.fade(*GREY_RIM), stroke=OUTLINE, stroke_width=2,
		stroke_linejoin="round")
	p.path("M14 7 L136 7 L144 18 L136 29 L14 29 L6 18 Z", p.fade("#4a4a4a", "#1c1c1c", "#3a3a3a"))
	return p.path("M14 7 L136 7 L139 12 L11 12 Z", "#ffffff", opacity=0.16)


def draw():
	shade().save("icon/figure/shade")
	face().save("icon/figure/face")
	body(False).save("icon/figure/body")
	body(True).save("icon/figure/belly")
	medal().save("icon/figure/medal")
	lens(("#ffffff", "#b4c0f5", "#5a6cc4"), ("#5f74dc", "#263a9c"), "#d9e0ff").save("icon/figure/lens")
	lens(GOLD_RIM, ("#9a63e6", "#47239a"), "#f0d0ff").save("icon/figure/feast")
	badge().save("icon/figure/badge")
	gem().save("icon/figure/gem")
	rune().save("icon/figure/rune")
	plate_of_title().save("icon/figure/title")
	for element in range(5):
		skill_card(element).save(f"icon/figure/skill_{element + 1}")
	for element, colours in enumerate((GUARDIANS, *ELEMENTS, DAWN)):
		portrait_ground(colours, True).save(f"icon/figure/pale_{element}")
		portrait_ground(colours, False).save(f"icon/figure/deep_{element}")
		second_rays(colours).save(f"icon/figure/rays_{element}")
	for rank in (2, 3, 4):
		golden_rays(rank).save(f"icon/figure/golden_{rank}")
