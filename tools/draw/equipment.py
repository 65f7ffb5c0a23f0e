"""Weapons, rings, charms, capes, belts and shoes; what is grey takes the tint of the piece, the rest keeps its colour."""

from math import cos, pi, sin

from gear import CLOTH, GOLD, LINING, METAL, WOOD, clasp, shape
from picture import Picture
from style import OUTLINE

LEAF = ("#b6f06a", "#3fae3c")


def slanted(draw):
	"""A long thing from the lower left to the upper right; it is drawn upright around (0, 0), 124 high."""
	return Picture(100, 100).group(draw, 50, 50, turn=45)


def jewel(p, x, y, r):
	"""A cut stone, seen from above."""
	corners = [(x + r * sin(pi * i / 4 + pi / 8), y - r * cos(pi * i / 4 + pi / 8)) for i in range(8)]
	d = "M" + " L".join(f"{a:.1f} {b:.1f}" for a, b in corners) + " Z"
	shape(p, d, p.fade("#ffffff", "#c4c4c4", "#6c6c6c"))
	p.disc(x, y, r * 0.5, "#ffffff", opacity=0.55)
	return p.disc(x - r * 0.35, y - r * 0.4, r * 0.2, "#ffffff")


def staff():
	def draw(p):
		shape(p, "M-6 -18 L6 -18 L5 60 L-5 60 Z", p.fade(*WOOD))
		shape(p, "M-21 -38 C-24 -16 -10 -10 -6 -6 L6 -6 C10 -10 24 -16 21 -38 C16 -26 -16 -26 -21 -38 Z", p.fade(*GOLD))
		jewel(p, 0, -42, 20)
		p.box(-7, 16, 14, 8, 2, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	return slanted(draw)


def sword():
	def draw(p):
		shape(p, "M-12 24 L-12 -42 L0 -62 L12 -42 L12 24 Z", p.fade("#ffffff", "#c8c8c8", "#8a8a8a"))
		p.path("M0 -54 L8 -40 L8 22 L0 22 Z", "#000000", opacity=0.18)
		p.line("M0 -48 L0 20", "#ffffff", 2.5, opacity=0.8)
		p.box(-6, 32, 12, 22, 3, p.fade(*WOOD), stroke=OUTLINE, stroke_width=3)
		shape(p, "M-25 20 C-14 26 14 26 25 20 L25 31 C14 36 -14 36 -25 31 Z", p.fade(*GOLD))
		clasp(p, 0, 57, 7)
	return slanted(draw)


def boomerang():
	p = Picture(100, 100)
	shape(p, "M8 26 C6 12 22 8 32 14 L84 40 C96 46 96 58 86 62 L42 94 C30 100 18 90 24 78 L50 52 L20 38 C12 35 9 32 8 26 Z",
		p.fade("#ffffff", "#b4b4b4", "#6a6a6a"))
	for d in ("M27 12 L39 18 L31 43 L20 38 Z", "M38 64 L56 84 L44 93 L28 75 Z"):
		shape(p, d, p.fade(*GOLD), 2.5)
	return p.line("M46 28 L80 45 C85 48 85 53 80 56", "#ffffff", 4, opacity=0.8)


def rod():
	p = Picture(100, 100)
	p.line("M12 90 C34 56 56 28 88 10", OUTLINE, 13).line("M12 90 C34 56 56 28 88 10", WOOD[1], 7)
	p.line("M14 84 C34 54 54 30 82 13", WOOD[0], 2.5).line("M88 10 C90 26 82 34 78 46", "#ffffff", 2.5)
	p.disc(36, 64, 13, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3).disc(36, 64, 5, p.fade(*LINING))
	shape(p, "M78 44 C96 56 98 78 78 92 C58 78 60 56 78 44 Z", p.fade("#ffffff", "#bcbcbc", "#6a6a6a"))
	p.path("M62 70 C70 75 86 75 94 70 C93 79 87 86 78 92 C69 86 63 79 62 70 Z", "#ffffff", opacity=0.9)
	return p.line("M62 70 C70 75 86 75 94 70", OUTLINE, 2.5)


def fan():
	p = Picture(100, 100)

	def place(radius, angle):
		return f"{50 + radius * sin(angle):.1f} {84 - radius * cos(angle):.1f}"
	folds, spread = 8, 0.88
	for i in range(folds):
		a, b = (spread * (2 * k / folds - 1) for k in (i, i + 1))
		shape(p, f"M{place(26, a)} L{place(58, a)} L{place(62, (a + b) / 2)} L{place(58, b)} L{place(26, b)} Z",
			p.fade("#ffffff", "#bdbdbd") if i % 2 else p.fade("#c9c9c9", "#7c7c7c"), 2.5)
	for i in range(folds + 1):
		angle = spread * (2 * i / folds - 1)
		p.line(f"M50 84 L{place(28, angle)}", OUTLINE, 7).line(f"M50 84 L{place(28, angle)}", WOOD[0], 3)
	return p.disc(50, 84, 9, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)


def hammer():
	def draw(p):
		p.box(-6, -20, 12, 78, 4, p.fade(*WOOD), stroke=OUTLINE, stroke_width=3)
		shape(p, "M-27 -46 L27 -46 L31 -41 L31 -13 L27 -8 L-27 -8 L-31 -13 L-31 -41 Z",
			p.fade("#ffffff", "#b4b4b4", "#5e5e5e"))
		for x in (-24, 15):
			p.box(x, -47, 9, 40, 1, p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
		p.box(-11, -40, 22, 7, 3, "#ffffff", opacity=0.7)
	return slanted(draw)


def bow():
	p = Picture(100, 100)
	p.line("M18 10 L18 90", "#ffffff", 2.5)
	limbs = "M18 10 C44 10 60 28 60 50 C60 72 44 90 18 90"
	p.line(limbs, OUTLINE, 17).line(limbs, "#a6a6a6", 11).line("M22 8 C46 10 58 30 58 50", "#ffffff", 3.5, opacity=0.8)
	p.line("M10 50 L80 50", OUTLINE, 9).line("M10 50 L80 50", WOOD[0], 4)
	shape(p, "M74 36 L97 50 L74 64 L79 50 Z", p.fade(*GOLD))
	shape(p, "M4 40 L16 40 L22 50 L16 60 L4 60 L10 50 Z", p.fade("#ff8a78", "#c2323a"), 2.5)
	return p.box(52, 38, 15, 24, 5, p.fade(*WOOD), stroke=OUTLINE, stroke_width=3)


def band(p, colours, y=62, r=27, width=10):
	p.disc(50, y, r, "none", stroke=OUTLINE, stroke_width=width + 6)
	return p.disc(50, y, r, "none", stroke=p.fade(*colours), stroke_width=width)


def ring():
	p = Picture(100, 100)
	return jewel(band(p, GOLD), 50, 26, 22)


def vine_ring():
	p = Picture(100, 100)
	band(p, ("#e8e8e8", "#9a9a9a", "#5e5e5e"), width=12)
	for i in range(10):
		angle = pi * i / 5
		x, y = 50 + 27 * sin(angle), 62 - 27 * cos(angle)
		p.line(f"M{x - 5 * cos(angle - 0.7):.1f} {y - 5 * sin(angle - 0.7):.1f} "
			f"L{x + 5 * cos(angle - 0.7):.1f} {y + 5 * sin(angle - 0.7):.1f}", OUTLINE, 2.5, opacity=0.7)
	for flip in (-1, 1):
		p.group(lambda g: shape(g, "M0 34 C2 8 22 2 42 6 C42 26 26 40 0 34 Z", g.fade(*LEAF))
			.line("M6 30 L32 12", "#ffffff", 2.5, opacity=0.6), 50, 0, flip, 1)
	return p.disc(50, 33, 8, p.fade("#ff9a8a", "#d8323a"), stroke=OUTLINE, stroke_width=3)


def claw_ring():
	p = Picture(100, 100)
	band(p, METAL, width=11)
	jewel(p, 50, 30, 17)
	for x, turn in ((26, -34), (50, 0), (74, 34)):
		p.group(lambda g: shape(g, "M-8 12 C-9 -4 -4 -16 3 -26 C9 -14 10 -2 8 12 Z", g.fade("#fffdf0", "#e8cf9a")), x,
			30 if x != 50 else 46, 0.9, turn=turn)
	return p


def bell():
	p = Picture(100, 100)
	p.disc(50, 14, 8, "none", stroke=OUTLINE, stroke_width=9).disc(50, 14, 8, "none", stroke=GOLD[1], stroke_width=4)
	p.disc(50, 58, 36, p.fade("#ffffff", "#bdbdbd", "#5e5e5e"), stroke=OUTLINE, stroke_width=3)
	p.path("M15 52 C30 60 70 60 85 52 L86 63 C70 71 30 71 14 63 Z", p.fade(*GOLD), stroke=OUTLINE, stroke_width=2.5)
	p.line("M50 74 L50 92", OUTLINE, 6).disc(50, 74, 6, OUTLINE)
	for flip in (-1, 1):
		p.group(lambda g: shape(g, "M0 26 C10 10 30 10 34 18 C36 30 18 36 0 28 Z", g.fade("#ff8a78", "#c2323a"), 2.5),
			50, 0, flip, 1)
	p.disc(50, 26, 6.5, "#ff8a78", stroke=OUTLINE, stroke_width=2.5)
	return p.oval(35, 44, 8, 5, "#ffffff", opacity=0.8)


def beads():
	p = Picture(100, 100)
	for i in range(11):
		angle = 2 * pi * (i + 0.5) / 11 + pi
		x, y = 50 + 34 * sin(angle), 42 - 32 * cos(angle)
		p.disc(x, y, 10.5, p.fade("#ffffff", "#b4b4b4", "#5a5a5a"), stroke=OUTLINE, stroke_width=2.5)
		p.disc(x - 3, y - 4, 2.6, "#ffffff")
	shape(p, "M42 82 L58 82 L62 99 L38 99 Z", p.fade("#ff8a78", "#c2323a"), 2.5)
	return p.disc(50, 76, 10, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)


def shawl():
	p = Picture(100, 100)
	for i in range(9):
		x = 12 + i * 9.5
		y = 70 + 16 * sin(pi * i / 8)
		fringe = f"M{x:.1f} {y - 6:.1f} L{x:.1f} {y + 10:.1f}"
		p.line(fringe, OUTLINE, 8).line(fringe, GOLD[1], 3.5)
	shape(p, "M30 14 C42 24 58 24 70 14 C86 24 96 46 96 70 C70 92 30 92 4 70 C4 46 14 24 30 14 Z", p.fade(*CLOTH))
	shape(p, "M30 14 C42 24 58 24 70 14 C70 28 62 38 50 42 C38 38 30 28 30 14 Z", p.fade(*LINING), 2.5)
	p.line("M14 60 C36 78 64 78 86 60", "#ffffff", 3.5, opacity=0.7)
	p.line("M50 44 L50 82", "#000000", 3, opacity=0.25)
	return p.disc(50, 43, 9, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)


def sash():
	p = Picture(100, 100)
	for flip, d in ((-1, "M2 48 L30 94 L12 90 L-2 98 L-12 54 Z"), (1, "M2 48 L26 84 L10 84 L0 94 L-12 54 Z")):
		p.group(lambda g: shape(g, d, g.fade(*CLOTH)), 50, 0, flip, 1)
	shape(p, "M4 26 C30 38 70 38 96 26 L96 48 C70 62 30 62 4 48 Z", p.fade(*CLOTH))
	p.line("M8 38 C32 50 68 50 92 38", GOLD[1], 4)
	for flip in (-1, 1):
		p.group(lambda g: shape(g, "M0 44 C8 22 32 18 36 34 C38 52 14 60 0 48 Z", g.fade("#ffffff", "#a6a6a6")),
			50, 0, flip, 1)
	return p.disc(50, 45, 10, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)


def pouch():
	p = Picture(100, 100)
	shape(p, "M28 8 C40 16 60 16 72 8 C78 16 70 28 64 34 L36 34 C30 28 22 16 28 8 Z", p.fade("#ffffff", "#a6a6a6"))
	shape(p, "M36 32 C18 42 6 62 10 80 C14 98 86 98 90 80 C94 62 82 42 64 32 Z", p.fade(*CLOTH))
	p.line("M24 56 C20 66 20 74 24 80", "#ffffff", 5, opacity=0.7)
	p.line("M33 34 C42 39 58 39 67 34", OUTLINE, 11).line("M33 34 C42 39 58 39 67 34", GOLD[1], 6)
	p.line("M62 38 C74 44 76 54 72 62", OUTLINE, 8).line("M62 38 C74 44 76 54 72 62", GOLD[1], 3.5)
	p.disc(50, 70, 13, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)
	return p.path("M50 61 L57 70 L50 79 L43 70 Z", "#fffbe0")


def shoe():
	p = Picture(100, 100)
	shape(p, "M6 30 C16 38 30 36 36 32 C42 48 56 52 72 54 C90 56 98 66 96 78 L6 78 C2 62 2 44 6 30 Z", p.fade(*CLOTH))
	shape(p, "M6 30 C16 38 30 36 36 32 C34 22 10 20 6 30 Z", p.fade(*LINING), 2.5)
	shape(p, "M4 74 L96 74 C98 84 94 88 88 88 L10 88 C4 88 3 82 4 74 Z", p.fade("#fffdf0", "#dcc79a"))
	p.line("M36 34 C43 49 57 53 72 55", GOLD[1], 4)
	for turn in range(5):
		p.group(lambda g: g.path("M0 -2 C-6 -6 -5 -12 0 -13 C5 -12 6 -6 0 -2 Z", "#ffffff"), 74, 66, 0.8, turn=72 * turn)
	return p


def clog():
	p = Picture(100, 100)
	for x in (20, 62):
		shape(p, f"M{x} 66 L{x + 18} 66 L{x + 16} 92 L{x + 2} 92 Z", p.fade(*WOOD[1:]))
	shape(p, "M4 56 C20 48 80 48 96 56 L96 68 C80 74 20 74 4 68 Z", p.fade(*WOOD))
	strap = "M26 56 C36 22 60 18 74 56"
	p.line(strap, OUTLINE, 22).line(strap, "#b0b0b0", 15).line("M33 46 C42 28 56 26 64 40", "#ffffff", 4, opacity=0.8)
	return p.disc(51, 29, 9, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)


def boot():
	p = Picture(100, 100)
	shape(p, "M18 10 L58 10 C58 28 58 38 62 46 C76 50 94 56 94 74 L94 82 L16 82 C14 58 20 38 18 10 Z", p.fade(*CLOTH))
	shape(p, "M12 6 L64 6 L64 22 L12 22 Z", p.fade("#fffdf0", "#dcc79a"))
	shape(p, "M12 78 L96 78 L96 92 L48 92 L44 87 L40 92 L12 92 Z", p.fade(*WOOD))
	shape(p, "M17 44 L60 44 L66 54 L16 54 Z", p.fade(*WOOD), 2.5)
	p.box(34, 40, 17, 18, 3, p.fade(*GOLD), stroke=OUTLINE, stroke_width=3)
	return p.line("M72 58 C80 61 86 65 87 71", "#ffffff", 4, opacity=0.7)


def draw():
	for piece in (staff, sword, boomerang, rod, fan, hammer, bow, ring, vine_ring, claw_ring, bell, beads, shawl, sash,
			pouch, shoe, clog, boot):
		piece().save(f"icon/gear/{piece.__name__}")
