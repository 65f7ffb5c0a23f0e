"""Item frames, stars, badges, medals, stamps, element signs, platforms and money: what lies on and around the cells."""

from picture import Picture
from style import *

# Quality from plain to divine: lit, middle and shaded colour of the frame.
QUALITY = (("#9fb2bd", "#5b707c", "#334650"), ("#ffffff", "#c3d2db", "#74858f"), ("#c9ff9f", "#4fce3b", "#1c7a1c"),
	("#b8e8ff", "#3a9cf0", "#184e9e"), ("#f6c2ff", "#c24df0", "#651a96"), ("#ffe3a1", "#ff9526", "#a34a08"),
	("#ffc0b0", "#f2403a", "#8c1018"), ("#fffbe0", "#ffcf4a", "#b8701a"))


def cell_tile():
	"""The ground under an item or pet picture."""
	p = Picture(100, 100)
	p.box(2, 2, 96, 96, 16, p.fade("#0b2a40", "#0a2438"))
	p.box(2, 2, 96, 96, 16, p.glow(50, 38, 56, 56, (0, "#3f93c0", 0.75), (1, "#3f93c0", 0)))
	return p


def item_frame(quality):
	"""The edge of a cell; the picture shows through its clear middle."""
	light, middle, dark = QUALITY[quality]
	p = Picture(100, 100)
	p.box(5, 5, 90, 90, 13, p.glow(50, 50, 66, 66, (0.55, middle, 0), (1, middle, 0.75)))
	p.box(3.5, 3.5, 93, 93, 15, "none", stroke=OUTLINE, stroke_width=7)
	p.box(3.5, 3.5, 93, 93, 15, "none", stroke=p.fade(light, middle, dark), stroke_width=4)
	p.box(6.5, 6.5, 87, 87, 12, "none", stroke=light, stroke_width=1, opacity=0.5)
	if quality >= 4:
		cap = ("M1.5 27 L1.5 18 A16.5 16.5 0 0 1 18 1.5 L27 1.5 "
			"C25 8 21 9 17.5 10 C12 11.5 11.5 12 10 17.5 C9 21 8 25 1.5 27 Z")
		for x, flip in ((0, 1), (100, -1)):
			for y, up, edge in ((0, 1, light), (100, -1, dark)):
				p.group(lambda g: g.path(cap, g.fade(edge, middle), stroke=OUTLINE, stroke_width=1.4,
					stroke_linejoin="round"),
					x, y, flip, up)
	if quality >= 6:
		drop(p, 50, 7, 6)
		drop(p, 50, 93, 6)
	return p


def selection():
	"""The golden light around a chosen cell."""
	p = Picture(128, 128)
	for width, strength in ((15, 0.12), (11, 0.2), (7, 0.45)):
		p.box(12, 12, 104, 104, 20, "none", stroke="#ffc940", stroke_width=width, opacity=strength)
	p.box(12, 12, 104, 104, 20, "none", stroke="#fff6cf", stroke_width=3)
	return p


STARS = {"gold": ("#fffbd2", "#ffcb3d", "#e07a12", "#5a2c05"), "awake": ("#ffe1f4", "#ff5fa0", "#b3175f", "#4d0526"),
	"dark": ("#4d6a7b", "#2d4453", "#1b2d39", "#0a151c")}


def star_sign(size, kind):
	light, middle, dark, line = STARS[kind]
	p = Picture(size, size)
	mid, r = size / 2, size * 0.43
	p.path(star(mid, mid * 1.04, r, r * 0.55), p.fade(light, middle, dark), stroke=line, stroke_width=size * 0.07,
		stroke_linejoin="round")
	p.path(star(mid, mid * 1.0, r * 0.62, r * 0.34), "#ffffff", opacity=0.4 if kind != "dark" else 0.08)
	return p


def badge(top, foot, w=40, h=40):
	p = Picture(w, h)
	p.box(2, 3, w - 4, h - 4, h / 2, INK, opacity=0.4)
	p.box(2, 1, w - 4, h - 4, h / 2, "#ffffff")
	p.box(4.5, 3.5, w - 9, h - 9, h / 2, p.fade(top, foot))
	return p


def arrow_badge():
	p = badge("#a6f57a", "#25a02c")
	return p.path("M20 8 L30 19 L24 19 L24 29 L16 29 L16 19 L10 19 Z", "#ffffff", stroke="#12601c", stroke_width=1.2,
		stroke_linejoin="round")


def small_arrow(down, top, foot, line):
	p = Picture(28, 28)
	d = "M14 3 L25 14 L18.5 14 L18.5 25 L9.5 25 L9.5 14 L3 14 Z"
	p.group(lambda g: g.path(d, g.fade(top, foot), stroke=line, stroke_width=2, stroke_linejoin="round"), 0,
		28 if down else 0,
		1, -1 if down else 1)
	return p


def medal(place):
	light, middle, dark = (GOLD, ("#ffffff", "#bcd3e2", "#5f7d92"), ("#ffe0c2", "#d98a52", "#7d3f1a"))[place - 1]
	p = Picture(80, 80)
	p.path("M22 44 L16 76 L30 68 L40 77 L50 68 L64 76 L58 44 Z", p.fade("#e2574c", "#8e1d22"), stroke=OUTLINE,
		stroke_width=2,
		stroke_linejoin="round")
	p.path(star(40, 34, 33, 28, 12), p.fade(light, middle, dark), stroke=OUTLINE, stroke_width=2,
		stroke_linejoin="round")
	p.disc(40, 34, 22, p.fade(dark, middle))
	p.disc(40, 34, 19.5, p.fade(light, middle))
	p.text(str(place), 40, 34, 32, "#5a2c05" if place != 2 else "#24404f", serif=True)
	return p


def rank_plate():
	p = Picture(64, 64)
	p.disc(32, 32, 29, OUTLINE).disc(32, 32, 27.5, p.fade(*BLUE_RIM)).disc(32, 32, 24.5, p.fade("#0f3d60", "#071f33"))
	return p


def stamp(text, colour, w=132, h=60):
	"""A slanting seal across a finished row."""
	p = Picture(w, h + 24)

	def draw(g):
		g.box(-w / 2 + 8, -h / 2 + 4, w - 16, h - 8, 10, INK, opacity=0.35)
		g.box(-w / 2 + 8, -h / 2 + 4, w - 16, h - 8, 10, "none", stroke=colour, stroke_width=3.5)
		g.box(-w / 2 + 14, -h / 2 + 10, w - 28, h - 20, 6, "none", stroke=colour, stroke_width=1.2)
		g.text(text, 0, 0, 30 if len(text) > 2 else 34, colour, serif=True)
	return p.group(draw, w / 2, h / 2 + 12, turn=-9)


def verdict(text, colours, line):
	p = Picture(96, 96)
	p.disc(48, 48, 42, INK, opacity=0.55).disc(48, 48, 40, "none", stroke=p.fade(*colours), stroke_width=4)
	p.text(text, 48, 48, 60, line, serif=True, stroke=line, stroke_width=110, stroke_linejoin="round")
	p.text(text, 48, 48, 60, p.fade(*colours), serif=True)
	return p


# Electric, fire, water, earth, poison.
ELEMENTS = (("#fff7b0", "#ffd12e", "#c98206"), ("#ffd0a0", "#ff6a30", "#b0200f"), ("#d5f4ff", "#3fb2ff", "#1559b8"),
	("#f3e0b0", "#c99345", "#6d4517"), ("#efc8ff", "#a957ee", "#52189c"))
ELEMENT_SIGNS = ("M3 -15 L-10 3 L-2 3 L-5 15 L10 -4 L2 -4 Z",
	"M1 -16 C4 -9 12 -5 11 5 C10 12 5 15 0 15 C-6 15 -11 11 -11 4 C-11 0 -9 -3 -7 -6 C-6 -3 -5 -2 -3 -1 C-4 -7 -2 "
	"-12 1 -16 Z",
	"M0 -16 C5 -8 11 -2 11 5 C11 11 6 15 0 15 C-6 15 -11 11 -11 5 C-11 -2 -5 -8 0 -16 Z",
	"M-16 12 L-6 -9 L-1 -1 L4 -7 L16 12 Z",
	"M-9 -3 C-9 -11 9 -11 9 -3 C9 1 7 3 6 5 L5 11 L-5 11 L-6 5 C-7 3 -9 1 -9 -3 Z")


def element_sign(element):
	_, middle, dark = ELEMENTS[element]
	p = Picture(48, 48)
	p.disc(24, 24, 22, OUTLINE).disc(24, 24, 20.5, p.fade(*ELEMENTS[element])).disc(24, 24, 17, p.fade(dark, middle))
	p.group(lambda g: g.path(ELEMENT_SIGNS[element], "#ffffff", stroke=dark, stroke_width=1.5, stroke_linejoin="round"),
		24, 24, 0.86)
	if element == 4:
		p.disc(20.5, 21.5, 2.2, dark).disc(27.5, 21.5, 2.2, dark)
	return p


def attack_sign(magic):
	p = Picture(48, 48)
	light, middle, dark = ("#cfe0ff", "#3f74ee", "#182f8f") if magic else ("#ffedb5", "#e2a92c", "#855110")
	p.path("M24 2 L44 9 C44 27 38 38 24 46 C10 38 4 27 4 9 Z", p.fade(light, middle, dark), stroke=OUTLINE,
		stroke_width=2)
	p.path("M24 6.5 L40 12 C39 26 34 35 24 41 C14 35 9 26 8 12 Z", p.fade(dark, middle))
	if magic:
		p.path(star(24, 23, 13, 4, 4), "#ffffff").path(star(33, 14, 5, 1.6, 4),
			"#ffffff").path(star(15, 31, 5, 1.6, 4), "#ffffff")
	else:
		for x in (-8, 0, 8):
			p.path(f"M{28 + x} 10 C{28 + x} 20 {24 + x} 30 {18 + x} 34 C{20 + x} 26 {22 + x} 18 {28 + x} 10 Z",
				"#ffffff")
	return p


def platform(colours, sign, fine):
	"""The stone a creature stands on; the fine one floats on clouds and shines."""
	light, middle, dark = colours
	p = Picture(280, 150)
	if fine:
		p.oval(140, 62, 138, 60, p.glow(140, 62, 138, 60, (0, light, 0.6), (0.6, middle, 0.3), (1, middle, 0)))
	p.oval(140, 106, 118, 34, p.glow(140, 106, 118, 34, (0, INK, 0.7), (1, INK, 0)))
	stone = (GOLD_RIM if fine else ((0, "#c5e6f5"), (0.5, "#5e90aa"), (1, "#2a5067")))
	p.path("M28 66 C28 96 76 118 140 118 C204 118 252 96 252 66 Z", p.fade("#3a6d8a", "#123449", "#0a1f2d"),
		stroke=OUTLINE,
		stroke_width=2)
	p.path("M44 88 C66 106 100 112 140 112 C180 112 214 106 236 88 C214 100 180 105 140 105 C100 105 66 100 44 88 Z",
		middle,
		opacity=0.75)
	p.oval(140, 66, 112, 42, OUTLINE).oval(140, 65.5, 110, 40.5, p.fade(*stone)).oval(140, 66, 102, 35.5, OUTLINE)
	p.oval(140, 66.5, 100, 34, p.fade("#0d2c42", "#1b5272"))
	p.oval(140, 66.5, 100, 34, p.glow(140, 66, 100, 34, (0, light, 0.9), (0.45, middle, 0.6), (1, dark, 0.1)))
	p.oval(140, 66.5, 76, 25, "none", stroke=light, stroke_width=1.5, opacity=0.8)
	p.group(lambda g: g.path(sign, light, opacity=0.85), 140, 66, 1.5, 0.75)
	if fine:
		for flip in (1, -1):
			cloud(p, 140 + flip * 136, 88, 1.5, -flip)
			drop(p, 140 + flip * 92, 100, 9, colours, OUTLINE)
		drop(p, 140, 114, 12, colours, OUTLINE)
	return p


def coin():
	p = Picture(44, 44)
	p.disc(22, 23, 20, "#4a2606").disc(22, 21.5, 19, p.fade(*GOLD_RIM)).disc(22, 21.5, 15, p.fade("#d98a22", "#ffd257"))
	p.disc(22, 21.5, 13.4, p.fade("#ffe58f", "#f0a52c"))
	p.group(lambda g: g.line(CURL, "#8a4a0c", 2.6), 22, 22)
	p.path("M9 15 C12 9 17 6 22 6", stroke="#ffffff", stroke_width=2, stroke_linecap="round", opacity=0.8)
	return p


def diamond():
	p = Picture(44, 44)
	p.path("M12 7 L32 7 L42 18 L22 40 L2 18 Z", "#7fe3ff", stroke="#082a4a", stroke_width=3, stroke_linejoin="round")
	for d, colour in (("M12 7 L2 18 L14 18 Z", "#bdf3ff"), ("M12 7 L22 7 L14 18 Z", "#eafcff"),
			("M22 7 L32 7 L30 18 Z", "#a5ecff"),
			("M22 7 L14 18 L30 18 Z", "#d2f8ff"), ("M32 7 L42 18 L30 18 Z", "#5ecbf5"),
			("M2 18 L14 18 L22 40 Z", "#48b9f2"),
			("M14 18 L30 18 L22 40 Z", "#7fdcff"), ("M30 18 L42 18 L22 40 Z", "#2385d6")):
		p.path(d, colour)
	return p.path(star(32, 10, 6, 1.6, 4), "#ffffff")


def soul():
	p = Picture(80, 80)
	p.path("M42 4 C50 18 68 26 68 48 C68 66 56 76 40 76 C24 76 12 66 12 49 C12 36 20 30 22 20 C28 24 31 28 32 34 C38 "
		"26 42 16 42 4 Z",
		p.fade("#d9fff2", "#4fe0c0", "#12808f"), stroke="#06303c", stroke_width=3, stroke_linejoin="round")
	p.disc(40, 52, 15, p.fade("#ffffff", "#a6ffe6"))
	return p.group(lambda g: g.line(CURL, "#12808f", 2.2), 40, 52, 1.1)


def honour():
	p = Picture(64, 64)
	p.path("M12 6 L52 6 L52 34 C52 48 42 55 32 60 C22 55 12 48 12 34 Z", p.fade(*GOLD_RIM), stroke="#3b1f05",
		stroke_width=2.5,
		stroke_linejoin="round")
	p.path("M17 11 L47 11 L47 34 C47 44 40 49 32 53 C24 49 17 44 17 34 Z", p.fade("#d8463a", "#7e1420"))
	return p.path(star(32, 30, 14, 6.5), p.fade("#fffbd2", "#ffc637"), stroke="#5a1208", stroke_width=1.5)


def crystal():
	p = Picture(44, 44)
	for d, colours in (("M8 40 L4 22 L11 12 L18 24 L17 40 Z", ("#d7c4ff", "#7a4ae0")),
			("M28 40 L27 22 L34 14 L41 25 L37 40 Z",
			("#c8b0ff", "#6434c9")), ("M14 41 L12 14 L22 2 L32 14 L30 41 Z", ("#f6efff", "#a47bff", "#5a2ac0"))):
		p.path(d, p.fade(*colours), stroke="#24105c", stroke_width=2, stroke_linejoin="round")
	return p.path("M17 15 L22 8 L22 38 L18 38 Z", "#ffffff", opacity=0.4)


def lock(size=72):
	return Picture(size, size).group(draw_lock, sx=size / 72)


def draw_lock(p):
	p.line("M24 34 L24 24 C24 8 48 8 48 24 L48 34", OUTLINE, 12).line("M24 34 L24 24 C24 8 48 8 48 24 L48 34",
		p.fade("#ffffff", "#8fb4c8"), 7)
	plate(p, 13, 31, 46, 35, 9, p.fade(*GOLD_RIM), p.fade("#ffc95a", "#d07a18"), 2)
	p.disc(36, 45, 5, "#4a2606").path("M33.5 46 L38.5 46 L40 57 L32 57 Z", "#4a2606")


def plus_sign():
	p = Picture(72, 72)
	d = "M36 18 L36 54 M18 36 L54 36"
	return p.line(d, OUTLINE, 15).line(d, p.fade("#e2f7ff", "#5fb4dc"), 9)


def question_sign():
	p = Picture(72, 72)
	p.text("?", 36, 36, 66, OUTLINE, stroke=OUTLINE, stroke_width=110, stroke_linejoin="round")
	return p.text("?", 36, 36, 66, p.fade("#f2fcff", "#6cbde2"))


def paw():
	"""The empty place for a creature."""
	p = cell_tile()
	for x, y, rx, ry in ((50, 62, 17, 14), (29, 46, 7, 9), (42, 33, 7, 10), (58, 33, 7, 10), (71, 46, 7, 9)):
		p.oval(x, y, rx, ry, "#04141f", opacity=0.55)
	return p


def rays(size=220, count=12, colour="#ffe9a0"):
	"""Turning light behind a prize."""
	from math import cos, pi, sin
	p = Picture(size, size)
	mid = size / 2
	paint = p.glow(mid, mid, mid, mid, (0, "#ffffff", 0.85), (0.4, colour, 0.5), (1, colour, 0))
	for i in range(count):
		a, half = 2 * pi * i / count, pi / count * (0.62 if i % 2 else 0.4)
		points = [(mid + mid * sin(b), mid - mid * cos(b)) for b in (a - half, a + half)]
		p.path(f"M{mid} {mid} L" + " L".join(f"{number_text(x)} {number_text(y)}" for x, y in points) + " Z", paint)
	return p.disc(mid, mid, mid * 0.6, p.glow(mid, mid, mid * 0.6, mid * 0.6, (0, "#ffffff", 0.7), (1, colour, 0)))


def spinner():
	"""Six drops around a pearl; it turns by a sixth each time."""
	p = Picture(120, 120)
	p.disc(60, 60, 21, OUTLINE).disc(60, 60, 19, p.fade(*WATER))
	p.group(lambda g: g.line(CURL, "#0d3a54", 1.6), 60, 60, 1.9)
	for i in range(6):
		p.group(lambda g: g.path("M0 -56 C8 -46 11 -40 11 -36 C11 -30 6 -26 0 -26 C-6 -26 -11 -30 -11 -36 C-11 -40 "
			"-8 -46 0 -56 Z",
			g.fade(*WATER), stroke=OUTLINE, stroke_width=1.5), 60, 60, turn=60 * i, opacity=0.25 + 0.15 * i)
	return p


def vip(level):
	p = Picture(96, 40)
	colours = QUALITY[min(7, (level + 2) // 2)]
	plate(p, 1, 2, 94, 36, 11, p.fade(*colours), p.fade("#12405f", "#071f33"), 2)
	text = f"VIP{level}"
	p.text(text, 48, 20, 26, OUTLINE, stroke=OUTLINE, stroke_width=120, stroke_linejoin="round")
	return p.text(text, 48, 20, 26, p.fade(*GOLD) if level else p.fade("#ffffff", "#9fb2bd"))


def draw():
	cell_tile().save("commonUI/frame/tile")
	for quality in range(len(QUALITY)):
		item_frame(quality).save(f"commonUI/frame/color_{quality}")
	selection().save("login/res/lightbox", "commonUI/frame/selected")
	paw().save("pet/newres/pet_icon_bg1")
	lock().save("commonUI/newres/lock")
	lock(44).save("commonUI/newres/lock3")
	plus_sign().save("pet/newres/pet_add")
	question_sign().save("commonUI/newres/question")

	star_sign(24, "gold").save("pet/newres/pet_star")
	star_sign(40, "awake").save("petAwaken/newres/pet_star2")
	star_sign(40, "gold").save("petAwaken/newres/pet_star3", "pet/res/start")
	star_sign(40, "dark").save("commonUI/newres/star_off")

	badge("#ff8d7a", "#d81f22").text("!", 20, 18.5, 27, "#ffffff").save("bag/res/new")
	badge("#ff8d7a", "#d81f22", 24, 24).save("commonUI/newres/dot")
	badge("#ffb35c", "#e2590f").text("满", 20, 18.5, 21, "#ffffff").save("bag/res/full")
	arrow_badge().save("bag/res/up")
	small_arrow(False, "#d5ff9c", "#2fae2c", "#0b3a12").save("bag/res/green_up")
	small_arrow(True, "#ffb0a0", "#dc2a2a", "#4d0a0a").save("bag/res/red_down")
	for place in (1, 2, 3):
		medal(place).save(f"commonUI/newres/rank/rank{place}")
	rank_plate().save("commonUI/newres/rank/rankOther")
	stamp("已领取", "#8fe36a").save("commonUI/newres/haveGetedIcon")
	stamp("已购买", "#8fe36a").save("commonUI/newres/bought")
	stamp("未达成", "#9fb6c4").save("commonUI/button/dnf")
	stamp("已通关", "#ffd76a").save("perPet/res/victory")
	verdict("胜", GOLD, "#5a1208").save("teambattle/res/win", "colosseum/res/win")
	verdict("负", ("#e2eef5", "#8fa9b8", "#52697a"), "#0c1c27").save("teambattle/res/lose", "colosseum/res/lose")

	for element in range(5):
		element_sign(element).save(f"commonUI/newres/prop_{element + 1}")
		platform(ELEMENTS[element], ELEMENT_SIGNS[element], False).save(f"commonUI/newres/base_{element + 1}")
		platform(ELEMENTS[element], ELEMENT_SIGNS[element], True).save(f"stage/res/base_{element + 1}")
	attack_sign(False).save("commonUI/newres/pet_sign1")
	attack_sign(True).save("commonUI/newres/pet_sign2")

	coin().save("commonUI/res/coin")
	diamond().save("commonUI/res/gold")
	soul().save("commonUI/res/beast_soul")
	honour().save("arena/res/honor")
	crystal().save("commonUI/res/crystal")
	rays().save("copy/res/shine")
	spinner().save("commonUI/res/charm")
	for level in range(16):
		vip(level).save(f"icon/vip/vip{level}", f"icon/svip/vip{level}")
