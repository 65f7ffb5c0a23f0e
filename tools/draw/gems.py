"""The ten gems of badges, each of a cut and a colour of its own, and the ring that they turn on."""

from math import cos, hypot, pi, sin

from picture import Picture
from signs import QUALITY
from style import BLUE_RIM, EDGE, GOLD_RIM, OUTLINE, cloud, drop, number_text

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


def wheel():
	"""The ring that turns with the gems: a band of old silver between golden edges, with a place for each gem."""
	p, size = Picture(460, 460), 230
	p.disc(size, size, 226, p.glow(size, size, 226, 226, (0.6, "#2f9fe0", 0), (0.84, "#3fb0f0", 0.3), (1, "#3fb0f0", 0)))
	band = p.fade("#1c5f8c", "#0b3350", "#06202f")
	p.disc(size, size, 187, "none", stroke=OUTLINE, stroke_width=42)
	p.disc(size, size, 187, "none", stroke=band, stroke_width=36)
	for radius, width in ((206, 5), (168, 3.5)):
		p.disc(size, size, radius, "none", stroke=OUTLINE, stroke_width=width + 3)
		p.disc(size, size, radius, "none", stroke=p.fade(*GOLD_RIM), stroke_width=width)

	def spoke(draw, turn, **more):
		p.group(draw, size, size, turn=turn, **more)
	for i in range(72):
		if i % 6:
			spoke(lambda g: g.line("M0 -200 L0 -194", EDGE, 1.6), i * 5, opacity=0.55)
	for i in range(12):
		if i % 4 == 0:
			continue
		# Old letters of the tide, one between two gems' places.
		letter = ("M-8 8 C-10 -6 6 -12 8 0 C8 8 -2 8 -1 2 M8 0 L11 9", "M0 -10 L0 10 M-8 -3 C-4 4 4 4 8 -3 M-5 10 L5 10",
			"M-9 -6 L9 -6 M0 -6 C-8 2 -6 9 0 10 C6 9 8 2 0 -6")[i % 3]
		spoke(lambda g: g.group(lambda q: q.line(letter, "#c9efff", 2.6), 0, -186), i * 30, opacity=0.85)
	for i in range(3):
		def place(g):
			for flip in (-1, 1):
				cloud(g, flip * 20, -198, 0.72, flip)
			g.disc(0, -187, 26, OUTLINE)
			g.disc(0, -187, 24, g.fade(*GOLD_RIM))
			g.disc(0, -187, 18, g.fade("#06202f", "#1c5f8c"))
			drop(g, 0, -222, 9)
		spoke(place, i * 120)
	return p


def heart():
	"""What stands still in the middle of the ring."""
	p = Picture(220, 220)
	p.disc(110, 110, 108, p.glow(110, 110, 108, 108, (0, "#02101a", 0.9), (0.8, "#02101a", 0.7), (1, "#02101a", 0)))
	p.disc(110, 110, 88, "none", stroke=OUTLINE, stroke_width=7)
	p.disc(110, 110, 88, p.glow(110, 88, 92, 92, (0, "#17597f"), (1, "#06202f")), stroke=p.fade(*BLUE_RIM), stroke_width=4)
	p.disc(110, 110, 78, "none", stroke=EDGE, stroke_width=1.2, opacity=0.5)
	for flip in (-1, 1):
		cloud(p, 110 + flip * 8, 182, 0.85, flip)
	return p


def socket(tier):
	"""What a gem lies in, in the colour of its badge; the best two have claws of gold."""
	light, middle, dark = QUALITY[tier]
	p = Picture(140, 140)
	p.disc(70, 70, 69, p.glow(70, 70, 69, 69, (0.7, middle, 0.7), (1, middle, 0)))
	if tier >= 5:
		for i in range(8):
			p.group(lambda g: g.path("M-9 -50 L0 -67 L9 -50 Z", g.fade(*GOLD_RIM), stroke=OUTLINE, stroke_width=2,
				stroke_linejoin="round"), 70, 70, turn=i * 45 + 22.5)
	p.disc(70, 70, 56, OUTLINE)
	p.disc(70, 70, 54, p.fade(light, middle, dark))
	p.disc(70, 70, 48, OUTLINE)
	p.disc(70, 70, 46.5, p.glow(70, 56, 52, 52, (0, middle, 1), (0.55, dark, 1), (1, "#06131f", 1)))
	return p.path("M28 56 C34 34 54 24 74 26 C56 32 40 42 34 62 C32 66 27 62 28 56 Z", "#ffffff", opacity=0.28)


def draw():
	for tier in range(1, 7):
		socket(tier).save(f"gem/res/socket_{tier}")
	for level in range(1, 11):
		gem(level).save(f"icon/figure/gem_{level}")
	wheel().save("gem/res/ring")
	heart().save("gem/res/heart")
