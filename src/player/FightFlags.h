#pragma once

#include "core/utils.h"
#include "engine/net/MessageReader.h"

#include <array>

namespace mirevale {

/// What the player has chosen for battles and the chat: whether white, green, blue and purple equipment is sold at
/// once, an unused one, and whether the chat is closed.
struct FightFlags {
	std::array<bool, 6> on{};

	/// They come as "1,1,0,0,0,1"; those that are missing are off.
	void read(engine::MessageReader& message) {
		const auto texts = Split(message.read<"s">(), ",");
		on = {};
		for (size_t i = 0; i < std::min(texts.size(), on.size()); ++i) on[i] = toNumber(texts[i]) == 1;
	}
	std::string text() const {
		std::string all;
		for (bool flag : on) all += fmt::format("{}{:d}", all.empty() ? "" : ",", flag);
		return all;
	}
	bool closesChat() const { return on[5]; }
};

} // namespace mirevale
