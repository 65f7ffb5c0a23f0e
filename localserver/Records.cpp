#include "localserver/Records.h"

namespace localserver {

namespace {

using engine::JsonText;

/// What older files keep beside a player's name, and what lies in the states of modules now.
struct OldPlayer {
	JsonText items, lastItem, bagSize, fightSettings;
	FIELDS(items, lastItem, bagSize, fightSettings);
};
struct OldRecords {
	std::vector<OldPlayer> players;
	FIELDS(players);
};

void adoptOld(Player& player, const OldPlayer& old) {
	if (old.items.text != JsonText().text)
		player.states.adopt("bag", fmt::format(R"({{"items":{},"lastItem":{},"size":{}}})", old.items.text,
		                                       old.lastItem.text, old.bagSize.text));
	if (old.fightSettings.text != JsonText().text)
		player.states.adopt("settings", fmt::format(R"({{"flags":{}}})", old.fightSettings.text));
}

} // namespace

Player* Records::find(int id) {
	auto found = std::find_if(players.begin(), players.end(), [id](const Player& player) { return player.id == id; });
	return found == players.end() ? nullptr : &*found;
}

Player& Records::add(const std::string& account, const std::string& name) {
	Player& player = players.emplace_back();
	player.id = ++lastId;
	player.account = account;
	player.name = name;
	return player;
}

std::string Records::write() const { return engine::toJson(*this); }

bool Records::read(std::string_view text) {
	OldRecords old;
	if (!engine::fromJson(text, *this) || !engine::fromJson(text, old)) return false;
	for (size_t i = 0; i < players.size(); ++i) adoptOld(players[i], old.players[i]);
	return true;
}

} // namespace localserver
