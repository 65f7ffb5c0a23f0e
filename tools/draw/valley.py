"""The ground of the home screen: a town on green steps above the clouds, at the hour when its lamps are lit."""

from math import sin
from random import Random

from houses import DUSK, STONE, bush
from picture import Picture
from scenes import hill, karst, mist, pines, ribbon, smooth, sparkle, stars, terraces
from style import *

GRASS, NEAR_GRASS = ("#a9e6a4", "#4fae96", "#2f7f92"), ("#b6eb9a", "#4fb08a", "#2a7488")
ROCK = ("#b9b6e6", "#6a78c0", "#34468f")
SAND, SAND_EDGE = "#f6dfb4", "#8f86a8"

# The tide of stars comes down from the sky into the ring of the altar.
TIDE = ((720, 96, 40), (610, 118, 44), (500, 150, 42), (392, 190, 36), (300, 236, 28), (240, 292, 21), (236, 344, 15),
	(268, 384, 10), (306, 408, 5))
LIGHT = ((-1, 1, "#5f8ff5", 0.25), (-0.7, 0.8, "#6fb4ff", 0.32), (-0.34, 0.6, "#a5e0ff", 0.42), (0.08, 0.42, "#eafaff",
	0.7))


def shelf(p, chance, back, lip, depth, grass=GRASS, rock=ROCK):
	"""A step of the land: grass between two lines, and below the front one the rock that carries it."""
	low = [(x, y + depth + 8 * sin(x / 37)) for x, y in reversed(lip)]
	low[-1] = (low[-1][0] + depth * 0.12, low[-1][1])
	p.path(smooth(lip) + " L" + smooth(low)[1:] + " Z", p.fade((0, rock[0]), (0.4, rock[1]), (1, rock[2])))
	x0, x1 = lip[0][0], lip[-1][0]

	def edge(x):
		for (ax, ay), (bx, by) in zip(lip, lip[1:]):
			if ax <= x <= bx:
				return ay + (by - ay) * (x - ax) / (bx - ax)
		return lip[-1][1]
	# The rock breaks into columns: a lit side and a shaded one each.
	x = x0 + 6
	while x < x1 - 6:
		w, h = chance.uniform(12, 30), depth * chance.uniform(0.55, 1)
		y = edge(x)
		p.path(f"M{x:.0f} {y:.0f} L{x + w:.0f} {edge(x + w):.0f} L{x + w * 0.8:.0f} {y + h * 0.8:.0f} "
			f"L{x + w * 0.35:.0f} {y + h:.0f} Z",
			chance.choice((rock[2], "#5566b4", "#e0d0f0")), opacity=round(chance.uniform(0.12, 0.34), 2))
		x += w * chance.uniform(0.8, 1.5)
	p.path(smooth([(px, py + 5) for px, py in lip]), stroke=DUSK, stroke_width=9, opacity=0.3)
	p.path(smooth(back) + " L" + smooth(list(reversed(lip)))[1:] + " Z", p.fade(*grass))
	# Grass hangs over the edge, its rim catches the last light.
	x = x0
	while x < x1:
		r = chance.uniform(5, 9)
		p.oval(round(x), round(edge(x) + 1), round(r * 1.3, 1), round(r * 0.75, 1), grass[1])
		x += r * 1.5
	p.path(smooth([(px, py - 3) for px, py in lip]), stroke="#f2ffc9", stroke_width=2.2, opacity=0.6)


def tufts(p, chance, area, count):
	"""Grass and flowers that break up a meadow."""
	x0, y0, x1, y1 = area
	for _ in range(count):
		x, y = chance.uniform(x0, x1), chance.uniform(y0, y1)
		if chance.random() < 0.3:
			p.disc(round(x), round(y), 1.8, chance.choice(("#ffffff", "#ffe08a", "#ffc2dc")))
		else:
			p.line(f"M{x - 3:.0f} {y:.0f} l-2 -5 M{x:.0f} {y:.0f} l0 -7 M{x + 3:.0f} {y:.0f} l2 -5", "#c9f5a5", 1.4,
				opacity=0.55)


def way(p, d, width):
	"""A trodden path with a soft shaded edge."""
	p.line(d, "#2a6f80", width + 6, opacity=0.4).line(d, SAND_EDGE, width + 1.5).line(d, SAND, width - 1)
	p.path(d, stroke="#d9b78f", stroke_width=width * 0.5, stroke_linecap="round",
		stroke_dasharray=f"0.1 {width * 1.7:.0f}", opacity=0.5)


def stairs(p, x0, y0, x1, y1, w0, w1):
	"""Steps of stone from an upper to a lower end, between two walls."""
	for side in (-1, 1):
		p.line(f"M{x0 + side * w0 / 2} {y0 + 4} L{x1 + side * w1 / 2} {y1 + 6}", "#34468f", 6).line(
			f"M{x0 + side * w0 / 2} {y0 + 2} L{x1 + side * w1 / 2} {y1 + 3}", "#c9c6ea", 3.4)
	count = round(abs(y1 - y0) / 6)
	for i in range(count):
		t = i / (count - 1)
		x, y, w = x0 + (x1 - x0) * t, y0 + (y1 - y0) * t, w0 + (w1 - w0) * t
		p.box(round(x - w / 2, 1), round(y, 1), round(w, 1), 7, 1, STONE[2])
		p.box(round(x - w / 2, 1), round(y, 1), round(w, 1), 3.6, 1, "#f0e9f5")


def lamp(p, x, y, size=1.0):
	"""A small lamp of stone beside a path, and its light on the ground."""
	def draw(g):
		g.oval(0, 0, 26, 9, g.glow(0, 0, 26, 9, (0, "#ffe08a", 0.7), (1, "#ffb04a", 0)))
		g.disc(0, -17, 22, g.glow(0, -17, 22, 22, (0, "#ffdf8a", 0.8), (1, "#ff9f45", 0)))
		g.path("M-3 0 L-2 -11 L2 -11 L3 0 Z", STONE[2], stroke="#17224f", stroke_width=1.4)
		g.box(-5, -21, 10, 10, 2, "#fff2b8", stroke="#17224f", stroke_width=1.4)
		g.path("M-9 -20 C-4 -22 -2 -26 0 -28 C2 -26 4 -22 9 -20 Z", "#8a93cc", stroke="#17224f", stroke_width=1.4,
			stroke_linejoin="round")
	p.group(draw, x, y, size)


def tree(p, chance, x, y, size, leaves=("#a5e6a0", "#3f9f90", "#1f5a80")):
	p.oval(x + size * 0.2, y, size * 0.9, size * 0.26, DUSK, opacity=0.3)
	p.path(f"M{x - size * 0.14} {y} L{x - size * 0.07} {y - size} L{x + size * 0.07} {y - size} L{x + size * 0.14} {y} "
		f"Z", "#6d4a6a")
	for dx, dy, r in ((-0.5, 1.0, 0.5), (0.5, 1.0, 0.5), (0, 1.35, 0.64), (0, 0.9, 0.5)):
		p.disc(round(x + dx * size, 1), round(y - dy * size, 1), round(r * size, 1), p.fade(*leaves))
	p.oval(round(x - size * 0.2, 1), round(y - size * 1.66, 1), round(size * 0.3, 1), round(size * 0.15, 1), "#f2ffd0",
		opacity=0.5)


def water(p, chance, points, colours=("#d9fbff", "#7fd0f5", "#3f86d6")):
	"""Still water inside a line of points: a shaded bank, a bright shore, ripples."""
	d = smooth(points, True)
	p.group(lambda g: g.path(d, "#2a5f8a", stroke="#2a5f8a", stroke_width=3, opacity=0.35), 0, -2)
	p.path(d, p.fade(*colours))
	p.path(d, stroke="#f2feff", stroke_width=1.6, opacity=0.7)
	for x, y in points[::3]:
		size = chance.uniform(3, 6)
		p.oval(round(x), round(y), round(size * 1.4, 1), round(size, 1), p.fade("#d9d6f5", "#7f8ac9", "#46559c"))


def gleams(p, chance, area, count):
	x0, y0, x1, y1 = area
	for _ in range(count):
		x, y, w = chance.uniform(x0, x1), chance.uniform(y0, y1), chance.uniform(8, 22)
		p.line(f"M{x:.0f} {y:.0f} q{w / 2:.0f} 2.5 {w:.0f} 0", "#ffffff", 1.6, opacity=round(chance.uniform(0.35, 0.8),
			2))


def lilies(p, x, y, size):
	for dx, dy, s in ((0, 0, 1), (17, 4, 0.7), (-14, 5, 0.6)):
		p.oval(x + dx * size, y + dy * size, 9 * s * size, 3.6 * s * size, "#2f8f8a").oval(x + dx * size,
			y + (dy - 0.8) * size,
			8 * s * size, 2.8 * s * size, "#8fdc9a")
	for turn in (-50, -25, 0, 25, 50):
		p.group(lambda g: g.path("M0 0 C-3 -3 -2.4 -8 0 -9 C2.4 -8 3 -3 0 0 Z", g.fade("#ffffff", "#ff9fc4")), x, y - 1,
			size, turn=turn)


def bridge(p, x, y, w):
	"""An arched bridge of wood, seen a little from above."""
	p.path(f"M{x - w / 2} {y + 4} C{x - w * 0.2} {y - 9} {x + w * 0.2} {y - 9} {x + w / 2} {y + 4} L{x + w / 2} "
		f"{y + 17} "
		f"C{x + w * 0.2} {y + 5} {x - w * 0.2} {y + 5} {x - w / 2} {y + 17} Z", p.fade("#f2c08a", "#a3604f"),
		stroke="#17224f",
		stroke_width=1.8, stroke_linejoin="round")
	for i in range(1, 8):
		k = i / 8 * 2 - 1
		py = y + 4 - 10 * (1 - k * k)
		p.line(f"M{x + k * w / 2:.0f} {py + 1:.0f} l0 12", "#7d4450", 1.3, opacity=0.7)
	for up, colour in ((0, "#17224f"), (0, "#e0685a")):
		p.line(f"M{x - w / 2} {y + 8} C{x - w * 0.2} {y - 5} {x + w * 0.2} {y - 5} {x + w / 2} {y + 8}", colour,
			5 if colour == "#17224f" else 2.6)


def sky(p, chance):
	p.box(0, 0, 640, 1136, 0, p.fade((0, "#0d1f66"), (0.12, "#2347a5"), (0.24, "#5277d6"), (0.32, "#a38fe0"), (0.39,
		"#ffb59c"),
		(0.45, "#ffe0a5")))
	stars(p, chance, 120, (0, 0, 640, 330))
	p.disc(226, 470, 300, p.glow(226, 470, 300, 240, (0, "#fff2c4", 1), (0.3, "#ffd59a", 0.7), (1, "#ff9f8a", 0)))
	line = ribbon(p, TIDE, LIGHT)
	for _ in range(190):
		x, y, nx, ny = line[int(chance.random() * (len(line) - 1))]
		side, along = chance.uniform(-1.1, 1.1), chance.uniform(-56, 56)
		length = max(1, (nx * nx + ny * ny) ** 0.5)
		p.disc(round(x + nx * side + ny / length * along), round(y + ny * side - nx / length * along),
			round(chance.uniform(0.6, 2.2), 1), chance.choice(("#ffffff", "#d8f6ff", "#ffeeb8")),
			opacity=round(chance.uniform(0.4, 1), 2))
	for i, (x, y, s) in enumerate(((52, 148, 9), (596, 262, 8), (148, 300, 7), (420, 286, 8), (30, 260, 6))):
		sparkle(p, x, y, s, "#ffffff" if i % 2 else "#fff0b8")


def mountains(p, chance):
	far = (("#ffd9c4", "#f5bfc0"), ("#8f8fdc", "#c4a5d8"), "#ffd0b8")
	for x, h, w in ((40, 170, 96), (150, 120, 90), (352, 176, 92), (300, 110, 80), (610, 250, 120), (500, 190, 100)):
		karst(p, chance, x, 520, h, w, *far)
	mist(p, chance, 478, ("#ffdcd0", "#fff0e2", "#e0b9d8"), 8, 0.7, 0.5)
	near = (("#e6c9e0", "#a9a5dc"), ("#44569f", "#6a78c0"), "#c9b4e0")
	leaves = ("#2f7f92", "#8fd6a0")
	for x, h, w in ((436, 216, 124), (8, 190, 92), (640, 270, 110)):
		karst(p, chance, x, 590, h, w, *near, leaves)
	for x, y, count, size in ((434, 380, 3, 15), (10, 406, 2, 15), (628, 326, 2, 17)):
		pines(p, chance, x, y, count, size, "#2a6a86")


def haze(p, x, y, w, h):
	"""Evening mist at the foot of a rock; it parts the steps of the land."""
	p.oval(x, y, w, h, p.glow(x, y, w, h, (0, "#f5e6ff", 0.7), (0.5, "#e0d5ff", 0.4), (1, "#d0ccff", 0)))


def town():
	chance, p = Random(21), Picture(640, 1136)
	sky(p, chance)
	mountains(p, chance)
	# Tea fields climb up behind the arena.
	slope = [(-20, 468), (60, 456), (150, 486), (250, 526), (360, 546), (460, 560)]
	hill(p, slope, "#8fd6a0", "#2f7f92")
	terraces(p, slope, 5, 15, "#2a7a86", "#a5e69a")
	# The step of arena and altar, and where the first water arrives.
	shelf(p, chance, [(-20, 542), (90, 530), (200, 544), (300, 550), (400, 552), (520, 560)],
		[(-20, 610), (90, 622), (200, 620), (310, 630), (420, 626), (520, 632)], 100)
	p.oval(318, 596, 150, 42, p.glow(318, 596, 150, 42, (0, "#c9f6ff", 0.75), (1, "#6fd0ff", 0)))
	water(p, chance, [(388, 566), (398, 554), (431, 548), (464, 553), (476, 564), (464, 577), (450, 586), (447, 604),
		(449, 622),
		(447, 634), (431, 637), (415, 634), (413, 620), (417, 604), (411, 588), (396, 578)])
	gleams(p, chance, (400, 562, 448, 618), 9)
	# The step of the tower, highest of all.
	shelf(p, chance, [(474, 496), (500, 464), (570, 454), (660, 460)], [(474, 498), (504, 518), (570, 526), (660, 520)],
		150)
	haze(p, 560, 668, 130, 34)
	# The step of the furnace.
	shelf(p, chance, [(462, 746), (466, 708), (496, 670), (570, 652), (660, 656)], [(462, 748), (500, 762), (570, 768),
		(660, 762)], 50)
	# The lowest step, with the pool.
	haze(p, 120, 706, 190, 30)
	haze(p, 340, 712, 150, 26)
	front_lip = [(-20, 836), (110, 846), (240, 838), (380, 848), (520, 838), (660, 844)]
	shelf(p, chance, [(-20, 712), (110, 700), (240, 704), (380, 714), (470, 744), (560, 780), (660, 776)], front_lip,
		110, NEAR_GRASS)
	water(p, chance, [(414, 716), (412, 738), (424, 758), (438, 776), (446, 796), (478, 815), (528, 825), (564, 830),
		(568, 842),
		(588, 845), (608, 842), (614, 830), (650, 816), (660, 790), (600, 780), (546, 782), (500, 780), (474, 768),
		(456, 752),
		(449, 734), (448, 716)])
	p.oval(540, 796, 70, 10, p.glow(540, 796, 70, 10, (0, "#ffb86a", 0.7), (1, "#ff9f45", 0)))
	gleams(p, chance, (462, 788, 610, 824), 16)
	gleams(p, chance, (420, 726, 432, 756), 4)
	lilies(p, 622, 800, 1)
	lilies(p, 478, 796, 0.8)
	way(p, "M-10 826 C70 812 170 830 232 818 C300 808 376 832 404 806 C416 794 412 780 422 774", 15)
	way(p, "M228 704 C220 740 240 780 232 818", 13)
	way(p, "M104 574 C140 600 190 596 226 606 C260 606 300 612 318 600", 13)
	way(p, "M470 772 C500 748 520 744 542 738", 12)
	stairs(p, 226, 612, 228, 706, 24, 32)
	stairs(p, 540, 520, 536, 600, 22, 28)
	bridge(p, 442, 768, 62)
	for x, y, s in ((200, 612, 0.8), (254, 612, 0.8), (206, 716, 0.95), (252, 716, 0.95), (378, 806, 1), (26, 822, 1)):
		lamp(p, x, y, s)
	tufts(p, chance, (0, 548, 400, 600), 34)
	tufts(p, chance, (0, 722, 410, 806), 50)
	for x, y, s in ((200, 566, 15), (24, 560, 13), (630, 470, 17), (470, 484, 11), (632, 690, 20), (478, 700, 13), (620,
		760, 12)):
		tree(p, chance, x, y, s)
	for x, y, s in ((10, 832, 17), (216, 846, 13), (436, 836, 14), (500, 840, 12), (636, 838, 16), (384, 620, 10), (300,
		846, 11)):
		bush(p, chance, x, y, s, flowers="#fff0c4")
	mist(p, chance, 930, ("#b4bef8", "#93a5ee", "#3a55b4"), 6, 1, 0)
	p.box(0, 900, 640, 236, 0, p.fade((0, "#14246e", 0), (0.7, "#101c56", 0.9), (1, "#0c1644", 1)))
	# What shines out of doors and windows lies on the ground.
	for x, y, w, h, colour in ((104, 566, 60, 12, "#ffc06a"), (325, 814, 74, 13, "#ffcf7a"), (536, 738, 90, 18,
		"#ff9a4a"),
			(112, 812, 80, 14, "#ffe0a0"), (540, 488, 54, 10, "#ffd98a")):
		p.oval(x, y, w, h, p.glow(x, y, w, h, (0, colour, 0.85), (1, colour, 0)))
	return p


def draw():
	town().save("scene/res/scene2")
