"""What creatures grow and wear as they get older: wings, tails, manes, horns and light, most of it in the shape and
colour of their element. Creatures look to the left; pictures.json says where on them a part lies."""

from math import cos, pi, radians, sin

from figures import LINE
from picture import Picture
from signs import ELEMENTS
from style import GOLD_RIM, cloud, star

# The plume of the guardians and of each element, from its root at (0, 0) to its tip at (0, -100), broad enough to be
# told apart in a cell, and the light on it.
PLUMES = (
	("M-9 4 C-26 -26 -30 -70 2 -104 C26 -74 30 -30 10 4 Z", "M-2 -4 C-16 -32 -16 -66 2 -94 C-2 -64 0 -34 2 -4 Z"),
	("M-10 4 L-24 -44 L-9 -41 L-17 -74 L4 -100 L24 -62 L10 -60 L18 -22 L11 4 Z",
		"M-4 -6 L-12 -38 L2 -36 L-2 -70 L14 -46 L2 -42 L4 -6 Z"),
	("M-10 4 C-34 -30 -14 -44 -22 -72 C-10 -66 -4 -84 -6 -104 C20 -86 14 -66 27 -58 C32 -34 22 -8 11 4 Z",
		"M-3 -8 C-10 -28 2 -40 0 -58 C10 -44 10 -24 5 -8 Z"),
	("M-10 4 C-24 -34 -22 -80 6 -98 C24 -108 42 -92 33 -80 C26 -71 15 -77 18 -83 C8 -76 16 -60 20 -42 C24 -22 18 -6 "
		"11 4 Z", "M-3 -8 C-10 -36 -6 -62 6 -80 C2 -58 4 -30 4 -8 Z"),
	("M-10 4 L-24 -40 L-17 -82 L2 -104 L19 -80 L22 -38 L11 4 Z", "M-4 0 L-18 -40 L-13 -78 L2 -98 L-3 -44 Z"),
	("M-7 4 C-34 -24 -32 -74 -15 -92 C-8 -99 -2 -94 0 -86 C3 -95 10 -99 17 -91 C33 -72 32 -24 8 4 Z",
		"M0 -38 C-9 -48 -9 -62 0 -70 C9 -62 9 -48 0 -38 Z"),
)
# Guardians are of mist and earth grows amber; the others shine in their own colours.
COLOURS = (("#ffffff", "#c4f2e6", "#57a89e"), *ELEMENTS[:3], ("#fff2c4", "#e8ab48", "#8a4a16"), ELEMENTS[4])


def plume(p, element, x, y, length, turn, light=0.0):
	outline, gleam = PLUMES[element]
	lit, middle, dark = COLOURS[element]

	def draw(g):
		g.path(outline, g.fade((0, lit), (0.45, middle), (1, dark)), stroke=LINE, stroke_width=5.5,
			stroke_linejoin="round")
		g.path(gleam, "#ffffff", opacity=0.5 + light)
	p.group(draw, x, y, length / 100, turn=turn)


def fan(p, element, size, count, first, last, arch):
	"""Plumes side by side from one root, the middle ones longest, the outer ones painted first."""
	for i in sorted(range(count), key=lambda i: -abs(i - (count - 1) / 2)):
		share = i / (count - 1)
		plume(p, element, 0, 0, size * (1 - arch + arch * sin(pi * share)), first + (last - first) * share)


def ring(p, element, count, radius, length, shift=0.0, light=0.0):
	for i in range(count):
		turn = (i + shift) * 360 / count
		plume(p, element, radius * sin(radians(turn)), -radius * cos(radians(turn)), length, turn, light)


def wings(p, element):
	"""Spread to both sides of somebody who looks at us."""
	for flip in (-1, 1):
		def wing(g):
			for i in range(4):
				plume(g, element, 0, 0, 116 - 17 * i, 46 + 24 * i)
			for i in range(3):
				plume(g, element, 0, 6, 62 - 8 * i, 34 + 30 * i, 0.2)
		p.group(wing, flip * 12, 0, flip, 1)


def wing(p, element):
	"""Raised from the back of somebody who walks to the left; the farther one shows behind it."""
	for i in range(3):
		plume(p, element, -12, -14, 112 - 14 * i, -22 + 22 * i)
	for i in range(5):
		plume(p, element, 0, 0, 142 - 16 * i, 18 + 19 * i)
	for i in range(3):
		plume(p, element, 0, 4, 72 - 9 * i, 16 + 30 * i, 0.2)


def tails(p, element):
	"""A fan that rises behind the back."""
	fan(p, element, 150, 7, -26, 104, 0.22)


def spurt(p, element):
	"""What a youth trails behind as it leaps."""
	fan(p, element, 96, 4, 34, 118, 0.3)


def crest(p, element):
	"""Stands on a grown head and bends backwards."""
	for i, (turn, length) in enumerate(((84, 62), (60, 78), (34, 86), (8, 80), (-16, 60))):
		plume(p, element, 8 - 4 * i, 0, length, turn)


def tuft(p, element):
	"""The first that shows on a baby's head."""
	plume(p, element, 2, 0, 54, 46)
	plume(p, element, -2, 0, 50, -40)
	plume(p, element, 0, 2, 78, 4, 0.2)


def shell(p, element):
	"""Rises along a back like a row of blades, the highest in the middle."""
	for i in (-3, 3, -2, 2, -1, 1, 0):
		plume(p, element, 25 * i, 0, 64 + 54 * cos(0.44 * i), 13 * i)


def mane(p, element):
	"""All around a head."""
	ring(p, element, 14, 20, 78)
	ring(p, element, 14, 20, 62, 0.5, 0.1)


def bloom(p, element):
	"""Opens behind somebody like a great flower of the element."""
	ring(p, element, 9, 44, 58, 0.5)
	ring(p, element, 9, 30, 84, 0, 0.2)


def surf(p, element):
	"""Rolls before the feet of whoever rides on it."""
	lit, middle, dark = COLOURS[element]
	p.path("M6 66 C2 34 24 12 50 16 C68 20 74 40 60 46 C56 36 44 36 42 48 C70 66 88 36 118 44 C142 52 152 62 178 50 "
		"C196 40 214 40 234 56 C216 58 214 80 190 84 C130 90 40 92 6 66 Z", p.fade(lit, middle, dark), stroke=LINE,
		stroke_width=5, stroke_linejoin="round")
	p.line("M18 58 C14 40 28 26 46 26 M76 64 C92 56 100 52 114 56 C134 64 150 74 172 66", "#ffffff", 5, opacity=0.8)
	for x, y, r in ((86, 28, 6), (102, 16, 4), (204, 24, 6), (190, 12, 3.5)):
		p.disc(x, y, r, lit, stroke=LINE, stroke_width=2.5)


def crown(p, element):
	"""Gold with a stone of the element."""
	p.path("M14 78 L6 24 L34 46 L60 6 L86 46 L114 24 L106 78 C76 88 44 88 14 78 Z", p.fade(*GOLD_RIM), stroke=LINE,
		stroke_width=5, stroke_linejoin="round")
	for x, y in ((6, 22), (60, 6), (114, 22)):
		p.disc(x, y, 7, COLOURS[element][0], stroke=LINE, stroke_width=3)
	p.path("M60 42 L74 58 L60 74 L46 58 Z", p.fade(*COLOURS[element]), stroke=LINE, stroke_width=3.5)


def sun(p, element):
	"""A wheel of rays behind the greatest."""
	lit, middle, _ = COLOURS[element]
	p.disc(0, 0, 98, p.glow(0, 0, 98, 98, (0, lit, 0.9), (0.6, middle, 0.5), (1, middle, 0)))
	for i in range(18):
		p.group(lambda g: g.path("M-7 -58 L0 -98 L7 -58 Z", "#ffe27a", opacity=0.95), 0, 0, 0.98 if i % 2 else 0.84,
			turn=i * 20)
	p.disc(0, 0, 62, "none", stroke="#fff3b8", stroke_width=4).disc(0, 0, 69, "none", stroke=middle, stroke_width=2.5)


def wheel(p, element, radius, count):
	"""A golden ring with rays and with stones of the element."""
	def ray(g):
		g.path("M-10 0 C-6 -15 -3 -24 0 -32 C3 -24 6 -15 10 0 Z", g.fade(*GOLD_RIM), stroke=LINE, stroke_width=3,
			stroke_linejoin="round")

	def stone(g):
		g.path("M0 -12 L10 0 L0 12 L-10 0 Z", g.fade(*COLOURS[element]), stroke=LINE, stroke_width=3)

	def around(draw, number):
		for i in range(number):
			p.group(lambda g: g.group(draw, 0, -radius), turn=i * 360 / number)
	around(ray, count)
	for colour, width in ((LINE, 20), (p.fade(*GOLD_RIM), 13)):
		p.disc(0, 0, radius, "none", stroke=colour, stroke_width=width)
	p.disc(0, 0, radius + 4, "none", stroke="#fffbe0", stroke_width=2)
	around(stone, count // 2)


def halo(p, element):
	"""A wheel of gold behind those who have grown beyond their kind."""
	lit, middle, _ = COLOURS[element]
	p.disc(0, 0, 102, p.glow(0, 0, 102, 102, (0, lit, 0.9), (0.62, middle, 0.6), (1, middle, 0)))
	wheel(p, element, 69, 16)


def glory(p, element):
	"""That of their second forms blazes."""
	lit, middle, _ = COLOURS[element]
	p.disc(0, 0, 122, p.glow(0, 0, 122, 122, (0, lit, 0.95), (0.7, middle, 0.75), (1, middle, 0)))
	ring(p, element, 20, 76, 42, 0.5, 0.2)
	wheel(p, element, 80, 20)


def zenith(p, element):
	"""A sun rises in that of their last forms."""
	p.disc(0, 0, 92, p.glow(0, 0, 92, 92, *COLOURS[element]))
	for i in range(20):
		p.group(lambda g: g.path("M0 0 L-7 -88 L7 -88 Z", "#ffeda0", opacity=0.95), turn=i * 18)
	ring(p, element, 20, 84, 34, 0.5, 0.2)
	wheel(p, element, 88, 20)
	for i in range(5):
		p.group(lambda g: g.path(star(0, -101, 17, 6, 4), "#ffffff", stroke=LINE, stroke_width=3,
			stroke_linejoin="round"), turn=i * 72)


def gleam(p, element):
	"""Shines around a baby of a rare family."""
	lit, middle, _ = COLOURS[element]
	p.disc(0, 0, 100, p.glow(0, 0, 100, 100, (0, lit, 0.95), (0.55, middle, 0.55), (1, middle, 0)))
	for x, y, size in ((-72, -50, 26), (74, -34, 20), (-80, 34, 16), (70, 50, 24), (34, -82, 18)):
		p.path(star(x, y, size, size * 0.32, 4), "#fffbe0", stroke=LINE, stroke_width=3, stroke_linejoin="round")


def horn(p):
	"""A single one, turned in a spiral."""
	p.path("M14 124 L20 4 L48 118 C36 126 24 128 14 124 Z", p.fade("#fffbe0", "#ffd868", "#c47a1c"), stroke=LINE,
		stroke_width=5, stroke_linejoin="round")
	p.line("M17 96 L40 84 M18 70 L34 60 M19 46 L28 38", "#9a5a14", 4, opacity=0.8)


def horns(p):
	"""Two that bend upwards."""
	for flip in (-1, 1):
		p.group(lambda g: g.path("M4 72 C22 74 62 60 58 6 C46 34 26 40 0 44 Z", g.fade("#fff6d8", "#e2b070", "#7c4a24"),
			stroke=LINE, stroke_width=4, stroke_linejoin="round").line("M18 42 L26 66 M32 36 L44 54 M44 27 L56 38",
			"#7c4a24", 3, opacity=0.7), 0, 0, flip, 1)


def antlers(p):
	"""Grown like a tree."""
	for flip in (-1, 1):
		def one(g):
			for width, colour in ((17, LINE), (10, "#e9c98f"), (4, "#fff4d4")):
				g.line("M6 146 C14 118 44 112 58 84 C70 58 66 34 58 10 M30 112 C28 92 20 78 10 66 M58 84 C80 78 92 62 98 "
					"40 M66 52 C78 46 84 34 84 18 M46 100 C66 106 84 102 98 90", colour, width)
		p.group(one, 0, 0, flip, 1)


def sweep(p):
	"""Two long horns that bend far back."""
	for x, colours in ((22, ("#e2d4b4", "#a07a4c", "#5a3a20")), (4, ("#fffae6", "#e2b070", "#7c4a24"))):
		p.group(lambda g: g.path("M0 122 C-2 60 44 6 138 14 C86 30 44 66 34 124 C24 130 10 130 0 122 Z", g.fade(*colours),
			stroke=LINE, stroke_width=5, stroke_linejoin="round").line("M6 92 L34 102 M16 66 L42 82 M34 44 L56 62 M58 28 "
				"L74 46", "#7c4a24", 3.5, opacity=0.7), x, 0)


def clouds(p):
	"""What guardians stand on."""
	for x, y, size, flip in ((-4, 0, 1.7, 1), (4, 0, 1.7, -1), (-34, 16, 1.9, 1), (34, 16, 1.9, -1),
			(-26, 14, 1.7, 1)):
		cloud(p, x, y, size, flip)


def eggshell(p):
	"""A hat that somebody hatched from."""
	p.path("M8 56 C10 22 34 5 60 5 C86 5 110 22 112 56 L98 70 L84 54 L70 72 L56 54 L42 72 L28 54 L18 68 Z",
		p.fade("#fffdf4", "#f6e3c4", "#c9a47c"), stroke=LINE, stroke_width=5, stroke_linejoin="round")
	p.disc(44, 28, 6, "#ffb08a").disc(78, 36, 8, "#ffb08a").disc(70, 18, 4, "#ffb08a")


def rainbow(p):
	"""Stands behind somebody who has just leapt out of the water."""
	colours = (LINE, "#ff6a5a", "#ffb04a", "#ffe76a", "#7fe08a", "#62c6ff", "#b48cff", LINE)
	for r, colour in zip((116, 112, 102, 92, 82, 72, 62, 52), colours):
		p.path(f"M{-r} 0 A{r} {r} 0 0 1 {r} 0 L48 0 A48 48 0 0 0 -48 0 Z", colour)


def firework(p):
	"""Bursts behind somebody who is one."""
	for i in range(20):
		colour = ("#ffe27a", "#ff8fa8", "#8fe0ff", "#c9a0ff")[i % 4]
		end = 102 if i % 2 else 82

		def ray(g):
			g.line(f"M0 -44 L0 {-end}", LINE, 11).line(f"M0 -44 L0 {-end}", colour, 6)
			g.disc(0, -end - 8, 7, colour, stroke=LINE, stroke_width=3)
		p.group(ray, turn=i * 18)


def peaks(p):
	"""Mountains behind somebody who is as heavy."""
	def peak(g):
		g.path("M-80 0 L-45 -131 L-34 -126 L0 -262 L24 -168 L34 -173 L80 0 Z", g.fade("#d3dcf6", "#7480b4", "#3f4a80"),
			stroke=LINE, stroke_width=5, stroke_linejoin="round")
		g.path("M0 -254 L20 -178 L10 -160 L2 -183 L-10 -157 L-20 -178 Z", "#ffffff")
	for x, size in ((-55, 0.71), (62, 0.71), (6, 1)):
		p.group(peak, x, 0, size)


def quilt(p):
	"""Light of the north, drawn down over somebody who is cold."""
	p.path("M4 46 C26 12 54 34 84 24 C116 12 138 34 168 22 C196 12 216 20 236 40 C244 66 238 88 228 104 "
		"C196 94 176 112 146 104 C114 94 92 114 62 104 C42 98 26 108 12 100 C2 82 0 62 4 46 Z",
		p.fade("#7dffc4", "#5fd8f0", "#8f9bff", "#c58cff", x=1, y=0.3), stroke=LINE, stroke_width=5, stroke_linejoin="round")
	for low, strength in ((0, 0.85), (24, 0.55), (46, 0.35)):
		p.group(lambda g: g.line("M16 48 C36 26 58 46 86 37 C116 27 138 47 168 36 C192 28 210 34 224 46", "#ffffff", 4,
			opacity=strength), 0, low)
	for x, y, size in ((50, 76, 9), (120, 66, 11), (190, 78, 9)):
		p.path(star(x, y, size, size * 0.3, 4), "#fffbe0")


# Each with the frame that holds it in every element: left, top, width, height.
ELEMENTAL = {wings: (-123, -94, 246, 146), wing: (-74, -149, 186, 186), tails: (-70, -153, 221, 224),
	spurt: (-12, -64, 113, 117), crest: (-38, -88, 124, 108), tuft: (-41, -84, 96, 94),
	shell: (-134, -128, 279, 141), mane: (-106, -106, 212, 212), bloom: (-122, -122, 244, 244),
	surf: (1, 5, 238, 88), crown: (-5, -5, 130, 95), sun: (-99, -99, 198, 198),
	halo: (-103, -103, 206, 206), glory: (-122, -122, 244, 244),
	zenith: (-122, -122, 244, 244), gleam: (-101, -101, 202, 202)}
COMMON = {horn: (9, -1, 44, 132), horns: (-63, 2, 126, 75), antlers: (-109, -1, 218, 158),
	sweep: (-1, 8, 166, 125), clouds: (-105, 1, 210, 69), eggshell: (3, 0, 114, 77),
	rainbow: (-118, -118, 236, 120), peaks: (-115, -266, 238, 269),
	quilt: (-1, 11, 244, 103), firework: (-121, -121, 242, 242)}


def draw():
	for part, (x, y, width, height) in ELEMENTAL.items():
		for element in range(len(PLUMES)):
			Picture(width, height).group(lambda g: part(g, element), -x, -y).save(
				f"icon/creature/{part.__name__}_{element}")
	for part, (x, y, width, height) in COMMON.items():
		Picture(width, height).group(part, -x, -y).save(f"icon/creature/{part.__name__}")
