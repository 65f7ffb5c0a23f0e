#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"

#include <cstdint>

namespace mirevale {

/// An amount with the sign of its money: a fixed place on a ground of its own, or with setPlain a group as wide as it
/// needs, as on a button. Without an amount it says that none is known. In layouts:
/// <Money kind="diamonds" amount="120"/>.
class Money : public Node {
public:
	enum class Kind { Coins, Diamonds, Crystals, Honor, BeastSouls };

	Money();

	void setKind(Kind kind);
	/// Any other sign, as of a ticket.
	void setPicture(std::string path);
	void setAmount(int64_t amount) { setText(std::to_string(amount)); }
	/// An amount in words, as "12000万".
	void setText(std::string text);
	void setPlain(bool plain);
	/// Shows an amount that the player doesn't have in red.
	void setLacking(bool lacking);
	/// Draws the player's eye to an amount that has changed.
	void flash();
	void setFontSize(float size);

	void setSize(Size size) override;

private:
	void arrange();

	Ref<Picture> ground, sign;
	Ref<Label> label;
	bool isPlain = false;
};

} // namespace mirevale
