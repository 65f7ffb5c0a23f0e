"""Landscapes in layers: sky, the tide of stars, karst mountains that stand in mist, hills in front."""

from math import atan2, cos, exp, pi, sin
from random import Random

from picture import Picture
from style import *


def smooth(points, close=False):
	"""A path through all points without corners."""
	def text(x, y):
		return f"{round(x)} {round(y)}"
	n = len(points)

	def at(i):
		return points[i % n] if close else points[max(0, min(n - 1, i))]
	d = "M" + text(*points[0])
	for i in range(n if close else n - 1):
		(ax, ay), (bx, by), (cx, cy), (dx, dy) = at(i - 1), at(i), at(i + 1), at(i + 2)
		d += f" C{text(bx + (cx - ax) / 6, by + (cy - ay) / 6)} {text(cx - (dx - bx) / 6, cy - (dy - by) / 6)}"
		d += f" {text(cx, cy)}"
	return d + (" Z" if close else "")


def stars(p, chance, count, area, colour="#ffffff"):
	x0, y0, x1, y1 = area
	for _ in range(count):
		x, y, size = chance.uniform(x0, x1), chance.uniform(y0, y1), chance.uniform(0.5, 1.6)
		p.disc(round(x), round(y), round(size, 1), colour, opacity=round(chance.uniform(0.3, 0.9), 2))


def sparkle(p, x, y, size, colour="#ffffff"):
	p.disc(x, y, size, p.glow(x, y, size, size, (0, colour, 0.7), (1, colour, 0)))
	p.path(star(x, y, size, size * 0.1, 4), colour)


def ribbon(p, spine, bands):
	"""A band along a spine of (x, y, half width); bands are (from, to, colour, opacity) across it, -1 to 1."""
	line = []
	for i, (x, y, w) in enumerate(spine):
		ax, ay, _ = spine[max(0, i - 1)]
		bx, by, _ = spine[min(len(spine) - 1, i + 1)]
		length = max(1, ((bx - ax) ** 2 + (by - ay) ** 2) ** 0.5)
		line.append((x, y, -(by - ay) / length * w, (bx - ax) / length * w))
	for low, high, colour, strength in bands:
		edge = [(x + nx * high, y + ny * high) for x, y, nx, ny in line]
		back = [(x + nx * low, y + ny * low) for x, y, nx, ny in reversed(line)]
		p.path(smooth(edge + back, True), colour, opacity=strength)
	return line


TIDE = ((-1, 1, "#3a8fe0", 0.32), (-0.7, 0.8, "#4fb0f0", 0.38), (-0.34, 0.6, "#86d6fc", 0.45),
	(0.08, 0.42, "#d2f5ff", 0.6))


def curl(x, y, heading, size, side):
	"""The spine of a small breaking wave: it leaves (x, y) in a direction and rolls up to one side."""
	turn = heading - side * pi / 2
	cx, cy = x - size * cos(turn), y - size * sin(turn)
	spine = []
	for i in range(17):
		t = i / 16
		radius = size * (1 - 0.88 * t ** 0.9)
		spine.append((cx + radius * cos(turn + side * 8 * t), cy + radius * sin(turn + side * 8 * t),
			size * 0.24 * (1 - t) ** 0.8 + 0.8))
	return spine


def tide(p, chance, spine, curls):
	"""The tide of stars: a glowing wave across the sky that throws curls and drops of light."""
	for place, across, size, side in curls:
		(bx, by, _), (ax, ay, w) = spine[place - 1], spine[place]
		heading = atan2(ay - by, ax - bx)
		x, y = ax - sin(heading) * w * across, ay + cos(heading) * w * across
		ribbon(p, curl(x, y, heading, size, side), TIDE)
	line = ribbon(p, spine, TIDE)
	for _ in range(170):
		x, y, nx, ny = line[int(chance.random() * (len(line) - 1))]
		side, along = chance.uniform(-1, 1), chance.uniform(-40, 40)
		length = max(1, (nx * nx + ny * ny) ** 0.5)
		p.disc(round(x + nx * side + ny / length * along), round(y + ny * side - nx / length * along),
			round(chance.uniform(0.6, 2.2), 1), chance.choice(("#ffffff", "#d8f6ff", "#ffeeb8")),
			opacity=round(chance.uniform(0.4, 1), 2))


def karst(p, chance, x, foot, height, width, lit, shade, mist, leaves=None):
	"""One mountain of stone: steep, ledged, lit from the right, green on top, its foot lost in mist."""
	left, right = [], []
	for i in range(9):
		up = i / 8
		half = width / 2 * (1 - up ** 3) ** 0.55 * (0.84 + 0.36 * exp(-up * 3.5))
		ledge = 1.06 if i % 2 else 0.93
		left.append((x - half * ledge * chance.uniform(0.92, 1.06), foot - height * (up - (0.03 if i % 2 else 0))))
		right.append((x + half * (2 - ledge) * chance.uniform(0.92, 1.06),
			foot - height * (up + (0.03 if i % 2 and i < 8 else 0))))
	p.path(smooth(left + right[::-1][1:], True), p.fade((0, shade[0]), (0.55, shade[1]), (0.85, mist), (1, mist, 0)))
	crease = [(x + chance.uniform(-0.16, 0.08) * width * (1 - i / 9), py) for i, (_, py) in enumerate(right)]
	p.path(smooth(right + crease[::-1][1:], True), p.fade((0, lit[0]), (0.5, lit[1], 0.85), (0.9, mist, 0)))
	for _ in range(int(height / 26)):
		up = chance.uniform(0.12, 0.8)
		px = x + chance.uniform(-0.34, 0.34) * width
		p.line(f"M{round(px)} {round(foot - height * up)} q{round(chance.uniform(-5, 5))} {round(height * 0.06)} "
			f"{round(chance.uniform(-4, 6))} {round(height * 0.12)}", shade[0], 2.0, opacity=0.3)
	if leaves:
		top = left[6:] + right[:5:-1][1:]
		(ax, ay), (bx, by) = top[-1], top[0]
		fringe = [(ax + (bx - ax) * i / 8,
			ay + (by - ay) * i / 8 + height * chance.uniform(-0.02, 0.09)) for i in range(9)]
		p.path(smooth([(px + (px - x) * 0.12, py - 3) for px, py in top] + fringe, True),
			p.fade(leaves[1], leaves[0], x=-1, y=1))
		for px, py in fringe * 2 + top[2:-2]:
			r = width * chance.uniform(0.03, 0.065)
			p.oval(round(px + (x - px) * 0.1 + chance.uniform(-r, r)), round(py + r * 0.3), round(r * 1.5, 1),
				round(r, 1),
				leaves[px > x + width * 0.1])


def pines(p, chance, x, y, count, size, colour):
	"""A few flat-topped pines on a height."""
	for i in range(count):
		px, h = x + (i - (count - 1) / 2) * size * 0.9, size * chance.uniform(0.8, 1.35)
		p.line(f"M{round(px)} {round(y + 5)} q{round(h * 0.14)} {round(-h * 0.5)} 0 {round(-h)}", colour, size * 0.12)
		for part in (1, 0.72, 0.46):
			p.oval(round(px + chance.uniform(-0.2, 0.25) * size), round(y - h * part),
				round(size * (0.72 - part * 0.3), 1),
				round(size * 0.15, 1), colour)


def pavilion(p, x, y, size, dark="#12384c", light="#ffd98a"):
	"""A small open house with a curved roof and a lamp inside."""
	def draw(g):
		g.disc(0, -12, 30, g.glow(0, -12, 30, 30, (0, "#ffd98a", 0.7), (1, "#ffd98a", 0)))
		g.box(-11, -18, 22, 18, 0, light)
		for post in (-12, -4, 4, 11):
			g.box(post - 1, -18, 2.4, 19, 0, dark)
		g.box(-15, -2, 30, 4, 1, dark)
		for up, half in ((17, 21), (29, 13)):
			g.path(f"M{-half} {-up + 3} C{-half * 0.6} {-up} {-half * 0.35} {-up - 6} {-half * 0.22} {-up - 11} "
				f"L{half * 0.22} {-up - 11} "
				f"C{half * 0.35} {-up - 6} {half * 0.6} {-up} {half} {-up + 3} C{half * 0.5} {-up + 4} {-half * 0.5} "
				f"{-up + 4} {-half} {-up + 3} Z", dark)
		g.line("M0 -38 L0 -46", dark, 2)
	p.group(draw, x, y, size)


def mist(p, chance, y, colours, puffs=7, size=1.0, curls=0.7):
	"""A sea of cloud: round heads with a curl here and there, solid down to the lower edge."""
	for row, colour in enumerate(colours[:-1]):
		low = y + row * 26 * size
		d, x, heads = f"M-30 {p.height} L-30 {round(low)}", -30 - row * 40, []
		while x < p.width + 30:
			w = p.width / puffs * chance.uniform(0.55, 1.4)
			h = w * chance.uniform(0.3, 0.44)
			d += f" C{round(x - w * 0.04)} {round(low - h * 1.3)} {round(x + w * 0.86)} {round(low - h * 1.5)}"
			d += f" {round(x + w)} {round(low)}"
			heads.append((x + w * 0.5, low - h * 0.42, w * 0.2))
			x += w
		d += f" L{p.width + 60} {p.height} Z"
		p.path(d, p.fade((0, colour), (0.45, colours[-1])))
		for hx, hy, r in heads[row::2]:
			p.group(lambda g: g.line(CURL, "#ffffff", 1.0, opacity=curls), round(hx), round(hy), r / 10)


def travellers(p, x, y, size, dark="#0b2f3d", rim="#ffdf9e"):
	"""A trainer with a lantern on a staff, an otter, a sheep and a squirrel, seen from behind against the light."""
	shapes = (
		"M-64 0 C-70 -14 -67 -26 -60 -32 C-64 -40 -58 -48 -50 -48 C-42 -48 -37 -41 -40 -33 C-32 -26 -30 -12 -36 0 Z "
		"M-64 -2 C-74 2 -84 -2 -88 -10 C-80 -6 -72 -8 -64 -8 Z",
		"M-11 0 L-15 -38 C-16 -50 -10 -58 0 -58 C10 -58 16 -50 15 -38 L12 0 L4 0 L2 -16 L-1 -16 L-3 0 Z",
		"M-14 -66 C-17 -82 -8 -91 2 -90 C8 -96 14 -92 12 -87 C18 -80 16 -66 12 -62 C6 -55 -9 -55 -14 -66 Z",
		"M-13 -58 C-4 -50 6 -50 13 -58 L14 -50 C26 -52 36 -60 50 -56 C42 -50 34 -42 20 -44 C26 -38 30 -36 36 -38 C30 "
		"-30 18 -34 12 -46 C4 -43 -8 -44 -14 -50 Z",
		"M-27 0 L-22 -104 L-19 -104 L-23 0 Z M-15 -46 L-27 -36 L-24 -31 L-12 -36 Z",
		"M36 0 L36 -7 C28 -9 27 -18 33 -21 C30 -29 39 -35 45 -31 C50 -38 60 -36 62 -29 C70 -27 70 -17 64 -14 C67 -8 "
		"62 -5 58 -7 L58 0 L53 0 L52 -7 "
		"L42 -7 L41 0 Z M30 -28 C22 -27 20 -20 24 -17 C29 -19 31 -23 34 -26 Z",
		"M74 0 C70 -10 72 -18 78 -22 C76 -30 80 -36 84 -33 L88 -36 C92 -32 92 -24 89 -20 C92 -12 92 -6 88 0 Z M88 -2 "
		"C104 0 114 -12 110 -26 C107 -38 94 -38 95 -28 C100 -30 102 -22 98 -16 C95 -11 90 -10 88 -10 Z")

	def draw(g):
		g.disc(-20, -92, 46, g.glow(-20, -92, 46, 46, (0, "#ffe9a8", 0.9), (0.3, "#ffcf70", 0.4), (1, "#ffcf70", 0)))
		for d in shapes:
			g.group(lambda q: q.path(d, rim), 1.6, -1.4)
		for d in shapes:
			g.path(d, dark)
		g.path("M-26 -98 L-14 -98 L-12 -90 L-14 -82 L-26 -82 L-28 -90 Z", "#fff0b0", stroke=dark, stroke_width=2)
	p.group(draw, x, y, size)


def hill(p, points, top, foot):
	"""Ground from a line of points down to the lower edge."""
	d = smooth(points) + f" L{p.width} {p.height} L0 {p.height} Z"
	p.path(d, p.fade(top, foot))


def terraces(p, points, rows, gap, dark, light):
	"""Rows of round tea bushes along a slope, larger towards the front."""
	for row in range(rows):
		near = 1 + row * 0.16
		line = [(x, y + 12 + gap * row * (1 + row * 0.075) + 5 * sin(x / 50 + row)) for x, y in points]
		size = 9 * near
		p.path(smooth([(x, y + size * 0.4) for x, y in line]), stroke="#06303a", stroke_width=size * 1.1, opacity=0.5)
		for colour, wide, up in ((dark, 1.25, 0), (light, 0.7, -0.2)):
			p.path(smooth([(x - row * 7, y + size * up) for x, y in line]), stroke=colour, stroke_width=size * wide,
				stroke_linecap="round", stroke_dasharray=f"0.1 {round(size * 1.15, 1)}")


SPINE = ((720, 520, 60), (600, 548, 66), (470, 548, 68), (330, 520, 66), (200, 462, 62), (100, 376, 56),
	(48, 270, 48), (56, 168, 40),
	(122, 88, 32), (230, 46, 26), (350, 36, 21), (460, 48, 16), (544, 84, 11), (586, 140, 8))
CURLS = ((2, 0.5, 48, 1), (3, 0.6, 58, 1), (4, 0.55, 50, 1), (5, 0.6, 40, 1), (7, 0.5, 30, 1), (13, 0, 32, 1))


def start_screen():
	"""Daybreak above the tea fields: the tide of stars rolls in over the mountains of mist."""
	chance, p = Random(7), Picture(640, 1136)
	p.box(0, 0, 640, 1136, 0,
		p.fade((0, "#071a45"), (0.2, "#10397a"), (0.36, "#2b72ac"), (0.47, "#8cc0cf"), (0.54, "#ffdfa8"),
		(0.6, "#ffc08a")))
	stars(p, chance, 110, (0, 0, 640, 420))
	tide(p, chance, SPINE, CURLS)
	p.disc(420, 590, 300, p.glow(420, 590, 300, 300, (0, "#fff6d8", 1), (0.22, "#ffe2a0", 0.75), (1, "#ffc98a", 0)))
	p.disc(420, 590, 44, "#fffbe8")
	for i, (x, y, s) in enumerate(((606, 60, 11), (30, 60, 8), (596, 250, 7), (40, 470, 9), (610, 400, 8))):
		sparkle(p, x, y, s, "#ffffff" if i % 2 else "#fff0b8")
	far = (("#e9dcc0", "#cfdcd2"), ("#7fb0c9", "#a8cdd4"), "#ffe6c4")
	for x, h, w in ((30, 200, 110), (250, 130, 120), (150, 260, 100), (205, 170, 80), (610, 250, 110), (530, 150, 100)):
		karst(p, chance, x, 700, h, w, *far)
	mist(p, chance, 672, ("#ffe9cf", "#fff4e2", "#ffd9b0"), 8, 0.8)
	near = (("#b9d9a8", "#7fb5a8"), ("#22597a", "#3f7f98"), "#cfe6e2")
	leaves = ("#24706c", "#5fa98a")
	for x, h, w in ((112, 240, 100), (46, 340, 130), (500, 190, 96), (588, 380, 150), (180, 150, 90)):
		karst(p, chance, x, 810, h, w, *near, leaves)
	pavilion(p, 46, 476, 0.9)
	pines(p, chance, 590, 432, 3, 24, "#14524f")
	mist(p, chance, 770, ("#d8f0ee", "#f2fcf9", "#b9e0da"), 6)
	slope = [(-20, 850), (120, 826), (260, 836), (400, 872), (540, 884), (680, 850)]
	hill(p, slope, "#2f8a78", "#0a3440")
	terraces(p, slope, 9, 19, "#17695c", "#58b57c")
	travellers(p, 200, 842, 0.95)
	p.box(0, 880, 640, 256, 0, p.fade((0, "#04182a", 0), (1, "#04182a", 0.95)))
	return p


def moon_gate():
	"""Behind a person who is being chosen: a round gate of light on a terrace in the clouds, on home's evening."""
	chance, p = Random(5), Picture(640, 1136)
	p.box(0, 0, 640, 1136, 0,
		p.fade((0, "#121954"), (0.24, "#3340a0"), (0.46, "#7a64bc"), (0.62, "#d896b4"), (0.72, "#ffc9a0"), (1, "#12173f")))
	stars(p, chance, 90, (0, 0, 640, 420))
	tide(p, chance, [(x, y * 0.8 + 20, w * 0.7) for x, y, w in SPINE], [])
	for x, h, w in ((50, 330, 130), (590, 380, 140), (500, 190, 100), (150, 210, 110)):
		karst(p, chance, x, 800, h, w, ("#e8b8c4", "#b99ad0"), ("#4a4a98", "#7f6cb8"), "#e0b9d8",
			("#24706c", "#5fa98a"))
	p.disc(320, 490, 300, p.glow(320, 490, 300, 300, (0, "#ffffff", 0.9), (0.6, "#ffe6d0", 0.5), (1, "#ffc9a0", 0)))
	p.disc(320, 490, 214, "none", stroke=OUTLINE, stroke_width=20)
	p.disc(320, 490, 214, "none", stroke=p.fade(*BLUE_RIM), stroke_width=15)
	p.disc(320, 490, 202, p.fade((0, "#f4f0ff", 0.95), (0.55, "#fff2e2", 0.92), (1, "#ffd9c0", 0.85)))
	p.disc(320, 490, 190, "none", stroke="#ffffff", stroke_width=1.5, opacity=0.7)
	mist(p, chance, 720, ("#e4d0ee", "#fff2f4", "#b4a2dc"), 6)
	for flip in (1, -1):
		cloud(p, 320 + flip * 262, 610, 2.2, -flip)
	p.oval(320, 818, 330, 70, "#161b4c").oval(320, 802, 330, 70, p.fade(*BLUE_RIM)).oval(320, 804, 318, 62,
		p.fade("#4a5cb0", "#222a70"))
	p.oval(320, 804, 250, 46, "none", stroke=EDGE, stroke_width=2, opacity=0.6)
	mist(p, chance, 880, ("#5a5cae", "#3a4090", "#12173f"), 6, 1, 0.3)
	return p


def sunbeams():
	"""Beams that fall from the upper middle; they are added to what is behind them."""
	p = Picture(760, 1100)
	light = p.glow(380, 0, 1000, 1080, (0, "#fff3c0", 0.3), (0.5, "#ffe2a0", 0.11), (1, "#ffe2a0", 0))
	for left, right in ((60, 130), (170, 290), (330, 372), (430, 560), (610, 650)):
		p.path(f"M380 0 L{left} 1100 L{right} 1100 Z", light)
	return p


def drifting_cloud():
	p = Picture(420, 160)
	white = p.fade((0, "#ffffff", 0.95), (0.7, "#d5effa", 0.85), (1, "#a9d8ee", 0))
	p.path("M10 140 C20 118 60 122 74 104 C70 66 126 52 150 76 C160 20 250 14 266 66 C296 42 346 62 340 98 C366 96 "
		"396 116 414 140 Z", white)
	for x, y, size in ((214, 72, 3.0), (112, 98, 1.9), (308, 96, 1.8)):
		p.group(lambda g: g.line(CURL, "#7fc4e4", 0.9, opacity=0.8), x, y, size)
	return p


def draw():
	sunbeams().save("login/newres/shine")
	drifting_cloud().save("login/newres/cloud")
	start_screen().save("scene/res/main")
	moon_gate().save("scene/res/scene4")
