"""The sea that the treasure ships cross at night, and the waves that drift over it."""

from math import pi, sin
from random import Random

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


def draw():
	sea()
	wave()
