"""Things that pets wear, whose grey parts take any tint, chests and a counter."""

from picture import Picture
from style import OUTLINE, star

CLOTH = ("#efefef", "#a6a6a6", "#5e5e5e")
LINING = ("#5a5a5a", "#333333")
METAL = ("#ffffff", "#bdbdbd", "#6a6a6a")
WOOD = ("#e0995a", "#b0672f", "#6e3a17")
GOLD = ("#fff3b8", "#f2bb3c", "#a8691a")


def shape(p, d, fill, width=3):
	return p.path(d, fill, stroke=OUTLINE, stroke_width=width, stroke_linejoin="round")


def clasp(p, x, y, r):
	return p.disc(x, y, r, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5).disc(x - r * 0.25, y - r * 0.3, r * 0.3, "#ffffff")


def cape():
	"""Hangs from a high collar and shows its lining in front."""
	p = Picture(100, 100)
	shape(p, "M36 20 C30 46 24 68 18 88 C36 94 64 94 82 88 C76 68 70 46 64 20 Z", p.fade(*LINING))
	for flip in (-1, 1):
		def side(g):
			shape(g, "M2 24 C8 46 16 70 16 95 C28 97 38 92 47 84 C41 60 33 38 20 18 Z", p.fade(*CLOTH))
			g.line("M11 30 C20 50 27 70 29 90", "#000000", 3.5, opacity=0.2)
		p.group(side, 50, 0, flip, 1)
	shape(p, "M50 34 L28 24 L22 4 C34 14 42 17 50 17 C58 17 66 14 78 4 L72 24 Z", p.fade(*CLOTH))
	return clasp(p, 50, 31, 8)


def cloak():
	"""Has a hood and is open in front."""
	p = Picture(100, 100)
	shape(p, "M50 4 C30 6 22 22 24 40 C12 54 8 76 6 94 C20 98 36 98 46 95 L50 60 L54 95 C64 98 80 98 94 94 "
		"C92 76 88 54 76 40 C78 22 70 6 50 4 Z", p.fade(*CLOTH))
	shape(p, "M50 15 C38 16 33 26 35 38 C38 47 44 51 50 52 C56 51 62 47 65 38 C67 26 62 16 50 15 Z", p.fade(*LINING), 2.5)
	p.path("M50 56 L46 95 L54 95 Z", "#2a2a2a")
	for d in ("M30 50 C24 64 21 80 20 94", "M70 50 C76 64 79 80 80 94"):
		p.line(d, "#000000", 3.5, opacity=0.22)
	p.line("M31 18 C36 11 42 9 48 8", "#ffffff", 3.5, opacity=0.7)
	return clasp(p, 50, 55, 7.5)


def belt():
	"""Lies in a ring, with its buckle in front."""
	p = Picture(100, 100)
	shape(p, "M4 44 C6 22 94 22 96 44 L96 50 C90 34 10 34 4 50 Z", p.fade(*LINING))
	shape(p, "M4 42 C8 62 92 62 96 42 L96 62 C92 84 8 84 4 62 Z", p.fade(*CLOTH))
	p.line("M9 53 C20 68 80 68 91 53 M9 66 C20 80 80 80 91 66", "#ffffff", 1.8, opacity=0.5, stroke_dasharray="4 4")
	p.box(34, 48, 32, 38, 7, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)
	p.box(42, 56, 16, 22, 3, p.fade(*LINING), stroke=OUTLINE, stroke_width=2)
	return p.box(38, 64, 24, 6, 3, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2)


def pendant():
	"""A drop on a chain."""
	p = Picture(100, 100)
	chain = "M14 6 C16 30 34 46 50 50 C66 46 84 30 86 6"
	p.line(chain, OUTLINE, 8).line(chain, "#f2bb3c", 4)
	p.disc(50, 50, 7, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	shape(p, "M50 50 C60 62 72 68 72 79 C72 90 62 97 50 97 C38 97 28 90 28 79 C28 68 40 62 50 50 Z", p.fade(*CLOTH))
	p.path("M50 58 C46 66 36 70 36 79 C36 84 39 88 43 90 C40 78 46 70 50 58 Z", "#ffffff", opacity=0.75)
	return p


def box(p):
	"""The lower half of a chest."""
	p.box(8, 48, 84, 44, 6, p.fade(*WOOD), stroke=OUTLINE, stroke_width=3)
	p.line("M12 62 L88 62 M12 77 L88 77", "#4a240c", 2, opacity=0.6)
	for x in (16, 72):
		p.box(x, 48, 12, 44, 2, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2)


def lock(p, y):
	p.box(40, y, 20, 24, 5, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	p.disc(50, y + 10, 3.6, OUTLINE).path(f"M48.4 {y + 10} L51.6 {y + 10} L53 {y + 18} L47 {y + 18} Z", OUTLINE)


def chest():
	p = Picture(100, 100)
	box(p)
	shape(p, "M6 50 L6 36 C6 16 22 8 50 8 C78 8 94 16 94 36 L94 50 Z", p.fade(*WOOD))
	p.line("M11 36 C14 24 30 20 50 20 C70 20 86 24 89 36", "#4a240c", 2, opacity=0.5)
	for d in ("M15 50 L15 28 C16 20 20 16 27 13 L29 50 Z", "M85 50 L85 28 C84 20 80 16 73 13 L71 50 Z"):
		shape(p, d, p.fade(*GOLD), 2)
	p.box(4, 44, 92, 9, 3, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	lock(p, 42)
	return p.line("M34 13 C42 11 56 11 64 13", "#ffffff", 3, opacity=0.55)


def open_chest():
	p = Picture(100, 100)
	p.disc(50, 42, 46, p.glow(50, 42, 46, 42, (0, "#fff6c0", 0.9), (0.6, "#ffd257", 0.35), (1, "#ffd257", 0)))
	shape(p, "M10 44 L16 14 C24 4 76 4 84 14 L90 44 Z", p.fade(*WOOD))
	shape(p, "M18 42 L23 18 C32 12 68 12 77 18 L82 42 Z", p.fade("#5a2c10", "#8a4b1e"), 2)
	for x, y, r in ((24, 44, 9), (76, 44, 9), (39, 38, 11), (61, 38, 11), (50, 44, 12)):
		p.disc(x, y, r, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2)
		p.disc(x, y, r * 0.6, "none", stroke="#fff6c8", stroke_width=1.6)
	box(p)
	p.box(4, 46, 92, 8, 3, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	lock(p, 52)
	return p


def token():
	"""What players bet with: a red counter with white marks and a star."""
	p = Picture(100, 100)
	p.disc(50, 50, 46, p.fade("#ff8a78", "#dc2f35", "#8e1320"), stroke=OUTLINE, stroke_width=3)
	for turn in range(0, 360, 60):
		p.group(lambda g: g.path("M-8 -45 L8 -45 L6 -33 L-6 -33 Z", "#fff6e6"), 50, 50, turn=turn)
	p.disc(50, 50, 30, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	return p.path(star(50, 50.5, 22, 10.5), "#ffffff", stroke="#a8691a", stroke_width=2.5, stroke_linejoin="round")


def draw():
	for piece in (chest, open_chest, token):
		piece().save(f"icon/figure/{piece.__name__}")
	for piece in (cape, cloak, belt, pendant):
		piece().save(f"icon/gear/{piece.__name__}")
