"""The tree that players water: a trunk that has seen much, and a crown with room for ten fruits."""

from math import cos, pi, sin
from random import Random

from houses import LINE, blossom
from picture import Picture
from style import OUTLINE, cloud

W, H = 560, 640
# Middle and radius of each head of the crown, from the back to the front.
HEADS = ((280, 120, 106), (170, 160, 98), (390, 160, 98), (92, 262, 86), (468, 262, 86), (200, 300, 92), (360, 300, 92),
	(280, 230, 110))


def crown(p, chance):
	"""One cloud of leaves: the heads have a line around all of them, and the lamps of the evening on their tops."""
	light = p.glow(230, 60, 430, 400, (0, "#d0f5ac"), (0.5, "#66c68e"), (1, "#2b7480"))
	for x, y, r in HEADS:
		p.disc(x, y + 4, r + 1, "#1f5f70", opacity=0.35).disc(x, y, r, light)
	for x, y, r in HEADS:
		p.path(f"M{x - r * 0.72:.0f} {y - r * 0.1:.0f} C{x - r * 0.62:.0f} {y - r * 0.8:.0f} {x + r * 0.1:.0f} {y - r * 0.96:.0f} "
			f"{x + r * 0.5:.0f} {y - r * 0.66:.0f} C{x + r * 0.06:.0f} {y - r * 0.74:.0f} {x - r * 0.44:.0f} {y - r * 0.52:.0f} "
			f"{x - r * 0.72:.0f} {y - r * 0.1:.0f} Z", "#f4ffe0", opacity=0.42)
		for _ in range(9):
			angle, far = chance.uniform(0, 2 * pi), chance.uniform(0.3, 0.86) * r
			p.oval(round(x + far * cos(angle)), round(y + far * sin(angle)), 10, 6, chance.choice(("#d6f7b4", "#3f9a84", "#a4e49a")),
				opacity=0.5)
	for x, y in ((120, 120), (206, 66), (348, 52), (452, 140), (40, 244), (524, 250), (150, 370), (404, 372), (282, 330)):
		blossom(p, x, y, chance.uniform(1.1, 1.5))


def tree():
	p = Picture(W, H)
	p.disc(280, 250, 278, p.glow(280, 250, 278, 278, (0.3, "#ffd9a0", 0.34), (1, "#ffd9a0", 0)))
	p.oval(280, 592, 250, 40, OUTLINE, opacity=0.5)
	p.path("M30 596 C90 548 180 560 280 556 C390 552 470 552 530 596 C470 632 90 632 30 596 Z",
		p.fade("#7fd08a", "#2f7f5f", "#144a4c"), stroke=OUTLINE, stroke_width=3)
	for x, y, r in HEADS:
		p.disc(x, y, r + 4, LINE)
	p.path("M226 584 C246 524 246 480 222 430 C204 394 170 372 132 352 L150 334 C192 354 228 364 248 392 "
		"C250 340 262 310 268 260 L298 260 C302 310 308 344 316 392 C336 364 372 354 412 334 L428 352 "
		"C392 372 356 394 338 430 C314 480 314 524 342 584 C322 598 300 580 284 594 C266 580 246 598 226 584 Z",
		p.fade("#c98a72", "#8f5060", "#5a3160"), stroke=LINE, stroke_width=4, stroke_linejoin="round")
	for d in ("M262 566 C272 520 268 480 250 434", "M302 570 C296 520 300 480 318 436", "M280 500 C282 460 280 430 282 390"):
		p.line(d, "#e6b4a0", 4, opacity=0.4)
	crown(p, Random("fruits"))
	for x, flip in ((60, 1), (500, -1)):
		cloud(p, x, 588, 1.1, flip)
	return p


def draw():
	tree().save("activity/play/tree")
