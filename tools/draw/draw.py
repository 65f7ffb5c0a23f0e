#!/usr/bin/python3
"""Writes the drawn pictures of the game below res/ anew, and a sheet of the shared ones as build/style.svg.

The lettering takes python3-fonttools, which ./setup leaves out since only this needs it. To renew the sheet:
`build/test/svg2png build/style.svg res/style.png && pngquant -f -o res/style.png res/style.png`
"""

import sys
from importlib.util import find_spec

import advice
import auras
import battle
import cards
import cave
import codex
import creatures
import equipment
import figures
import fruittree
import gear
import gems
import glows
import grounds
import guide
import houses
import inscriptions
import lands
import logo
import matches
import mazes
import menu
import panels
import people
import prizes
import rose
import scenes
import sea
import sheet
import signs
import stages
import starmaps
import strikes
import summon
import things
import towns
import townlife
import treasure
import valley
import voyages
import worldmap
from picture import RES

if __name__ == "__main__":
	if not find_spec("fontTools"):
		sys.exit("Please install the Debian package python3-fonttools, and run this with the system's own Python.")
	for pieces in (panels, signs, cards, menu, advice, houses, people, logo, scenes, lands, grounds, towns, valley, townlife,
			inscriptions, figures, creatures, rose, sea,
			gear, equipment, gems, battle, strikes, auras, worldmap, glows, guide, treasure, codex, starmaps, prizes,
			matches, mazes, voyages, cave, summon, fruittree, stages, things):
		pieces.draw()
	sheet.draw(RES.parent / "build/style.svg")
