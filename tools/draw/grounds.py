"""Where battles are fought: roads at the hour when lamps are lit, which scroll upwards without an end, and the place of
the boss at their head. Each belongs to one of the landscapes of the campaign's towns."""

from math import pi, sin
from random import Random
from typing import Callable, NamedTuple

from picture import Picture
from scenes import karst, smooth, stars
from style import *

H = 1136
GRASS = "l-4 -9 m4 9 l1 -12 m-1 12 l6 -8"
WAVE = "q8 -5 16 0 q8 5 16 0"


def shadow_of(p, x, y, size, colour):
	p.oval(round(x + size * 0.15), round(y + size * 0.95), round(size * 1.05), round(size * 0.36), colour, opacity=0.55)


def tree(p, x, y, size, colours, shade):
	shadow_of(p, x, y, size, shade)
	p.box(round(x - size * 0.12, 1), round(y + size * 0.3, 1), round(size * 0.24, 1), round(size * 0.65, 1), 2,
		"#4f3346")
	for dx, dy, r in ((-0.45, 0.1, 0.62), (0.45, 0.12, 0.6), (0, -0.35, 0.75)):
		p.disc(round(x + dx * size), round(y + dy * size), round(size * r, 1), p.fade(*colours))


def bamboo(p, x, y, size, colours, shade):
	shadow_of(p, x, y, size, shade)
	stalks, leaves = "", ""
	for dx, lean, high in ((-0.55, -4, 2.4), (0.05, 2, 3.2), (0.65, 6, 2.0)):
		foot, top = round(x + dx * size), round(high * size)
		stalks += f"M{foot} {round(y + size)} l{lean} {-top} "
		leaves += "".join(f"M{foot + lean * k // 4} {round(y + size - top * k / 4)} q{16 * side} -5 {25 * side} 11 "
			f"q{-15 * side} 1 {-25 * side} -11 Z " for k, side in ((2, 1), (3, -1), (4, 1), (4, -1)))
	p.line(stalks, colours[1], 6.5).line(stalks, colours[0], 2).path(leaves, p.fade(*colours))


def pine(p, x, y, size, colours, shade):
	shadow_of(p, x, y, size, shade)
	p.line(f"M{round(x)} {round(y + size)} q{round(size * 0.2)} {round(-size)} 0 {round(-size * 1.9)}", "#4f3346", 4)
	for up, wide in ((0.1, 0.95), (0.65, 0.7), (1.1, 0.42)):
		p.oval(round(x + size * 0.1), round(y - up * size), round(size * wide), round(size * 0.3), p.fade(*colours))


def rock(p, x, y, size, colours, shade):
	"""Stands in water, which foams around it."""
	p.oval(round(x), round(y + size * 0.8), round(size * 1.15), round(size * 0.34), "#dff4ff", opacity=0.4)
	p.path(f"M{round(x - size)} {round(y + size * 0.8)} L{round(x - size * 0.6)} {round(y - size * 0.2)} L{round(x)} "
		f"{round(y - size * 0.7)} L{round(x + size * 0.7)} {round(y)} L{round(x + size)} {round(y + size * 0.8)} Z",
		p.fade(*colours))


def lotus(p, x, y, size, colours, shade):
	for dx, dy, r in ((-0.5, 0.5, 0.7), (0.6, 0.7, 0.55), (0.1, 0, 0.6)):
		p.oval(round(x + dx * size), round(y + dy * size), round(r * size), round(r * size * 0.42), p.fade(*colours))
	p.path(f"M{round(x)} {round(y + 5)} c-18 1 -22 -9 -24 -13 c6 0 10 1 13 4 c-3 -7 -1 -12 1 -16 c4 2 6 5 7 9 c0 -6 1 -10 3 -13 "
		"c2 3 3 7 3 13 c1 -4 3 -7 7 -9 c2 4 4 9 1 16 c3 -3 7 -4 13 -4 c-2 4 -6 14 -24 13 Z", p.fade("#ffeef8", "#e58fc0"))


def kiln(p, x, y, size, colours, shade):
	"""Its fire lights the ground before it."""
	shadow_of(p, x, y, size, shade)
	p.disc(round(x), round(y + size), round(size * 1.7), p.glow(round(x), round(y + size), round(size * 1.7), round(size),
		(0, "#ffb04a", 0.6), (1, "#ff8a3a", 0)))
	p.group(lambda g: g.path("M-26 26 C-26 -8 -12 -18 -9 -40 L9 -40 C12 -18 26 -8 26 26 Z", g.fade(*colours)).path(
		"M-9 26 L-9 12 C-9 1 9 1 9 12 L9 26 Z", "#ffd070"), round(x), round(y), round(size / 26, 2))


def salt(p, x, y, size, colours, shade):
	shadow_of(p, x, y, size, shade)
	for dx, r in ((-0.4, 1.2), (0.6, 0.8)):
		left, top, foot = round(x + (dx - r * 0.8) * size), round(y + (1 - r * 1.4) * size), round(y + size)
		middle, right = round(x + dx * size), round(x + (dx + r * 0.8) * size)
		p.path(f"M{left} {foot} L{middle} {top} L{right} {foot} Z", colours[0])
		p.path(f"M{middle} {top} L{right} {foot} L{middle} {foot} Z", colours[1])


class Land(NamedTuple):
	"""The ground beside the road and its shade, the road and its edge, what grows there in its lit and shaded colour."""
	ground: str
	shade: str
	way: str
	rim: str
	leaves: tuple
	flowers: tuple
	sky: tuple = ()
	plant: Callable = tree
	strokes: str = GRASS


LANDS = (
	# Tea fields, a brook among bamboo, a pass in the mist.
	Land("#2f6a6c", "#26585f", "#8f81a0", "#6c6b93", ("#6fbf9f", "#1d5560"), ("#fff0c8", "#ffb65a"), ("#1c2a6b", "#f2b096")),
	Land("#245f60", "#1b4c54", "#7f8aa0", "#5d7288", ("#8fd8a0", "#2a7a6c"), ("#e9ffd0", "#b8f08a"), ("#14305e", "#b9d0b8"), bamboo),
	Land("#3c6488", "#315476", "#8d8fb4", "#6c7aa2", ("#6fb0b4", "#265a78"), ("#ffffff", "#ffd8b0"), ("#18286a", "#d8b8d0"), pine),
	# A harbour, islands, the sea around a lighthouse.
	Land("#2a6d98", "#245f8a", "#9a8590", "#bfa39c", ("#8a90b0", "#3d4a78"), ("#ffe0b0", "#ff9a5a"), ("#1a2a72", "#ffb48c"), rock, WAVE),
	Land("#24809a", "#1f6f8c", "#a3919c", "#ccb2a8", ("#7fc0a4", "#2b6a78"), ("#ffffff", "#ffb0a0"), ("#16225e", "#e0b0d8"), rock, WAVE),
	Land("#1c3f74", "#183565", "#6f7698", "#8f9ab8", ("#6a78a4", "#26305e"), ("#e0d0ff", "#b898ff"), ("#0a1440", "#6f78b8"), rock, WAVE),
	# Kilns, salt, mountains far away, a town on the river.
	Land("#7d4252", "#6b3648", "#b07f74", "#8e5e62", ("#d8886a", "#7a3a48"), ("#ffe08a", "#ff8a4a"), ("#3a2058", "#ffa878"), kiln),
	Land("#a5808f", "#93707f", "#c4a0a4", "#a88490", ("#fff0ea", "#cfa0ac"), ("#ffe6e0", "#ffb0a0"), ("#2f2a5e", "#ff9f80"), salt, "l14 5 l10 -4"),
	Land("#8a6a5c", "#785a52", "#b59a88", "#957a74", ("#7fa890", "#2f5a62"), ("#ffe08a", "#ffb04a"), ("#24306e", "#ffc08c"), pine),
	Land("#2f7486", "#286478", "#8c94ac", "#b0b6c4", ("#7fd0a0", "#2a7a78"), ("#ffd0e4", "#ff8fb8"), ("#1c2c68", "#f0b8a8"), lotus, WAVE),
)


def edge(y, side, wide):
	"""The side of the road; it comes back to where it began after one picture."""
	return 320 + side * (wide + 16 * sin(2 * pi * 2 * y / H + side) + 9 * sin(2 * pi * 5 * y / H))


def paving(p, land):
	"""The road is lightest where it is fought on."""
	return p.glow(320, 0, 260, 100000, (0, land.way), (0.45, land.way), (1, land.rim))


def lamp(p, x, y):
	"""A lantern of stone, low enough to hide behind a bush."""
	p.oval(x, y, 100, 60, p.glow(x, y, 100, 60, (0, "#ffd98a", 0.6), (1, "#ffb45a", 0)))
	p.disc(x, y - 16, 34, p.glow(x, y - 16, 34, 34, (0, "#fff0b8", 0.85), (1, "#ffc05a", 0)))
	p.path(f"M{x - 13} {y + 4} h26 l-5 -9 h-16 Z", "#3a2d52").box(x - 8, y - 23, 16, 18, 2, "#fff2b8", stroke="#3a2d52", stroke_width=3)
	p.path(f"M{x - 18} {y - 21} q10 -3 18 -14 q8 11 18 14 Z", "#3a2d52")


def road(seed, land, lamps=262):
	# Larger than the screen, which shakes when the blows are heavy.
	chance, p = Random(seed), Picture(640, H, shown=(666, 1182))
	p.box(0, 0, 640, H, 0, land.ground)

	def scattered(count, area, draw):
		"""Things near the upper or lower edge stand on both, so that the picture goes on."""
		places = sorted((chance.uniform(0, H), area()) for _ in range(count))
		for y, x in places:
			state = chance.getstate()
			for shift in (-H, 0, H):
				if -70 < y + shift < H + 70:
					chance.setstate(state)
					draw(x, y + shift)

	def beside():
		side = chance.choice((-1, 1))
		return 320 + side * chance.uniform(238, 322)
	scattered(22, lambda: chance.uniform(0, 640), lambda x, y: p.oval(round(x), round(y), round(chance.uniform(40, 90)),
		round(chance.uniform(14, 26)), land.shade, opacity=0.5))
	steps = range(0, H + 1, 71)
	for wide, colour in ((218, land.rim), (206, paving(p, land))):
		left, right = [(edge(y, -1, wide), y) for y in steps], [(edge(y, 1, wide), y) for y in reversed(steps)]
		p.path(smooth([(left[0][0], -20), *left, (left[-1][0], H + 20)]) + " L" + smooth([(right[0][0], H + 20),
			*right, (right[-1][0], -20)])[1:]
			+ " Z", colour)
	scattered(28, lambda: 320 + chance.uniform(-180, 180), lambda x,
		y: p.oval(round(x), round(y), round(chance.uniform(5, 26)),
		round(chance.uniform(3, 8)), land.rim, opacity=0.42))
	strokes = []
	scattered(60, beside, lambda x, y: strokes.append(f"M{round(x)} {round(y)} {land.strokes}"))
	p.line(" ".join(strokes), land.leaves[land.strokes == GRASS], 2.2, opacity=0.6)
	scattered(24, beside, lambda x,
		y: p.disc(round(x), round(y), 4, land.flowers[0]).disc(round(x), round(y), 1.7, land.flowers[1]))
	scattered(26, beside, lambda x, y: land.plant(p, x + (10 if x > 320 else -10), y, chance.uniform(17, 31), land.leaves,
		land.shade))
	# Between the rows of those who fight there, each on a stone of its own: it may be the sea that is beside the road.
	for side, y in ((-1, 150), (-1, 555), (1, 555), (1, 1000)):
		x = round(edge(y, side, lamps))
		p.oval(x, y + 5, 32, 11, land.shade).oval(x, y + 3, 29, 9, land.rim)
		lamp(p, x, y)
	return p


def head(seed, land):
	"""The end of the road below mountains; it lies over the upper part of the road."""
	leaves, sky = land.leaves, land.sky
	chance, p = Random(seed), Picture(640, 416, shown=(666, 433))

	def ending(colour, foot):
		"""It goes over into the road below, wherever that has come to; what lies deeper ends first, so that it never shows."""
		return p.fade((0, colour), (foot - 0.16, colour), (foot, colour, 0))
	p.box(0, 0, 640, 262, 0, p.fade(*sky))
	stars(p, chance, 30, (0, 0, 640, 110))
	p.disc(320, 210, 240, p.glow(320, 210, 240, 160, (0, "#fff0c8", 0.9), (0.4, "#ffd0a0", 0.4), (1, "#ffd0a0", 0)))
	for x, h, w in ((40, 170, 110), (130, 110, 90), (600, 190, 120), (505, 120, 90)):
		karst(p, chance, x, 262, h, w, (leaves[0], sky[1]), (leaves[1], sky[1]), sky[1], leaves if h > 150 else None)
	for x, y, r in ((60, 236, 40), (150, 246, 34), (235, 250, 28), (320, 252, 30), (405, 250, 28), (490, 246, 36),
			(585, 236, 42)):
		p.oval(x, y, r * 1.7, r * 0.72, p.fade((0, "#fff0ea", 0.75), (1, sky[1], 0.9)))
	p.path(smooth([(-20, 262), (120, 250), (320, 258), (520, 250), (660, 262)]) + " L660 412 L-20 412 Z", ending(land.ground, 0.82))
	for wide, colour, foot in ((12, ending(land.rim, 0.84), 412), (0, ending(land.way, 1), 412)):
		p.path(f"M{232 - wide} 256 Q320 260 {408 + wide} 256 C{470 + wide} 300 {520 + wide} 350 {526 + wide} {foot} "
			f"L{114 - wide} {foot} "
			f"C{120 - wide} 350 {170 - wide} 300 {232 - wide} 256 Z", colour)
	# The plants of the lowest row hide where the road below begins.
	for x, y, size in ((150, 256, 20), (492, 256, 20), (70, 262, 26), (570, 262, 27), (24, 290, 30), (618, 292, 30),
			(60, 330, 26), (584, 326, 26),
			(20, 368, 30), (64, 376, 25), (102, 380, 21), (538, 380, 21), (577, 376, 25), (621, 368, 30)):
		land.plant(p, x, y, size, leaves, land.shade)
	for x in (216, 424):
		lamp(p, x, 292)
	return p


def draw():
	for number, land in enumerate(LANDS, 1):
		road(number, land).save(f"scene/copy/runbg{number}")
		head(number, land).save(f"scene/copy/runbg{number}_2")
