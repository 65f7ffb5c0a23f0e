"""The six houses of the home screen in the light of dusk, and the plates with their names.

Their feet stand FOOT above the lower edge of their pictures; the plates hang over their roofs."""

from math import cos, pi, sin
from random import Random

from menu import ink
from picture import Picture
from style import *

LINE = "#17224f"
DUSK = "#1b2a78"
STONE, WOOD, CREAM = ("#f3eef2", "#a9b4d6", "#5f6fa6"), ("#d9965c", "#7d4636"), ("#fff3dc", "#e3bd9c", "#a9839c")
LIT = ("#fffbe0", "#ffd873", "#ff9f45")
FOOT = 22
NAMES = ("竞技场", "收梦塔", "扭蛋", "炼金厂", "精灵合成", "挑战大厅")
# Width and height of the pictures: the middle of the plate stands 21 below the upper edge.
SIZES = ((172, 233), (198, 231), (178, 264), (198, 241), (216, 252), (176, 231))


def window(p, x, y, w, h, lattice=True):
	"""A lit window with a round top that stands on y."""
	ink(p, f"M{x - w / 2} {y} L{x - w / 2} {y - h * 0.6} C{x - w / 2} {y - h * 1.08} {x + w / 2} {y - h * 1.08} "
		f"{x + w / 2} {y - h * 0.6} L{x + w / 2} {y} Z", p.fade(*LIT), 1.8)
	if lattice:
		p.line(f"M{x} {y} L{x} {y - h * 0.86} M{x - w / 2} {y - h * 0.42} L{x + w / 2} {y - h * 0.42}", "#a3542c", 1.3)


def block(p, x0, x1, top, foot, colours, width=2.2):
	"""A wall with its lit left edge and its shaded right side."""
	ink(p, f"M{x0} {top} L{x1} {top} L{x1} {foot} L{x0} {foot} Z", p.fade(*colours), width)
	p.box(x1 - (x1 - x0) * 0.26, top + 1, (x1 - x0) * 0.26 - 1, foot - top - 2, 0, DUSK, opacity=0.2)
	p.box(x0 + 1, top + 1, 2.2, foot - top - 2, 0, "#fff6dc", opacity=0.55)


def roof(p, x, y, half, height, colours, ridge=0.3, gold="#ffd257"):
	"""A swung roof of tiles; its corners turn up at (x ± half, y) and its eaves hang a little."""
	top, r, tip = y - height, half * ridge, height * 0.16
	# What the eaves shade.
	p.path(f"M{x - half * 0.8} {y} L{x + half * 0.8} {y} L{x + half * 0.74} {y + 9} L{x - half * 0.74} {y + 9} Z", DUSK,
		opacity=0.4)
	shape = (f"M{x - half} {y - tip} C{x - half * 0.74} {y - tip * 1.1} {x - r * 1.4} {y - height * 0.5} {x - r} {top} "
		f"L{x + r} {top} C{x + r * 1.4} {y - height * 0.5} {x + half * 0.74} {y - tip * 1.1} {x + half} {y - tip} "
		f"C{x + half * 0.8} {y + 5} {x + half * 0.4} {y + 5} {x} {y + 5} "
		f"C{x - half * 0.4} {y + 5} {x - half * 0.8} {y + 5} {x - half} {y - tip} Z")
	ink(p, shape, p.fade(*colours), 2.4)
	rows = max(4, round(half / 9))
	for i in range(1, rows):
		k = i / rows * 2 - 1
		p.line(f"M{x + r * k} {top + 4} Q{x + r * k * 1.5} {y - height * 0.42} {x + half * k * 0.9} "
			f"{y + 2 - abs(k) ** 3 * tip}",
			colours[-1], 1.6, opacity=0.75)
	p.path(f"M{x - half * 0.92} {y - tip} C{x - half * 0.7} {y - tip * 1.1} {x - r * 1.4} {y - height * 0.5} {x - r} "
		f"{top + 2} "
		f"L{x - r * 0.3} {top + 2} C{x - r * 0.8} {y - height * 0.5} {x - half * 0.4} {y - tip} {x - half * 0.56} "
		f"{y + 2} Z",
		"#ffffff", opacity=0.2)
	p.line(f"M{x - half * 0.95} {y - tip + 1} C{x - half * 0.78} {y + 3.4} {x - half * 0.4} {y + 3.4} {x} {y + 3.4} "
		f"C{x + half * 0.4} {y + 3.4} {x + half * 0.78} {y + 3.4} {x + half * 0.95} {y - tip + 1}", gold, 2.2)
	p.line(f"M{x - r - 3} {top} L{x + r + 3} {top}", LINE, 7.5).line(f"M{x - r - 3} {top} L{x + r + 3} {top}", gold,
		3.6)


def lantern(p, x, y, size=1.0):
	def draw(g):
		g.disc(0, 8, 22, g.glow(0, 8, 22, 22, (0, "#ffcf70", 0.75), (1, "#ff9f45", 0)))
		g.line("M0 -8 L0 0 M0 17 L0 24", LINE, 2)
		g.oval(0, 8, 8.5, 8.5, g.fade("#ffd98a", "#ff6a45", "#c92f3a"), stroke=LINE, stroke_width=1.8)
		g.path("M-5 0 L5 0 L5 -2 L-5 -2 Z M-5 16 L5 16 L5 18 L-5 18 Z", "#ffd257", stroke=LINE, stroke_width=1)
	p.group(draw, x, y, size)


def banner(p, x, y, w, h, colours, sign=None):
	"""A long cloth that hangs down from (x, y)."""
	p.line(f"M{x - w / 2 - 3} {y} L{x + w / 2 + 3} {y}", LINE, 5).line(f"M{x - w / 2 - 3} {y} L{x + w / 2 + 3} {y}",
		"#ffd257", 2.4)
	ink(p, f"M{x - w / 2} {y + 1} L{x + w / 2} {y + 1} L{x + w / 2} {y + h} L{x} {y + h - w * 0.4} L{x - w / 2} "
		f"{y + h} Z",
		p.fade(*colours), 1.8)
	if sign:
		sign(x, y + h * 0.42, w * 0.3)


def bush(p, chance, x, y, size, leaves=("#6fc79a", "#2f7f86", "#1d4f73"), flowers=None):
	"""A bush that stands on y, round heads lit from above."""
	balls = [(x + k * size * 0.62, y - size * (0.42 + 0.3 * (1 - abs(k))) , size * chance.uniform(0.42, 0.55)) for k in
		(-1, 1, -0.4, 0.45)]
	for bx, by, r in balls:
		p.disc(round(bx, 1), round(by, 1), round(r, 1), p.fade(*leaves))
	if flowers:
		for bx, by, r in balls:
			p.disc(round(bx + chance.uniform(-r, r) * 0.5, 1), round(by - r * 0.3, 1), 1.7, flowers)


def steps(p, x, y, w, count, colours=STONE, rise=4.5, spread=5.0):
	"""Steps that come down to the foot y, wider and wider."""
	for i in range(count):
		half, top = w / 2 + i * spread, y - (count - i) * rise
		p.box(x - half, top, 2 * half, rise + 1, 1, colours[1], stroke=LINE, stroke_width=1.4)
		p.box(x - half + 1, top + 0.8, 2 * half - 2, 1.6, 0.8, colours[0])


def arena(p):
	"""A ring of stone with crossed swords over its gate."""
	x, foot = 86, 209
	p.oval(x, foot - 8, 84, 17, DUSK, opacity=0.35)
	for flip in (-1, 1):
		for away, height, up in ((68, 56, 112), (38, 52, 100)):
			px = x + flip * away
			p.line(f"M{px} {up} L{px} {up - height}", LINE, 5).line(f"M{px} {up} L{px} {up - height}", "#e6c893", 2.2)
	# The far half of the ring and the sand in it.
	p.oval(x, 114, 79, 25, p.fade("#8fa0d0", "#d9cfe0"), stroke=LINE, stroke_width=2.4)
	p.oval(x, 119, 66, 18, p.fade("#57639c", "#7d84b8"), stroke=LINE, stroke_width=1.6)
	p.oval(x, 123, 54, 12.5, p.fade("#ffdf9a", "#e6a45c"))
	# The near half, in two storeys.
	ink(p, "M7 114 C7 150 9 176 12 192 C40 212 132 212 160 192 C163 176 165 150 165 114 C160 146 12 146 7 114 Z",
		p.fade("#fff0e0", "#c3bfe0", "#6b78b4"), 2.4)
	p.path("M128 138 C150 132 163 124 165 114 C165 150 163 176 160 192 C150 198 140 201 126 203 Z", DUSK, opacity=0.22)
	p.line("M8 116 C12 146 160 146 164 116", "#ffffff", 3, opacity=0.8)
	p.line("M9 156 C30 174 142 174 163 156", LINE, 1.6, opacity=0.6).line("M9 158 C30 176 142 176 163 158", "#fff6e6",
		2, opacity=0.6)
	for k in (-0.86, -0.62, 0.62, 0.86):
		px, drop_of = x + 76 * k, (1 - k * k) ** 0.5
		window(p, px, 192 + drop_of * 10, 11 - abs(k) * 3, 23, False)
	for k in (-0.9, -0.72, -0.5, 0.5, 0.72, 0.9):
		px, drop_of = x + 76 * k, (1 - k * k) ** 0.5
		window(p, px, 150 + drop_of * 14, 8 - abs(k) * 2, 14, False)
	# The gate.
	block(p, x - 27, x + 27, 140, foot - 2, ("#ffe9d6", "#c9b4d0", "#7480b8"))
	ink(p, f"M{x - 32} 134 L{x + 32} 134 L{x + 29} 143 L{x - 29} 143 Z", p.fade(*GOLD), 2)
	ink(p, f"M{x - 16} {foot - 2} L{x - 16} 174 C{x - 16} 154 {x + 16} 154 {x + 16} 174 L{x + 16} {foot - 2} Z",
		p.fade("#ff9f45", "#ffe08a"), 2.2)
	p.path(f"M{x - 16} 172 L{x - 16} 168 C{x - 14} 154 {x + 14} 154 {x + 16} 168 L{x + 16} 172 L{x + 11} 178 L{x + 6} "
		f"172 "
		f"L{x} 178 L{x - 6} 172 L{x - 11} 178 Z", "#4a2a4e")
	for flip in (1, -1):
		def sword(g):
			ink(g, "M-5 34 L-5 -38 L0 -50 L5 -38 L5 34 Z", g.fade("#ffffff", "#9fc4ee"), 2.2)
			g.path("M0.4 -46 L4 -37 L4 33 L0.4 33 Z", "#5f86c9", opacity=0.6)
			ink(g, "M-15 31 L15 31 L15 38 L-15 38 Z", g.fade(*GOLD), 2)
			ink(g, "M-3.6 38 L3.6 38 L3.6 52 L-3.6 52 Z", g.fade("#e0524a", "#8f2438"), 2)
			g.disc(0, 54, 5, "#ffd257", stroke=LINE, stroke_width=1.8)
		p.group(sword, x, 96, flip, 1, turn=flip * 40)
	ink(p, f"M{x - 13} 92 L{x} 87 L{x + 13} 92 C{x + 13} 108 {x + 8} 116 {x} 121 C{x - 8} 116 {x - 13} 108 {x - 13} 92 "
		f"Z",
		p.fade("#ff8a6a", "#c62f42"), 2.4)
	p.path(star(x, 103, 8.5), "#ffe08a")
	steps(p, x, foot + 8, 38, 2)


def tower(p):
	"""A slim tower of four storeys under a moon, with dreams that drift around it."""
	x, foot = 99, 209
	p.disc(x, 66, 70, p.glow(x, 66, 70, 70, (0, "#e9d5ff", 0.55), (1, "#a98af0", 0)))
	p.oval(x, foot - 3, 66, 12, DUSK, opacity=0.35)
	ink(p, f"M{x - 46} {foot - 12} L{x + 46} {foot - 12} L{x + 52} {foot} L{x - 52} {foot} Z", p.fade(*STONE), 2.2)
	tiers = ((foot - 12, 38, 41), (156, 31, 36), (119, 24, 33), (86, 17, 26))
	for i, (y, half, height) in enumerate(tiers):
		block(p, x - half, x + half, y - height + 6, y, CREAM)
		if i == 0:
			ink(p, f"M{x - 11} {y} L{x - 11} {y - 17} C{x - 11} {y - 29} {x + 11} {y - 29} {x + 11} {y - 17} L{x + 11} "
				f"{y} Z",
				p.fade(*LIT), 2)
			for side in (-1, 1):
				window(p, x + side * 24, y - 5, 10, 16)
		else:
			for k in (-0.56, 0, 0.56) if half > 20 else (-0.42, 0.42):
				window(p, x + half * k, y - 3, 8, 15, False)
		roof(p, x, y - height + 8, half + 19, 17, ("#c9a5ff", "#7f5be0", "#45309c"), 0.52)
	p.line(f"M{x} 51 L{x} 44", LINE, 6).line(f"M{x} 51 L{x} 44", "#ffd257", 3)
	p.path(f"M{x + 8} 18 C{x - 8} 16 {x - 15} 30 {x - 8} 40 C{x - 1} 49 {x + 14} 47 {x + 18} 37 C{x + 5} 40 {x - 2} 29 "
		f"{x + 8} 18 Z",
		p.fade("#fffbe0", "#ffd860", "#ff9f45"), stroke=LINE, stroke_width=2.4, stroke_linejoin="round")
	cloud(p, 10, 118, 0.95, colours=("#ffffff", "#d9ccff", "#8f7be0"), line="#3a2f86")
	cloud(p, 190, 76, 0.8, -1, colours=("#ffffff", "#d9ccff", "#8f7be0"), line="#3a2f86")
	steps(p, x, foot + 8, 34, 2)


def altar(p):
	"""A ring of stone in which the light of the tide turns; spirits step out of it."""
	x, foot = 89, 242
	p.oval(x, foot - 8, 88, 17, DUSK, opacity=0.35)
	for y, rx in ((foot - 10, 82), (foot - 22, 66), (foot - 33, 50)):
		ink(p, f"M{x - rx} {y - 4} L{x - rx} {y + 4} C{x - rx * 0.6} {y + rx * 0.22 + 3} {x + rx * 0.6} "
			f"{y + rx * 0.22 + 3} "
			f"{x + rx} {y + 4} L{x + rx} {y - 4} Z", p.fade("#c3cdf0", "#5a6cae"), 2.2)
		p.oval(x, y - 4, rx, rx * 0.17, p.fade("#ffffff", "#b4c9f2"), stroke=LINE, stroke_width=2)
		p.oval(x, y - 4, rx - 5, rx * 0.17 - 2, "none", stroke="#7fe0ff", stroke_width=1.6, opacity=0.8)
	p.disc(x, 126, 92, p.glow(x, 126, 92, 92, (0, "#c9f6ff", 0.95), (0.55, "#6fd0ff", 0.45), (1, "#6fd0ff", 0)))
	for flip in (-1, 1):
		def wing(g):
			# A horn of cloud on each side holds the ring.
			ink(g, "M20 84 C44 84 64 72 70 50 C74 34 68 22 60 18 C64 30 58 40 50 46 C40 56 26 64 14 66 Z",
				g.fade("#ffffff", "#b9c9f2", "#6b7fc4"), 2.2)
			g.line("M60 46 C54 62 40 72 26 75", "#ffffff", 2.2, opacity=0.8)
		p.group(wing, x, 126, flip, 1)
	p.disc(x, 126, 58, LINE).disc(x, 126, 55.6, p.fade("#ffffff", "#c3cdf0", "#6b7fc4")).disc(x, 126, 44.5, LINE)
	p.disc(x, 126, 42.5, p.fade("#2a6ae0", "#2fb0ee", "#a5f2ff"))
	for i in range(8):
		a = i * pi / 4
		gx, gy = x + 50 * sin(a), 126 - 50 * cos(a)
		p.disc(round(gx, 1), round(gy, 1), 4.4, p.fade(*GOLD), stroke=LINE, stroke_width=1.3)
	for i in range(3):
		p.group(lambda g: g.path("M0 -38 C24 -36 36 -14 30 8 C30 -10 18 -26 -4 -26 C-14 -26 -22 -20 -26 -14 C-24 -28 "
			"-14 -38 0 -38 Z",
			"#d9fbff", opacity=0.38), x, 126, turn=i * 120)
	p.disc(x, 126, 30, p.glow(x, 126, 30, 30, (0, "#ffffff", 1), (0.5, "#e6fdff", 0.7), (1, "#bff2ff", 0)))
	# The print of a paw: who comes here.
	paw = p.fade("#ffe9a0", "#ffb03a")
	for more, colour in ((2.6, LINE), (0, paw)):
		p.oval(x, 134, 14 + more, 11.5 + more, colour)
		for px, py, r in ((-17, 121, 5.4), (-6.5, 112, 6), (6.5, 112, 6), (17, 121, 5.4)):
			p.oval(x + px, py, r + more, r * 1.2 + more, colour)
	p.oval(x - 4, 130, 6, 3.4, "#ffffff", opacity=0.6)
	drop(p, x, 62, 13, ("#ffffff", "#8fe8ff", "#2f8fe0"), LINE)
	for px in (19, 159):
		ink(p, f"M{px - 6} {foot - 8} L{px - 5} {foot - 46} L{px + 5} {foot - 46} L{px + 6} {foot - 8} Z",
			p.fade(*STONE), 2)
		ink(p, f"M{px - 10} {foot - 53} L{px + 10} {foot - 53} L{px + 7} {foot - 45} L{px - 7} {foot - 45} Z",
			p.fade(*GOLD), 1.8)
		p.disc(px, foot - 62, 17, p.glow(px, foot - 62, 17, 17, (0, "#e6fdff", 0.9), (1, "#6fd0ff", 0)))
		drop(p, px, foot - 64, 9, ("#ffffff", "#8fe8ff", "#2f8fe0"), LINE)
	steps(p, x, foot + 9, 40, 3, rise=4)


def furnace(p):
	"""A kiln of bricks with a mouth of fire, its chimney, and an anvil with a glowing blade."""
	x, foot = 92, 219
	p.oval(x + 6, foot - 6, 92, 17, DUSK, opacity=0.35)
	ink(p, "M146 130 L160 62 L186 62 L190 190 L146 196 Z", p.fade("#e08a72", "#a04a52", "#5f3060"), 2.4)
	for y in range(78, 180, 14):
		p.line(f"M{max(150, 160 - (y - 62) * 0.2):.0f} {y} L{186 + (y - 62) * 0.03:.0f} {y}", "#5a2444", 1.5,
			opacity=0.55)
	p.path("M178 64 L185 64 L189 190 L178 190 Z", DUSK, opacity=0.28)
	ink(p, "M155 52 L191 52 L188 65 L158 65 Z", p.fade(*STONE), 2.2)
	ink(p, "M16 205 C2 126 40 74 90 74 C140 74 176 126 164 205 C134 217 46 217 16 205 Z",
		p.fade("#ffc08f", "#d9745a", "#7d3a5a"), 2.6)
	p.path("M118 80 C160 96 176 146 163 205 C150 210 140 211 128 212 C150 160 146 112 118 80 Z", DUSK, opacity=0.25)
	for d in ("M34 118 C60 103 120 103 146 118", "M20 150 C34 144 42 142 50 141 M130 141 C140 142 150 145 160 150",
			"M16 180 L44 176 M136 176 L163 180", "M64 82 L60 107 M116 82 L120 107 M90 75 L90 105 M38 117 L30 146 M142 "
			"117 L150 146"):
		p.line(d, "#6d2a44", 1.8, opacity=0.5)
	p.line("M24 128 C34 100 56 82 84 78", "#ffe6c8", 4, opacity=0.65)
	p.disc(x - 2, 172, 66, p.glow(x - 2, 172, 66, 66, (0, "#ffd257", 0.85), (1, "#ff7a2a", 0)))
	ink(p, "M46 212 L46 168 C46 126 134 126 134 168 L134 212 Z", p.fade(*STONE), 2.4)
	ink(p, "M56 212 L56 170 C56 138 124 138 124 170 L124 212 C104 216 76 216 56 212 Z", p.fade("#7d1f2e", "#ff6a2a"),
		2.2)
	# The flames are in motion, here lie the coals.
	for k in range(7):
		p.oval(62 + k * 9.3, 208 - abs(3 - k) * 0.8, 8, 6.5, ("#ffb04a", "#ff7a2a", "#ffd873")[k % 3], stroke="#7d1f2e",
			stroke_width=1.6)
	# The sign over the mouth, and the anvil.
	ink(p, "M74 116 L106 116 L102 134 L78 134 Z", p.fade(*GOLD), 2)
	p.line("M90 119 L90 131 M84 120.5 L96 120.5", "#7d2f2a", 3.4)
	ink(p, "M154 222 L159 206 L147 201 L140 191 L194 191 L194 199 L180 204 L183 222 Z", p.fade("#e6eefc", "#8a9cc9",
		"#46558c"), 2.2)
	p.disc(168, 184, 22, p.glow(168, 184, 22, 22, (0, "#ffb04a", 0.8), (1, "#ff7a2a", 0)))
	ink(p, "M146 189 L182 183 L191 185 L183 190 L148 194 Z", p.fade("#fff6b0", "#ff8a2a"), 1.8)
	for k, (px, py) in enumerate(((8, 214), (24, 214), (16, 204))):
		ink(p, f"M{px - 9} {py + 5} L{px - 6} {py - 5} L{px + 6} {py - 5} L{px + 9} {py + 5} Z", p.fade("#fff6c8",
			"#ffc94a", "#b9722a"), 1.7)


def blossom(p, x, y, size):
	for turn in range(5):
		p.group(lambda g: g.path("M0 0 C-5 -4 -5 -10 0 -11 C5 -10 5 -4 0 0 Z", "#fff0f6"), x, y, size, turn=72 * turn)
	p.disc(x, y, 2.4 * size, "#ffd257")


def greenhouse(p):
	"""The blossoming tree that carries two eggs and lets them become one."""
	chance, x, foot = Random(5), 108, 230
	p.oval(x, foot - 4, 84, 15, DUSK, opacity=0.35)
	heads = ((36, 112, 31), (180, 112, 31), (58, 72, 35), (158, 72, 35), (108, 56, 39), (84, 104, 30), (132, 104, 30))
	for hx, hy, r in heads:
		p.disc(hx, hy, r + 2.4, LINE)
	ink(p, "M84 228 C94 200 92 176 74 150 C62 134 44 128 38 118 L50 112 C60 124 76 126 86 136 C84 122 84 112 80 98 L94 "
		"96 "
		"C96 112 100 120 108 124 C116 120 120 112 122 96 L136 98 C132 112 132 122 130 136 C140 126 156 124 166 112 "
		"L178 118 "
		"C172 128 154 134 142 150 C124 176 122 200 132 228 C118 234 98 234 84 228 Z", p.fade("#c98a72", "#8f5060",
		"#5a3160"), 2.4)
	for hx, hy, r in heads:
		p.disc(hx, hy, r, p.fade("#ffe0ea", "#ff9fc4", "#b964b4"))
	for hx, hy, r in heads:
		p.path(f"M{hx - r * 0.72} {hy - r * 0.1} C{hx - r * 0.62} {hy - r * 0.8} {hx + r * 0.1} {hy - r * 0.96} "
			f"{hx + r * 0.5} "
			f"{hy - r * 0.66} C{hx + r * 0.06} {hy - r * 0.74} {hx - r * 0.44} {hy - r * 0.52} {hx - r * 0.72} "
			f"{hy - r * 0.1} Z",
			"#ffffff", opacity=0.5)
		for _ in range(7):
			a, away = chance.uniform(0, 2 * pi), chance.uniform(0.3, 0.86) * r
			p.oval(round(hx + away * cos(a), 1), round(hy + away * sin(a), 1), 4.2, 2.8,
				chance.choice(("#ffd0e2", "#e27fb9", "#ffffff")), opacity=0.6)
	for bx, by in ((44, 66), (78, 40), (130, 36), (172, 78), (28, 106), (190, 116), (106, 80)):
		blossom(p, bx, by, chance.uniform(0.7, 0.95))
	# Two small eggs hang at the sides, vines of light lead into the large one.
	for side, colours in ((-1, ("#e6fff0", "#6fe0b4", "#2f8fa8")), (1, ("#fff3d0", "#ffc24a", "#e0703a"))):
		ex = x + side * 70
		p.line(f"M{ex} 134 C{ex - side * 6} 190 {x + side * 46} 196 {x + side * 24} 180", "#c9fbff", 3, opacity=0.75)
		p.line(f"M{ex} 118 L{ex} 136", LINE, 2.4)
		p.disc(ex, 154, 27, p.glow(ex, 154, 27, 27, (0, colours[1], 0.8), (1, colours[1], 0)))
		ink(p, f"M{ex} 135 C{ex + 11} 136 {ex + 15} 150 {ex + 14} 158 C{ex + 12} 172 {ex - 12} 172 {ex - 14} 158 "
			f"C{ex - 15} 150 "
			f"{ex - 11} 136 {ex} 135 Z", p.fade(*colours), 2)
		p.disc(ex - 5, 148, 3.2, "#ffffff", opacity=0.8)
	p.disc(x, 172, 46, p.glow(x, 172, 46, 46, (0, "#fffbe0", 0.95), (1, "#ffd873", 0)))
	ink(p, f"M{x} 140 C{x + 20} 142 {x + 27} 166 {x + 25} 180 C{x + 21} 204 {x - 21} 204 {x - 25} 180 C{x - 27} 166 "
		f"{x - 20} 142 "
		f"{x} 140 Z", p.fade("#ffffff", "#ffe9b0", "#ffb36a"), 2.6)
	p.path(f"M{x - 25} 176 L{x - 14} 168 L{x - 6} 177 L{x + 3} 167 L{x + 12} 177 L{x + 25} 169 C{x + 27} 176 {x + 25} "
		f"186 {x + 23} 189 "
		f"C{x + 12} 194 {x - 12} 194 {x - 23} 189 C{x - 25} 185 {x - 25.6} 180 {x - 25} 176 Z", "#ff8fa8", opacity=0.85)
	for side in (-1, 1):
		p.path(star(x + side * 9, 157, 5), "#ffc24a")
	p.oval(x - 11, 157, 4, 8, "#ffffff", opacity=0.85)
	ink(p, f"M{x - 36} 188 C{x - 20} 202 {x + 20} 202 {x + 36} 188 C{x + 34} 208 {x + 18} 214 {x} 214 C{x - 18} 214 "
		f"{x - 34} 208 "
		f"{x - 36} 188 Z", p.fade("#e0b07a", "#8f5a4a"), 2.2)
	for k in range(-3, 4):
		p.line(f"M{x + k * 9 - 4} {203 - abs(k) * 2} l8 5", "#6d3a3a", 1.8, opacity=0.7)
	for bx, size in ((66, 12), (150, 13), (42, 9), (174, 8)):
		bush(p, chance, bx, foot + 5, size, flowers="#ffd0e2")


def hall(p):
	"""The hall of the challenges: open doors between red columns, a golden shield, drums."""
	x, foot = 88, 209
	p.oval(x, foot - 2, 90, 13, DUSK, opacity=0.35)
	ink(p, f"M4 {foot - 12} L172 {foot - 12} L174 {foot} L2 {foot} Z", p.fade(*STONE), 2.2)
	block(p, 18, 158, 122, foot - 12, ("#7a3a5a", "#c9504a", "#8f2f50"))
	for wx in (43, 133):
		ink(p, f"M{wx - 13} 144 L{wx + 13} 144 L{wx + 13} 182 L{wx - 13} 182 Z", p.fade(*LIT), 2)
		p.line(f"M{wx - 4.4} 144 L{wx - 4.4} 182 M{wx + 4.4} 144 L{wx + 4.4} 182 M{wx - 13} 157 L{wx + 13} 157 "
			f"M{wx - 13} 170 "
			f"L{wx + 13} 170", "#a3442c", 1.5)
	ink(p, f"M{x - 22} {foot - 12} L{x - 22} 148 L{x + 22} 148 L{x + 22} {foot - 12} Z", p.fade("#ffb45a", "#fff0b0"),
		2.2)
	for side in (-1, 1):
		ink(p, f"M{x + side * 22} 148 L{x + side * 12} 153 L{x + side * 12} {foot - 7} L{x + side * 22} {foot - 12} Z",
			p.fade("#8f3a3a", "#5a1f3a"), 1.8)
	for cx in (18, 62, 114, 158):
		block(p, cx - 5.5, cx + 5.5, 120, foot - 11, ("#ff9a72", "#d8423f", "#8a2348"), 2)
		ink(p, f"M{cx - 8} {foot - 16} L{cx + 8} {foot - 16} L{cx + 8} {foot - 10} L{cx - 8} {foot - 10} Z",
			p.fade(*GOLD), 1.6)
	roof(p, x, 124, 87, 37, ("#8fe6e6", "#2f9cc4", "#1d4f9c"), 0.56)
	block(p, x - 37, x + 37, 66, 90, CREAM)
	for wx in (-27, 27):
		window(p, x + wx, 88, 11, 17, False)
	roof(p, x, 70, 60, 30, ("#8fe6e6", "#2f9cc4", "#1d4f9c"), 0.42)
	ink(p, f"M{x - 20} 74 C{x - 10} 74 {x - 4} 70 {x} 66 C{x + 4} 70 {x + 10} 74 {x + 20} 74 C{x + 22} 98 {x + 12} 110 "
		f"{x} 118 "
		f"C{x - 12} 110 {x - 22} 98 {x - 20} 74 Z", p.fade(*GOLD), 2.6)
	ink(p, f"M{x} 74 C{x + 5} 84 {x + 13} 88 {x + 11} 98 C{x + 9} 107 {x - 9} 107 {x - 11} 98 C{x - 12} 91 {x - 7} 89 "
		f"{x - 5} 84 "
		f"C{x - 3} 87 {x - 2} 88 {x - 1} 90 C{x + 1} 84 {x} 79 {x} 74 Z", p.fade("#ff8a5a", "#d02f3a"), 1.6)
	lantern(p, 30, 128, 0.85)
	lantern(p, 146, 128, 0.85)
	steps(p, x, foot + 8, 44, 3, rise=4)
	for dx in (16, 160):
		ink(p, f"M{dx - 13} {foot - 19} C{dx - 17} {foot - 10} {dx - 17} {foot - 4} {dx - 13} {foot + 5} C{dx - 6} "
			f"{foot + 9} {dx + 6} "
			f"{foot + 9} {dx + 13} {foot + 5} C{dx + 17} {foot - 4} {dx + 17} {foot - 10} {dx + 13} {foot - 19} Z",
			p.fade("#ff7a5a", "#a32a48"), 2)
		p.oval(dx, foot - 19, 13, 5, p.fade("#fffbe6", "#e6cba0"), stroke=LINE, stroke_width=2)


def name_plate():
	p = Picture(150, 42)
	p.box(8, 5, 134, 35, 17, DUSK, opacity=0.35)
	plate(p, 6, 2, 138, 35, 17, p.fade(*GOLD_RIM), p.fade("#3a55b4", "#1a2a72"), 2)
	p.box(14, 6, 122, 11, 6, "#ffffff", opacity=0.12)
	for x in (7, 143):
		drop(p, x, 19.5, 8)
	return p


def shrunk(house, size, x, foot):
	"""The house drawn smaller on the same foot, so that it leaves room for its plate."""
	return lambda p: p.group(house, x * (1 - size), foot * (1 - size), size)


HOUSES = (arena, shrunk(tower, 0.86, 99, 209), altar, furnace, shrunk(greenhouse, 0.92, 108, 230), hall)


def draw():
	for index, (house, (w, h), name) in enumerate(zip(HOUSES, SIZES, NAMES), 1):
		p = Picture(w, h)
		house(p)
		p.save(f"mainUI/res/house{index}")
		p = Picture(130, 34)
		p.text(name, 65, 17, 25, "#101c50", stroke="#101c50", stroke_width=150, stroke_linejoin="round")
		p.text(name, 65, 17, 25, p.fade("#ffffff", "#ffe9a0")).save(f"mainUI/font/btn{index}")
	name_plate().save("mainUI/font/bg")
