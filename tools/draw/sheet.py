"""One picture that shows every shared piece with its name."""

import re

from picture import RES, Picture, outlines
from style import *

# (heading, scale, folder and its pictures ...); a picture may end in a range of numbers.
SHEET = (
	("Panels", 0.5, "outSource/commonUI: tip_bg2 tip_bg1 tip_bg4 tip_bg3",
		"commonUI/panel: popup well pane row row_selected more", "commonUI/newres: seat tag"),
	("Buttons and tabs", 0.75,
		"commonUI/button: strong strong_pressed calm calm_pressed off btn1 btn2 close back next help dice plus minus",
		"commonUI/res: rbtn2"),
	("Bars, fields, ticks", 0.5, "commonUI/bar: track hp enemy mp exp load slider slider_fill knob",
		"commonUI/res: inputBg", "commonUI/newres: tip_box tip"),
	("Cells", 0.8, "commonUI/frame: tile color_0-7 selected", "pet/newres: pet_icon_bg1 pet_add",
		"commonUI/newres: lock question"),
	("Marks, stars, signs, ranks", 0.9, "bag/res: new up full green_up red_down", "pet/newres: pet_star",
		"petAwaken/newres: pet_star2-3", "commonUI/newres: dot change star_off prop_1-5 pet_sign1-2", "icon/job: job1-3",
		"commonUI/newres/rank: rank1-3 rankOther", "commonUI/newres: haveGetedIcon", "commonUI/button: dnf",
		"teambattle/res: win lose", "icon/vip: vip0 vip8 vip15"),
	("Money and light", 0.7, "commonUI/res: coin gold beast_soul crystal charm", "arena/res: honor",
		"copy/res: shine"),
	("Platforms", 0.5, "commonUI/newres: base_1-5", "stage/res: base_1-5",
		"equip/res: base_0-6", "commonUI/newres: stage"),
	("Strips and the bars of the screen", 0.5, "commonUI/newres: board common_bg3", "commonUI/res: textBg2",
		"menuTitle/res: bar money", "menu/res: bar light tab1-6"),
	("People, houses, names", 0.36, "role: role1-3", "icon/head/role: role1-3", "commonUI/res: role1-3",
		"icon: logo logo_2050", "mainUI/res: house1-6", "mainUI/font: bg btn1", "login/newres: card1-3 card_light"),
	("Advice after a lost battle", 0.6, "fight/newres: fail_btn0-5 fail_btn30 fail_btn60 fail_btn90 fail_btn100"),
	("Places", 0.36, "scene/res: main scene1 arena guild market grove dawn scene2 scene4"),
)
WIDTH, GROUND = 1240, "#12173f"


def draw(file):
	"""Writes the sheet as an SVG."""
	rows, y = [], 20
	for heading, scale, *folders in SHEET:
		rows.append(("heading", heading, 24, y + 14))
		y += 40
		x, line = 24, []
		for name in names(folders):
			text = (RES / f"{name}.svg").read_text()
			w, h = (int(n) * scale for n in re.search(r'width="(\d+)" height="(\d+)"', text).groups())
			cell = max(w + (50 if h > 300 else 0), len(name) * 5.7) + 16
			if x + cell > WIDTH - 16:
				y = finish(rows, line, y)
				x, line = 24, []
			line.append((name, text, scale, x, cell - 16, w, h))
			x += cell
		y = finish(rows, line, y) + 8
	p = Picture(WIDTH, y)
	p.box(0, 0, WIDTH, y, 0, GROUND)
	for index, row in enumerate(rows):
		if row[0] == "heading":
			p.box(row[2], row[3] - 12, 5, 24, 2, "#ffd257")
			p.text(row[1], row[2] + 14 + outlines(row[1], False)[1] * 0.01, row[3], 20, EDGE)
			continue
		name, text, scale, x, cell, w, h, low = row[1:]
		defs = re.search(r"<defs>\n(.*?)\n</defs>", text, re.S)
		body = re.sub(r"^<svg[^>]*>\n(<defs>.*?</defs>\n)?|</svg>\s*$", "", text, flags=re.S)
		if defs:
			p.defs += re.sub(r'id="g', f'id="p{index}g', defs[1]).split("\n")
		p.group(lambda g: g.body.append(body.replace("url(#g", f"url(#p{index}g").strip()), x + (cell - w) / 2,
			low - h, scale)
		if h > 300:
			# Landscapes reach past their own edges.
			for side in (-1, 1):
				p.box(x + cell / 2 + side * (w / 2 + 32) - 32, low - h - 10, 64, h + 20, 0, GROUND)
			p.box(x, low, cell, 10, 0, GROUND)
		p.text(name, x + cell / 2, low + 11, 10, "#a9c9da")
	p.save_to(file, p.defs)


def names(folders):
	"""Each picture's name below res/."""
	for folder in folders:
		place, pictures = folder.split(": ")
		for picture in pictures.split():
			name, first, last = re.fullmatch(r"(.*?)(?:(\d+)-(\d+))?", picture).groups()
			numbers = range(int(first), int(last) + 1) if first else [""]
			yield from (f"{place}/{name}{n}" for n in numbers)


def finish(rows, line, y):
	low = y + max(entry[6] for entry in line)
	rows += [("piece", *entry, low) for entry in line]
	return low + 32
