"""The lights of the match-three board: what flashes where tiles go, and what turns around special ones."""

from auras import GOLDEN
from effects import *
from strikes import glint


def flash(colours):
	"""A ring of light that opens and throws sparks."""
	def draw(p, t, chance):
		light(p, 0, 0, 30 + 34 * rise(t), colours[2], 0.9 * fall(t), heart="#ffffff")
		ring(p, 0, 0, 12 + 42 * rise(t), 9 * fall(t) + 0.5, colours[1], 0.9 * fall(t))
		for i in range(9):
			x, y = polar(i * 2 * pi / 9 + chance.uniform(-0.2, 0.2), 16 + 42 * rise(t) * chance.uniform(0.7, 1.1))
			p.path(glint(x, y, 11 * fall(t) + 1), colours[1])
			p.path(glint(x, y, 6 * fall(t) + 0.5), "#ffffff")
	return draw


def sweep(p, t, chance):
	"""Light runs out of the middle to both ends of a line."""
	reach, left = 300 * rise(t, 0, 0.7), fall(t, 0.2, 1.05)
	for width, colour, strength in ((34, GOLDEN[2], 0.35), (18, GOLDEN[1], 0.7), (7, "#ffffff", 1)):
		p.oval(0, 0, reach, width * (0.3 + 0.7 * left), colour, opacity=strength * left)
	for side in (-1, 1):
		light(p, side * reach, 0, 34 * left, GOLDEN[1], 0.9 * left, heart="#ffffff")


def arrows(p, t, chance):
	"""Two pointers that push outwards, left and right."""
	push = 4 * sin(2 * pi * t)
	for side in (-1, 1):
		x = side * (42 + push)
		light(p, x, 0, 20, GOLDEN[2], 0.7)
		p.path(d([(x + side * 13, 0), (x - side * 5, -15), (x - side * 5, 15)]), "#ffffff", stroke="#ffb52e",
			stroke_width=3, stroke_linejoin="round")


def star(p, t, chance):
	"""Rays that turn around the tile."""
	for i in range(8):
		a = 2 * pi * (i + t) / 8
		needle(p, a, 34, 56 + 5 * sin(2 * pi * t + i * pi), 9, FIRE[1])
	ring(p, 0, 0, 45, 4, FIRE[2], 0.9)


def rainbow(p, t, chance):
	"""Lights of all colours circle."""
	ring(p, 0, 0, 44, 7, "#ffffff", 0.5 + 0.2 * sin(2 * pi * t))
	for i, colours in enumerate(ELEMENTS + (GOLDEN,)):
		x, y = polar(2 * pi * (i + t) / 6, 45)
		light(p, x, y, 19, colours[2], 0.95, heart="#ffffff")
		p.path(glint(x, y, 8), "#ffffff")


def draw():
	for name, colours in (("green", ("", "#d9ffb0", "#62e04a")), ("blue", ("", "#d0f4ff", "#38b4ff")),
			("orange", ("", "#ffe9a0", "#ff8a1c"))):
		sheet(f"sanXiao/{name}", (128, 128), 4, flash(colours), first=0)
	sheet("sanXiao/del", (624, 80), 4, sweep, first=0)
	for kind, frame in ((1, arrows), (3, star), (4, rainbow)):
		sheet(f"sanXiao/ex{kind}", (128, 128), 6, frame, first=0, loops=True)
