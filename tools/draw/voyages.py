"""What falls out of the sky on a voyage: a shower of gold, and the clouds that it strikes."""

from auras import GOLDEN
from effects import *
from strikes import glint
from style import GOLD


def shower(p, t, chance):
	"""Coins and dew fall and leave trails."""
	for i in range(16):
		x, late, size = chance.uniform(-70, 70), chance.uniform(0, 0.35), chance.uniform(5, 9)
		way = (t - late) / 0.62
		if not 0 < way < 1:
			continue
		y = -74 + 150 * way * way
		size *= min(1, 4 * way)
		needle(p, -pi / 2, 0, 34 * way + 8, 6, GOLDEN[1], x, y, opacity=0.55)
		p.oval(x, y, size * abs(cos(9 * way + i)) + 1.5, size, p.fade(*GOLD), stroke="#7a4312", stroke_width=1.4)
		if i % 3 == 0:
			p.path(glint(x + 5, y - 6, 7), "#ffffff")


def splash(p, t, chance):
	"""Clouds part in a ring of light."""
	light(p, 0, 20, 72 * rise(t), GOLDEN[1], 0.8 * fall(t), 0.5, heart="#ffffff")
	for delay_, colour in ((0, "#ffffff"), (0.2, "#bfeaff")):
		k = max(0, t - delay_)
		ring(p, 0, 26, 74 * rise(k), 10 * fall(k), colour, 0.9 * fall(k), 0.4)
	for i in range(12):
		a = -pi * (i + 0.5) / 12
		x, y = polar(a, 20 + 58 * rise(t) * chance.uniform(0.7, 1.1))
		p.disc(x, 26 + y * (1 - t) * 0.9 + 8 * t, 7 * fall(t), "#eaf8ff", opacity=0.85)


def draw():
	sheet("explore/drop2", (160, 176), 10, shower, first=0, prefix="drop_")
	sheet("explore/drop1", (160, 120), 10, splash, first=0, prefix="drop_")
