"""Where battles are fought: three roads that scroll upwards without an end, and the place of the boss at their head."""

from math import pi, sin
from random import Random

from picture import Picture
from scenes import karst, smooth, stars
from style import *

H = 1136
# Meadow, its shade, road, edge of the road, then lit and shaded colour of trees, flowers, sky (above, below).
LANDS = (("#5fae74", "#4c9a68", "#d9cf9a", "#a9b070", ("#9bdc7c", "#2f8a62"), ("#fff3f8", "#ffd257"),
	("#2b7fc8", "#d9f2ee")),
	("#3fa5a8", "#2f8f98", "#ecdfb4", "#b9d0a8", ("#7fe0c0", "#1f7f88"), ("#ffffff", "#ffb0a0"),
	("#1a5fb0", "#c9f0f8")),
	("#a8654c", "#935340", "#dcb082", "#b5835c", ("#f0b060", "#a0482c"), ("#ffe08a", "#ff8a4a"),
	("#4a2a5e", "#ffb98a")))


def edge(y, side, wide):
	"""The side of the road; it comes back to where it began after one picture."""
	return 320 + side * (wide + 16 * sin(2 * pi * 2 * y / H + side) + 9 * sin(2 * pi * 5 * y / H))


def tree(p, x, y, size, colours, shade):
	p.oval(round(x + size * 0.15), round(y + size * 0.95), round(size * 1.05), round(size * 0.36), shade, opacity=0.55)
	p.box(round(x - size * 0.12, 1), round(y + size * 0.3, 1), round(size * 0.24, 1), round(size * 0.65, 1), 2,
		"#7a4a2a")
	for dx, dy, r in ((-0.45, 0.1, 0.62), (0.45, 0.12, 0.6), (0, -0.35, 0.75)):
		p.disc(round(x + dx * size), round(y + dy * size), round(size * r, 1), p.fade(*colours))


def road(seed, land):
	meadow, shade, way, rim, leaves, flowers, _ = land
	# Larger than the screen, which shakes when the blows are heavy.
	chance, p = Random(seed), Picture(640, H, shown=(666, 1182))
	p.box(0, 0, 640, H, 0, meadow)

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
	scattered(26, lambda: chance.uniform(0, 640), lambda x, y: p.oval(round(x), round(y), round(chance.uniform(40, 90)),
		round(chance.uniform(14, 26)), shade, opacity=0.5))
	steps = range(0, H + 1, 71)
	for wide, colour in ((218, rim), (206, way)):
		left, right = [(edge(y, -1, wide), y) for y in steps], [(edge(y, 1, wide), y) for y in reversed(steps)]
		p.path(smooth([(left[0][0], -20), *left, (left[-1][0], H + 20)]) + " L" + smooth([(right[0][0], H + 20),
			*right, (right[-1][0], -20)])[1:]
			+ " Z", colour)
	scattered(34, lambda: 320 + chance.uniform(-180, 180), lambda x,
		y: p.oval(round(x), round(y), round(chance.uniform(5, 26)),
		round(chance.uniform(3, 8)), rim, opacity=0.42))
	scattered(60, beside, lambda x, y: p.line(f"M{round(x)} {round(y)} l-4 -9 M{round(x)} {round(y)} l1 -12 "
		f"M{round(x)} {round(y)} l6 -8", leaves[1], 2.2,
		opacity=0.7))
	scattered(40, beside, lambda x,
		y: p.disc(round(x), round(y), 4, flowers[0]).disc(round(x), round(y), 1.7, flowers[1]))
	scattered(30, beside, lambda x, y: tree(p, x + (10 if x > 320 else -10), y, chance.uniform(17, 31), leaves, shade))
	return p


def head(seed, land):
	"""The end of the road below mountains; it lies over the upper part of the road."""
	meadow, shade, way, rim, leaves, _, sky = land
	chance, p = Random(seed), Picture(640, 416, shown=(666, 433))
	p.box(0, 0, 640, 262, 0, p.fade(*sky))
	if seed == 3:
		stars(p, chance, 40, (0, 0, 640, 120))
	p.disc(320, 200, 220, p.glow(320, 200, 220, 150, (0, "#fffbe0", 0.85), (1, "#fffbe0", 0)))
	for x, h, w in ((40, 170, 110), (130, 110, 90), (600, 190, 120), (505, 120, 90)):
		karst(p, chance, x, 262, h, w, (leaves[0], sky[1]), (leaves[1], sky[1]), sky[1], leaves if h > 150 else None)
	for x, y, r in ((60, 236, 40), (150, 246, 34), (235, 250, 28), (320, 252, 30), (405, 250, 28), (490, 246, 36),
			(585, 236, 42)):
		p.oval(x, y, r * 1.7, r * 0.72, p.fade((0, "#ffffff", 0.95), (1, sky[1], 0.9)))
	p.path(smooth([(-20, 262), (120, 250), (320, 258), (520, 250), (660, 262)]) + " L660 400 L-20 400 Z", meadow)
	# Each reaches a little lower than what it covers, or that would show as a line along the lower edge.
	for wide, colour, foot in ((12, rim, 401), (0, way, 402)):
		p.path(f"M{232 - wide} 256 Q320 260 {408 + wide} 256 C{470 + wide} 300 {520 + wide} 350 {526 + wide} {foot} "
			f"L{114 - wide} {foot} "
			f"C{120 - wide} 350 {170 - wide} 300 {232 - wide} 256 Z", colour)
	# The trees of the lowest row hide where the road below begins.
	for x, y, size in ((150, 256, 20), (492, 256, 20), (70, 262, 26), (570, 262, 27), (24, 290, 30), (618, 292, 30),
			(60, 330, 26), (584, 326, 26),
			(20, 368, 30), (64, 376, 25), (102, 380, 21), (538, 380, 21), (577, 376, 25), (621, 368, 30)):
		tree(p, x, y, size, leaves, shade)
	return p


def draw():
	for number, land in enumerate(LANDS, 1):
		road(number, land).save(f"scene/copy/runbg{number}")
		head(number, land).save(f"scene/copy/runbg{number}_2")
