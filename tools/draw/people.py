"""The three trainers, whole and as heads. Each leads a star on a string."""

from picture import Picture
from style import *

LINE = "#1a2340"
SKIN = ("#ffe9d6", "#ffd2b4")


def limb(p, d, width, colour, shade=None):
	"""An arm or a leg along a line."""
	p.line(d, LINE, width + 5).line(d, colour, width)
	if shade:
		p.group(lambda g: g.line(d, shade, width * 0.34, opacity=0.55), -width * 0.26, 0)


def shape(p, d, fill, width=2.5, **more):
	p.path(d, fill, stroke=LINE, stroke_width=width, stroke_linejoin="round", **more)


def eye(p, x, y, flip, dark, light, sharp=0):
	def draw(g):
		g.oval(0, 1, 12, 14.5, "#ffffff")
		g.oval(0.5, 1, 9.5, 13.5, g.fade(dark, light))
		g.oval(0.5, 0, 4.6, 7.5, "#141a33")
		g.disc(4, -5, 3.8, "#ffffff").disc(-3.5, 7, 1.8, "#ffffff", opacity=0.9)
		g.line(f"M-13 {-3 - sharp} C-9 -14 5 -17 13 {-8 - sharp}", LINE, 4.4)
		g.line(f"M13 {-8 - sharp} L17 {-11 - sharp * 1.6}", LINE, 3)
		g.line("M-7 16 C-3 17.5 4 17.5 8 15", LINE, 1.4, opacity=0.5)
	p.group(draw, x, y, flip, 1)


def face(p, dark, light, mouth, brow=0, sharp=0):
	"""A head without hair around (0, 0), its chin at y 52 and its eyes at y 8."""
	for side in (-1, 1):
		p.oval(side * 51, 12, 9, 13, SKIN[1], stroke=LINE, stroke_width=2.5)
	shape(p, "M-50 -14 C-53 22 -36 42 -13 51 C-4 54 4 54 13 51 C36 42 53 22 50 -14 C50 -66 -50 -66 -50 -14 Z",
		p.fade(*SKIN))
	p.path("M-48 -18 C-30 -2 30 -2 48 -18 L47 -30 L-47 -30 Z", "#e9a98c", opacity=0.4)
	for side in (-1, 1):
		p.oval(side * 33, 28, 9, 5, "#ff8f8a", opacity=0.42)
		eye(p, side * 23, 9, side, dark, light, sharp)
		p.line(f"M{side * 12} {-15 + brow} Q{side * 24} {-22 - brow * 0.4} {side * 36} {-16 - brow}", LINE, 3.4)
	p.line("M-1 25 L1.5 26", "#d98a70", 2.4)
	mouth(p)


def smile(p):
	p.line("M-8 36 Q0 42 9 35", "#8e3a3a", 2.6)


def grin(p):
	shape(p, "M-13 33 Q0 38 15 31 Q13 47 1 47 Q-10 46 -13 33 Z", "#8e2f3a", 2.2)
	p.path("M-11 34.5 Q0 39 13 33.5 L12 37.5 Q0 42 -9.5 38.5 Z", "#ffffff")


def soft_smile(p):
	p.line("M-6 37 Q1 42 8 36", "#b5405a", 2.8)


def led_star(p, hand, x, y, size, colours):
	"""The star that a trainer leads, on its string."""
	hx, hy = hand
	p.line(f"M{hx} {hy} C{hx + 14} {hy - 40} {x - 16} {y + 60} {x} {y + size * 0.8}", "#fff3c4", 2.2)
	p.disc(x, y, size * 2.3,
		p.glow(x, y, size * 2.3, size * 2.3, (0, colours[0], 0.85), (0.4, colours[1], 0.35), (1, colours[1], 0)))
	p.path(star(x, y, size, size * 0.56), p.fade(*colours), stroke=LINE, stroke_width=2.5, stroke_linejoin="round")
	for side in (-1, 1):
		p.disc(x + side * size * 0.2, y + 2, size * 0.075, LINE)
	p.line(f"M{x - size * 0.1} {y + size * 0.2} Q{x} {y + size * 0.3} {x + size * 0.1} {y + size * 0.2}", LINE, 1.8)


def general(p):
	"""神将: calm and sturdy, in a blue coat with light armour."""
	shape(p, "M-56 66 C-96 150 -128 262 -150 372 C-122 362 -108 378 -84 390 C-60 376 -40 392 -8 388 C34 394 66 376 "
		"92 392 C108 376 124 372 142 374 "
		"C122 262 92 150 56 66 Z", p.fade("#e65a48", "#a5263a", "#6f1733"))
	for d in ("M-84 150 C-104 230 -112 300 -112 366", "M92 160 C104 240 112 300 112 368"):
		p.line(d, "#5d1230", 3, opacity=0.5)
	for side in (-1, 1):
		limb(p, f"M{side * 24} 290 L{side * 30} 400", 32, "#26406e", "#182a50")
		shape(p, f"M{side * 12} 356 L{side * 48} 356 L{side * 50} 420 C{side * 60} 426 {side * 62} 440 {side * 56} "
			f"444 L{side * 12} 444 Z",
			p.fade("#4d6fae", "#273d74"))
		p.path(f"M{side * 11} 356 L{side * 49} 356 L{side * 49} 368 L{side * 12} 368 Z", p.fade(*GOLD), stroke=LINE,
			stroke_width=2)
	shape(p, "M-48 176 C-70 230 -84 280 -88 336 C-66 348 -40 346 -14 340 L0 246 L14 340 C40 346 66 348 88 336 C84 "
		"280 70 230 48 176 Z",
		p.fade("#3f86cf", "#2a5fa8", "#1f4686"))
	p.line("M-86 326 C-64 338 -42 336 -18 330 M86 326 C64 338 42 336 18 330", "#ffd257", 5)
	shape(p, "M-30 186 L30 186 L24 290 L0 306 L-24 290 Z", p.fade("#f4f8ff", "#c3d6ee"))
	p.line("M-17 282 L0 294 L17 282", "#3f86cf", 4)
	# The right arm rests on the hip, the left one leads the star.
	limb(p, "M-62 92 C-98 112 -108 140 -96 164 L-60 184", 34, "#3f86cf", "#27589c")
	shape(p, "M-60 70 C-32 56 32 56 60 70 C64 110 56 150 50 188 L-50 188 C-56 150 -64 110 -60 70 Z",
		p.fade("#4a93da", "#2b62ac"))
	shape(p, "M-44 76 L44 76 C50 110 42 146 32 164 L0 174 L-32 164 C-42 146 -50 110 -44 76 Z",
		p.fade("#f7fbff", "#bdd3ea", "#86a6c9"))
	p.disc(0, 122, 21, p.fade(*GOLD_RIM), stroke=LINE, stroke_width=2.5).disc(0, 122, 14, p.fade("#8fd8ff", "#2b7fc4"))
	p.group(lambda g: g.line(CURL, "#ffffff", 1.8), 0, 122, 1.1)
	shape(p, "M-54 176 L54 176 L56 198 L-56 198 Z", p.fade("#7a3a22", "#4f2114"))
	p.box(-15, 172, 30, 30, 7, p.fade(*GOLD_RIM), stroke=LINE, stroke_width=2.5)
	drop(p, 0, 187, 9, WATER, LINE)
	limb(p, "M62 92 C98 112 118 118 128 92 L134 62", 34, "#3f86cf", "#27589c")
	limb(p, "M128 90 L134 64", 36, "#f0f5fc", "#b9cce2")
	fist(p, 136, 44)
	limb(p, "M-74 178 L-62 184", 30, "#f0f5fc", "#b9cce2")
	for side in (-1, 1):
		def pad(g):
			shape(g, "M34 66 C56 52 92 62 98 100 C84 112 66 114 50 110 Z", g.fade("#f7fbff", "#a9c4e2"))
			shape(g, "M36 62 C58 46 84 54 92 82 C76 92 60 92 46 90 Z", g.fade(*GOLD))
		p.group(pad, 0, 0, side, 1)
	p.box(-17, 40, 34, 30, 8, SKIN[1], stroke=LINE, stroke_width=2.5)
	shape(p, "M-46 62 C-30 50 30 50 46 62 C50 76 36 88 0 90 C-36 88 -50 76 -46 62 Z", p.fade("#ff7d5e", "#c23645"))
	shape(p, "M-30 82 C-46 104 -50 132 -44 158 C-36 152 -28 156 -22 150 C-26 126 -22 104 -12 88 Z",
		p.fade("#f0644f", "#a8283e"))
	led_star(p, (136, 40), 150, -96, 30, ("#fffbd2", "#ffcb3d", "#f08c1c"))


def general_head(p):
	shape(p,
		"M-58 12 C-74 -70 -34 -100 4 -98 C46 -98 74 -66 58 14 C50 34 40 36 36 20 L-36 20 C-42 36 -52 34 -58 12 Z",
		p.fade("#3d4a7d", "#1d2547"))
	face(p, "#1c3f7a", "#5fb4ee", smile, 2, 1)
	shape(p, "M-54 6 C-62 -40 -46 -76 -6 -80 C30 -84 62 -60 55 4 C48 -8 44 -20 42 -32 C30 -22 10 -20 -8 -24 C-2 -30 "
		"2 -36 3 -42 C-12 -26 -32 -20 -42 -22 "
		"C-46 -14 -50 -4 -54 6 Z", p.fade("#4a5993", "#252f5c"))
	p.line("M-34 -52 C-14 -66 16 -66 36 -52", "#8fa3dc", 5, opacity=0.6)
	shape(p, "M-16 -82 C-26 -112 -8 -128 8 -124 C28 -122 30 -100 16 -82 Z", p.fade("#4a5993", "#252f5c"))
	shape(p, "M-19 -90 L19 -90 L17 -78 L-17 -78 Z", p.fade(*GOLD))
	drop(p, 0, -84, 8, WATER, LINE)


def fist(p, x, y, flip=1):
	"""A closed hand that holds a string."""
	def draw(g):
		g.disc(0, 0, 15, g.fade(*SKIN), stroke=LINE, stroke_width=2.5)
		g.line("M-4 -6 L9 -6 M-3 1 L11 1 M-4 8 L8 8", "#d98a70", 2)
	p.group(draw, x, y, flip, 1)


def monkey(p):
	"""灵猴: quick and merry, with a bamboo staff; the tail leads the star."""
	tail = "M24 250 C90 300 156 290 160 226 C162 176 120 168 116 204 C114 226 140 230 142 212"
	p.line(tail, LINE, 23).line(tail, "#c8743a", 18).line(tail, "#e79a58", 6, opacity=0.6)
	for side, knee in ((-1, -52), (1, 48)):
		limb(p, f"M{side * 22} 236 L{knee} 318 L{side * 50} 410", 27, SKIN[1], "#e0a888")
		limb(p, f"M{knee} 346 L{side * 50} 408", 30, "#f3ead8", "#d3c2a2")
		p.line(f"M{knee - 14} 362 L{knee + 14} 354 M{knee - 14} 382 L{knee + 14} 374 M{side * 50 - 14} 400 "
			f"L{side * 50 + 14} 392", "#b9a67e", 2.5)
		shape(p, f"M{side * 34} 412 C{side * 34} 404 {side * 62} 404 {side * 66} 412 C{side * 84} 420 {side * 86} "
			f"438 {side * 78} 444 L{side * 34} 444 Z",
			p.fade("#e0b36a", "#9c6a30"))
	shape(p, "M-46 196 C-76 236 -92 282 -86 322 C-66 336 -34 334 -14 318 L0 262 L14 318 C34 334 66 336 84 320 C90 "
		"282 76 236 46 196 Z",
		p.fade("#3d6fa8", "#274a7c"))
	p.line("M-84 312 C-64 324 -36 322 -17 309 M82 310 C64 324 36 322 17 309", "#ffd257", 5)
	shape(p, "M-52 72 C-28 58 28 58 52 72 C58 120 54 164 48 204 L-48 204 C-54 164 -58 120 -52 72 Z",
		p.fade("#fff4dc", "#e6cf9f"))
	for side in (-1, 1):
		p.group(lambda g: shape(g, "M10 64 C34 58 54 64 66 84 C66 130 64 176 58 212 C44 216 32 212 24 206 C30 156 28 "
			"106 10 64 Z",
			g.fade("#4fb877", "#2a8a62", "#1b6450")), 0, 0, side, 1)
		p.line(f"M{side * 28} 204 C{side * 34} 209 {side * 46} 211 {side * 57} 206", "#ffd257", 4.5)
	shape(p, "M-54 190 C-20 200 20 200 54 190 L56 214 C20 224 -20 224 -56 214 Z", p.fade("#ff8a4c", "#cf4a26"))
	shape(p, "M-34 212 C-50 236 -52 262 -44 286 L-30 276 L-20 286 C-24 262 -22 236 -12 216 Z",
		p.fade("#ff8a4c", "#b93a22"))
	# The staff stands beside him, one hand on it; the other one waves.
	p.line("M-124 -66 L-112 440", LINE, 17).line("M-124 -66 L-112 440", "#8cc152", 12).line("M-126 -64 L-115 430",
		"#c6e889", 3.5)
	for y in (-20, 62, 158, 240, 322, 400):
		p.line(f"M{round(-131 + (y + 66) * 0.024)} {y} l15 0", "#4c7d2a", 3.5)
	shape(p, "M-128 -66 C-158 -84 -168 -108 -160 -126 C-140 -122 -124 -100 -122 -70 C-116 -92 -100 -104 -84 -104 "
		"C-84 -86 -100 -68 -122 -64 Z",
		p.fade("#a6e070", "#4a9c3c"))
	limb(p, "M-56 90 C-84 120 -102 134 -118 128", 26, SKIN[0], SKIN[1])
	fist(p, -119, 126, -1)
	limb(p, "M56 90 C90 104 112 84 118 48", 26, SKIN[0], SKIN[1])
	shape(p, "M104 46 C96 24 92 10 98 6 C104 4 108 14 110 22 C108 6 108 -6 114 -6 C121 -6 120 8 121 20 C124 6 128 -2 "
		"133 0 C139 3 134 16 131 24 "
		"C138 18 144 18 145 23 C144 32 134 46 128 54 C120 60 108 58 104 46 Z", p.fade(*SKIN))
	limb(p, "M112 72 L118 58", 27, "#f3ead8", "#d3c2a2")
	p.box(-14, 40, 28, 30, 8, SKIN[1], stroke=LINE, stroke_width=2.5)
	shape(p, "M-58 70 C-54 56 -40 60 -34 54 C-24 62 -14 58 -8 64 C-4 60 4 60 8 64 C14 58 24 62 34 54 C40 60 54 56 58 "
		"70 C60 84 46 86 38 84 C30 94 16 88 8 94 "
		"L0 104 L-8 94 C-16 88 -30 94 -38 84 C-46 86 -60 84 -58 70 Z", p.fade("#fff8ea", "#e8cfa2"))
	led_star(p, (142, 196), 178, 96, 25, ("#e8ffd2", "#8fe05a", "#36a04a"))


def monkey_head(p):
	shape(p, "M-60 18 C-70 14 -76 4 -78 -6 C-72 -4 -68 -6 -66 -10 C-80 -22 -84 -36 -82 -50 C-76 -44 -70 -44 -66 -46 "
		"C-72 -64 -68 -80 -60 -90 C-56 -82 -50 -78 -44 -80 "
		"C-38 -100 -24 -112 -8 -116 C-10 -106 -6 -98 0 -96 C10 -108 28 -114 42 -108 C36 -100 38 -92 44 -86 C58 -92 "
		"72 -88 80 -78 C72 -74 68 -66 68 -58 "
		"C80 -50 86 -36 82 -22 C76 -26 70 -24 67 -18 C74 -8 76 4 70 16 C66 12 62 14 58 20 Z",
		p.fade("#f0a257", "#b8581f"))
	for side in (-1, 1):
		p.disc(side * 59, 6, 18, p.fade("#ffd9b4", "#efb083"), stroke=LINE, stroke_width=2.5).disc(side * 60, 7, 10.5,
			"#ff9f8a", opacity=0.7)
	face(p, "#5a2f10", "#e69a3c", grin, -2)
	p.path("M-11 23 L11 20 L10 25 L-10 28 Z", "#ffffff", opacity=0.85)
	shape(p, "M-54 10 C-64 -30 -50 -74 0 -76 C50 -74 64 -30 54 10 C46 2 42 -8 42 -18 C36 -10 30 -6 22 -6 C24 -14 22 "
		"-22 18 -28 C12 -18 2 -10 -10 -8 "
		"C-8 -16 -10 -24 -14 -30 C-20 -18 -30 -10 -40 -8 C-46 -4 -50 2 -54 10 Z", p.fade("#ffbd6e", "#d77a30"))
	shape(p, "M-59 -26 C-36 -52 36 -52 59 -26 L57 -42 C36 -66 -36 -66 -57 -42 Z", p.fade("#4fb877", "#1f7052"))
	shape(p, "M56 -40 C72 -48 88 -44 96 -32 C84 -28 70 -28 58 -32 C70 -22 76 -12 76 0 C64 -6 56 -16 54 -30 Z",
		p.fade("#4fb877", "#1f7052"))
	drop(p, 0, -51, 9)


def enchantress(p):
	"""妖姬: graceful and knowing, in a gown like petals; the star floats above her hand."""
	shape(p, "M-52 0 C-92 70 -104 170 -84 262 C-74 250 -66 252 -58 270 C-42 240 42 240 58 270 C66 252 76 250 86 262 "
		"C104 170 92 70 52 0 Z",
		p.fade("#6d4bb0", "#4a2f8a", "#8a5fd0"))
	pink = p.fade("#ffe0ee", "#ffb8d4", "#e88bb8")
	shape(p, "M-104 148 C-176 190 -190 272 -152 324 C-136 348 -146 376 -184 396 C-132 402 -102 366 -120 324 C-146 "
		"276 -136 208 -84 172 Z", pink)
	shape(p, "M96 130 C170 160 196 246 162 308 C148 340 158 364 190 380 C146 390 114 356 130 314 C152 256 142 196 86 "
		"160 Z", pink)
	p.line("M-110 166 C-160 206 -166 270 -138 318 M104 150 C158 182 170 250 146 308", "#ffffff", 2.5, opacity=0.7)
	for d, colours in (("M-40 176 C-78 250 -118 350 -128 428 C-96 448 -60 440 -34 446 L34 446 C60 440 96 448 128 428 "
			"C118 350 78 250 40 176 Z",
			("#8f6fe0", "#5b3db0", "#3d2788")),
			("M-36 178 C-62 250 -86 330 -84 400 C-66 412 -44 404 -26 392 C-20 320 -12 250 0 200 C12 250 20 320 26 "
			"392 C44 404 66 412 84 400 "
				"C86 330 62 250 36 178 Z", ("#c9a8ff", "#9068e2", "#6a45c2")),
			("M-20 180 C-34 230 -40 290 -22 340 L0 358 L22 340 C40 290 34 230 20 180 Z",
			("#fff2fa", "#f5c4e2", "#d58fc8"))):
		shape(p, d, p.fade(*colours))
	p.line("M-122 420 C-94 436 -60 430 -34 436 L34 436 C60 430 94 436 122 420", "#ffd257", 4.5)
	for x, y in ((-66, 368), (66, 368), (-52, 300), (52, 300)):
		p.path(star(x, y, 7, 2.2, 4), "#ffffff", opacity=0.8)
	shape(p, "M-44 72 C-22 60 22 60 44 72 C46 110 38 140 34 180 L-34 180 C-38 140 -46 110 -44 72 Z",
		p.fade("#a684ee", "#6c49c4"))
	shape(p, "M-20 64 C-10 80 10 80 20 64 L28 66 C26 96 12 124 0 138 C-12 124 -26 96 -28 66 Z",
		p.fade("#fff2fa", "#f2bfdf"))
	shape(p, "M-40 164 C-16 172 16 172 40 164 L42 190 C16 200 -16 200 -42 190 Z", p.fade(*GOLD))
	drop(p, 0, 182, 11, ("#fff0fb", "#f07fc0", "#a52f88"), LINE)
	# One sleeve rests with a fan, the other hand is held open below the star.
	shape(p, "M-46 74 C-76 84 -108 120 -124 176 C-104 196 -74 196 -56 184 C-50 150 -44 120 -38 100 Z",
		p.fade("#b798f5", "#7c58d4", "#583aa8"))
	p.line("M-122 174 C-102 190 -76 190 -58 180", "#ffd257", 4)
	p.disc(-88, 190, 12, p.fade(*SKIN), stroke=LINE, stroke_width=2.5)
	shape(p, "M-88 196 L-150 140 C-150 104 -120 84 -92 92 C-66 96 -52 116 -54 140 Z", p.fade("#fff8fd", "#f7c6e4"))
	for x, y in ((-136, 122), (-116, 102), (-92, 98), (-70, 110)):
		p.line(f"M-88 192 L{x} {y}", "#c98fc0", 2)
	p.group(lambda g: g.line(CURL, "#b768c8", 1.6), -100, 124, 1.6)
	shape(p, "M46 74 C74 78 104 96 132 82 C142 96 140 128 128 150 C96 156 62 140 40 112 Z",
		p.fade("#b798f5", "#7c58d4", "#583aa8"))
	p.line("M134 86 C142 100 138 128 127 147", "#ffd257", 4)
	shape(p, "M130 104 C138 96 148 92 160 84 C168 80 170 86 164 92 C176 90 176 98 168 102 C172 108 164 114 156 114 "
		"C146 118 138 118 130 116 Z", p.fade(*SKIN))
	p.box(-12, 40, 24, 32, 8, SKIN[1], stroke=LINE, stroke_width=2.5)
	led_star(p, (158, 88), 152, 20, 25, ("#ffe9fb", "#f58ad0", "#a83fb0"))


def enchantress_head(p):
	shape(p, "M-56 44 C-78 -50 -44 -98 0 -98 C44 -98 78 -50 56 44 C48 54 40 48 36 30 L-36 30 C-40 48 -48 54 -56 44 Z",
		p.fade("#8a66d0", "#4a2f8a"))
	for side in (-1, 1):
		def bun(g):
			shape(g, "M30 -74 C28 -112 54 -124 70 -110 C84 -96 76 -66 50 -62 Z", g.fade("#a07ce4", "#5b3da0"))
			g.line("M46 -78 C46 -96 58 -104 66 -98", "#c9b0f5", 3.5, opacity=0.8)
			shape(g, "M30 -74 C40 -76 48 -70 52 -60 L44 -56 C40 -64 34 -68 28 -68 Z", g.fade(*GOLD), 2)
		p.group(bun, 0, 0, side, 1)
	face(p, "#5a1f7a", "#e07ad8", soft_smile, 0, 2)
	shape(p, "M-50 40 C-66 10 -66 -50 -30 -74 C-10 -86 10 -86 30 -74 C66 -50 66 10 50 40 C46 26 46 8 46 -6 C34 -12 "
		"16 -24 4 -50 C-4 -26 -24 -12 -46 -6 C-46 8 -46 26 -50 40 Z",
		p.fade("#a783ea", "#6a48b4"))
	p.line("M-38 -48 C-30 -60 -20 -66 -10 -68", "#dcc9ff", 5, opacity=0.75)
	p.line("M-34 -40 C-14 -52 -4 -54 4 -50 C16 -54 28 -48 36 -40", "#ffd257", 2.5)
	drop(p, 3, -36, 8, ("#fff0fb", "#f07fc0", "#a52f88"), LINE)
	for turn in range(5):
		p.group(lambda g: shape(g, "M0 0 C-9 -6 -8 -17 0 -18 C8 -17 9 -6 0 0 Z", g.fade("#ffffff", "#ffb3d6"), 1.8),
			-46, -46, turn=72 * turn)
	p.disc(-46, -46, 5, "#ffd257", stroke=LINE, stroke_width=1.5)


TRAINERS = ((general, general_head), (monkey, monkey_head), (enchantress, enchantress_head))


def draw():
	for job, (body, head) in enumerate(TRAINERS, 1):
		p = Picture(480, 640)
		p.group(lambda g: (body(g), head(g)), 232, 176)
		p.save(f"role/role{job}")
		p = Picture(100, 100)
		p.box(2, 2, 96, 96, 16, p.fade("#2f7fb0", "#0d3555"))
		p.group(head, 50, 67, 0.47)
		p.save(f"icon/head/role/role{job}")
