"""The tree that players water: a trunk that has seen much, and a crown with room for ten fruits."""

from math import cos, pi, sin

from picture import Picture
from style import OUTLINE, cloud

W, H = 560, 640
# Middle and radius of each tuft of leaves, from the back to the front.
TUFTS = ((280, 130, 112), (165, 175, 100), (395, 175, 100), (90, 275, 82), (470, 275, 82), (205, 265, 108), (355, 265, 108),
	(280, 215, 104), (140, 350, 66), (420, 350, 66))


def tuft(p, x, y, r):
	p.disc(x, y, r + 3, OUTLINE)
	p.disc(x, y, r, p.glow(x - r * 0.3, y - r * 0.45, r * 1.5, r * 1.5, (0, "#b8f59a"), (0.45, "#4fbf7a"), (1, "#17626a")))


def leaves(p, x, y, r, seed):
	"""Little lights on a tuft, where the moon finds a leaf."""
	for i in range(7):
		angle, far = (seed * 1.7 + i * 2.4) % (2 * pi), r * (0.3 + 0.5 * ((i * 37 + seed * 11) % 10) / 10)
		p.oval(x + far * cos(angle), y + far * sin(angle) - r * 0.1, 9, 4, "#e2ffc8", opacity=0.4)


def tree():
	p = Picture(W, H)
	p.disc(280, 250, 278, p.glow(280, 250, 278, 278, (0.3, "#9be1ff", 0.34), (1, "#9be1ff", 0)))
	p.oval(280, 592, 250, 40, OUTLINE, opacity=0.5)
	p.path("M30 596 C90 548 180 560 280 556 C390 552 470 552 530 596 C470 632 90 632 30 596 Z",
		p.fade("#7fd08a", "#2f7f5f", "#144a4c"), stroke=OUTLINE, stroke_width=3)
	p.path("M232 584 C248 520 244 470 226 420 C206 380 160 366 132 340 L150 326 C190 352 226 356 246 380 "
		"C250 340 262 310 268 260 L298 260 C302 310 308 344 318 384 C336 354 376 348 410 322 L428 338 "
		"C398 368 350 384 334 424 C318 470 318 524 336 584 C320 596 300 580 284 594 C266 580 248 598 232 584 Z",
		p.fade("#b98a5a", "#7a5236", "#452a24"), stroke=OUTLINE, stroke_width=3.5, stroke_linejoin="round")
	for d in ("M262 560 C270 510 266 460 254 420", "M300 566 C296 510 300 470 312 430", "M280 470 C282 430 280 400 282 350"):
		p.line(d, "#e6bd8a", 4, opacity=0.45)
	for place in TUFTS:
		tuft(p, *place)
	for seed, place in enumerate(TUFTS):
		leaves(p, *place, seed)
	for x, flip in ((60, 1), (500, -1)):
		cloud(p, x, 588, 1.1, flip)
	return p


def draw():
	tree().save("activity/play/tree")
