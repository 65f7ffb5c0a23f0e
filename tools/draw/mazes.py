"""The misty maze: its ground, what blocks the way, the mist, the wanderer and the lights of a catch."""

from random import Random

from auras import GOLDEN
from effects import *
from grounds import Land, road
from people import LINE, SKIN, shape
from picture import Picture
from strikes import glint
from style import CURL, GOLD, GOLD_RIM

COAT, CAPE, BAMBOO = ("#fff4dc", "#dcc094"), ("#4fb8a0", "#1f6a68"), ("#e9f0b0", "#a9bd62", "#5f7a35")


def meadow(dark):
	"""One field of the maze, 116 wide and 126 high, so that it meets its neighbours."""
	p, chance = Picture(116, 126), Random(5 if dark else 3)
	p.box(0, 0, 116, 126, 0, "#1b3f4c" if dark else "#24596a")
	p.box(3, 3, 110, 120, 20, p.fade("#27566a", "#1a3c50") if dark else p.fade("#5aa898", "#33787c"))
	for _ in range(5 if dark else 8):
		x, y = chance.uniform(16, 98), chance.uniform(20, 110)
		p.path(f"M{x:.1f} {y:.1f} q-2 -9 -6 -12 q5 2 7 8 q1 -9 5 -13 q-1 7 -2 13 q3 -6 7 -7 q-4 4 -6 11 Z",
			"#9fdcb4" if not dark else "#3d7a80", opacity=0.75)
	if not dark:
		for x, y, colour in ((26, 94, "#fff3c4"), (88, 34, "#ffd0e4"), (74, 104, "#cfeaff")):
			for turn in range(5):
				a = 2 * pi * turn / 5
				p.disc(round(x + 3.4 * cos(a), 1), round(y + 3.4 * sin(a), 1), 2.6, colour)
			p.disc(x, y, 2, "#f0a02e")
	return p


# The heads of two clouds, from the back to the front: place and radius. Together they hide a field, so that wherever a
# cloud ends it is round.
CLOUDS = (((25, 27, 24), (72, 24, 27), (20, 52, 19), (82, 50, 17), (50, 55, 26), (79, 68, 18), (21, 69, 18)),
	((20, 31, 19), (80, 31, 19), (50, 26, 31), (19, 53, 18), (76, 53, 23), (33, 64, 24), (78, 70, 17)))


def head(p, x, y, r, side, top, foot):
	"""One of the round heads of a cloud, with its curl to one side."""
	line = "#6289b5"
	p.oval(x, y, r, r * 0.75, p.fade((0, top), (0.7, foot), (1, foot, 0.85)), stroke=p.fade((0, line, 0.9),
		(0.6, line, 0.3), (1, line, 0)), stroke_width=1.2)
	p.group(lambda g: g.line(CURL, line, 1.1, opacity=0.6), x, y - r * 0.06, side * r / 15, r / 20)


def mist(heads):
	"""Clouds over a field, drawn half as wide and twice as high again: those further down lie over the heads' feet."""
	p = Picture(100, 100)
	p.oval(50, 54, 49, 35, p.fade((0, "#8db0d6"), (0.5, "#6c93c0"), (0.84, "#5d84b2"), (1, "#5d84b2", 0)))
	for i, (x, y, r) in enumerate(heads):
		colours = ("#cbe0f5", "#92b6dc") if y < 40 else ("#bbd5ee", "#80a6d0") if y < 60 else ("#aecae7", "#759bc7")
		head(p, x, y, r, i % 2 * 2 - 1, *colours)
	return p


def clearing():
	"""Where the maze's monsters are fought: the mist has drawn back a little."""
	p, chance = road(6, Land("#24596a", "#1d4c5c", "#559f94", "#3f8488", ("#5aa898", "#1b3f4c"),
		("#fff3c4", "#f0a02e")), 214), Random("clearing")
	for y in range(-10, 1180, 44):
		for side in (-1, 1):
			r, x, down = chance.uniform(46, 68), 320 + side * chance.uniform(296, 344), y + chance.uniform(-10, 10)
			head(p, round(x), round(down), round(r), -side, "#cdd0f4", "#8f95d6")
	return p


def wanderer(view):
	"""Somebody small below a wide pointed hat, walking: "front", "back" or "side", which looks to the left."""
	def draw(p, t, chance):
		step = sin(2 * pi * t)
		p.oval(0, 62, 30, 7, "#04121f", opacity=0.35)
		for side in (-1, 1):
			lift = max(0, side * step)
			x = side * step * 12 if view == "side" else side * 9
			y = 60 - lift * 8
			p.line(f"M{x * 0.3:.1f} 34 L{x:.1f} {y - 4:.1f}", LINE, 13).line(f"M{x * 0.3:.1f} 34 L{x:.1f} {y - 4:.1f}",
				"#3a4f86", 9)
			toe = -4 if view == "side" else 0
			p.oval(x + toe, y - 1, 9, 6, "#7a4a28", stroke=LINE, stroke_width=2)
		p.group(body, 0, -3.5 * abs(step), turn=1.5 * step)

	def body(p):
		back, side = view == "back", view == "side"
		if not back:
			shape(p, "M-20 2 C-30 22 -30 40 -24 50 L24 50 C30 40 30 22 20 2 Z", p.fade(*CAPE), 2.2)
		shape(p, "M-17 2 C-23 18 -23 32 -19 42 L19 42 C23 32 23 18 17 2 Z", p.fade(*COAT), 2.2)
		p.box(-20, 28, 40, 6, 2, "#b5563a")
		if back:
			shape(p, "M-21 0 C-32 22 -32 42 -26 52 C-10 46 10 46 26 52 C32 42 32 22 21 0 Z", p.fade(*CAPE), 2.2)
		else:
			p.disc(-6 if side else 0, 31, 5, p.fade(*GOLD_RIM), stroke=LINE, stroke_width=1.6)
		p.disc(0, -20, 27, p.fade("#3d4a7d", "#1d2547") if back else p.fade(*SKIN), stroke=LINE, stroke_width=2.5)
		if side:
			p.path("M2 -46 C30 -44 34 -8 14 4 C20 -12 12 -26 -4 -32 Z", p.fade("#3d4a7d", "#1d2547"))
		if not back:
			for x in ((-16, -2) if side else (-10, 10)):
				p.oval(x, -14, 3.6, 5.4, "#1a2340")
				p.disc(x - 1, -16, 1.5, "#ffffff")
			for x in ((-19,) if side else (-18, 18)):
				p.oval(x, -6, 4.5, 2.6, "#ff8f8a", opacity=0.6)
			middle = -9 if side else 0
			p.line(f"M{middle - 4} -4 Q{middle} -1 {middle + 4} -4", "#8e3a3a", 2)
		shape(p, "M-44 -27 C-30 -40 -10 -58 0 -66 C10 -58 30 -40 44 -27 C28 -18 -28 -18 -44 -27 Z", p.fade(*BAMBOO), 2.5)
		p.line("M0 -62 L-24 -25 M0 -62 L-8 -21 M0 -62 L8 -21 M0 -62 L24 -25", "#5f7a35", 1.6, opacity=0.6)
		p.line("M-40 -28 C-26 -21 26 -21 40 -28", "#f5f8cf", 2.4, opacity=0.8)
	return draw


def pointer(p, t, chance):
	"""Points up."""
	beat = 0.5 + 0.5 * sin(2 * pi * t)
	light(p, 0, 0, 34, GOLDEN[2], 0.4 + 0.35 * beat)
	p.path("M0 -24 L23 2 L10 2 L10 22 L-10 22 L-10 2 L-23 2 Z", p.fade(*GOLD), stroke="#7a4312", stroke_width=3,
		stroke_linejoin="round")
	p.path("M0 -17 L13 -1 L0 -6 L-13 -1 Z", "#ffffff", opacity=0.5 + 0.5 * beat)


def capture(p, t, chance):
	"""Rings of light close around somebody, and signs circle in them."""
	size = 150 - 90 * t
	for i in range(3):
		ring(p, 0, (i - 1) * 44 * (1 - 0.7 * t), size * (1 - 0.12 * abs(i - 1)), 9, GOLDEN[1 + i % 2], 0.85, 0.32)
	for i in range(12):
		x, y = polar(2 * pi * (i / 12 + 0.7 * t), size * 1.04, 0.5)
		light(p, x, y - 30 * sin(pi * t + i), 20, GOLDEN[2], 0.9, heart="#ffffff")
		p.path(glint(x, y - 30 * sin(pi * t + i), 13), "#ffffff")
	light(p, 0, 0, 60 + 60 * t, GOLDEN[1], 0.25 + 0.5 * t)


def draw():
	meadow(False).save("mazeMap/resnew/caodi2")
	meadow(True).save("mazeMap/resnew/wall")
	for number, heads in enumerate(CLOUDS, 1):
		mist(heads).save(f"mazeMap/resnew/fog{number}")
	clearing().save("mazeMap/resnew/ground")
	for view in ("front", "back", "side"):
		sheet(f"mazeMap/hero_{view}", (112, 148), 8, wanderer(view), prefix="hero_", loops=True)
	sheet("mazeMap/arrow", (76, 76), 8, pointer, loops=True)
	sheet("mazeMap/charm", (360, 300), 6, capture, first=0)
