"""Frames, plates, buttons, tabs, rows, bars and fields: everything a screen is built from."""

from picture import Picture
from style import *


def popup(w, h):
	p = Picture(w, h)
	plate(p, 0, 0, w, h, 20, p.fade(*BLUE_RIM), p.fade(*PANEL), 4)
	p.box(7, 7, w - 14, h - 14, 13, p.glow(w / 2, 7, w * 0.5, min(170, h / 2), (0, "#8fdcff", 0.3), (1, "#8fdcff", 0)))
	p.box(11, 11, w - 22, h - 22, 10, "none", stroke=EDGE, stroke_width=1, opacity=0.22)
	for x, flip in ((9, 1), (w - 9, -1)):
		cloud(p, x, h - 36, 0.95, flip)
	return p


def well(w, h, opacity=(0.74, 0.68, 0.62)):
	"""A hollow for texts and lists. What lies behind shines through its lower part, which long lists cover."""
	p = Picture(w, h)
	above, middle, below = opacity
	p.box(1, 1, w - 2, h - 2, 11, p.fade((0, "#060c2a", above), (0.35, "#0a1236", middle), (1, "#0c1840", below)))
	p.box(0.75, 0.75, w - 1.5, h - 1.5, 11.25, "none", stroke=p.fade((0, "#01060a", 0.75), (1, "#7cc4e8", 0.5)), stroke_width=1.5)
	return p


def title_plate(w=400, h=92):
	"""A plaque between two clouds; its text stands 18 above the picture's middle."""
	p = Picture(w, h)
	mid = w / 2
	p.oval(mid, 56, 170, 24, p.glow(mid, 56, 170, 24, (0, EDGE, 0.3), (1, EDGE, 0)))
	for flip in (1, -1):
		cloud(p, mid + flip * 196, 18, 1.25, -flip)
	shadow(p, mid - 128, 5, 256, 48, 24)
	plate(p, mid - 128, 4, 256, 49, 24, p.fade(*BLUE_RIM), p.fade("#24549a", "#12316a", "#0a1638"), 2.5)
	p.box(mid - 108, 10, 216, 13, 9, p.fade((0, "#ffffff", 0.16), (1, "#ffffff", 0)))
	drop(p, mid, 53, 8)
	return p


def foot_plate(w=506, h=84):
	"""A quiet ledge for the buttons of a pop-up."""
	p = Picture(w, h)
	p.box(0, 2, w, h - 4, 0, p.glow(w / 2, h / 2, w / 2, h * 0.55, (0, "#63bfe8", 0.2), (1, "#63bfe8", 0)))
	p.box(40, 1, w - 80, 1.5, 0, p.fade((0, EDGE, 0), (0.5, EDGE, 0.7), (1, EDGE, 0), x=1, y=0))
	return p


BUTTONS = {
	"strong": (GOLD_RIM, ("#ffc04d", "#f08c1c", "#c25c0b"), "#ffe9a8"),
	"calm": (BLUE_RIM, ("#46a9d9", "#2380b4", "#155b86"), "#c9f0ff"),
	"off": (((0, "#b9c7cf"), (1, "#54646e")), ("#66767f", "#4d5c65", "#3a474f"), "#d5dfe4"),
}


def button(kind, w=160, h=66, r=20, pressed=False):
	rim, body, light = BUTTONS[kind]
	p = Picture(w, h)
	p.box(1, 4, w - 2, h - 4, r, INK, opacity=0.45)
	if pressed:
		body = (body[2], body[1], body[1])
	plate(p, 0, 0, w, h - 3, r, p.fade(*rim), p.fade(*body), 2.5)
	if not pressed:
		p.box(8, 7, w - 16, h * 0.36, r - 8, p.fade((0, "#ffffff", 0.38), (1, "#ffffff", 0.04)))
	foot = h - 12
	p.oval(w / 2, foot, w / 2 - 10, 12, p.glow(w / 2, foot, w / 2 - 10, 12, (0, light, 0.5), (1, light, 0)))
	return p


def tab(selected, w=160, h=66):
	p = Picture(w, h)
	if selected:
		plate(p, 0, 0, w, h - 3, 18, p.fade(*GOLD_RIM), p.fade("#2f93c4", "#1b6a97", "#114a6e"), 2.5)
		p.box(8, 7, w - 16, h * 0.34, 11, p.fade((0, "#ffffff", 0.34), (1, "#ffffff", 0.03)))
		p.oval(w / 2, h - 11, w * 0.36, 10,
			p.glow(w / 2, h - 11, w * 0.36, 10, (0, "#ffe9a0", 0.65), (1, "#ffe9a0", 0)))
	else:
		plate(p, 0, 0, w, h - 3, 18, p.fade("#4f93b5", "#24536e"), p.fade("#182f5a", "#0f1d40"), 1.5)
	return p


def row(selected, w=320, h=96):
	p = Picture(w, h)
	if selected:
		plate(p, 0, 0, w, h, 14, p.fade(*GOLD_RIM), p.fade("#2a669c", "#1a487c", "#12305c"), 2)
		p.box(6, 6, w - 12, h * 0.36, 8, p.fade((0, "#ffffff", 0.16), (1, "#ffffff", 0)))
	else:
		plate(p, 0, 0, w, h, 14, p.fade("#4788a8", "#1d4a63"), p.fade("#153260", "#112552", "#0c1b42"), 1.5)
		p.box(5, 5, w - 10, h * 0.36, 9, p.fade((0, "#ffffff", 0.05), (1, "#ffffff", 0)))
	return p


def track(w, h):
	"""The ground of a bar; its fill is 6 smaller each way and lies on its middle."""
	p = Picture(w, h)
	p.box(0, 0, w, h, h / 2, p.fade("#0c2a3c", "#6fb9da"))
	p.box(1.5, 1.5, w - 3, h - 3, h / 2, p.fade("#01070c", "#0a2232"))
	return p


def fill(w, h, top, middle, foot):
	p = Picture(w, h)
	p.box(0, 0, w, h, h / 2, p.fade(top, middle, foot))
	p.box(h / 2, h * 0.14, w - h, h * 0.26, h, "#ffffff", opacity=0.45)
	return p


FILLS = {"hp": ("#b6ff8a", "#4fd038", "#1f8a22"), "enemy": ("#ffb39a", "#ee4b3a", "#9c1a1f"),
	"mp": ("#a9e2ff", "#3b9df0", "#1a55b4"), "exp": ("#fff3b0", "#ffc23e", "#cf7a12"),
	"load": ("#e6fbff", "#7fd8ff", "#2b8dc4")}


def field(h=50, w=100):
	p = Picture(w, h)
	p.box(0, 0, w, h, 12, p.fade("#2d6c8c", "#8fd3f0"))
	p.box(1.5, 1.5, w - 3, h - 3, 10.5, p.fade("#041019", "#0a2130"))
	return p


def check_box():
	p = Picture(44, 44)
	plate(p, 2, 2, 40, 40, 11, p.fade(*BLUE_RIM), p.fade("#051521", "#0f3347"), 2)
	return p


def tick():
	p = Picture(44, 44)
	d = "M11 23 L19.5 31.5 L35 12"
	p.line(d, "#0b3a12", 10).line(d, p.fade("#e2ff9c", "#5fdc3a"), 6)
	return p


def knob():
	p = Picture(48, 48)
	p.disc(24, 26, 21, INK, opacity=0.45)
	p.disc(24, 24, 21, OUTLINE)
	p.disc(24, 24, 19.5, p.fade(*GOLD_RIM))
	p.disc(24, 24, 16, p.fade("#ffe08a", "#f0951f"))
	p.oval(24, 17, 10, 5.5, "#ffffff", opacity=0.55)
	return p


def round_button(kind, draw=None, size=64):
	"""A round button; draw(picture) puts its sign around (0, 0), within 15 each way."""
	rim, body, _ = BUTTONS[kind]
	p = Picture(size, size)
	mid = size / 2
	p.disc(mid, mid + 1.5, mid - 1.5, INK, opacity=0.45)
	p.disc(mid, mid - 1, mid - 2, OUTLINE)
	p.disc(mid, mid - 1, mid - 3.5, p.fade(*rim))
	p.disc(mid, mid - 1, mid - 7, p.fade(*body))
	p.oval(mid, mid * 0.6, mid * 0.55, mid * 0.26, p.fade((0, "#ffffff", 0.5), (1, "#ffffff", 0.05)))
	if draw:
		p.group(draw, mid, mid - 1, size / 64)
	return p


def sign(d, dark="#0a3149", light="#ffffff", width=6):
	"""A white line sign with a dark outline."""
	return lambda p: p.line(d, dark, width + 4).line(d, light, width)


def dice(p):
	p.box(-13, -13, 26, 26, 7, "#ffffff", stroke="#0a3149", stroke_width=2)
	for x, y in ((-6, -6), (6, -6), (0, 0), (-6, 6), (6, 6)):
		p.disc(x, y, 2.6, "#1b6a97")


def question(p):
	p.text("?", 0, 0, 38, "#0a3149", stroke="#0a3149", stroke_width=110, stroke_linejoin="round")
	p.text("?", 0, 0, 38, "#ffffff")


def melting(p, colour, strength, far):
	"""A colour that melts away to both sides, without an edge where that begins."""
	way = [(0, 0), (0.25, 0.16), (0.5, 0.5), (0.75, 0.84), (1, 1)]
	stops = [(far * place, colour, strength * share) for place, share in way]
	return p.fade(*stops, *((1 - place, *rest) for place, *rest in reversed(stops)), x=1, y=0)


def board(w=640, h=104):
	"""The hanging board for announcements and the chat ticker."""
	p = Picture(w, h)
	p.box(0, 6, w, h - 12, 0, melting(p, "#05192a", 0.97, 0.1))
	for y in (6, h - 8):
		p.box(0, y, w, 2, 0, p.fade((0, EDGE, 0), (0.5, EDGE), (1, EDGE, 0), x=1, y=0))
	drop(p, w / 2, 7, 7)
	return p


def strip(w=640, h=50, colour="#03121f", strength=0.92):
	"""A dark strip that fades out to both sides, behind a line of text."""
	p = Picture(w, h)
	p.box(0, 0, w, h, 0, melting(p, colour, strength, 0.4))
	for y in (0, h - 1.5):
		p.box(0, y, w, 1.5, 0, p.fade((0, EDGE, 0), (0.5, EDGE, 0.8), (1, EDGE, 0), x=1, y=0))
	return p


def tag(text, w=62, h=34, size=20):
	"""The tag of an offer that is better than usual."""
	p = Picture(w, h)
	d = f"M10 3 L{w - 3} 3 L{w - 3} {h - 4} L10 {h - 4} L3 {h / 2 - 0.5} Z"
	p.path(d, "none", stroke=OUTLINE, stroke_width=5, stroke_linejoin="round")
	p.path(d, p.fade("#ff7a5c", "#cf2138"), stroke=p.fade(*GOLD_RIM), stroke_width=2, stroke_linejoin="round")
	if text:
		p.text(text, w / 2 + 2, h / 2 + 0.5, size, "#7a0f1e").text(text, w / 2 + 2, h / 2 - 0.5, size, "#ffffff")
	return p


def seat(w=180, h=60):
	"""The clouds on which somebody sits who has nothing to show."""
	p = Picture(w, h)
	p.oval(w / 2, 34, w / 2, 26, p.glow(w / 2, 34, w / 2, 26, (0, EDGE, 0.35), (1, EDGE, 0)))
	for flip in (1, -1):
		cloud(p, w / 2 - flip * 62, 20, 1.15, flip)
	return p


def more(w=96, h=44):
	"""Lies over the lower edge of a list that goes on; only its outer thirds are stretched."""
	p = Picture(w, h)
	p.box(0, 0, w, h, 0, p.fade((0, "#0d1a40", 0), (0.45, "#0d1a40", 0.5), (1, "#0d1a40", 0.96)))
	d = f"M{w / 2 - 11} {h - 16} L{w / 2} {h - 8} L{w / 2 + 11} {h - 16}"
	return p.line(d, INK, 8, opacity=0.6).line(d, p.fade(*GOLD_RIM), 4)


def change():
	"""Stands between what is and what will be."""
	p = Picture(40, 28)
	for x, clear in ((8, 0.45), (20, 1)):
		p.line(f"M{x} 6 L{x + 9} 14 L{x} 22", INK, 8, opacity=clear * 0.6)
		p.line(f"M{x} 6 L{x + 9} 14 L{x} 22", p.fade(*GOLD_RIM), 4, opacity=clear)
	return p


def draw():
	popup(566, 381).save("outSource/commonUI/tip_bg2")
	popup(320, 320).save("commonUI/panel/popup")
	well(506, 168).save("outSource/commonUI/tip_bg1")
	well(80, 80).save("commonUI/panel/well")
	well(80, 80, (0.92, 0.92, 0.92)).save("commonUI/panel/pane")
	more().save("commonUI/panel/more")
	change().save("commonUI/newres/change")
	title_plate().save("outSource/commonUI/tip_bg4")
	foot_plate().save("outSource/commonUI/tip_bg3")

	button("strong").save("commonUI/button/strong")
	button("strong", pressed=True).save("commonUI/button/strong_pressed")
	button("calm").save("commonUI/button/calm", "commonUI/button/btn8")
	button("calm", pressed=True).save("commonUI/button/calm_pressed")
	button("off").save("commonUI/button/off")
	tab(True).save("commonUI/button/btn1")
	tab(False).save("commonUI/button/btn2")
	row(False).save("commonUI/panel/row", "login/newres/choseItem1", "title/newres/btn1")
	row(True).save("commonUI/panel/row_selected", "login/newres/choseItem2", "title/newres/btn2")

	round_button("calm", sign("M-9 -9 L9 9 M9 -9 L-9 9")).save("commonUI/button/close")
	round_button("calm", sign("M6 -10 L-6 0 L6 10")).save("commonUI/button/back")
	round_button("calm", sign("M-6 -10 L6 0 L-6 10")).save("commonUI/button/next")
	round_button("calm", question).save("commonUI/button/help")
	round_button("calm", dice).save("commonUI/button/dice")
	round_button("strong", sign("M-10 0 L10 0 M0 -10 L0 10", "#6e3206")).save("commonUI/button/plus")
	round_button("calm", sign("M-10 0 L10 0")).save("commonUI/button/minus")
	round_button("calm", size=88).save("commonUI/res/rbtn2")

	track(420, 30).save("commonUI/bar/track")
	for name, colours in FILLS.items():
		fill(414, 24, *colours).save(f"commonUI/bar/{name}")
	track(480, 40).save("login/newres/barBg")
	fill(474, 34, *FILLS["load"]).save("login/newres/bar")
	track(320, 18).save("commonUI/bar/slider")
	fill(314, 12, *FILLS["load"]).save("commonUI/bar/slider_fill")
	knob().save("commonUI/bar/knob")

	check_box().save("commonUI/newres/tip_box")
	tick().save("commonUI/newres/tip")
	field().save("commonUI/res/inputBg", "commonUI/res/inputBg2")
	board().save("commonUI/newres/board")
	strip().save("commonUI/res/textBg2")
	seat().save("commonUI/newres/seat")
	tag("", 70).save("commonUI/newres/tag")
	for times in (3, 5):
		tag(f"{times}倍", 50, 30, 18).save(f"activity/res/{times}double")
	tag("限", 42).save("activity/newres/limt")
	for tenths in range(1, 10):
		tag(f"{tenths}折").save(f"shop/res/{tenths}per")
	for per in (150, 200, 300, 500):
		tag(f"{per}%", 76).save(f"recharge/res/{per}")
	strip(700, 60, strength=0.7).save("commonUI/newres/common_bg3")
