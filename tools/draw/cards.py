"""The three cards on which a new player chooses the first pet."""

from picture import Picture
from signs import ELEMENTS, ELEMENT_SIGNS
from style import *

W, H = 600, 250
# Sky from above to the horizon, then the far and the near ground.
LANDS = {0: ("#2b3f7d", "#7a6bb4", "#ffd98a", "#6f8a4c", "#3f6a3a"),
	2: ("#14508f", "#3f9fdc", "#d9f6ff", "#2f8fb8", "#155e8c"),
	1: ("#6b2a4c", "#d9603f", "#ffd08a", "#a8553a", "#6d2f2c")}


def card(element, pet_x):
	"""A land of the pet's element with a lit place for it at pet_x."""
	light, middle, dark = ELEMENTS[element]
	top, sky, horizon, far, near = LANDS[element]
	p = Picture(W, H)
	shadow(p, 8, 8, W - 16, H - 18, 24)
	p.box(8, 6, W - 16, H - 18, 24, p.fade((0, top), (0.45, sky), (0.72, horizon)))
	p.disc(pet_x, 112, 150, p.glow(pet_x, 112, 150, 104, (0, "#ffffff", 0.85), (0.4, light, 0.5), (1, light, 0)))
	p.group(lambda g: g.path(ELEMENT_SIGNS[element], light, opacity=0.2), W - pet_x, 104, 5.2)
	p.path(f"M10 172 C90 140 170 150 250 168 C340 188 450 142 {W - 10} 160 L{W - 10} 214 L10 214 Z", far)
	p.path(f"M10 196 C110 176 230 206 330 194 C440 182 520 192 {W - 10} 186 L{W - 10} 216 C{W - 10} 230 {W - 22} "
		f"{H - 13} {W - 34} {H - 13} "
		f"L34 {H - 13} C22 {H - 13} 10 230 10 216 Z", p.fade(near, dark))
	p.oval(pet_x, 174, 108, 24, OUTLINE, opacity=0.35)
	p.oval(pet_x, 170, 104, 22, p.fade(light, middle)).oval(pet_x, 171, 94, 17, p.fade(middle, dark))
	p.box(9.5, 7.5, W - 19, H - 21, 23, "none", stroke=OUTLINE, stroke_width=9)
	p.box(9.5, 7.5, W - 19, H - 21, 23, "none", stroke=p.fade(*BLUE_RIM), stroke_width=5.5)
	for x, flip in ((4, 1), (W - 4, -1)):
		cloud(p, x, H - 40, 1.3, flip)
	return p


def card_light():
	"""The golden edge of the chosen card."""
	p = Picture(W + 40, H + 40)
	for width, strength in ((26, 0.1), (18, 0.16), (10, 0.4)):
		p.box(28, 26, W - 16, H - 18, 24, "none", stroke="#ffc940", stroke_width=width, opacity=strength)
	p.box(28, 26, W - 16, H - 18, 24, "none", stroke=p.fade(*GOLD_RIM), stroke_width=5)
	return p


def draw():
	for choice, (element, pet_x) in enumerate(((0, 455), (2, 128), (1, 455)), 1):
		card(element, pet_x).save(f"login/newres/card{choice}")
	card_light().save("login/newres/card_light")
