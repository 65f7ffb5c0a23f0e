"""What lasts around a creature or celebrates: the signs of buffs, the divine glow, revival, a new level, fireworks."""

from effects import *
from strikes import glint
from style import drop as dew
from style import star

GOLDEN, HOLY, DIVINE_RED = ("#ffffff", "#fff3b0", "#ffd04a", "#c97a12", "#5a2c05"), ("#ffffff", "#e8fff2", "#8df5c0",
	"#1fa86a", "#0a4a2f"), ("#ffffff", "#ffd0c4", "#ff5a46", "#a51420", "#4a0508")


def arrow(p, x, y, size, colours, down=False, strength=1.0):
	def shape(g):
		g.path("M0 -10 L9 1 L4 1 L4 10 L-4 10 L-4 1 L-9 1 Z", colours[2], stroke=colours[4], stroke_width=2.4,
			stroke_linejoin="round")
		g.path("M0 -6 L5 0 L2 0 L2 8 L-1 8 L-1 0 L-4 0 Z", colours[1])
	p.group(shape, x, y, size / 10, -size / 10 if down else None, opacity=strength)


def stream(t, count, chance, wide, draw, sway=0.0):
	"""Things that rise again and again without a seam: draw(x, way, size, number), the way from 0 to 1."""
	for i in range(count):
		x, late, size = wide * (2 * (i * 0.618 % 1) - 1), i / count, chance.uniform(0.75, 1.1)
		way = (t + late) % 1
		draw(x + sway * sin(2 * pi * (way + late)), way, size, i)


# ---- buffs; each plays round and round

def silence(p, t, chance):
	"""A speech bubble that says nothing."""
	def shape(g):
		g.path("M-30 -24 C-30 -34 30 -34 30 -24 L30 6 C30 16 4 15 -4 15 L-18 30 L-16 15 C-30 14 -30 10 -30 6 Z", "#ffffff",
			stroke="#3b4654", stroke_width=4, stroke_linejoin="round")
		for i in range(3):
			g.disc((i - 1) * 15, -9 - 4 * max(0, sin(2 * pi * (t - i / 5))), 4.6, "#3b4654")
		g.line("M-24 14 L24 -32", "#e0302a", 7).line("M-24 14 L24 -32", "#ff8a7a", 2.5)
	p.group(shape, 0, 2, 1 + 0.05 * sin(2 * pi * t))


def dizzy(p, t, chance):
	"""Stars and a little bird's way around the head."""
	ring(p, 0, 0, 29, 1.6, "#ffffff", 0.7, 0.34)
	for i in sorted(range(4), key=lambda i: sin(2 * pi * (t / 4 + i / 4))):
		x, y = polar(2 * pi * (t / 4 + i / 4), 29, 0.34)
		size = 8.5 + 0.3 * y
		p.path(star(x, y, size, size * 0.5), GOLDEN[2], stroke=GOLDEN[4], stroke_width=1.6, stroke_linejoin="round")
		p.path(star(x, y - 0.6, size * 0.5, size * 0.27), GOLDEN[1])


def stronger(p, t, chance):
	stream(t, 7, chance, 32, lambda x, way, size, i: arrow(p, x, 34 - 66 * way, 7 * size, FIRE,
		strength=min(1, 4 * way, 4 * (1 - way))))


def weaker(p, t, chance):
	"""Cracked armour falls off."""
	stream(t, 7, chance, 32, lambda x, way, size, i: arrow(p, x, -30 + 62 * way, 7 * size, ("#ffffff", "#d5e2ee", "#8ba3b8", 0,
		"#2b3c4c"), True, min(1, 4 * way, 4 * (1 - way))))


def burning(p, t, chance):
	light(p, 0, 26, 40, FIRE[3], 0.5, 0.4)
	for i in range(7):
		x = (i - 3) * 11
		beat = sin(2 * pi * (t + i * 0.37))
		flame(p, x, 34 - abs(i - 3), 13, 21 + 6 * beat + 4 * (i % 2), 4 * beat, layers=3)
	stream(t, 6, chance, 34, lambda x, way, size, i: p.disc(x, 28 - 56 * way, 2 * size * (1 - way) + 0.5, FIRE[1],
		stroke=FIRE[3], stroke_width=0.7), 4)


def slowed(p, t, chance):
	"""A whirl on the ground holds the feet."""
	light(p, 0, 0, 44, WATER[2], 0.7, 0.36)
	for r in (42, 31, 20):
		ring(p, 0, 0, r, 2.2, WATER[3], 0.7, 0.34)
	for i in range(9):
		x, y = polar(-2 * pi * (t / 3 + i / 3) + i, (42, 31, 20)[i % 3], 0.34)
		p.disc(x, y, 3.6, WATER[1], stroke=WATER[3], stroke_width=1.2)


def poisoned(p, t, chance):
	light(p, 0, 26, 38, POISON[2], 0.55, 0.4)
	stream(t, 9, chance, 32, lambda x, way, size, i: bubble(p, x, 32 - 62 * way, 6.5 * size * min(1, 5 * way, 5 * (1 - way)),
		POISON if i % 3 else (POISON[0], 0, POISON[1], "#6aa018", POISON[4])), 5)


def healing(p, t, chance):
	"""Green crosses rise, and leaves of light with them."""
	light(p, 0, 24, 42, HOLY[2], 0.7, 0.45)
	def cross(x, way, size, i):
		s, y = 6.4 * size * min(1, 5 * way, 5 * (1 - way)), 30 - 62 * way
		if s < 0.8:
			return
		if i % 3 == 2:
			return p.path(glint(x, y, s * 1.2), "#ffffff", stroke=HOLY[3], stroke_width=0.8)
		a = s * 0.36
		p.path(d([(x - a, y - s), (x + a, y - s), (x + a, y - a), (x + s, y - a), (x + s, y + a), (x + a, y + a), (x + a, y + s),
			(x - a, y + s), (x - a, y + a), (x - s, y + a), (x - s, y - a), (x - a, y - a)]), HOLY[2], stroke=HOLY[4],
			stroke_width=1.6, stroke_linejoin="round")
	stream(t, 9, chance, 32, cross, 3)


# ---- light

def revival(p, t, chance):
	"""Wings of light open in a pillar and close again."""
	show = rise(t, 0, 0.25) * fall(t, 0.65, 1.08)
	p.path(d([(-30 * show, -62), (30 * show, -62), (38 * show, 40), (-38 * show, 40)]), p.fade((0, HOLY[1], 0), (0.5, HOLY[1], 0.85),
		(1, HOLY[2], 0.9)))
	light(p, 0, 40, 50 * show, HOLY[2], 0.95, 0.32)
	ring(p, 0, 40, 16 + 34 * rise(t), 3.4 * fall(t, 0.3, 1.05), "#ffffff", flat=0.28)
	spread = rise(t, 0.1, 0.5) * fall(t, 0.7, 1.05)
	for side in (-1, 1):
		def wing(g):
			for i in range(6):
				far, turn = (50 - i * 5) * spread, -62 + i * 21
				def feather(q):
					q.path(f"M0 0 C{far * 0.3:.1f} -7 {far * 0.8:.1f} -6 {far:.1f} 0 C{far * 0.75:.1f} 5 {far * 0.3:.1f} 5 0 0 Z",
						"#ffffff", stroke=HOLY[3], stroke_width=1.2)
				g.group(feather, turn=turn)
		if spread > 0.1:
			p.group(wing, side * 7, 4, side, 1)
	for i in range(10):
		x, late, size = chance.uniform(-40, 40), chance.uniform(0, 0.5), chance.uniform(3, 6)
		way = (t - late) / 0.5
		if 0 < way < 1:
			p.path(glint(x, 38 - 86 * way, size * min(1, 4 * way, 4 * (1 - way)) + 0.4), "#ffffff", stroke=HOLY[3], stroke_width=0.6)


ROSE = ("#ffffff", "#ffe1f4", "#ff8cc0", "#c7307c", "#4d0526")


def awakening(p, t, chance):
	"""A whirl of light climbs around a creature and leaves it shining."""
	show = rise(t, 0, 0.3) * fall(t, 0.6, 1.06)
	p.path(f"M{-44 * show:.1f} -100 L{44 * show:.1f} -100 L{54 * show:.1f} 58 Q0 {58 + 30 * show:.1f} {-54 * show:.1f} 58 Z",
		p.fade((0, ROSE[1], 0), (0.6, ROSE[2], 0.35), (1, ROSE[1], 0.6)))
	light(p, 0, 62, 72 * show, ROSE[2], 0.9, 0.3)
	for i in range(3):
		way = (t * 1.5 - i * 0.22)
		if 0 < way < 1:
			ring(p, 0, 62 - 130 * way, 68 - 26 * way, 5 * sin(pi * way) + 0.3, ROSE[1], 0.9, 0.28)
	for i in range(26):
		x, late, size = chance.uniform(-60, 60), chance.uniform(0, 0.55), chance.uniform(4, 9)
		way = (t - late) / 0.45
		if 0 < way < 1:
			p.path(glint(x * (1 - 0.4 * way), 58 - 150 * way, size * min(1, 4 * way, 4 * (1 - way)) + 0.4), ROSE[i % 2],
				stroke=ROSE[3], stroke_width=0.6)


def flying_light(p, t, chance):
	"""A comet that flies to the right and gives itself away."""
	x = -46 + 94 * rise(t)
	show = min(1, 5 * t) * fall(t, 0.55, 1.1)
	needle(p, pi, 0, (24 + 70 * t) * show, 15 * show, ROSE[2], x, 0, opacity=0.8)
	needle(p, pi, 0, (16 + 40 * t) * show, 7 * show, ROSE[0], x, 0)
	light(p, x, 0, 22 * show, ROSE[2], 0.9, heart="#ffffff")
	p.path(glint(x, 0, 13 * show + 0.4), "#ffffff")
	for i in range(9):
		back, off, size = chance.uniform(10, 80) * t, chance.uniform(-12, 12), chance.uniform(2, 5)
		p.path(glint(x - back, off, size * show + 0.3), ROSE[i % 2 + 1])


def new_level(p, t, chance):
	"""The word that every player likes to read, on a burst of rays."""
	pop = min(1.0, t * 3.2) * (1 + 0.25 * fall(t, 0.2, 0.5) * (t > 0.2))
	show = fall(t, 0.75, 1.08)
	light(p, 0, 0, 92 * show, GOLDEN[2], 0.85, 0.7)
	for i in range(20):
		needle(p, i * pi / 10 + t * 0.6, 24, (90 if i % 2 else 66) * rise(t, 0, 0.4) * show, 13 * show, (GOLDEN[1], "#ffffff")[i % 2],
			flat=0.74, opacity=0.8)
	def word(g):
		g.text("升级", 0, 0, 62, GOLDEN[4], serif=True, stroke=GOLDEN[4], stroke_width=150, stroke_linejoin="round")
		g.text("升级", 0, 0, 62, GOLDEN[2], serif=True, stroke=GOLDEN[2], stroke_width=50, stroke_linejoin="round")
		g.text("升级", 0, -1, 62, "#ffffff", serif=True)
	p.group(word, 0, 0, pop * (0.4 + 0.6 * show))
	for i in range(16):
		a = chance.uniform(0, 2 * pi)
		x, y = polar(a, 30 + 60 * rise(t) * chance.uniform(0.6, 1), 0.7)
		p.path(star(x, y, 6 * show * chance.uniform(0.6, 1) + 0.3), GOLDEN[2], stroke=GOLDEN[3], stroke_width=1)


def divine_light(colours):
	"""Rays that climb up behind a divine creature."""
	def frame(p, t, chance):
		light(p, 0, 38, 54, colours[2], 0.8, 0.2)
		for i in range(9):
			x, beat = (i - 4) * 10.5, sin(2 * pi * (t + i * 0.37))
			high = 62 + 16 * beat - abs(i - 4) * 7
			foot = 40 + 7 * cos((i - 4) * pi / 9)
			p.path(d([(x, foot), (x + 4.5, foot - 12), (x + 1.5, foot - high), (x - 1.5, foot - high), (x - 4.5, foot - 12)]),
				p.fade((0, colours[1], 0), (0.8, colours[2], 0.75 - abs(i - 4) * 0.12), (1, colours[2], 0)))
		stream(t, 9, chance, 42, lambda x, way, size, i: p.path(glint(x, 40 - 80 * way, 6 * size * sin(pi * way) + 0.3), "#ffffff",
			stroke=colours[3], stroke_width=0.7))
	return frame


def halo(p, t, chance):
	"""A wheel of golden light that turns behind the creature."""
	light(p, 0, 0, 108, GOLDEN[2], 0.5)
	turn = 2 * pi * t / 8
	for i in range(16):
		needle(p, turn + i * pi / 8, 58, 106 if i % 2 else 88, 12, GOLDEN[i % 2 + 1], opacity=0.75)
	ring(p, 0, 0, 74, 5, GOLDEN[2], 0.9)
	ring(p, 0, 0, 74, 1.8, "#ffffff")
	for i in range(8):
		x, y = polar(turn * 2 + i * pi / 4, 74)
		dew(p, x, y, 8)


def firework(colours, second, rings):
	def frame(p, t, chance):
		"""First a spark climbs, then it opens, hangs and falls."""
		if t < 0.2:
			y = 90 - 90 * rise(t, 0, 0.2)
			needle(p, pi / 2, 0, 30, 5, colours[1], 0, y)
			return p.disc(0, y, 3, "#ffffff")
		k = rise(t, 0.2, 0.8)
		late = max(0, t - 0.5)
		light(p, 0, 0, 95 * fall(t, 0.2, 0.75), colours[1], 0.65)
		for row in range(rings):
			count, far = 14 + 4 * row, (94 - 30 * row) * k
			tone = colours if row % 2 == 0 else second
			for i in range(count):
				a = i * 2 * pi / count + row * 0.2
				x, y = polar(a, far * chance.uniform(0.92, 1))
				drop_ = 46 * late * late
				size = 5.4 * fall(t, 0.45, 1.04)
				if t < 0.85:
					needle(p, a + pi, 0, 26 * fall(t, 0.2, 0.85) + 3, size * 0.9, tone[2], x, y + drop_, opacity=0.9)
				if size > 0.3:
					p.path(glint(x, y + drop_, size * (1.5 if (i + round(t * 16)) % 3 == 0 else 0.9)), tone[0])
	return frame


def transformation(p, t, chance):
	"""Light gathers from all sides, bursts and leaves sparks: something has become better."""
	gather, burst_ = fall(t, 0, 0.3), rise(t, 0.26, 0.75)
	light(p, 0, 0, 26 + 70 * burst_, GOLDEN[2], 0.9 * fall(t, 0.45, 1.05), heart="#ffffff" if t < 0.6 else None)
	for i in range(24):
		a, late = i * pi / 12 + chance.uniform(-0.08, 0.08), chance.uniform(0, 0.1)
		if t < 0.3:
			far = 96 * fall(t, late, 0.32)
			needle(p, a, far * 0.55, far, 7 * gather + 2, GOLDEN[i % 2 + 1], opacity=0.85)
		else:
			far = (98 if i % 2 else 74) * rise(t, 0.26, 0.6)
			needle(p, a, 14 + 60 * rise(t, 0.5, 1), far, 12 * fall(t, 0.4, 1), GOLDEN[1 - i % 2], opacity=0.85)
	ring(p, 0, 0, 88 * burst_, 7 * fall(t, 0.3, 0.9), GOLDEN[2], 0.9)
	ring(p, 0, 0, 62 * burst_, 4 * fall(t, 0.35, 0.95), "#ffffff")
	for i in range(18):
		a, late, size = i * pi / 9 + chance.uniform(-0.2, 0.2), chance.uniform(0.26, 0.45), chance.uniform(5, 10)
		if t > late:
			x, y = polar(a, 30 + 62 * rise(t, late, 1))
			p.path(glint(x, y, size * fall(t, 0.6, 1.05) + 0.3), "#ffffff", stroke=GOLDEN[3], stroke_width=0.6)


# Green, blue, violet, gold and red like the frames of their qualities.
GUARDIAN_WINGS = (("#f2ffe8", "#a8f27a", "#3f9a3a"), ("#effaff", "#7fd0ff", "#2a63c9"), ("#fbefff", "#d596ff", "#7a2fc0"),
	("#fffbe0", "#ffcf5a", "#d9741c"), ("#fff0e0", "#ff9468", "#c42a3a"))


def guardian_wing(quality):
	"""A guardian's right wing: feathers of light and mist that beat slowly, more and longer ones for the better."""
	pale, middle, deep = GUARDIAN_WINGS[quality - 1]
	count, size = 4 + quality, 84 + 10 * quality

	def frame(p, t, chance):
		beat = sin(2 * pi * t)
		root = (-86, 54)
		light(p, root[0] + size * 0.5, root[1] - size * 0.45, size * 0.78, middle, 0.42 + 0.06 * beat)
		for row, (share, strength) in enumerate(((1.0, 0.92), (0.62, 1.0))):
			for i in range(count):
				late = sin(2 * pi * (t - 0.05 * i - 0.1 * row))
				way = i / (count - 1)
				turn = -76 + 92 * way + (5 + 6 * way) * late
				far = size * share * (0.66 + 0.42 * sin(pi * (0.18 + 0.62 * (1 - way)))) * 1.25
				wide = far * 0.13

				def feather(q, far=far, wide=wide):
					q.path(f"M0 0 C{far * 0.25:.1f} {-wide * 1.5:.1f} {far * 0.78:.1f} {-wide * 1.7:.1f} {far:.1f} {-wide * 0.3:.1f} "
						f"C{far * 0.86:.1f} {wide * 0.5:.1f} {far * 0.4:.1f} {wide:.1f} 0 0 Z", middle if row == 0 else pale,
						stroke=deep, stroke_width=1.6, opacity=strength)
					q.path(f"M{far * 0.1:.1f} {-wide * 0.2:.1f} Q{far * 0.6:.1f} {-wide * 1.1:.1f} {far * 0.92:.1f} {-wide * 0.4:.1f}",
						stroke="#ffffff", stroke_width=1.4, opacity=0.75)
				p.group(feather, *root, 1, turn=turn)
		for i in range(2 * quality):
			x, y, late = chance.uniform(-40, 70), chance.uniform(-100, 40), chance.random()
			shine = sin(pi * ((t + late) % 1))
			p.path(glint(x, y - 14 * ((t + late) % 1), (3 + quality) * shine + 0.3), "#ffffff", opacity=0.9)
	return frame


def pulse(p, t, _):
	"""A wave of light around the mark of something new."""
	ring(p, 0, 0, 13 + 14 * rise(t), 4 * fall(t), "#ffd9a0", 0.85 * fall(t))
	light(p, -6, -6, 9 * fall(abs(t - 0.3) * 2), "#ffffff", 0.8)


# ---- a new pet

DAWN = ("#ffffff", "#d9f4ff", "#7fd0ff", "#2f7fe0", "#123a8a")


def flowing(p, t, chance):
	"""Lights that leave a pet on the left and curl towards the middle on the right."""
	light(p, -30, 0, 62 * fall(t, 0.2, 1.02), DAWN[2], 0.7)
	for i in range(15):
		late, high, size = chance.uniform(0, 0.35), chance.uniform(-74, 74), chance.uniform(0.7, 1.2)
		for tail in range(5):
			way = (t - late) / 0.6 - tail * 0.05
			if not 0 < way < 1:
				continue
			x = -34 + 132 * way * way
			y = high * (1 - way) ** 1.4 + 16 * sin(3 * pi * way + i) * (1 - way)
			shine = size * (1 - tail / 5)
			light(p, x, y, 11 * shine, (DAWN[2], GOLDEN[2])[i % 2], 0.8)
			if tail == 0:
				p.path(glint(x, y, 9 * shine), "#ffffff")


def meeting(p, t, chance):
	"""What has met bursts open."""
	show = fall(t, 0.4, 1.05)
	light(p, 0, 0, 118 * rise(t, 0, 0.45) * show, GOLDEN[2], 0.95, heart="#ffffff")
	for i in range(22):
		needle(p, i * pi / 11 + t * 0.4, 16, 26 + (92 if i % 2 else 64) * rise(t, 0, 0.6) * show, 12 * show, (GOLDEN[1],
			"#ffffff")[i % 2], opacity=0.85)
	for i in range(2):
		way = (t - 0.15 * i) / 0.8
		if 0 < way < 1:
			ring(p, 0, 0, 20 + 96 * rise(way), 7 * fall(way), (GOLDEN[1], HOLY[1])[i], 0.9)
	for i in range(18):
		x, y = polar(chance.uniform(0, 2 * pi), 24 + 92 * rise(t) * chance.uniform(0.55, 1))
		p.path(glint(x, y, 9 * show * chance.uniform(0.6, 1) + 0.3), "#ffffff", stroke=GOLDEN[2], stroke_width=0.8)


def twinkle(size, colours):
	"""A little light that shows for a moment."""
	p = Picture(size, size)
	middle = size / 2
	light(p, middle, middle, middle, colours[2], 0.8)
	p.path(glint(middle, middle, middle * 0.8), colours[1])
	p.path(glint(middle, middle, middle * 0.5), "#ffffff")
	return p


def draw():
	sheet("compose/compose1", (240, 240), 7, meeting, 0)
	sheet("compose/compose2", (210, 190), 9, flowing, 0)
	twinkle(64, GOLDEN).save("pet/newres/light1")
	twinkle(44, DAWN).save("pet/newres/light2")
	square = (88, 86)
	for number, frame, size in ((1, silence, square), (2, dizzy, (84, 42)), (3, stronger, square), (5, burning, square),
			(7, slowed, (100, 40)), (8, weaker, square), (9, poisoned, square), (12, healing, square)):
		sheet(f"eff_buff_{number}", size, 6, frame, loops=True)
	sheet("relife", (104, 120), 13, revival)
	sheet("levelUp", (184, 134), 10, new_level)
	sheet("evolution/evolution", (200, 200), 11, transformation, 0)
	sheet("petAwaken/awakenUp", (150, 220), 8, awakening, 0)
	sheet("petAwaken/awakenFly", (150, 50), 6, flying_light, 0)
	sheet("godPet/GodPet1", (108, 100), 5, divine_light(GOLDEN), 0, loops=True)
	sheet("godPet/GodPet2", (216, 216), 8, halo, 0, detail=1, loops=True)
	sheet("godPet/GodPet3", (108, 100), 5, divine_light(DIVINE_RED), 0, loops=True)
	for quality in range(1, 6):
		sheet(f"guardian/wing_{quality}", (200, 240), 8, guardian_wing(quality), 0, f"guardian_wing_{quality}_00", detail=1,
			loops=True)
	sheet("firework/firework1", (204, 206), 16, firework(GOLDEN, DIVINE_RED, 3), 0, "firework_0", detail=1)
	sheet("firework/firework2", (204, 206), 16, firework(WATER, POISON, 2), 0, "firework_", detail=1)
	sheet("new", (60, 60), 10, pulse)
