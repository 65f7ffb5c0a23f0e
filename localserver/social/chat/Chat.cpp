#include "localserver/social/chat/Chat.h"

#include "engine/base/Utf8.h"
#include "localserver/Game.h"
#include "localserver/deeds.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/social/chat/talk.h"
#include "localserver/social/people/homes.h"
#include "localserver/trainer/title/Titles.h"

namespace localserver {

namespace {

constexpr int crossPrice = 10;
constexpr size_t longest = 60;
/// Seconds that a player waits between two lines, with some tolerance for the way.
constexpr double betweenLines = 5;

/// When each player spoke last.
struct Speakers {
	static constexpr const char* name = "speakers";
	std::map<int, double> spoke;
	void fields(auto&&) {}
};

void write(MessageWriter& out, const ChatLine& line) {
	out.write<"cihhschcisc">(line.ring, line.id, line.server, platformId, line.name, line.sex, line.title, line.vip,
	                         line.time, line.text, line.job);
}

/// Whether somebody's level allows to talk in a ring. In a guild it takes the same as in the world.
bool mayTalk(const Player& player, Ring ring) {
	return player.mayOpen(ring == Ring::Cross ? "chat.cross" : "chat.world");
}

size_t mostOf(Ring ring) { return ring == Ring::Cross ? 40 : ring == Ring::Guild ? 50 : 65; }

int guildIdOf(Game& game, const Player& player) {
	const Guild* guild = guildOf(game, player);
	return guild ? guild->id : 0;
}

bool hears(Game& game, const Player& player, const ChatLine& line) {
	return line.ring != Ring::Guild || (line.guild != 0 && guildIdOf(game, player) == line.guild);
}

/// Keeps a line for those who come later, and tells those who are here, but not who says it.
void publish(Game& game, ChatLine line, const Player* speaker = nullptr) {
	MessageWriter message(11000);
	write(message, line);
	for (Player* player : game.playersIn())
		if (player != speaker && hears(game, *player, line)) player->push(message);
	if (line.ring == Ring::Notice) return;
	auto& lines = game.state<ChatState>().lines;
	const Ring ring = line.ring;
	lines.push_back(std::move(line));
	auto same = [ring](const ChatLine& each) { return each.ring == ring; };
	if (static_cast<size_t>(std::ranges::count_if(lines, same)) > mostOf(ring))
		lines.erase(std::ranges::find_if(lines, same));
}

ChatLine lineOf(Game& game, const Player& speaker, Ring ring, std::string text) {
	return {.ring = ring,
	        .id = speaker.id,
	        .name = speaker.name,
	        .sex = speaker.sex,
	        .job = speaker.job,
	        .title = speaker.state<TitleState>().titles.worn,
	        .vip = speaker.vip,
	        .time = static_cast<int64_t>(game.now()),
	        .text = std::move(text),
	        .guild = ring == Ring::Guild ? guildIdOf(game, speaker) : 0};
}

/// A line of an invented player who may talk in a ring; nothing when there is none. Where all servers talk, each speaks
/// from its own.
std::optional<ChatLine> inventedLine(Game& game, Ring ring, std::string text, int guild = 0) {
	std::vector<Player*> all;
	const Guild* home = ring == Ring::Guild ? findGuild(game, guild) : nullptr;
	if (home)
		for (const auto& member : home->members) all.push_back(game.people.find(member.id));
	else if (ring != Ring::Guild)
		all = game.people.all();
	std::erase_if(
	    all, [&](const Player* each) { return !each || !each->invented || (!home && !mayTalk(*each, Ring::World)); });
	if (all.empty()) return std::nullopt;
	const Player& speaker = *game.chance.pick(all);
	ChatLine line = lineOf(game, speaker, ring, std::move(text));
	if (ring == Ring::Cross) line.server = homeOf(speaker);
	return line;
}

/// Has an invented player speak in a ring, if one may there.
void othersSay(Game& game, Ring ring, std::string text, int guild = 0) {
	if (auto line = inventedLine(game, ring, std::move(text), guild)) publish(game, std::move(*line));
}

/// Something for invented players to say in a ring that nobody has said there lately, if there is anything.
std::string newTalk(Game& game, Ring ring) {
	std::string text;
	constexpr int tries = 12;
	const auto& lines = game.state<ChatState>().lines;
	for (int i = 0; i < tries; ++i) {
		text = ring == Ring::Guild ? guildTalk(game.chance) : smallTalk(game.chance, ring == Ring::Cross);
		if (!std::ranges::count(lines, text, &ChatLine::text)) break;
	}
	return text;
}

/// What was said while nobody listened, so that whoever comes in finds a talk under way, also in its guild.
void talkOfLastHour(Game& game, int guild) {
	if (!game.options.idleBattles) return;
	auto& lines = game.state<ChatState>().lines;
	constexpr int hour = 3600;
	struct Talk {
		Ring ring;
		int count, guild;
	};
	const auto now = static_cast<int64_t>(game.now());
	for (const Talk& talk : {Talk{Ring::World, 18, 0}, {Ring::Cross, 8, 0}, {Ring::Guild, guild ? 5 : 0, guild}}) {
		if (std::ranges::any_of(lines, [&](const ChatLine& each) {
			    return each.ring == talk.ring && each.guild == talk.guild && each.time > now - hour;
		    }))
			continue;
		for (int i = talk.count; i > 0; --i) {
			auto line = inventedLine(game, talk.ring, newTalk(game, talk.ring), talk.guild);
			if (!line) break;
			line->time = now - i * hour / (talk.count + 1) + game.chance.between(0, 60);
			lines.push_back(std::move(*line));
		}
	}
}

void writeHistory(Game& game, const Player& player, MessageWriter& out,
                  const std::function<bool(const ChatLine&)>& hears) {
	talkOfLastHour(game, guildIdOf(game, player));
	std::vector<ChatLine> heard;
	std::ranges::copy_if(game.state<ChatState>().lines, std::back_inserter(heard), hears);
	out.list(heard, [&](const ChatLine& line) { write(out, line); });
}

/// Has somebody answer, after a time that it takes to read and to type.
void planAnswer(Game& game, Ring ring, std::string_view text, int guild = 0) {
	const auto answer = answerTo(text, game.chance);
	if (answer.empty()) return;
	game.later(game.chance.between(3, 9),
	           [&game, ring, answer = std::string(answer), guild] { othersSay(game, ring, answer, guild); });
}

/// Has the invented players talk when somebody is there to hear them.
void chatter(Game& game, Ring ring) {
	const auto here = game.playersIn();
	if (here.empty()) return;
	const int guild = ring == Ring::Guild ? guildIdOf(game, *game.chance.pick(here)) : 0;
	const std::string text = newTalk(game, ring);
	othersSay(game, ring, text, guild);
	// Now and then others take the thread up.
	if (game.chance.between(0, 2) == 0) planAnswer(game, ring, text, guild);
}

bool isPrintable(std::string_view text) {
	return !text.empty() && engine::isUtf8(text) && engine::characterCount(text) <= longest &&
	       std::ranges::none_of(text, [](char letter) { return static_cast<unsigned char>(letter) < ' '; });
}

} // namespace

void say(Game& game, const Player& speaker, Ring ring, std::string text) {
	publish(game, lineOf(game, speaker, ring, std::move(text)));
}

void announce(Game& game, const std::string& markup) {
	publish(game, {.ring = Ring::Notice, .time = static_cast<int64_t>(game.now()), .text = markup});
}

void chatModule(Game& game) {
	// Who speaks hears it like all others. What may not be said gets no answer; clients don't send it.
	game.answer(11000, [&](Player& player, MessageReader& in, MessageWriter& out) {
		auto [kind, text] = in.read<"cs">();
		const auto ring = static_cast<Ring>(kind);
		auto& spoke = game.state<Speakers>().spoke[player.id];
		const bool known = ring == Ring::World || ring == Ring::Guild || ring == Ring::Cross;
		const bool alone = ring == Ring::Guild && !guildOf(game, player);
		if (!known || !mayTalk(player, ring) || alone || !isPrintable(text) || game.steady() - spoke < betweenLines)
			throw engine::MessageError("the player may not say this now");
		if (ring == Ring::Cross && !pay(player, {.golds = crossPrice}))
			throw engine::MessageError("the player can't pay for this");
		spoke = game.steady();
		did(game, player, Deed::Chat);
		ChatLine line = lineOf(game, player, ring, text);
		const int guild = line.guild;
		write(out, line);
		publish(game, std::move(line), &player);
		planAnswer(game, ring, text, guild);
	});
	game.answer(11001, [&](Player& player, MessageReader&, MessageWriter& out) {
		writeHistory(game, player, out,
		             [&](const ChatLine& line) { return line.ring != Ring::Cross && hears(game, player, line); });
	});
	game.answer(11002, [&](Player& player, MessageReader&, MessageWriter& out) {
		writeHistory(game, player, out, [](const ChatLine& line) { return line.ring == Ring::Cross; });
	});
	game.nowAndThen(25, 90, [&] { chatter(game, Ring::World); });
	game.nowAndThen(60, 240, [&] { chatter(game, Ring::Cross); });
	game.nowAndThen(60, 200, [&] { chatter(game, Ring::Guild); });
}

} // namespace localserver
