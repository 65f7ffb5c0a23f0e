"""The world map: five regions that float on a sea of cloud, and the tide of stars that leads from one to the next.

The land of a region stands in the middle of its picture, 118 below the upper edge; everything on it rises from there."""

from math import cos, pi, sin
from random import Random

from effects import light, ring, rise, sheet
from picture import Picture
from scenes import TIDE, karst, mist, pines, ribbon, smooth, sparkle, stars
from style import *
from towns import INKY, boat, cottages
from valley import gleams

W, H = 312, 252
X, Y = W / 2, 128


def ground(p, chance, rx, ry, depth, grass, rock, rim="#f6ffd0"):
	"""A floating piece of land: its rock hangs below in columns, its edge catches the light."""
	edge = [(X + rx * cos(a) * k, Y + ry * sin(a) * k) for a, k in ((2 * pi * i / 22, chance.uniform(0.97, 1.03))
		for i in range(22))]
	front = sorted(point for point in edge if point[1] > Y - ry * 0.1)
	low = []
	for i in range(15):
		u = 1 - i / 7
		reach = depth * (1 - abs(u) ** 2.2) * (chance.uniform(0.86, 1) if i % 2 else chance.uniform(0.55, 0.75))
		low.append((X + rx * 0.94 * u, Y + 4 + ry * 0.8 * (1 - u * u) ** 0.5 + reach))
	p.path(smooth(front) + " L" + " L".join(f"{x:.0f} {y:.0f}" for x, y in low) + " Z",
		p.fade((0, rock[0]), (0.45, rock[1]), (1, rock[2])), stroke=INKY, stroke_width=2, stroke_linejoin="round")
	for i in range(1, 14):
		(x, y), u = low[i], 1 - i / 7
		top = Y + ry * 0.95 * (1 - u * u * 0.88) ** 0.5
		p.path(f"M{x - 7:.0f} {top:.0f} L{x + 6:.0f} {top:.0f} L{x + 1:.0f} {top + (y - top) * 0.8:.0f} Z",
			rock[0] if i < 7 else rock[2], opacity=0.35)
	p.path(smooth([(x, y + 4) for x, y in edge], True), rock[2], stroke=INKY, stroke_width=2)
	p.path(smooth(edge, True), p.fade(*grass), stroke=INKY, stroke_width=1.6)
	p.path(smooth([(x, y - 2.5) for x, y in front]), stroke=rim, stroke_width=2.4, opacity=0.75, stroke_linecap="round")


def fall(p, x, y, w, length, colours=("#f2fdff", "#8fdcf5")):
	"""Water that falls over the edge of the land and becomes mist."""
	p.path(f"M{x - w / 2} {y} L{x + w / 2} {y} L{x + w * 0.6} {y + length} L{x - w * 0.6} {y + length} Z",
		p.fade((0, colours[0]), (0.6, colours[1], 0.9), (1, "#ffffff", 0)))
	for k in (-0.2, 0.15):
		p.line(f"M{x + w * k} {y + 2} l0 {length * 0.55}", "#ffffff", 1.6, opacity=0.8)


def bush_rows(p, rows, dark, light):
	"""Rows of tea bushes; a row is (x, y, half its width, how far it sags)."""
	for x, y, half, sag in rows:
		d = f"M{x - half} {y} Q{x} {y + sag} {x + half} {y}"
		p.path(d, stroke="#0c4a48", stroke_width=7, opacity=0.45, stroke_linecap="round")
		for colour, wide, up in ((dark, 8, -1.5), (light, 4.4, -3)):
			p.group(lambda g: g.path(d, stroke=colour, stroke_width=wide, stroke_linecap="round",
				stroke_dasharray="0.1 7.4"), 0, up)


def palm(p, x, y, size):
	p.line(f"M{x} {y} q{size * 0.16} {-size * 0.5} {-size * 0.05} {-size}", "#8a5a34", size * 0.12)
	top = (x - size * 0.05, y - size)
	for turn in (-160, -120, -60, -20, 20, 200):
		a = turn * pi / 180
		ex, ey = top[0] + cos(a) * size * 0.62, top[1] + sin(a) * size * 0.36 + size * 0.12
		p.path(f"M{top[0]:.1f} {top[1]:.1f} Q{(top[0] + ex) / 2:.1f} {min(top[1], ey) - size * 0.28:.1f} {ex:.1f} {ey:.1f} "
			f"Q{(top[0] + ex) / 2:.1f} {top[1] - size * 0.06:.1f} {top[0]:.1f} {top[1]:.1f} Z", "#2f9a6a", stroke="#14574a",
			stroke_width=0.9)


def tea_country(p, chance):
	for x, h, w in ((92, 92, 56), (136, 118, 64), (214, 84, 54)):
		karst(p, chance, x, Y - 4, h, w, ("#cdebc0", "#a5d6c4"), ("#3f86a0", "#6fb0b8"), "#cfeede", ("#24806c", "#7fce94"))
	ground(p, chance, 136, 50, 70, ("#b6f09a", "#6fd08a", "#3aa07a"), ("#a5bfc9", "#5a8398", "#2c5470"))
	pines(p, chance, 137, 14, 2, 12, "#17594f")
	bush_rows(p, ((86, 106, 38, 8), (84, 118, 48, 9), (84, 131, 54, 10), (92, 145, 52, 10)), "#23875f", "#a6ec86")
	# A brook comes from the rocks, passes below a bridge and falls over the edge.
	p.path("M176 96 C190 104 168 112 180 122 C196 134 210 146 204 171 L226 168 C226 146 214 132 200 120 C190 110 206 104 "
		"190 95 Z", p.fade("#e6fbff", "#5fc4ea"), stroke="#ffffff", stroke_width=1.4)
	fall(p, 215, 168, 21, 62)
	p.path("M172 136 C186 124 212 124 228 134 L228 141 C212 132 186 132 172 144 Z", p.fade("#f0c48a", "#a3603a"),
		stroke=INKY, stroke_width=1.6)
	cottages(p, ((238, 116, 36), (262, 128, 42), (150, 112, 32)), ("#fff8e6", "#e8cfa0"), "#3f7fc0")
	for x, lean in ((274, 4), (282, -3), (288, 5), (26, -4), (33, 3)):
		p.line(f"M{x} 140 q{lean} -24 {lean} -50", "#3f9a5c", 3.4)
		for up in (14, 26, 38, 48):
			p.path(f"M{x + lean * 0.7} {140 - up} q9 -8 17 0 q-9 5 -17 0 Z", "#63c474")
			p.path(f"M{x + lean * 0.7} {137 - up} q-9 -8 -17 0 q9 5 17 0 Z", "#3f9a5c")


def lent_islands(p, chance):
	ground(p, chance, 138, 52, 54, ("#f7e9bc", "#efd79a", "#d9b678"), ("#d9c4a0", "#7f93a8", "#2f5a80"), "#ffffff")
	water = [(X + 122 * cos(2 * pi * i / 16), Y + 43 * sin(2 * pi * i / 16)) for i in range(16)]
	p.path(smooth(water, True), p.fade("#a5f5ea", "#3cc4dc", "#1f8cc8"), stroke="#f2fffb", stroke_width=2.4)
	gleams(p, chance, (60, 104, 236, 160), 16)
	for x, y, w in ((96, 118, 78), (212, 112, 96), (150, 150, 56)):
		p.oval(x, y + 2, w * 0.55, w * 0.15, "#e0fffb", opacity=0.7).oval(x, y, w * 0.5, w * 0.13, "#f7e6b4")
		p.path(f"M{x - w * 0.4} {y} C{x - w * 0.34} {y - w * 0.3} {x - w * 0.06} {y - w * 0.22} {x + w * 0.02} {y - w * 0.36} "
			f"C{x + w * 0.18} {y - w * 0.44} {x + w * 0.34} {y - w * 0.2} {x + w * 0.4} {y} Z",
			p.fade("#a5ea8e", "#37a080"), stroke=INKY, stroke_width=1.6)
	cottages(p, ((184, 104, 30), (208, 100, 34), (234, 104, 32), (220, 114, 34)), ("#ffffff", "#dfe8ea"), "#ef6f4e")
	# The lighthouse.
	p.path("M92 66 L10 34 L10 78 Z", p.fade((0, "#fff0b0", 0), (1, "#fff0b0", 0.85), x=1, y=0))
	p.path("M85 96 L89 68 L103 68 L107 96 Z", "#f8fbfc", stroke=INKY, stroke_width=1.7)
	for y in (73, 85):
		p.path(f"M{88.4 - (y - 73) * 0.14} {y} L{103.6 + (y - 73) * 0.14} {y} L{104.6 + (y - 73) * 0.14} {y + 7} "
			f"L{87.4 - (y - 73) * 0.14} {y + 7} Z", "#e2503a")
	p.disc(96, 61, 22, p.glow(96, 61, 22, 22, (0, "#fff3b8", 0.9), (1, "#ffe08a", 0)))
	p.box(89, 55, 14, 13, 2, "#fff3b8", stroke=INKY, stroke_width=1.6)
	p.path("M86 56 C89 47 103 47 106 56 Z", "#e2503a", stroke=INKY, stroke_width=1.6)
	for x, y, size in ((128, 118, 15), (74, 116, 18), (166, 150, 17), (252, 112, 18)):
		palm(p, x, y, size * 1.7)
	boat(p, 138, 136, 0.72, "#ffb04a")
	boat(p, 256, 140, 0.55, "#ff7d5e")
	# The singing whale.
	p.path("M182 148 C184 134 208 132 216 146 C222 140 230 139 235 142 C231 149 227 154 216 155 C204 159 188 157 182 148 Z",
		p.fade("#7fb4ee", "#2f62ac"), stroke=INKY, stroke_width=1.5)
	p.disc(190, 147, 1.4, "#ffffff")
	p.line("M196 132 q-5 -11 -12 -9 M196 132 q2 -12 10 -10", "#ffffff", 2.4)
	fall(p, 90, 168, 20, 46)
	fall(p, 232, 166, 15, 40)


def kiln_plains(p, chance):
	def volcano(x, foot, h, w):
		p.oval(x, foot - h, w * 0.5, 38, p.glow(x, foot - h, w * 0.5, 38, (0, "#ffe6a0", 0.95), (1, "#ff9a5a", 0)))
		p.path(f"M{x - w * 0.62} {foot} C{x - w * 0.34} {foot - h * 0.3} {x - w * 0.2} {foot - h * 0.8} {x - w * 0.15} "
			f"{foot - h} L{x + w * 0.15} {foot - h} C{x + w * 0.2} {foot - h * 0.8} {x + w * 0.36} {foot - h * 0.3} "
			f"{x + w * 0.62} {foot} Z", p.fade("#b0566a", "#7a3448"), stroke=INKY, stroke_width=2)
		p.path(f"M{x + w * 0.15} {foot - h} C{x + w * 0.2} {foot - h * 0.8} {x + w * 0.36} {foot - h * 0.3} {x + w * 0.62} "
			f"{foot} L{x + w * 0.22} {foot} C{x + w * 0.1} {foot - h * 0.4} {x + w * 0.1} {foot - h * 0.7} {x + w * 0.06} "
			f"{foot - h} Z", "#4a2040", opacity=0.35)
		p.oval(x, foot - h, w * 0.15, 4.4, "#fff0a8", stroke="#e2503a", stroke_width=2.4)
		p.line(f"M{x - w * 0.04} {foot - h + 2} q{w * 0.1} {h * 0.2} {-w * 0.02} {h * 0.36} q{-w * 0.1} {h * 0.16} {w * 0.03} "
			f"{h * 0.34}", "#ff8a2a", 6).line(f"M{x - w * 0.04} {foot - h + 2} q{w * 0.1} {h * 0.2} {-w * 0.02} {h * 0.36} "
			f"q{-w * 0.1} {h * 0.16} {w * 0.03} {h * 0.34}", "#ffe08a", 2.4)
		for k, r in ((0, 9), (1, 13), (2, 17)):
			p.disc(x + 7 + k * 13, foot - h - 14 - k * 10, r, "#ffe6d0", opacity=0.55 - k * 0.13)
	volcano(118, Y - 4, 86, 150)
	ground(p, chance, 136, 50, 64, ("#ffc48a", "#e88a58", "#b8563e"), ("#b46a5a", "#7a3a46", "#44203c"), "#ffe6b0")
	# Glowing cracks, salt, kilns at work.
	for d in ("M40 130 L66 124 L78 134 L104 130", "M200 160 L214 148 L240 150 L258 140", "M120 168 L132 156 L152 160"):
		p.line(d, "#7a2a20", 4.6).line(d, "#ffb43c", 2)
	p.oval(76, 149, 34, 9, "#fff4ea", stroke="#e0a890", stroke_width=1.4)
	for x, y, s in ((62, 150, 8), (76, 153, 11), (92, 149, 7)):
		p.path(f"M{x - s} {y} L{x} {y - s * 1.2} L{x + s} {y} Z", p.fade("#ffffff", "#e8c4c4"), stroke=INKY, stroke_width=1.2)
	for x, y, s in ((188, 124, 0.62), (226, 120, 0.72), (162, 146, 0.72), (254, 138, 0.6)):
		def kiln(g):
			g.oval(0, 10, 30, 7, "#7a2a20", opacity=0.4)
			g.path("M-26 10 C-26 -20 -12 -30 -9 -52 L9 -52 C12 -30 26 -20 26 10 Z", g.fade("#ffb98a", "#b3583e"),
				stroke=INKY, stroke_width=2.4)
			g.path("M-9 10 L-9 -2 C-9 -13 9 -13 9 -2 L9 10 Z", g.fade("#fff0a0", "#ff7a2a"), stroke=INKY, stroke_width=2)
			for k, r in ((0, 8), (1, 11), (2, 14)):
				g.disc(k * 9 + 2, -62 - k * 13, r, "#fff4e6", opacity=0.6 - k * 0.14)
		p.group(kiln, x, y, s)
	cottages(p, ((206, 144, 34), (114, 142, 32), (232, 156, 34)), ("#ffe9c9", "#dcae80"), "#a8433a", "#ffd257")


def our_world(p, chance):
	for x, h, w in ((76, 92, 120), (128, 112, 130), (40, 58, 80)):
		p.path(f"M{x - w / 2} {Y - 2} L{x - w * 0.05} {Y - h} L{x + w * 0.05} {Y - h + 4} L{x + w / 2} {Y - 2} Z",
			p.fade("#8fb8dc", "#c4dde6"), stroke=INKY, stroke_width=1.8, stroke_linejoin="round")
		p.path(f"M{x - w * 0.05} {Y - h} L{x + w * 0.05} {Y - h + 4} L{x + w * 0.2} {Y - h * 0.64} L{x + w * 0.09} "
			f"{Y - h * 0.72} L{x + w * 0.01} {Y - h * 0.56} L{x - w * 0.1} {Y - h * 0.7} L{x - w * 0.19} {Y - h * 0.62} Z",
			"#ffffff")
	# The towers of a city, some windows lit.
	for x, w, h, colour in ((188, 20, 78, "#5a86c9"), (212, 24, 104, "#7fa8e0"), (238, 18, 70, "#5a86c9"), (256, 22, 50,
			"#7fa8e0")):
		p.box(x - w / 2, Y - h, w, h, 2, p.fade("#d5ecff", colour), stroke=INKY, stroke_width=1.8)
		for row in range(int(h / 10) - 1):
			for k in (-0.26, 0.26):
				p.box(x + w * k - 3, Y - h + 7 + row * 10, 5.6, 5, 1, chance.choice(("#fff0a0", "#fff0a0", "#3f6cb0")))
	p.line(f"M212 {Y - 104} l0 -18", INKY, 3).disc(212, Y - 123, 3, "#ff6a5a")
	ground(p, chance, 138, 50, 66, ("#d9f09a", "#9fd67a", "#6fae6a"), ("#c9b48f", "#8a7a80", "#44506e"))
	# The old wall climbs over the hills, a river runs through an old town.
	p.path("M22 124 C52 104 70 134 100 116 C122 104 134 122 156 112 L156 121 C134 132 122 114 100 127 C70 146 52 116 24 134 "
		"Z", p.fade("#f2e2c4", "#b89a78"), stroke=INKY, stroke_width=1.6)
	for x, y in ((56, 122), (104, 119), (150, 116)):
		p.box(x - 7, y - 16, 14, 18, 1, p.fade("#f7e9cc", "#c4a480"), stroke=INKY, stroke_width=1.5)
		p.path(f"M{x - 11} {y - 15} C{x - 6} {y - 17} {x - 5} {y - 21} {x} {y - 24} C{x + 5} {y - 21} {x + 6} {y - 17} {x + 11} "
			f"{y - 15} Z", "#c2493c", stroke=INKY, stroke_width=1.4, stroke_linejoin="round")
	p.path("M284 122 C240 128 252 146 214 146 C176 146 168 156 150 178 L176 178 C186 164 196 158 222 157 C262 154 254 136 "
		"290 132 Z", p.fade("#e2fbff", "#5fbce6"), stroke="#ffffff", stroke_width=1.3)
	fall(p, 163, 176, 24, 52)
	cottages(p, ((186, 139, 30), (212, 140, 32), (238, 134, 28), (232, 168, 34), (206, 171, 32)), ("#ffffff", "#dde6e6"),
		"#3f5f78")
	for x in (198, 224):
		p.oval(x, 137, 2.6, 3, "#ff6a4a")
	pines(p, chance, 72, 152, 4, 13, "#2a7a5c")
	pines(p, chance, 124, 152, 3, 11, "#2a7a5c")


def above_the_mist(p, chance):
	"""Nobody has been here yet: roofs behind cloud."""
	p.oval(X, 112, 140, 96, p.glow(X, 112, 140, 96, (0, "#fff4d0", 0.95), (0.5, "#d5c4ff", 0.5), (1, "#b9a5ff", 0)))
	def hall(x, y, size, colour):
		def draw_hall(g):
			for up, half, height in ((0, 40, 20), (28, 28, 17), (53, 17, 14)):
				g.box(-half * 0.68, -up - height, half * 1.36, height + 4, 0, colour)
				g.path(f"M{-half - 6} {-up - height + 3} C{-half * 0.7} {-up - height} {-half * 0.5} {-up - height - 7} "
					f"{-half * 0.34} {-up - height - 13} L{half * 0.34} {-up - height - 13} C{half * 0.5} {-up - height - 7} "
					f"{half * 0.7} {-up - height} {half + 6} {-up - height + 3} Z", colour)
			g.line("M0 -76 L0 -94", colour, 3)
		p.group(draw_hall, x, y, size)
	hall(100, 128, 0.8, "#a796e0")
	hall(214, 130, 0.72, "#a796e0")
	hall(156, 136, 1.12, "#7f6fc9")
	for x, y, s in ((70, 44, 8), (238, 34, 9), (262, 78, 6), (46, 92, 6)):
		sparkle(p, x, y, s, "#fff0b8")
	white = p.fade((0, "#ffffff"), (0.6, "#dcd5ff"), (1, "#a996e8"))
	for x, y, r in ((60, 140, 34), (104, 128, 30), (206, 126, 32), (252, 142, 34), (154, 136, 40), (28, 158, 24), (286, 160,
			22), (86, 168, 36), (140, 172, 40), (196, 172, 38), (238, 168, 32)):
		p.disc(x, y, r, white)
	for x, y, r in ((60, 140, 19), (206, 128, 18), (140, 168, 22), (246, 150, 17)):
		p.group(lambda g: g.line(CURL, "#8f7be0", 1.1, opacity=0.6), x, y, r / 10)


def heaven():
	"""The sea of cloud from morning at its foot to the stars above, and the way of the tide."""
	chance, p = Random(41), Picture(640, 1136)
	p.box(0, 0, 640, 1136, 0, p.fade((0, "#0a1550"), (0.2, "#2a3f9c"), (0.38, "#5f78d6"), (0.55, "#8fb0ee"),
		(0.72, "#a5dcf2"), (1, "#d5f5ea")))
	stars(p, chance, 150, (0, 60, 640, 480))
	for x, y, s in ((60, 170, 9), (566, 190, 8), (420, 130, 7), (600, 330, 7), (40, 400, 7)):
		sparkle(p, x, y, s, "#fff0b8")
	for y, colours in ((330, ("#6f80dc", "#8f9cec", "#5f78d6")), (500, ("#8fa5ec", "#aebcf5", "#86a0e8")),
			(660, ("#a9cdf5", "#c9e2fa", "#9cc4f0")), (820, ("#bfe8f5", "#dcf6fa", "#b4e2f2")),
			(980, ("#d2f5f2", "#f2fffc", "#c4ece8"))):
		mist(p, chance, y, colours, 6, 1.1, 0.25)
	# The tide runs from below each region to the next one and up into the sky.
	spine = [(-40, 1010, 26), (60, 980, 26), (200, 946, 25), (360, 900, 24), (500, 830, 23), (560, 770, 22), (500, 716, 21),
		(380, 690, 20), (240, 660, 19), (120, 606, 18), (110, 540, 17), (220, 510, 16), (380, 506, 15), (520, 470, 14),
		(552, 404, 13), (480, 366, 12), (360, 352, 11), (250, 326, 10), (150, 270, 9), (170, 200, 8), (300, 160, 7),
		(460, 130, 6), (680, 60, 5)]
	line = ribbon(p, spine, ((-1, 1, "#5f9cf5", 0.3), (-0.72, 0.8, "#8fd0ff", 0.45), (-0.36, 0.6, "#c4f0ff", 0.6),
		(0.05, 0.4, "#ffffff", 0.85)))
	for _ in range(240):
		x, y, nx, ny = line[int(chance.random() * (len(line) - 1))]
		side, along = chance.uniform(-1.3, 1.3), chance.uniform(-70, 70)
		length = max(1, (nx * nx + ny * ny) ** 0.5)
		p.disc(round(x + nx * side + ny / length * along), round(y + ny * side - nx / length * along),
			round(chance.uniform(0.8, 2.4), 1), chance.choice(("#ffffff", "#fff0b8", "#d8f6ff")),
			opacity=round(chance.uniform(0.5, 1), 2))
	return p


def beam(p, t, chance):
	"""A column of light above the region where the player is."""
	p.path("M-34 58 L-22 -62 L22 -62 L34 58 Z", p.fade((0, "#fff0b0", 0), (0.7, "#ffe08a", 0.4 + 0.12 * sin(2 * pi * t)),
		(1, "#fff6d0", 0.75)))
	for i in range(9):
		x, start, size = chance.uniform(-26, 26), chance.random(), chance.uniform(1.6, 3.4)
		up = (t + start) % 1
		p.disc(round(x * (1 - up * 0.3), 1), round(54 - up * 112, 1), round(size * sin(pi * up) + 0.1, 1), "#ffffff")


def ripple(p, t, chance):
	"""Rings of light that spread on the ground below it."""
	light(p, 0, 0, 40, "#ffd257", 0.7, 0.42)
	for phase in (0, 0.5):
		out = (t + phase) % 1
		ring(p, 0, 0, 12 + 56 * rise(out), 7 * (1 - out) + 1, "#ffe08a", 1 - out, 0.42)


def draw():
	sheet("team/teamLight", (76, 124), 12, beam, loops=True)
	sheet("team/teamCycle", (150, 66), 12, ripple, loops=True)
	heaven().save("map/res/world")
	for number, land in enumerate((tea_country, lent_islands, kiln_plains, our_world, above_the_mist), 1):
		p = Picture(W, H)
		land(p, Random(number * 7))
		p.save(f"map/res/region{number}")


if __name__ == "__main__":
	draw()
