"""The ten gems of badges: each level has a cut and a colour of its own."""

from math import cos, hypot, pi, sin

from picture import Picture
from style import GOLD_RIM, OUTLINE, number_text

LINE = "#131b3a"


def ring(count, radius, turn=0.0, inner=None):
	"""The corners of a regular shape; with an inner radius, of a star."""
	radii = (radius, inner or radius)
	return [(50 + radii[i % 2] * sin(2 * pi * i / count + turn), 50 - radii[i % 2] * cos(2 * pi * i / count + turn))
		for i in range(count)]


def path(corners):
	return "M" + " L".join(f"{number_text(x)} {number_text(y)}" for x, y in corners) + " Z"


HEART = [(50, 26), (62, 13), (78, 13), (91, 26), (91, 43), (74, 66), (50, 89), (26, 66), (9, 43), (9, 26), (22, 13),
	(38, 13)]
DROP = [(50, 4), (66, 30), (79, 52), (79, 70), (66, 86), (50, 92), (34, 86), (21, 70), (21, 52), (34, 30)]
# Corners, size of the upper face, and the colours from lit to shaded.
CUTS = (
	(ring(8, 41, pi / 8), 0.55, ("#ffb3a6", "#f23d32", "#8c0f1c")),
	([(28, 8), (72, 8), (84, 20), (84, 80), (72, 92), (28, 92), (16, 80), (16, 20)], 0.58,
		("#b9dcff", "#2f7df0", "#123a94")),
	(HEART, 0.55, ("#ffd3ea", "#ff5fae", "#a3175f")),
	([(50, 6), (58, 10), (95, 76), (91, 86), (9, 86), (5, 76), (42, 10)], 0.46, ("#fffbc2", "#ffd21f", "#b57400")),
	(ring(6, 45), 0.55, ("#ffd9a6", "#ff8a1f", "#a33f05")),
	(DROP, 0.52, ("#d2ffb8", "#3fc94a", "#0e6a35")),
	([(28, 14), (72, 14), (95, 40), (50, 94), (5, 40)], 0.5, ("#dffcff", "#35d3e6", "#0d6a86")),
	(ring(8, 48, 0, 24), 0.5, ("#ecd0ff", "#9a45f2", "#451291")),
	(ring(10, 48, 0, 27), 0.5, ("#ffffff", "#c3d3e6", "#5d7290")),
	(ring(16, 46, 0, 35), 0.62, ("#ffe0d0", "#ff3f6a", "#8a0a4a")),
)


def gem(level):
	corners, table, (light, middle, dark) = CUTS[level - 1]
	p = Picture(100, 100)
	if level == 10:
		# The greatest has a golden setting.
		p.path(path(corners), p.fade(*GOLD_RIM), stroke=OUTLINE, stroke_width=3, stroke_linejoin="round")
		corners = ring(8, 33, pi / 8)
	mx = sum(x for x, _ in corners) / len(corners)
	my = sum(y for _, y in corners) / len(corners)
	face = [(mx + (x - mx) * table, my + (y - my) * table) for x, y in corners]
	p.path(path(corners), p.fade(light, middle, dark), stroke=LINE, stroke_width=4, stroke_linejoin="round")
	for i, corner in enumerate(corners):
		following = corners[i - 1]
		dx, dy = (corner[0] + following[0]) / 2 - mx, (corner[1] + following[1]) / 2 - my
		# Facets that look up and to the left are lit.
		lit = -(dx * 0.5 + dy * 0.87) / max(1, hypot(dx, dy))
		p.path(path([following, corner, face[i], face[i - 1]]), "#ffffff" if lit > 0 else dark,
			opacity=0.1 + abs(lit) * (0.55 if lit > 0 else 0.5))
	p.path(path(face), p.fade(light, middle), stroke="#ffffff", stroke_width=1.6, stroke_linejoin="round")
	return p.disc(mx - 14, my - 16, 4.5, "#ffffff", opacity=0.9)


def draw():
	for level in range(1, 11):
		gem(level).save(f"icon/figure/gem_{level}")
