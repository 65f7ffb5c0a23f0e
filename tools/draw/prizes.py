"""The wheels that prizes are won on: their sectors between a golden rim with lamps, and the pointer that turns."""

from math import cos, pi, sin

from picture import Picture
from style import CURL, GOLD_RIM, OUTLINE, number_text

MIDDLE = 240


def corner(radius, degrees):
	angle = degrees * pi / 180
	return f"{number_text(MIDDLE + radius * sin(angle))} {number_text(MIDDLE - radius * cos(angle))}"


def sector(place, count, radius=208):
	half, turn = 180 / count, place * 360 / count
	return f"M{MIDDLE} {MIDDLE} L{corner(radius, turn - half)} A{radius} {radius} 0 0 1 {corner(radius, turn + half)} Z"


def wheel(count):
	"""As many sectors as prizes, the first at the top."""
	p = Picture(480, 480)
	p.disc(MIDDLE, MIDDLE, 238, OUTLINE)
	p.disc(MIDDLE, MIDDLE, 235, p.fade(*GOLD_RIM))
	p.disc(MIDDLE, MIDDLE, 228, OUTLINE)
	p.disc(MIDDLE, MIDDLE, 226, p.fade("#7a2ca6", "#4b1a78", "#2a0e4a"))
	p.disc(MIDDLE, MIDDLE, 211, OUTLINE)
	light = p.glow(MIDDLE, MIDDLE, 208, 208, (0, "#0e4a72"), (0.6, "#2b8fc4"), (1, "#59bde8"))
	dark = p.glow(MIDDLE, MIDDLE, 208, 208, (0, "#06243a"), (0.6, "#0f4a70"), (1, "#1c6a98"))
	for place in range(count):
		p.path(sector(place, count), dark if place % 2 else light)
	for place in range(count):
		p.line(f"M{MIDDLE} {MIDDLE} L{corner(208, (place + 0.5) * 360 / count)}", "#ffdf7e", 2.4, opacity=0.75)
	p.disc(MIDDLE, MIDDLE, 209, "none", stroke=p.fade(*GOLD_RIM), stroke_width=4)
	return p


def lamps():
	"""They run around the rim while the pointer turns."""
	p, count = Picture(480, 480), 24
	for lamp in range(count):
		x, y = (float(v) for v in corner(219, lamp * 360 / count).split())
		p.disc(x, y, 9, p.glow(x, y, 9, 9, (0, "#ffe9a0", 0.8), (1, "#ffb52e", 0)))
		p.disc(x, y, 4.6, "#ffd257" if lamp % 3 else "#ffffff", stroke="#8f5213", stroke_width=1)
	return p


def light(count):
	"""Lies on the sector that the pointer shows."""
	p = Picture(480, 480)
	bright = p.glow(MIDDLE, MIDDLE, 208, 208, (0.2, "#fff6c8", 0), (0.7, "#ffdf7e", 0.4), (1, "#fff6c8", 0.75))
	return p.path(sector(0, count), bright)


def packet(word, size=100):
	"""A red packet with its golden seal."""
	p = Picture(100, 100, (size, size))
	paper, flap = p.fade("#ff5b48", "#d81f33", "#a80f2a"), p.fade("#ff8266", "#e0283a")
	p.box(20, 3, 60, 94, 7, paper, stroke=OUTLINE, stroke_width=2.5)
	p.box(23.5, 6.5, 53, 87, 4.5, "none", stroke="#ffcf6a", stroke_width=1.2, opacity=0.75)
	for x, y, turn in ((36, 78, 1), (64, 78, -1)):
		p.group(lambda g: g.line(CURL, "#ffcf6a", 1.3, opacity=0.6), x, y, turn * 1.25, 1.25)
	p.path("M21.3 9 C21.3 6 23 4.3 26 4.3 L74 4.3 C77 4.3 78.7 6 78.7 9 L78.7 30 C64 45 36 45 21.3 30 Z", flap)
	p.line("M21.3 30 C36 45 64 45 78.7 30", "#7a0a1c", 3.4, opacity=0.45)
	p.line("M21.3 29 C36 44 64 44 78.7 29", p.fade(*GOLD_RIM), 2)
	p.disc(50, 42, 17, "#7a0a1c", opacity=0.4).disc(50, 41, 16.4, OUTLINE).disc(50, 41, 15.2, p.fade(*GOLD_RIM))
	p.disc(50, 41, 12.6, p.fade("#ffe9a0", "#f3b23c"))
	return p.text(word, 50, 41, 17, "#b5151f")


def pointer():
	"""Points up and turns around its middle, in which the button stands."""
	p, m = Picture(240, 240), 120
	p.disc(m, m, 70, p.glow(m, m, 70, 70, (0.7, "#020a10", 0.55), (1, "#020a10", 0)))
	p.path(f"M{m} 8 L{m + 27} 78 L{m - 27} 78 Z", p.fade(*GOLD_RIM), stroke=OUTLINE, stroke_width=3, stroke_linejoin="round")
	p.path(f"M{m} 22 L{m + 13} 74 L{m} 70 Z", "#ffffff", opacity=0.35)
	p.disc(m, m, 56, OUTLINE)
	p.disc(m, m, 53.5, p.fade(*GOLD_RIM))
	p.disc(m, m, 45, OUTLINE)
	return p


def hub():
	"""The button in the middle of the pointer; it doesn't turn."""
	p, m = Picture(92, 92), 46
	p.disc(m, m, 45, OUTLINE)
	p.disc(m, m, 43, p.glow(m, 30, 52, 52, (0, "#ff9a52"), (0.6, "#e0452b"), (1, "#8c1626")))
	p.disc(m, m, 41, "none", stroke="#ffd9a6", stroke_width=1.6, opacity=0.7)
	return p.oval(m, 24, 27, 13, "#ffffff", opacity=0.22)


def draw():
	for count in (6, 8):
		wheel(count).save(f"commonUI/wheel/wheel{count}")
		light(count).save(f"commonUI/wheel/light{count}")
	lamps().save("commonUI/wheel/lamps")
	packet("福").save("icon/figure/packet")
	packet("抢", 220).save("redPacket/res/grab")
	pointer().save("commonUI/wheel/pointer")
	hub().save("commonUI/wheel/hub")
