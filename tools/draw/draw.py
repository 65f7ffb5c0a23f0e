#!/usr/bin/env python3
"""Writes the drawn pieces of the game's look below res/ anew. Wants python3-fonttools and fonts-noto-cjk for lettering."""

import cards
import logo
import menu
import panels
import people
import scenes
import signs

if __name__ == "__main__":
	logo.draw()
	panels.draw()
	cards.draw()
	menu.draw()
	people.draw()
	signs.draw()
	scenes.draw()
