"""The sea that the treasure ships cross at night, the waves that drift over it, and the deck that is fought for."""

from math import pi, sin
from random import Random

from grounds import lamp
from picture import Picture
from scenes import smooth, stars

W, H, HORIZON = 640, 936, 214


def sea():
	chance, p = Random("sea"), Picture(W, H)
	p.box(0, 0, W, HORIZON + 6, 0, p.fade("#081a38", "#123a66", "#3c7fa6"))
	stars(p, chance, 46, (0, 0, W, HORIZON - 60))
	p.disc(470, 96, 110, p.glow(470, 96, 110, 110, (0, "#fff3cf", 0.6), (1, "#fff3cf", 0)))
	p.disc(470, 96, 34, "#fff6da")
	for x, w, h, colour in ((70, 190, 74, "#2b5f86"), (590, 210, 92, "#2b5f86"), (10, 150, 50, "#1d4668"),
			(640, 140, 56, "#1d4668")):
		p.path(f"M{x - w / 2} {HORIZON + 4} C{x - w * 0.32} {HORIZON - h * 0.5} {x - w * 0.2} {HORIZON - h} {x} {HORIZON - h} "
			f"C{x + w * 0.2} {HORIZON - h} {x + w * 0.3} {HORIZON - h * 0.4} {x + w / 2} {HORIZON + 4} Z", colour)
	p.box(0, HORIZON, W, H - HORIZON, 0, p.fade("#3f86a8", "#1c5d8c", "#0f3c68", "#07213f"))
	# The moon's way over the water.
	for i in range(46):
		near = i / 45
		y = HORIZON + 8 + near ** 1.5 * 560
		half = 10 + 70 * near + chance.uniform(-8, 8)
		x = 470 - 110 * near + chance.uniform(-26, 26) * (0.3 + near)
		p.oval(round(x), round(y), round(half * chance.uniform(0.35, 1)), round(1.5 + 4 * near, 1), "#ffeec0",
			opacity=0.5 - 0.36 * near)
	for i in range(90):
		near = chance.random()
		x, y = chance.uniform(0, W), HORIZON + 10 + near ** 1.3 * (H - HORIZON - 20)
		w = 14 + 46 * near
		p.line(f"M{x - w:.0f} {y:.0f} q{w / 2:.0f} {-3 - 5 * near:.0f} {w:.0f} 0 q{w / 2:.0f} {3 + 4 * near:.0f} {w:.0f} 0",
			"#bfe8f4", round(1.2 + 1.6 * near, 1), opacity=round(0.12 + 0.16 * chance.random(), 2))
	p.save("escort/res/sea")


def wave():
	"""Goes on without a seam every 160."""
	p = Picture(800, 40)
	top = [(x, 12 + 7 * sin(2 * pi * x / 160)) for x in range(-20, 841, 20)]
	p.path(smooth(top) + " L820 40 L-20 40 Z", p.fade((0, "#8fd0e6", 0.34), (1, "#2f7aa6", 0)))
	p.line(smooth(top), "#e6fbff", 2, opacity=0.5)
	p.save("escort/res/wave")


def deck():
	"""Seen from above, with the sea on both sides."""
	height, left, right, plank = 1136, 64, 576, 64
	# Larger than the screen, which shakes when the blows are heavy.
	chance, p = Random("deck"), Picture(W, height, shown=(666, 1182))
	p.box(0, 0, W, height, 0, p.fade("#1d5580", "#164a74", "#0f3a62"))
	for side in (left / 2 - 8, W - left / 2 + 8):
		for y in range(14, height, 34):
			x = side + chance.uniform(-12, 12)
			p.line(f"M{x - 20:.0f} {y} q10 -6 20 0 q10 5 20 0", "#9fd0e8", 2, opacity=round(chance.uniform(0.25, 0.6), 2))
	p.box(left - 18, -20, right - left + 36, height + 40, 0, "#2b1a30")
	for i, x in enumerate(range(left, right, plank)):
		p.box(x, -20, plank, height + 40, 0, ("#866876", "#8d6e7a", "#806271")[i * 2 % 3])
		for _ in range(7):
			y, grain = chance.uniform(0, height), chance.uniform(8, plank - 8)
			p.line(f"M{x + grain:.0f} {y:.0f} q{chance.uniform(-5, 5):.0f} 40 0 {chance.uniform(60, 120):.0f}", "#6d5062", 1.6,
				opacity=0.45)
		for y in range(60 + i * 131 % 284, height, 284):
			p.line(f"M{x} {y} h{plank}", "#5a4056", 2.5)
			for nail in (12, plank - 12):
				p.disc(x + nail, y - 9, 2.4, "#4a3349").disc(x + nail, y + 9, 2.4, "#4a3349")
		p.line(f"M{x} -20 V{height + 20}", "#5a4056", 2.5)
	# A rose of the winds, worn by many feet.
	for turn in range(0, 360, 45):
		long = 74 if turn % 90 == 0 else 46
		p.group(lambda q: q.path(f"M0 {-long} L11 -11 L0 0 Z", "#5a4056").path(f"M0 {-long} L-11 -11 L0 0 Z", "#c09a94"),
			320, 568, turn=turn, opacity=0.5)
	p.disc(320, 568, 86, "none", stroke="#5a4056", stroke_width=4, opacity=0.4)
	for x, inner in ((left - 9, 10), (right + 9, -10)):
		p.box(x - 9, -20, 18, height + 40, 0, "#5a3a4a")
		p.line(f"M{x - 5} -20 V{height + 20}", "#9a6c70", 3, opacity=0.8)
		p.line(f"M{x + inner} -20 V{height + 20}", "#1d1024", 4, opacity=0.3)
		for y in range(38, height, 118):
			p.disc(x, y, 14, "#43293a").disc(x - 2, y - 3, 9, "#8a5f66")
	for x, y in ((96, 660), (546, 462)):
		p.oval(x + 4, y + 6, 26, 24, "#2b1a30", opacity=0.35)
		for r in (24, 17, 10):
			p.disc(x, y, r, "#c4a99c", stroke="#7a5a66", stroke_width=2.5)
	# On posts of the rail, where they light the way as those beside a road do.
	for x, y in ((left - 9, 156), (right + 9, 392), (left - 9, 746), (right + 9, 982)):
		lamp(p, x, y)
	p.save("escort/res/deck")


def draw():
	sea()
	wave()
	deck()
