"""The ten landscapes of the campaign's towns, as wide pictures for their cards, and the frame around them."""

from random import Random

from picture import Picture
from scenes import hill, karst, mist, pavilion, pines, stars, terraces
from style import *

W, H = 596, 172
INKY = "#17344a"


def sky(p, *colours, sun=None, light="#fffbe0"):
	# The horizon lies in the middle of the card.
	p.box(0, 0, W, H, 0, p.fade(*((i / (len(colours) - 1) * 0.62, colour) for i, colour in enumerate(colours))))
	if sun:
		x, y, r = sun
		p.disc(x, y, r * 5, p.glow(x, y, r * 5, r * 5, (0, light, 0.75), (1, light, 0)))
		p.disc(x, y, r, light)


def dusk(p, y):
	"""What lies below the horizon has little light left; what is drawn later has lamps of its own."""
	p.box(0, y, W, H - y, 0, p.fade((0, "#2a1f6a", 0), (0.3, "#2a1f6a", 0.26), (1, "#161650", 0.5)))


def cottages(p, places, walls, roof, window="#ffe08a"):
	"""Small houses with swung roofs; a place is (x, foot, width)."""
	for x, y, w in places:
		p.box(x - w * 0.4, y - w * 0.5, w * 0.8, w * 0.5, 0, p.fade(*walls), stroke=INKY, stroke_width=1.5)
		p.path(f"M{x - w * 0.62} {y - w * 0.44} C{x - w * 0.4} {y - w * 0.52} {x - w * 0.3} {y - w * 0.75} "
			f"{x - w * 0.22} {y - w * 0.84} "
			f"L{x + w * 0.22} {y - w * 0.84} C{x + w * 0.3} {y - w * 0.75} {x + w * 0.4} {y - w * 0.52} "
			f"{x + w * 0.62} {y - w * 0.44} Z", roof,
			stroke=INKY, stroke_width=1.5, stroke_linejoin="round")
		for k in (-0.17, 0.17):
			p.box(x + w * k - w * 0.08, y - w * 0.34, w * 0.16, w * 0.18, 1, window)
		p.oval(x, y - w * 0.24, w * 0.62, w * 0.4, p.glow(x, y - w * 0.24, w * 0.62, w * 0.4, (0, "#ffd98a", 0.5), (1, "#ffc05a", 0)))


def sea(p, y, colours, waves):
	p.box(0, y, W, H - y, 0, p.fade(*colours))
	for row in range(5):
		low, w = y + 10 + row * row * 4 + row * 8, 12 + row * 5
		wave = f"q{w // 2} -4 {w} 0 q{w // 2} 4 {w} 0"
		d = " ".join(f"M{x} {low + (x // w) % 3 * 2} {wave}" for x in range(row * 17 - 20, W, w * 5))
		p.line(d, waves, 1.6 + row * 0.4, opacity=0.6)


def boat(p, x, y, size, sail):
	def draw(g):
		g.path("M-22 -6 L22 -6 C18 6 -16 6 -22 -6 Z", g.fade("#c98a52", "#7a4226"), stroke=INKY, stroke_width=1.6)
		g.path("M-1 -8 L-1 -46 C16 -38 20 -22 18 -9 Z", g.fade("#ffffff", sail), stroke=INKY, stroke_width=1.6,
			stroke_linejoin="round")
		g.path("M-4 -10 L-4 -38 C-14 -30 -16 -20 -16 -10 Z", sail, stroke=INKY, stroke_width=1.6,
			stroke_linejoin="round")
	p.group(draw, x, y, size)


def tea_village(p, chance):
	sky(p, "#1c2a6b", "#6a5a98", "#f2b096", sun=(440, 46, 15))
	for x, h, w in ((60, 96, 70), (150, 60, 60), (540, 104, 76), (350, 44, 60)):
		karst(p, chance, x, 108, h, w, ("#f0c4b8", "#c0a0c8"), ("#5058a0", "#8470b0"), "#c89cb4")
	line = [(-20, 104), (140, 88), (330, 106), (480, 90), (620, 100)]
	hill(p, line, "#86cf85", "#2f8468")
	terraces(p, line, 5, 11, "#2f8f68", "#94dc84")
	dusk(p, 78)
	cottages(p, ((300, 118, 44), (346, 126, 52), (420, 112, 40)), ("#d9cce0", "#a894b8"), "#3a5a9c")


def bamboo_brook(p, chance):
	sky(p, "#14305e", "#4f8088", "#b9d0b8", sun=(300, 40, 12))
	mist(p, chance, 96, ("#8fb8b4", "#a9ccc4", "#5f9698"), 8, 0.5)
	for i in range(26):
		x = chance.choice((chance.uniform(0, 210), chance.uniform(390, 596)))
		lean = chance.uniform(-8, 8)
		colour = chance.choice(("#2f8a5c", "#4aa66a", "#1f6f58"))
		p.line(f"M{round(x)} 172 L{round(x + lean)} 0", colour, 5.0).line(f"M{round(x)} 172 L{round(x + lean)} 0",
			"#a6e08a", 1.2, opacity=0.6)
		for y in range(chance.randrange(14, 30), 160, 34):
			p.path(f"M{round(x + lean * (1 - y / 172))} {y} q14 -9 26 3 q-14 6 -26 -3 Z", colour)
	p.path("M270 96 C330 112 230 134 210 172 L410 172 C380 134 350 112 300 96 Z", p.fade("#eafcff", "#5fc0d8"),
		stroke="#ffffff", stroke_width=2)
	dusk(p, 60)
	p.path("M196 146 C250 108 350 108 404 146 L404 154 C350 122 250 122 196 154 Z", p.fade("#e6c893", "#9a6a3a"),
		stroke=INKY, stroke_width=1.8)
	for x in (226, 264, 300, 336, 374):
		p.line(f"M{x} {136 - (90 - abs(x - 300)) * 0.16} l0 -14", INKY, 2.6)


def mist_pass(p, chance):
	sky(p, "#18286a", "#6a70b0", "#ffd8c4", sun=(210, 70, 16))
	for x, h, w in ((50, 130, 90), (130, 90, 76), (330, 104, 80), (430, 112, 96), (550, 120, 90)):
		karst(p, chance, x, 150, h, w, ("#b9d9c8", "#8fc0c0"), ("#2a6288", "#5a98b0"), "#d9ecea",
			("#24706c", "#5fa98a"))
	pavilion(p, 430, 43, 0.5)
	pines(p, chance, 50, 24, 2, 12, "#14524f")
	mist(p, chance, 128, ("#c9bfe6", "#ece2f4", "#8f8cc8"), 8, 0.5)


def harbour(p, chance):
	sky(p, "#1a2a72", "#7a5a98", "#ffb48c", sun=(120, 44, 14))
	sea(p, 92, ("#7fd8e6", "#1f86b8"), "#eafcff")
	hill(p, [(330, 180), (380, 110), (470, 84), (620, 78)], "#8fd08a", "#3a8f78")
	dusk(p, 70)
	cottages(p, ((410, 112, 40), (456, 104, 46), (506, 104, 50), (560, 106, 52), (482, 136, 46), (540, 142, 54)),
		("#d9d0ea", "#a89cc8"), "#b8505a")
	p.line("M300 140 L420 140 M316 140 L316 160 M350 140 L350 160 M384 140 L384 160", INKY, 5)
	for x, y, size, sail in ((90, 132, 1.2, "#ff9f5a"), (190, 112, 0.8, "#ffd257"), (262, 150, 1.35, "#ff7d5e")):
		boat(p, x, y, size, sail)


def islands(p, chance):
	sky(p, "#16225e", "#6a5aa8", "#e0b0d8", sun=(480, 40, 14))
	sea(p, 84, ("#8ae6e0", "#2aa5c4", "#12709c"), "#ffffff")
	for x, y, w in ((90, 118, 130), (330, 104, 90), (500, 130, 150)):
		p.oval(x, y + 3, w * 0.62, w * 0.13, "#ffffff", opacity=0.5).oval(x, y, w * 0.56, w * 0.11, "#f5e2b0")
		p.path(f"M{x - w * 0.4} {y} C{x - w * 0.3} {y - w * 0.34} {x - w * 0.05} {y - w * 0.2} {x + w * 0.04} "
			f"{y - w * 0.4} C{x + w * 0.16} {y - w * 0.5} "
			f"{x + w * 0.32} {y - w * 0.2} {x + w * 0.42} {y} Z", p.fade("#8fdc8a", "#2a8f78"), stroke=INKY,
			stroke_width=1.6)
	dusk(p, 56)
	cottages(p, ((86, 112, 32), (484, 124, 40)), ("#d9d0ea", "#a89cc8"), "#3a5ab0")
	boat(p, 230, 138, 1.1, "#7fd0ff")
	p.path("M380 152 C384 132 414 130 424 148 C430 140 440 138 446 142 C440 150 436 156 424 158 C410 162 390 160 380 "
		"152 Z", p.fade("#6aa0d8", "#2a5a98"),
		stroke=INKY, stroke_width=1.6)
	p.line("M396 128 q-6 -12 -14 -10 M396 128 q2 -14 12 -12", "#ffffff", 3)


def lighthouse(p, chance):
	sky(p, "#0a1a44", "#2a5a98", "#7a9ac8")
	stars(p, chance, 50, (0, 0, W, 80))
	p.path("M452 36 L0 0 L0 64 Z", p.fade((0, "#ffe9a0", 0.1), (1, "#ffe9a0", 0.75), x=1, y=0))
	p.path("M468 36 L596 16 L596 66 Z", p.fade((0, "#ffe9a0", 0.75), (1, "#ffe9a0", 0.1), x=1, y=0))
	sea(p, 98, ("#2f6fa8", "#0a2a54"), "#a9d8f5")
	p.path("M380 150 C400 116 430 112 460 110 C500 112 530 124 556 150 Z", p.fade("#5a7a94", "#24405c"), stroke=INKY,
		stroke_width=1.8)
	p.path("M446 112 L451 48 L469 48 L474 112 Z", "#f4f8fa", stroke=INKY, stroke_width=1.8)
	for y in (58, 82):
		p.path(f"M{450 - (y - 48) * 0.06} {y} L{470 + (y - 48) * 0.06} {y} L{471 + (y - 48) * 0.08} {y + 12} "
			f"L{449 - (y - 48) * 0.08} {y + 12} Z", "#d8412f")
	p.box(450, 28, 20, 20, 3, "#fff0b0", stroke=INKY, stroke_width=1.8)
	p.path("M446 30 C450 20 470 20 474 30 Z", "#d8412f", stroke=INKY, stroke_width=1.8)
	for x, y, r in ((90, 128, 15), (160, 146, 19), (240, 122, 12)):
		p.path(f"M{x - r} {y} C{x - r} {y - r * 1.5} {x + r} {y - r * 1.5} {x + r} {y} Z",
			p.fade((0, "#ffd5f0", 0.95), (1, "#b98af5", 0.8)))
		for k in (-0.6, 0, 0.6):
			p.line(f"M{x + r * k} {y} q4 {r * 0.5} 0 {r}", "#e6c0ff", 2, opacity=0.8)


def kiln_town(p, chance):
	sky(p, "#7a3a5e", "#e8865a", "#ffd9a0", sun=(300, 66, 16))
	hill(p, [(-20, 110), (130, 92), (300, 112), (460, 96), (620, 108)], "#c97a50", "#7a3a30")
	for x, y, s in ((80, 128, 1.1), (200, 120, 0.8), (420, 124, 1.0), (530, 134, 1.25)):
		def kiln(g):
			g.path("M-26 10 C-26 -20 -12 -30 -9 -52 L9 -52 C12 -30 26 -20 26 10 Z", g.fade("#f0a57a", "#a3503a"),
				stroke=INKY, stroke_width=1.8)
			g.path("M-9 10 L-9 -2 C-9 -13 9 -13 9 -2 L9 10 Z", g.fade("#ffe08a", "#ff7a2a"), stroke=INKY,
				stroke_width=1.6)
			for k, r in ((0, 8), (1, 11), (2, 14)):
				g.disc(k * 9 + 2, -62 - k * 13, r, "#fff0e0", opacity=0.5 - k * 0.12)
		p.group(kiln, x, y, s)
	cottages(p, ((140, 140, 44), (270, 142, 50), (326, 148, 54), (478, 144, 44)), ("#ffe6c0", "#d9a878"), "#9c3f33",
		"#ffd257")


def salt_waste(p, chance):
	sky(p, "#2f2a5e", "#a8507a", "#ffb07a", sun=(470, 74, 17))
	for x, h, w in ((80, 80, 120), (200, 56, 110), (560, 70, 120)):
		p.path(f"M{x - w} 116 C{x - w * 0.4} {116 - h * 0.4} {x - w * 0.2} {116 - h} {x - w * 0.12} {116 - h} "
			f"L{x + w * 0.14} {116 - h} C{x + w * 0.24} {116 - h} "
			f"{x + w * 0.4} {116 - h * 0.4} {x + w} 116 Z", p.fade("#8a4a6a", "#c9706a"))
		p.oval(x, 116 - h, w * 0.5, h * 0.5,
			p.glow(x, 116 - h, w * 0.5, h * 0.5, (0, "#ffd27a", 0.75), (1, "#ff8a4a", 0)))
		p.oval(x + w * 0.01, 116 - h, w * 0.13, 4, "#ffe08a", stroke="#d9604a", stroke_width=2)
		p.line(f"M{x + w * 0.02} {116 - h} q{w * 0.1} {h * 0.2} {w * 0.04} {h * 0.34} q{-w * 0.04} {h * 0.14} "
			f"{w * 0.07} {h * 0.3}", "#ffb04a", 4)
	hill(p, [(-20, 112), (200, 118), (400, 108), (620, 116)], "#fff0e6", "#d9a5a0")
	for y in (122, 136, 154):
		p.line(f"M0 {y} L596 {y}", "#c98a94", 1.4, opacity=0.5)
	for x in range(-60, 700, 74):
		p.line(f"M{298 + (x - 298) * 0.55} 116 L{x} 172", "#c98a94", 1.4, opacity=0.5)
	dusk(p, 104)
	for x, y, s in ((130, 150, 20), (160, 154, 13), (380, 140, 15), (520, 156, 22)):
		p.path(f"M{x - s} {y} L{x} {y - s * 1.1} L{x + s} {y} Z", p.fade("#ffffff", "#e6c0c4"), stroke=INKY,
			stroke_width=1.4)


def wide_country(p, chance):
	sky(p, "#24306e", "#8a6a98", "#ffc08c", sun=(500, 44, 14))
	for x, h, w in ((70, 104, 130), (190, 84, 120), (320, 112, 150), (450, 70, 120), (570, 96, 130)):
		p.path(f"M{x - w / 2} 118 L{x - w * 0.06} {118 - h} L{x + w * 0.04} {118 - h} L{x + w / 2} 118 Z",
			p.fade("#5a68ac", "#a88cbc"))
		p.path(f"M{x - w * 0.06} {118 - h} L{x + w * 0.04} {118 - h} L{x + w * 0.2} {118 - h * 0.64} L{x + w * 0.08} "
			f"{118 - h * 0.72} L{x} {118 - h * 0.58} "
			f"L{x - w * 0.1} {118 - h * 0.7} L{x - w * 0.2} {118 - h * 0.62} Z", "#ffe8e4")
	hill(p, [(-20, 116), (160, 106), (360, 118), (620, 106)], "#f0cf8a", "#c98f4a")
	hill(p, [(-20, 150), (120, 128), (280, 150), (460, 132), (620, 152)], "#e0b066", "#9a6530")
	pines(p, chance, 90, 126, 3, 17, "#2a6a5a")
	p.line("M596 166 C480 150 420 160 330 146 C260 136 300 124 250 118", "#fff0cf", 6, opacity=0.8)
	dusk(p, 84)
	cottages(p, ((400, 134, 40), (444, 138, 44)), ("#d9c4c8", "#a88a98"), "#6a4652")


def river_town(p, chance):
	sky(p, "#1c2c68", "#7a6498", "#f0b8a8", sun=(300, 42, 13))
	p.box(0, 118, W, 54, 0, p.fade("#a5dce0", "#3a8aa0"))
	dusk(p, 118)
	for x in range(20, 600, 56):
		if not 230 < x < 370:
			cottages(p, ((x, 120, 58 if x % 3 else 66),), ("#d0cce4", "#9c98c0"), "#2c3a62")
	p.path("M200 124 C240 78 360 78 400 124 L400 134 L372 134 C350 98 250 98 228 134 L200 134 Z",
		p.fade("#e6edf0", "#94aab4"), stroke=INKY, stroke_width=1.8)
	for x in range(225, 380, 22):
		p.line(f"M{x} {112 - (1 - ((x - 300) / 100) ** 2) * 22} l0 -9", INKY, 2.2)
	for x in (60, 150, 460, 560):
		p.oval(x, 114, 5, 5.5, "#ff7a5a", stroke=INKY, stroke_width=1.2)
	boat(p, 300, 152, 0.9, "#ffd9a0")
	for y in (140, 152, 163):
		p.path(f"M0 {y} L596 {y}", stroke="#eafcff", stroke_width=1.8, stroke_linecap="round",
			stroke_dasharray="24 50", opacity=0.6)


def card_frame():
	p = Picture(W + 8, H + 8)
	p.box(4.5, 4.5, W - 1, H - 1, 11, "none", stroke=OUTLINE, stroke_width=9)
	return p.box(4.5, 4.5, W - 1, H - 1, 11, "none", stroke=p.fade(*BLUE_RIM), stroke_width=5)


def veil():
	"""Darkens a landscape where its card has texts."""
	p = Picture(W, H)
	p.box(0, 0, W, H, 8, p.fade((0, "#04172a", 0.76), (0.45, "#04172a", 0.66), (0.72, "#04172a", 0.34), (1, "#04172a", 0), x=1, y=0))
	return p.box(0, 0, W, H, 8, p.fade((0, INK, 0), (0.5, INK, 0), (1, INK, 0.4)))


def here():
	"""Marks the town where the idle battle runs, in the corner of its card."""
	p = Picture(128, 40)
	p.path("M0 0 L120 0 C124 0 128 4 128 8 L128 40 L22 40 Z", p.fade(*GOLD_RIM))
	return p.path("M5 0 L120 0 C123 0 126 3 126 7 L126 37.5 L24 37.5 Z", p.fade("#ffb648", "#d9701f"))


def draw():
	for number, town in enumerate((tea_village, bamboo_brook, mist_pass, harbour, islands, lighthouse, kiln_town,
			salt_waste, wide_country, river_town)):
		p = Picture(W, H)
		town(p, Random(number + 1))
		p.save(f"icon/copy/map_{100 + number}")
	card_frame().save("copy/res/frame")
	veil().save("copy/res/veil")
	here().save("copy/res/auto")
