"""The rose that blooms when somebody gets precious flowers."""

from effects import *

RED = ("#8c1230", "#c81e46", "#ec3f63", "#ff7d93", "#ffc0c8")


def petal(p, angle, r, width, colour, edge):
	"""One petal that leans out of the middle."""
	x, y = polar(angle, r, 0.82)

	def shape(g):
		g.path(f"M 0 {width * 0.55:.1f} C {-width * 0.9:.1f} {width * 0.35:.1f} {-width * 0.75:.1f} {-width * 0.7:.1f} "
			f"0 {-width * 0.62:.1f} C {width * 0.75:.1f} {-width * 0.7:.1f} {width * 0.9:.1f} {width * 0.35:.1f} "
			f"0 {width * 0.55:.1f} Z", colour, stroke=edge, stroke_width=1.6)
		g.path(f"M {-width * 0.42:.1f} {-width * 0.38:.1f} Q 0 {-width * 0.62:.1f} {width * 0.42:.1f} {-width * 0.38:.1f}",
			"none", stroke=RED[4], stroke_width=2.2, opacity=0.75, stroke_linecap="round")

	p.group(shape, x, y, turn=angle * 180 / pi + 90)


def blooming(p, t, chance):
	"""From the bud to the open flower."""
	p.path("M 0 -34 C 8 30 -10 76 2 124", "none", stroke="#2f7d3c", stroke_width=7, stroke_linecap="round")
	for side, y in ((1, 62), (-1, 84)):
		p.path(f"M 0 {y} C {16 * side} {y - 26} {46 * side} {y - 30} {58 * side} {y - 22} "
			f"C {48 * side} {y + 2} {22 * side} {y + 12} 0 {y} Z", "#3f9a4c", stroke="#235f2d", stroke_width=1.6)
	light(p, 0, -38, 60 + 46 * t, "#ff9fb4", 0.25 + 0.4 * t)
	open_ = 0.25 + 0.75 * rise(t)

	def flower(g):
		for ring_, (count, r, width, colour) in enumerate(((7, 50, 36, RED[1]), (6, 36, 32, RED[2]), (5, 23, 27, RED[1]),
				(4, 12, 21, RED[2]), (3, 5, 14, RED[0]))):
			for i in range(count):
				petal(g, 2 * pi * i / count + ring_ * 0.55 + 0.3, r * open_, width * (0.7 + 0.3 * open_), colour, RED[0])
		g.path("M -7 2 C -5 -8 8 -8 7 1 C 6 7 -3 6 -3 1", "none", stroke=RED[3], stroke_width=2.4, stroke_linecap="round")

	p.group(flower, 0, -38, 0.62 + 0.4 * t)
	for i in range(8):
		a, r = 2 * pi * i / 8 + 0.4, 78 + 24 * t
		if t > 0.45: light(p, r * cos(a), -38 + r * 0.85 * sin(a), 7 * t, "#fff0c8", 0.9, heart="#ffffff")


def draw():
	sheet("couple/rose", (240, 270), 6, blooming, first=0, prefix="Rose_000")
