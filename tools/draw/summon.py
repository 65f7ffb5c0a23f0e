"""The light in which summoned pets arrive: the circle that opens, and the flash and the ring around each of them."""

from auras import GOLDEN
from effects import *
from strikes import glint

NIGHT_BLUE, SKY, ROSE = "#3a6bff", "#8fe6ff", "#ffb7f0"


def circle_opens(p, t, chance):
	"""A circle draws itself on the ground, turns faster and faster, and a column of light breaks out of it."""
	ground, opened, column = 120, rise(t, 0, 0.45), rise(t, 0.4, 0.85)
	end = max(0, (t - 0.8) / 0.2)
	light(p, 0, ground, 150 * opened, NIGHT_BLUE, 0.75, 0.4)
	p.group(lambda g: sign(g, t, opened), 0, ground, 1, 0.4)
	if column > 0:
		wide, high = 24 + 86 * column, 330 * column
		for k, colour, strength in ((1, NIGHT_BLUE, 0.3), (0.7, SKY, 0.45), (0.38, "#ffffff", 0.8)):
			fade = p.glow(0, 0, 10, 10, (0, colour, 1), (0.6, colour, 0.7), (1, colour, 0))
			p.group(lambda g: g.disc(0, 0, 10, fade, opacity=strength), 0, ground - high * 0.42, wide * k / 10,
				high * 0.62 / 10)
	for i in range(22):
		way, side, big = (t * 1.6 + chance.random()) % 1, chance.uniform(-1, 1), chance.uniform(5, 12)
		if way > opened + 0.1:
			continue
		x, size = 125 * side * (1 - 0.4 * way), big * min(1, 4 * way, 3 * (1 - way))
		p.path(glint(x, ground - 290 * way * opened, size + 0.3), (GOLDEN[1], SKY, ROSE)[i % 3])
	if end > 0:
		light(p, 0, 0, 160 * end, "#ffffff", 0.55 + 0.45 * end, 1.35)


def sign(g, t, opened):
	"""Two rings with a star of eight points between them, which turns."""
	turn = 2.2 * t * t * pi
	ring(g, 0, 0, 132 * opened, 5, SKY, 0.95)
	ring(g, 0, 0, 118 * opened, 2, "#ffffff", 0.8)
	ring(g, 0, 0, 56 * opened, 3, SKY, 0.9)
	for offset in (0, pi / 4):
		corners = [polar(turn + offset + i * pi / 2, 117 * opened) for i in range(4)]
		g.path(d(corners), "none", stroke=GOLDEN[1], stroke_width=3.2, stroke_linejoin="round", opacity=0.9)
	for i in range(8):
		x, y = polar(-turn + i * pi / 4, 86 * opened)
		g.path(glint(x, y, 11 * opened + 0.3), "#ffffff")


def waiting(p, t, chance):
	"""The circle as it waits for a summons: it turns slowly, and sparks rise from it."""
	light(p, 0, 38, 200, NIGHT_BLUE, 0.6, 0.38)
	p.group(lambda g: still_sign(g, t), 0, 38, 1.5, 0.55)
	for i in range(16):
		way, side, big = (t + chance.random()) % 1, chance.uniform(-1, 1), chance.uniform(4, 9)
		p.path(glint(170 * side, 58 - 150 * way, big * min(1, 4 * way, 3 * (1 - way)) + 0.3),
			(GOLDEN[1], SKY, "#ffffff")[i % 3])


def still_sign(g, t):
	turn = t * pi / 4
	for r, width, colour in ((132, 4, SKY), (120, 1.6, "#ffffff"), (58, 2.4, SKY)):
		ring(g, 0, 0, r, width, colour, 0.85)
	for offset in (0, pi / 4):
		g.path(d([polar(turn + offset + i * pi / 2, 119) for i in range(4)]), "none", stroke=GOLDEN[1], stroke_width=2.4,
			stroke_linejoin="round", opacity=0.8)
	for i in range(8):
		g.path(glint(*polar(-turn + i * pi / 4, 88), 10), "#ffffff")


def arrival(p, t, chance):
	"""Somebody steps out of the light."""
	away = fall(t, 0.25, 1)
	light(p, 0, 0, 78 * rise(t, 0, 0.3), SKY, 0.85 * away, heart="#ffffff")
	for i in range(12):
		angle = i * pi / 6 + 0.2
		reach = chance.uniform(56, 84) * rise(t, 0, 0.7)
		needle(p, angle, 18 + 44 * t, reach, 7 * away, (GOLDEN[1], "#ffffff")[i % 2], opacity=0.9)
		x, y = polar(angle + 0.26, reach * 0.94)
		p.path(glint(x, y, 7 * away + 0.2), (GOLDEN[1], ROSE)[i % 2])


def ripple(p, t, chance):
	"""Rings run over the ground around the feet."""
	for late, colour in ((0, "#ffffff"), (0.22, SKY), (0.44, GOLDEN[2])):
		way = (t - late) / (1 - late)
		if way > 0:
			ring(p, 0, 0, 84 * rise(way), 7 * (1 - way) + 0.6, colour, 1 - way * 0.75, 0.36)


def draw():
	sheet("lottery/lotteryMagic", (320, 440), 13, circle_opens, prefix="0_000", detail=1)
	sheet("lottery/circle", (440, 240), 12, waiting, detail=1, loops=True)
	sheet("lottery/effectEach", (180, 180), 7, arrival)
	sheet("lottery/YuanHuan", (180, 80), 6, ripple)
