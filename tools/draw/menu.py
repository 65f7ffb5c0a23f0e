"""The bars at the upper and lower edge of the screen, and the signs of the six main tabs."""

from panels import *
from people import LINE, TRAINERS
from signs import QUALITY


def bottom_bar():
	p = Picture(640, 116)
	p.box(0, 0, 640, 116, 0, p.fade((0, INK, 0), (0.16, INK, 0.5), (0.17, "#17396e"), (1, "#0a1538")))
	p.box(0, 18, 640, 3, 0, p.fade("#e2f7ff", "#3f8db4")).box(0, 21, 640, 2, 0, OUTLINE)
	for x in range(1, 6):
		p.box(x * 640 / 6 - 1, 34, 2, 66, 0, p.fade((0, EDGE, 0), (0.5, EDGE, 0.35), (1, EDGE, 0)))
	for x, flip in ((2, 1), (638, -1)):
		cloud(p, x, 2, 0.9, flip)
	drop(p, 320, 20, 9)
	return p


def tab_light():
	"""Behind the sign of the chosen tab."""
	p = Picture(108, 96)
	p.path("M8 96 L20 2 L88 2 L100 96 Z", p.fade((0, "#ffe9a0", 0.5), (1, "#ffe9a0", 0)))
	p.oval(54, 52, 50, 42, p.glow(54, 52, 50, 42, (0, "#ffd866", 0.6), (1, "#ffd866", 0)))
	return p.box(18, 0, 72, 3.5, 1.5, "#fff3c4")


def ink(p, d, fill, width=3.0):
	p.path(d, fill, stroke=LINE, stroke_width=width, stroke_linejoin="round")


def house(p):
	ink(p, "M16 38 L56 38 L56 62 L16 62 Z", p.fade("#fff4dc", "#e3bf8a"))
	ink(p, "M30 62 L30 48 C30 42 42 42 42 48 L42 62 Z", p.fade("#b3612f", "#7a3a1c"))
	ink(p, "M4 40 C12 36 22 22 27 10 L45 10 C50 22 60 36 68 40 C60 44 12 44 4 40 Z", p.fade("#5fb4ee", "#2468b0"))
	p.line("M22 30 C32 33 40 33 50 30", "#ffffff", 2.5, opacity=0.5)
	drop(p, 36, 9, 6)


def swords(p):
	for flip in (1, -1):
		def one(g):
			ink(g, "M-22 -28 L-12 -26 L18 12 L12 18 L-24 -18 Z", g.fade("#ffffff", "#9fc6e0"))
			ink(g, "M6 20 L20 6 L24 10 L10 24 Z", g.fade(*GOLD))
			ink(g, "M16 18 L18 16 L28 26 L25 29 Z", g.fade("#b3612f", "#7a3a1c"))
		p.group(one, 36, 36, flip, 1)


def paw_sign(p):
	for x, y, rx, ry in ((15, 32, 7.5, 10), (28, 19, 8, 11), (45, 19, 8, 11), (58, 32, 7.5, 10)):
		p.oval(x, y, rx, ry, p.fade("#ffcf8a", "#f08c3c"), stroke=LINE, stroke_width=3)
	ink(p, "M36 32 C48 32 58 46 56 55 C54 64 44 62 36 60 C28 62 18 64 16 55 C14 46 24 32 36 32 Z",
		p.fade("#ffcf8a", "#ef7f33"))


def land(p):
	ink(p, "M6 18 L26 10 L46 18 L66 10 L66 54 L46 62 L26 54 L6 62 Z", p.fade("#fff4dc", "#e6c893"))
	p.path("M26 10 L46 18 L46 62 L26 54 Z", "#c99a5a", opacity=0.35)
	ink(p, "M12 50 L24 28 L32 40 L40 24 L58 48 L46 54 L26 47 Z", p.fade("#7fd08a", "#2f8f6a"), 2.2)
	ink(p, "M52 34 C44 24 44 10 53 10 C62 10 62 24 54 34 Z", p.fade("#ff8d7a", "#d81f22"), 2.2)
	p.disc(53, 18, 3, "#ffffff")


def bag(p):
	p.line("M26 18 C26 4 46 4 46 18", LINE, 9).line("M26 18 C26 4 46 4 46 18", "#c8743a", 4)
	ink(p, "M14 24 C14 14 58 14 58 24 L62 58 C62 66 10 66 10 58 Z", p.fade("#e79a58", "#a3521f"))
	ink(p, "M14 24 C14 14 58 14 58 24 L59 36 C48 46 24 46 13 36 Z", p.fade("#ffbd7a", "#c96a2c"))
	ink(p, "M29 36 L43 36 L43 50 L29 50 Z", p.fade(*GOLD), 2.5)


def shop(p):
	ink(p, "M12 30 L60 30 L60 62 L12 62 Z", p.fade("#fff4dc", "#e3bf8a"))
	ink(p, "M20 42 L36 42 L36 62 L20 62 Z", p.fade("#5fb4ee", "#2468b0"), 2.2)
	for i in range(4):
		x = 6 + i * 15
		ink(p, f"M{x + (36 - x) * 0.16} 10 L{x + 15 + (21 - x) * 0.16} 10 L{x + 15} 30 C{x + 15} 40 {x} 40 {x} 30 Z",
			p.fade("#ff8d6a", "#d8412f") if i % 2 == 0 else p.fade("#ffffff", "#dbe6ee"), 2.5)
	p.disc(48, 50, 7.5, p.fade(*GOLD), stroke=LINE, stroke_width=2)


def tab_sign(sign_of, word):
	"""A sign with its word below, both readable on the dark bar and on the light of the chosen tab."""
	p = Picture(72, 72)
	p.group(sign_of, 10, 0, 0.72)
	p.text(word, 36, 59, 22, LINE, stroke=LINE, stroke_width=230, stroke_linejoin="round")
	return p.text(word, 36, 59, 22, "#ffffff")


def top_bar():
	"""The player's name on the left, money on the right."""
	p = Picture(640, 84)
	p.box(0, 0, 640, 84, 0, p.fade((0, "#132f60"), (0.84, "#0a1738"), (0.85, INK, 0.4), (1, INK, 0)))
	p.box(0, 69, 640, 2.5, 0, p.fade("#9be1ff", "#3f8db4"))
	return p


def money_field():
	p = Picture(170, 42)
	p.box(0, 0, 170, 42, 21, p.fade("#0c2a3c", "#5fa8c8"))
	return p.box(1.5, 1.5, 167, 39, 20, p.fade("#040a1e", "#12274e"))


def home_strip():
	"""Below the upper bar on the home screen; the sky goes on behind it."""
	p = Picture(640, 104)
	return p.box(0, 0, 640, 104, 0, p.fade((0, INK, 0.62), (0.7, INK, 0.38), (1, INK, 0)))


def battlefield():
	"""Behind the map where the player's pets fight."""
	p = Picture(216, 72)
	p.box(0, 0, 216, 72, 20, p.fade("#9be1ff", "#2f7299")).box(1.5, 1.5, 213, 69, 18.5, OUTLINE)
	return p.box(3, 3, 210, 66, 17, p.fade("#1d4a86", "#0a1738"))


def shelf():
	"""A calm ground for the small signs of the home screen."""
	p = Picture(628, 158)
	p.box(0, 0, 628, 158, 24, p.fade((0, EDGE, 0.55), (0.5, EDGE, 0.12), (1, EDGE, 0.05)))
	return p.box(1.5, 1.5, 625, 155, 22.5, p.fade((0, "#1b3a72", 0.72), (1, "#0a1538", 0.86)))


def job_badge(job):
	"""The sign of a trainer's kind: shield, leaf or flower."""
	p = Picture(48, 48)
	colours = (QUALITY[3], QUALITY[2], QUALITY[4])[job]
	p.disc(24, 24, 22, OUTLINE).disc(24, 24, 20.5, p.fade(*colours)).disc(24, 24, 17, p.fade(colours[2], colours[1]))
	if job == 0:
		p.path("M24 12 L34 16 C34 26 31 32 24 36 C17 32 14 26 14 16 Z", "#ffffff")
	elif job == 1:
		p.path("M13 33 C11 19 22 11 36 13 C37 27 28 36 16 34 L22 26 Z", "#ffffff")
	else:
		for turn in range(5):
			p.group(lambda g: g.path("M0 -2 C-8 -7 -7 -15 0 -16 C7 -15 8 -7 0 -2 Z", "#ffffff"), 24, 25, turn=72 * turn)
	return p


def portrait_ring():
	p = Picture(96, 96)
	p.disc(48, 48, 46, OUTLINE).disc(48, 48, 44, p.fade(*GOLD_RIM)).disc(48, 48, 40, OUTLINE)
	return p.disc(48, 48, 38.5, p.fade("#4fb0de", "#0f3d60"))


def job_portrait(job):
	return portrait_ring().group(TRAINERS[job][1], 48, 61, 0.42)


def draw():
	bottom_bar().save("menu/res/bar")
	tab_light().save("menu/res/light")
	tabs = ((house, "家园"), (swords, "战斗"), (paw_sign, "精灵"), (land, "地图"), (bag, "背包"), (shop, "商城"))
	for index, (sign_of, word) in enumerate(tabs, 1):
		tab_sign(sign_of, word).save(f"menu/res/tab{index}")
	top_bar().save("menuTitle/res/bar")
	money_field().save("menuTitle/res/money")
	home_strip().save("menuTitle/res/strip")
	battlefield().save("menuTitle/res/field")
	shelf().save("mainUI/res/shelf")
	Picture(72, 72).group(swords, 0, 0).save("menuTitle/res/fight")
	portrait_ring().save("commonUI/res/ring")
	for job in range(3):
		job_badge(job).save(f"icon/job/job{job + 1}")
		job_portrait(job).save(f"commonUI/res/role{job + 1}")
