"""What flies in battle: the casts, shots and hits of the five elements, and blows with bare claws."""

from effects import *


def flicker(t):
	"""Chance that differs from frame to frame."""
	return Random(round(t * 1000) + 7)


# ---- electric

def electric_charge(p, t, chance):
	"""Sparks run together from all sides until they burst."""
	wild = flicker(t)
	light(p, 0, 5, 24 + 26 * rise(t), ELECTRIC[2], 0.6)
	if t < 0.7:
		far = 48 * fall(t, -0.6, 0.95)
		for i in range(9):
			a = i * 2 * pi / 9 + t * 1.8 + wild.uniform(-0.2, 0.2)
			(x1, y1), (x2, y2) = polar(a, far, 0.92), polar(a + 0.5, far * 0.3, 0.92)
			bolt(p, x1, y1 + 5, x2, y2 + 5, 2.6, wild, kinks=4, wild=0.3)
		burst(p, 9 + 20 * t, ELECTRIC, 8, 0.5, wild, t)
	else:
		ring(p, 0, 5, 30 + 12 * rise(t, 0.7), 7 * fall(t, 0.6, 1.15), ELECTRIC[1])
		for i in range(8):
			a = i * pi / 4 + wild.uniform(-0.25, 0.25)
			(x1, y1), (x2, y2) = polar(a, 40 * (t - 0.6)), polar(a, 44)
			bolt(p, x1, y1 + 5, x2, y2 + 4, 4.4 * fall(t, 0.5, 1.2), wild)


def electric_storm(p, t, chance):
	"""Lightnings come down all around the creature and close it in."""
	wild = flicker(t)
	fade = fall(t, 0.7, 1.1)
	light(p, 0, 30, 52, ELECTRIC[1], 0.9 * fade, 0.34)
	ring(p, 0, 34, 40 * rise(t, 0, 0.5), 3 * fade, ELECTRIC[0], flat=0.28)
	for i in sorted(range(7), key=lambda i: sin(i * 2 * pi / 7 + t * 2)):
		x, depth = polar(i * 2 * pi / 7 + t * 2, 38, 0.28)
		if t > i * 0.07:
			bolt(p, x * 0.75, -47, x, 34 + depth, (3.6 + depth * 0.1) * fade, wild, kinks=6, wild=0.1)
	for i in range(6):
		p.path(glint(wild.uniform(-46, 46), wild.uniform(-40, 40), wild.uniform(3, 7) * fade), ELECTRIC[0], stroke=ELECTRIC[3],
			stroke_width=0.8)


def glint(x, y, r):
	"""A glint with four points."""
	return d([(x + a, y + b) for a, b in (polar(i * pi / 4 - pi / 2, r if i % 2 == 0 else r * 0.28) for i in range(8))])


def electric_hit(p, t, chance):
	"""A white crack with lightnings in all directions."""
	wild = flicker(t)
	light(p, 0, 0, 52 * fall(t, -0.1, 1.05), ELECTRIC[1], 0.85)
	r = 22 + 25 * rise(t, 0, 0.35)
	for i in range(7):
		a = i * 2 * pi / 7 + 0.2 + wild.uniform(-0.3, 0.3)
		near, far = r * max(0, t - 0.3) * 1.1, r * wild.uniform(0.8, 1.05)
		(x1, y1), (x2, y2) = polar(a, near), polar(a, far)
		bolt(p, x1, y1, x2, y2 * 0.92, 6 * fall(t, 0.1, 1.15), wild, kinks=4, wild=0.2)
	if t < 0.55:
		burst(p, 30 * fall(t, -0.4, 0.75), ELECTRIC, 8, 0.4, turn=t)


def thunder(p, t, chance):
	"""A lightning from the sky down to the creature's feet; its frame is tall."""
	wild, foot, top = flicker(t), 74, -88
	width = (6, 11, 9, 11, 7, 4, 2)[int(t * 7)]
	if t < 0.8:
		light(p, 0, foot - 4, 48, ELECTRIC[1], 0.95, 0.34)
		p.path(d([(-9, top), (9, top), (26, foot), (-26, foot)]), p.fade((0, ELECTRIC[1], 0.1), (1, ELECTRIC[1], 0.6)))
	for _ in range(2):
		y, side = wild.uniform(-55, 25), wild.choice((-1, 1))
		bolt(p, 0, y, side * wild.uniform(24, 42), y + wild.uniform(18, 40), width * 0.4, wild, kinks=4)
	bolt(p, wild.uniform(-12, 12), top, 0, foot, width, wild, kinks=7, wild=0.085)
	for i in range(6):
		x, y = polar(i * pi / 3 + 0.3, 46 * rise(t, -0.2, 0.5), 0.28)
		bolt(p, 0, foot - 2, x, foot - 2 + y, width * 0.4, wild, kinks=4)


def electric_shot(p, t, chance):
	wild = flicker(t)
	for i in range(4):
		bolt(p, 22, wild.uniform(-5, 5), -42 + 7 * i, wild.uniform(-12, 12), 3.6, wild, kinks=6, wild=0.09)
	light(p, 26, 0, 18, ELECTRIC[1], 0.95)
	burst(p, 15, ELECTRIC, 7, 0.5, wild, t * 3)


# ---- fire

def fire_charge(p, t, chance):
	"""A ring of flames leaps up around the feet."""
	high = rise(t, 0, 0.6) * fall(t, 0.55, 1.15)
	light(p, 0, 22, 50 * high + 8, FIRE[2], 0.75, 0.62)
	wild = flicker(t)
	for i in sorted(range(11), key=lambda i: sin(i * 2 * pi / 11)):
		x, y = polar(i * 2 * pi / 11 + t * 0.8, 37, 0.3)
		flame(p, x, 34 + y, 15, (22 + chance.uniform(0, 14)) * high + 4 + wild.uniform(0, 5), wild.uniform(-5, 5))
	embers(p, t, chance, 12)


def embers(p, t, chance, count, foot=34.0, wide=42.0, high=74.0):
	for _ in range(count):
		x, late, size = chance.uniform(-wide, wide), chance.uniform(0, 0.5), chance.uniform(1.2, 2.8)
		way = (t - late) / 0.6
		if 0 < way < 1:
			p.disc(x * (1 - 0.2 * way), foot - high * way, size * (1.2 - way), FIRE[1], stroke=FIRE[3], stroke_width=0.8)


def fire_column(p, t, chance):
	"""The creature stands in a column of fire that turns about it."""
	high, wild = rise(t, 0, 0.5) * fall(t, 0.7, 1.12), flicker(t)
	light(p, 0, 8, 53 * high + 4, FIRE[3], 0.6)
	for row in range(4):
		y, r = 38 - row * 17 * high, 24 + row * 5
		for i in range(5):
			a = i * 2 * pi / 5 + t * 7 + row * 0.9
			x, depth = polar(a, r, 0.26)
			flame(p, x, y + depth, 15 + row * 2, 24 * high + wild.uniform(0, 7), -sin(a) * 12, layers=3 + (depth > 0))
	embers(p, t, chance, 16, high=84)


def fire_hit(p, t, chance):
	"""A fireball that bursts into tongues and smoke."""
	r = 16 + 26 * rise(t, 0, 0.6)
	for i in range(7):
		x, y = polar(i * 2 * pi / 7 + 0.4, r * 0.95, 0.9)
		puff(p, x, y - 8 * t, 12 * rise(t, 0.1, 0.6) * fall(t, 0.4, 1.1), *SMOKE)
	light(p, 0, 0, 50 * fall(t, -0.2, 1.02), FIRE[2], 0.8)
	for i in range(10):
		a = i * 2 * pi / 10 + chance.uniform(-0.2, 0.2)
		needle(p, a, r * 0.3 + 18 * t, r * chance.uniform(0.95, 1.2) + 3, 12 * fall(t, 0.1, 0.95), FIRE[3])
		needle(p, a, r * 0.3 + 18 * t, r * 0.92, 7 * fall(t, 0.1, 0.9), FIRE[1])
	if t < 0.7:
		burst(p, 33 * fall(t, -0.2, 0.85), FIRE, 10, 0.62, turn=t)


def eruption(p, t, chance):
	"""Flames shoot up out of the ground."""
	high, wild = rise(t, 0, 0.4) * fall(t, 0.5, 1.15), flicker(t)
	foot = 44
	light(p, 0, foot, 52, FIRE[3], 0.75 * fall(t, 0.5, 1.1), 0.34)
	for i in range(5):
		puff(p, (i - 2) * 17, foot - 70 * rise(t, 0.2) + abs(i - 2) * 9, 12 * rise(t, 0.3) * fall(t, 0.6, 1.1), *SMOKE)
	for x, w, h in ((-30, 24, 42), (30, 24, 44), (-16, 30, 66), (17, 30, 62), (0, 38, 88)):
		flame(p, x, foot, w * (0.6 + 0.4 * high), h * high + 3, wild.uniform(-6, 6))
	ring(p, 0, foot, 20 + 32 * rise(t), 3.5 * fall(t, 0, 0.9), FIRE[1], flat=0.25)
	embers(p, t, chance, 14, foot, 44, 88)


def fire_shot(p, t, chance):
	wild = flicker(t)
	def tail(g):
		for x, w, h in ((-9, 15, 52), (9, 15, 50), (0, 27, 66)):
			flame(g, x, 0, w, h + wild.uniform(-5, 5), wild.uniform(-4, 4))
	p.group(tail, 31, 0, turn=-90)
	light(p, 27, 0, 17, FIRE[2], 0.6)
	p.disc(29, 0, 11, FIRE[2], stroke=FIRE[3], stroke_width=1.6).disc(30, 0, 8, FIRE[1]).disc(31, -0.5, 4.5, FIRE[0])


# ---- water

def ribbon(p, points, width, colours=WATER):
	"""A band of water that is thin at both ends."""
	count = len(points)
	left, right = [], []
	for i, (x, y) in enumerate(points):
		a, b = points[max(0, i - 1)], points[min(count - 1, i + 1)]
		length = ((b[0] - a[0]) ** 2 + (b[1] - a[1]) ** 2) ** 0.5 or 1
		w = width * sin(pi * i / (count - 1)) / 2
		nx, ny = -(b[1] - a[1]) / length * w, (b[0] - a[0]) / length * w
		left.append((x + nx, y + ny))
		right.append((x - nx, y - ny))
	p.path(d(left + right[::-1]), colours[2], stroke=colours[3], stroke_width=1.6, stroke_linejoin="round")
	p.path(d(left + points[::-1]), colours[1])


def spray(p, t, chance, count, foot=0.0, wide=46.0, high=46.0, size=4.0):
	"""Drops that are thrown up and fall again."""
	for i in range(count):
		a, power, r = chance.uniform(-1, 1), chance.uniform(0.6, 1), chance.uniform(0.5, 1) * size
		x, y = wide * a * (0.3 + 0.7 * t), foot - 4 * high * power * t * (1 - t)
		drop(p, x, y, r * fall(t, 0.4, 1.2), atan2(-4 * high * power * (1 - 2 * t), wide * a * 0.7))


def water_swirl(p, t, chance):
	"""Two bands of water wind up around the creature."""
	high = rise(t, 0, 0.8)
	show = fall(t, 0.7, 1.08)
	light(p, 0, 30, 46, WATER[2], 0.6 * show, 0.3)
	for band in range(2):
		points = []
		for i in range(17):
			k = i / 16
			x, depth = polar(band * pi + t * 6 + k * 5.2, 22 + 20 * k, 0.25)
			points.append((x, 36 - 62 * k * high + depth))
		ribbon(p, points, 11 * show)
	spray(p, t, chance, 10, 20, 44, 34)


def water_tide(p, t, chance):
	"""Rings of waves rise from the ground and close to a bubble around the creature."""
	show = fall(t, 0.72, 1.1)
	r = 44 * rise(t, 0, 0.6)
	light(p, 0, 2, r * 1.08, WATER[2], 0.5 * show)
	p.disc(0, 2, r, WATER[2], opacity=0.28 * show)
	ring(p, 0, 2, r, 3, WATER[3], 0.8 * show)
	ring(p, 0, 2, r - 2, 1.6, WATER[0], show)
	if r > 12:
		p.line(f"M{-r * 0.66:.1f} {-r * 0.3:.1f} A{r * 0.75:.1f} {r * 0.75:.1f} 0 0 1 {-r * 0.1:.1f} {-r * 0.72:.1f}", WATER[0], 4,
			opacity=0.9 * show)
	for i in range(3):
		k = (t * 1.6 + i / 3) % 1
		ring(p, 0, 36 - 66 * k, 20 + 22 * sin(pi * k), 4 * sin(pi * k) * show, WATER[1], flat=0.25)
	spray(p, t, chance, 9, 30, 46, 40)


def splash(p, t, chance):
	"""A crown of water; the last frames are drops and a ring on the ground."""
	high = rise(t, 0, 0.3) * fall(t, 0.25, 0.72)
	foot = 14
	ring(p, 0, foot + 4, 14 + 38 * rise(t), 5 * fall(t, 0.3, 1.05), WATER[2], 0.9, 0.3)
	ring(p, 0, foot + 4, 14 + 38 * rise(t) - 1, 1.8 * fall(t, 0.3, 1.05), WATER[0], 1, 0.3)
	if high > 0.05:
		light(p, 0, 0, 48, WATER[2], 0.55 * high)
		points = []
		for i in range(15):
			a = pi + pi * i / 14
			out = 26 + 20 * rise(t, 0, 0.5)
			points.append((out * cos(a) * (1.1 if i % 2 else 0.72), foot + (40 * high * (1 if i % 2 else 0.42)) * sin(a) - 2))
		for k, colour in ((1.0, WATER[3]), (0.88, WATER[2]), (0.62, WATER[1]), (0.36, WATER[0])):
			p.path(loop([(x * k, foot + (y - foot) * k) for x, y in points] + [(20 * k, foot + 6), (-20 * k, foot + 6)]), colour)
	spray(p, t, chance, 14, 10, 48, 48, 4.6)


def geyser(p, t, chance):
	"""A wave rears up, curls over and runs out."""
	foot, high = 44, rise(t, 0, 0.35) * fall(t, 0.5, 1.05)
	ring(p, 0, foot - 2, 26 + 26 * rise(t), 5 * fall(t, 0.4, 1.05), WATER[1], 0.9, 0.16)
	if high > 0.04:
		for side in (-1, 1):
			def wave(g):
				h = 84 * high
				body = (f"M-8 0 C-4 {-h * 0.5:.1f} 2 {-h * 0.9:.1f} 22 {-h:.1f} C38 {-h * 1.04:.1f} 48 {-h * 0.84:.1f} 46 {-h * 0.66:.1f} "
					f"C40 {-h * 0.78:.1f} 28 {-h * 0.74:.1f} 27 {-h * 0.52:.1f} C26 {-h * 0.3:.1f} 38 {-h * 0.1:.1f} 50 0 Z")
				g.path(body, g.fade(WATER[1], WATER[2], WATER[3]), stroke=WATER[4], stroke_width=1.6, stroke_linejoin="round")
				g.line(f"M2 -3 C5 {-h * 0.5:.1f} 10 {-h * 0.82:.1f} 26 {-h * 0.9:.1f}", WATER[0], 3, opacity=0.85)
				g.line(f"M14 -3 C14 {-h * 0.4:.1f} 16 {-h * 0.6:.1f} 24 {-h * 0.74:.1f}", WATER[1], 2, opacity=0.8)
				for x, y, r in ((22, 1.0, 6), (34, 1.0, 6.5), (43, 0.88, 5.5), (46, 0.7, 4)):
					g.disc(x, -h * y, r * high + 1, WATER[0])
			p.group(wave, 0, foot, side, 1)
		p.path(loop([(-14, foot), (-9, foot - 58 * high), (0, foot - 90 * high), (9, foot - 58 * high), (14, foot)]),
			p.fade(WATER[0], WATER[1], WATER[2]), opacity=0.9)
	spray(p, t, chance, 16, foot - 20, 50, 62, 4.6)


def water_shot(p, t, chance):
	wild = flicker(t)
	for i in range(3):
		points = [(30 - 9 * k, (i - 1) * 7 * (1 - k / 9) + 4 * sin(k * 0.9 + t * 6 + i * 2)) for k in range(9)]
		ribbon(p, points, 9)
	p.disc(29, 0, 12, WATER[2], stroke=WATER[3], stroke_width=2).disc(31, -1, 8, WATER[1]).oval(33, -5, 4, 2.6, WATER[0])
	for _ in range(4):
		p.disc(wild.uniform(-42, 5), wild.uniform(-13, 13), wild.uniform(1, 2.4), WATER[1], stroke=WATER[3], stroke_width=0.8)


# ---- earth

def dust(p, t, chance, count, foot, wide, r):
	for i in range(count):
		a = chance.uniform(-1, 1)
		x = wide * a * (0.5 + 0.5 * rise(t))
		puff(p, x, foot + abs(a) * 3 - 13 * t * chance.uniform(0.3, 1),
			r * chance.uniform(0.7, 1.1) * rise(t, 0, 0.4) * fall(t, 0.3, 1.05), *DUST)


def stones_rise(p, t, chance):
	"""Stones leave the ground and circle the creature."""
	show = fall(t, 0.75, 1.15)
	light(p, 0, 34, 48, EARTH[1], 0.8 * show, 0.3)
	dust(p, t, chance, 7, 40, 44, 11)
	for i in range(8):
		a, late = i * 2 * pi / 8 + t * 3.4, 0.3 * (i % 3) / 3
		x, depth = polar(a, 40, 0.26)
		stone(p, x, 34 + depth - 36 * rise(t, late, 0.8), (5.5 + 2.5 * (i % 3)) * (0.9 + depth / 60) * show, 300 * t + i * 40, chance)


def ground_breaks(p, t, chance):
	"""The ground glows in its cracks and lifts up in slabs."""
	high = rise(t, 0, 0.6) * fall(t, 0.75, 1.1)
	for i in range(9):
		a = i * 2 * pi / 9 + chance.uniform(-0.15, 0.15)
		x, y = polar(a, 49 * rise(t, 0, 0.35), 0.3)
		bolt(p, 0, 34, x, 34 + y, 6 * fall(t, 0.55, 1.1), chance, (EARTH[0], 0, "#ffb52e", EARTH[3], 0), 5, 0.1)
	light(p, 0, 34, 50, "#ffb52e", 0.6 * high, 0.3)
	dust(p, t, chance, 6, 40, 46, 10)
	for i in sorted(range(9), key=lambda i: sin(i * 2 * pi / 9)):
		x, depth = polar(i * 2 * pi / 9 + 0.3, 40, 0.28)
		stone(p, x, 36 + depth - (22 + 26 * (i % 3) / 2) * high, 9 - i % 3, i * 50 + 60 * t, chance, strength=fall(t, 0.8, 1.2))


def rocks_hit(p, t, chance):
	"""A rock bursts on the creature."""
	dust(p, t, chance, 9, 8, 42, 15)
	if t < 0.55:
		burst(p, 40 * fall(t, -0.4, 0.75), (EARTH[0], "#ffe08a", "#f0a23c", EARTH[3]), 9, 0.55, turn=t * 0.5)
	for i in range(10):
		a = i * 2 * pi / 10 + chance.uniform(-0.25, 0.25)
		x, y = polar(a, 10 + 34 * rise(t, 0, 0.8) * chance.uniform(0.75, 1.05))
		stone(p, x, y * 0.8 + 9 * t * t, (9 - i % 4 * 1.4) * fall(t, 0.3, 1.2), 400 * t * (1 if i % 2 else -1), chance,
			strength=fall(t, 0.6, 1.25))


def spikes(p, t, chance):
	"""Stone teeth break out of the ground, stand, and crumble."""
	foot = 42
	dust(p, min(1, t * 1.3), chance, 8, foot, 48, 13)
	sink = rise(t, 0.72, 1.0)
	for x, h, w, lean, late in ((-24, 50, 22, -9, 0.06), (24, 54, 22, 9, 0.1), (0, 86, 28, 2, 0.0), (-40, 30, 17, -11, 0.14),
			(40, 32, 17, 11, 0.16), (-12, 40, 20, -4, 0.18), (13, 36, 20, 5, 0.2)):
		up = h * min(1.08, rise(t, late, late + 0.2) * 1.08) * (1 - sink)
		if up < 2:
			continue
		tip = (x + lean * up / h, foot - up)
		p.path(d([(x - w / 2, foot), (x - w * 0.28 + lean * 0.4, foot - up * 0.55), tip, (x + w * 0.3 + lean * 0.5, foot - up * 0.5),
			(x + w / 2, foot)]), EARTH[2], stroke=EARTH[4], stroke_width=2, stroke_linejoin="round")
		p.path(d([(x - w / 2 + 1, foot), (x - w * 0.28 + lean * 0.4 + 1, foot - up * 0.55), tip, (x - 1, foot)]), EARTH[1])
		p.path(d([(x + w * 0.1, foot), tip, (x + w * 0.3 + lean * 0.5, foot - up * 0.5), (x + w / 2 - 1, foot)]), EARTH[3], opacity=0.8)
	for i in range(9):
		a, power = chance.uniform(-1, 1), chance.uniform(0.5, 1)
		k = min(1, t * 1.5)
		stone(p, 52 * a * k, foot - 150 * power * k * (1 - k) - 4, 5 * fall(k, 0.5, 1.1), 500 * t, chance)
	for x, r in ((-32, 9), (-12, 13), (12, 14), (33, 9)):
		puff(p, x, foot - 5, r * sink * fall(t, 0.85, 1.1), *DUST)


def boulder(p, t, chance):
	for i in range(6):
		puff(p, 6 - i * 9, chance.uniform(-6, 6), 10 - i * 1.4, *DUST)
	stone(p, 26, 0, 15, t * 290, chance)
	for i in range(3):
		stone(p, -8 - i * 13, chance.uniform(-11, 11), 4 - i * 0.6, t * 400, chance)


# ---- poison

def poison_brew(p, t, chance):
	"""Bubbles boil up around the feet."""
	show = fall(t, 0.75, 1.15)
	light(p, 0, 34, 48, POISON[2], 0.75 * show, 0.32)
	p.path(loop([(x * (1.08 if i % 2 else 0.9), 36 + y * (1.08 if i % 2 else 0.9)) for i, (x, y) in
		enumerate(polar(i * pi / 7, 40 * rise(t, 0, 0.3), 0.28) for i in range(14))]), POISON[3], opacity=0.85 * show,
		stroke=POISON[4], stroke_width=1.5)
	for i in range(14):
		x, late, r = chance.uniform(-40, 40), chance.uniform(0, 0.55), chance.uniform(3.5, 8.5)
		way = (t - late) / 0.5
		if 0 < way < 1:
			bubble(p, x + 3 * sin(way * 6 + i), 36 - 66 * way, r * min(1, way * 3 + 0.2), strength=fall(way, 0.6, 1.1))


def poison_veil(p, t, chance):
	"""Green and purple mist winds about the creature."""
	show = rise(t, 0, 0.3) * fall(t, 0.65, 1.08)
	light(p, 0, 4, 53, POISON[3], 0.55 * show)
	for i in range(12):
		a = i * 2 * pi / 12 + t * 4.5
		r = 42 - 8 * (i % 3)
		x, y = polar(a, r, 0.85)
		colour = POISON[1] if i % 3 == 0 else (POISON[2], POISON[3])[i % 2]
		puff(p, x, y + 4, (8 + 4 * (i % 3)) * show, colour, POISON[4])
	for i in range(8):
		x, y = polar(i * pi / 4 - t * 3, 26 + 18 * t)
		bubble(p, x, y + 4, 4 * show)


def poison_hit(p, t, chance):
	"""A blot that spatters."""
	show = fall(t, 0.45, 1.1)
	r = 13 + 25 * rise(t, 0, 0.4)
	light(p, 0, 0, 48 * show, POISON[2], 0.6)
	for i in range(10):
		a = i * 2 * pi / 10 + chance.uniform(-0.2, 0.2)
		far = r + 8 * rise(t, 0, 0.9) * chance.uniform(0.3, 1)
		x, y = polar(a, far, 0.88)
		needle(p, a, r * 0.4, far, 9 * show, POISON[3])
		p.disc(x, y + 5 * t * t, (5.5 - i % 3) * show, POISON[1] if i % 2 else POISON[2], stroke=POISON[4], stroke_width=1.5)
	points = [polar(i * pi / 8, r * (1 if i % 2 else 0.72) * fall(t, 0.25, 1.15), 0.9) for i in range(16)]
	p.path(loop(points), POISON[3], stroke=POISON[4], stroke_width=2)
	p.path(loop([(x * 0.76, y * 0.76) for x, y in points]), POISON[2])
	p.path(loop([(x * 0.46 - 3, y * 0.46 - 4) for x, y in points]), POISON[1])
	if t < 0.4:
		p.disc(-3, -4, 8, POISON[0])


def poison_cloud(p, t, chance):
	"""A cloud that has a face, for a moment."""
	show = fall(t, 0.7, 1.1)
	grow = rise(t, 0, 0.4) * show
	y = 17 - 8 * t
	light(p, 0, y, 54, POISON[2], 0.5 * show)
	for colour, k, lift in ((POISON[4], 1.0, 2), (POISON[3], 0.93, 0), (POISON[2], 0.74, -3)):
		for i in range(9):
			a = i * 2 * pi / 9 + t * 0.7
			x, v = polar(a, 27 * grow * k, 0.72)
			puff(p, x, y + v + lift, (17 - 2.5 * (i % 3)) * grow * k, colour)
		p.oval(0, y + lift, 27 * grow * k, 20 * grow * k, colour)
	if 0.2 < t < 0.9:
		for side in (-1, 1):
			p.path(d([(side * 6, y - 1), (side * 19, y - 8), (side * 16, y + 3)]), POISON[1], stroke=POISON[4],
				stroke_width=1.5, stroke_linejoin="round")
		p.path(f"M-14 {y + 9:.1f} Q-7 {y + 14:.1f} 0 {y + 9:.1f} Q7 {y + 14:.1f} 14 {y + 9:.1f} Q8 {y + 22:.1f} 0 {y + 18:.1f} "
			f"Q-8 {y + 22:.1f} -14 {y + 9:.1f} Z", POISON[1], stroke=POISON[4], stroke_width=1.5)
	for i in range(9):
		x, late, r = chance.uniform(-44, 44), chance.uniform(0.1, 0.6), chance.uniform(3, 6)
		way = (t - late) / 0.4
		if 0 < way < 1:
			bubble(p, x, 34 - 70 * way, r, (POISON[0], 0, POISON[1], "#6aa018", POISON[4]), fall(way, 0.6, 1.1))


def poison_shot(p, t, chance):
	wild = flicker(t)
	for i in range(6):
		p.disc(12 - i * 9, 5 * sin(i * 1.4 + t * 6), 9 - i * 1.2, POISON[3], stroke=POISON[4], stroke_width=1.6)
	for i in range(6):
		p.disc(12 - i * 9, 5 * sin(i * 1.4 + t * 6) - 1, 6 - i * 0.9, POISON[2])
	p.path(loop([(28 + x, y) for x, y in (polar(i * pi / 5, 13 * wild.uniform(0.88, 1.08)) for i in range(10))]), POISON[2],
		stroke=POISON[4], stroke_width=2)
	p.disc(29, -1, 7.5, POISON[1]).disc(27, -4, 2.6, POISON[0])


# ---- claws

def leap_trail(p, t, chance):
	"""Wind behind somebody who leaps."""
	show = fall(t, 0.3, 1.1)
	for i in range(7):
		x, far = (i - 3) * 13, 26 + 10 * (i % 2)
		low = 8 - 40 * rise(t) + abs(i - 3) * 4
		needle(p, pi / 2, 0, far * show, 5 * show, "#ffffff", x, low, opacity=0.85)
	ring(p, 0, 40, 16 + 32 * rise(t), 4 * fall(t, 0, 0.9), "#ffffff", 0.8, 0.25)
	dust(p, t, chance, 5, 42, 38, 9)


def claws(p, t, chance):
	"""Three cuts at once, and a flash where they land."""
	if t < 0.65:
		burst(p, 34 * fall(t, -0.5, 0.8), PLAIN, 9, 0.5, turn=0.3 + t * 0.4)
	cut, gone = rise(t, 0, 0.3), rise(t, 0.3, 1.0)
	for i in range(3):
		x = (i - 1) * 19
		a, b = gone, cut
		start, end = (x + 26 - 52 * a, -42 + 84 * a), (x + 26 - 52 * b, -42 + 84 * b)
		bend = ((start[0] + end[0]) / 2, (start[1] + end[1]) / 2)
		for w, colour in ((7, PLAIN[4]), (4.6, PLAIN[3]), (2.4, "#ffffff")):
			w *= 1.9 * fall(t, 0.4, 1.1)
			if b - a > 0.04:
				p.path(f"M{start[0]:.1f} {start[1]:.1f} Q{bend[0] + 8 + w:.1f} {bend[1] + 4:.1f} {end[0]:.1f} {end[1]:.1f} "
					f"Q{bend[0] + 8 - w:.1f} {bend[1] + 2:.1f} {start[0]:.1f} {start[1]:.1f} Z", colour)
	for i in range(8):
		a = i * pi / 4 + 0.3
		needle(p, a, 20 + 26 * rise(t), 32 + 20 * rise(t), 4 * fall(t, 0.2, 1), PLAIN[2])


def shout(p, t, chance):
	"""Rays behind the name of a skill."""
	light(p, 0, 0, 66 * fall(t, -0.3, 1.1), "#ffb52e", 0.8, 0.62)
	for i in range(18):
		a = i * pi / 9 + chance.uniform(-0.08, 0.08)
		needle(p, a, 20 + 34 * rise(t), 52 + 16 * rise(t) * chance.uniform(0.7, 1), 9 * fall(t, 0.2, 1.1), ("#ffffff", "#ffe27a")[i % 2],
			flat=0.62)


# Names, what draws them, how many frames, and how large these are: as small as possible, for all of it costs time to draw,
# but nothing may reach over the edge into the next one.
SHEETS = (
	("eff_att1_1", electric_charge, 6, (98, 108)),
	("eff_att1_2", electric_storm, 8, (102, 100)),
	("eff_def1_1", electric_hit, 6, (98, 100)),
	("eff_def1_2", thunder, 7, (96, 180)),
	("eff_shoot1_1", electric_shot, 5, (90, 38)),
	("eff_att2_1", fire_charge, 6, (114, 116)),
	("eff_att2_2", fire_column, 8, (110, 124)),
	("eff_def2_1", fire_hit, 6, (110, 108)),
	("eff_def2_2", eruption, 7, (106, 124)),
	("eff_shoot2_1", fire_shot, 5, (90, 38)),
	("eff_att3_1", water_swirl, 8, (90, 90)),
	("eff_att3_2", water_tide, 8, (94, 98)),
	("eff_def3_1", splash, 10, (108, 92)),
	("eff_def3_2", geyser, 10, (110, 108)),
	("eff_shoot3_1", water_shot, 5, (88, 34)),
	("eff_att4_1", stones_rise, 6, (104, 112)),
	("eff_att4_2", ground_breaks, 8, (102, 102)),
	("eff_def4_1", rocks_hit, 6, (96, 84)),
	("eff_def4_2", spikes, 10, (110, 112)),
	("eff_shoot4_1", boulder, 5, (88, 36)),
	("eff_att5_1", poison_brew, 7, (96, 100)),
	("eff_att5_2", poison_veil, 8, (106, 110)),
	("eff_def5_1", poison_hit, 6, (102, 94)),
	("eff_def5_2", poison_cloud, 8, (104, 124)),
	("eff_shoot5_1", poison_shot, 5, (88, 32)),
	("eff_shoot5_2", poison_shot, 5, (88, 32)),
	("eff_normal_att_1", leap_trail, 8, (98, 108)),
	("eff_normal_def_1", claws, 8, (102, 102)),
	("eff_boom_1", shout, 5, (134, 84)),
)


def draw():
	for name, frame, count, size in SHEETS:
		sheet(name, size, count, frame)
