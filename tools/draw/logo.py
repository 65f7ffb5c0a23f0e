"""The game's name as a picture, for both editions."""

from picture import Picture
from style import *

# Letter by letter: how far it stands from the middle, its height and its size.
PLACES = ((-172, 104, 136), (-58, 92, 122), (58, 104, 118), (172, 94, 138))


def logo(name, motto):
	p = Picture(520, 230)
	p.oval(260, 104, 258, 96, p.glow(260, 104, 258, 96, (0, "#bfeaff", 0.5), (0.6, "#5fb8f0", 0.22), (1, "#5fb8f0", 0)))
	cloud(p, 8, 96, 2.3)
	cloud(p, 512, 22, 2.0, -1)
	for colour, width, low in (("#04122c", 30, 6), ("#1f7fd0", 26, 0), ("#0a2c66", 17, 0)):
		for letter, (x, y, size) in zip(name, PLACES):
			p.text(letter, 260 + x, y + low, size, colour, True, stroke=colour, stroke_width=width * 1000 / size,
				stroke_linejoin="round")
	for letter, (x, y, size) in zip(name, PLACES):
		p.text(letter, 260 + x, y, size, p.fade((0, "#ffffff"), (0.42, "#fff6cf"), (0.52, "#ffd768"), (1, "#ffb53a")),
			True)
	cloud(p, 150, 150, 1.5, -1)
	cloud(p, 372, 150, 1.5)
	shadow(p, 140, 178, 240, 36, 18)
	plate(p, 140, 178, 240, 36, 18, p.fade(*GOLD_RIM), p.fade("#1a5a86", "#0c3655"), 2)
	p.text(motto, 260, 196, 19, "#fff3c4")
	drop(p, 260, 176, 9)
	for x, y, size in ((62, 30, 12), (470, 158, 10), (318, 22, 8)):
		p.path(star(x, y, size, size * 0.16, 4), "#fffbe0")
	return p


def draw():
	logo("云岚纪行", "牵着星星走一段夜路").save("icon/logo")
	logo("星潮往事", "牵着星星走一段夜路").save("icon/logo_2050")
