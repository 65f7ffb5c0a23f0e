/*
 * Takes a gamer through the duties of a day: `collect` gathers what is given away and sees to the
 * guild, `campaign` fights map bosses and picks the map to idle on, and `play` goes through
 * fights, games, spending and daily tasks. The routines talk through `Gamer`, sending numbered
 * messages, and decide by the answers or by the role's state, which they mostly hold by reference
 * so that each check sees the effect of the last request. `gamer.doing` names the current duty, so
 * it has to be set before the requests that belong to it.
 */
#include "config/Contest.h"
#include "config/Feature.h"
#include "config/Hell.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/battle/campaign/Campaign.h"
#include "localserver/battle/fight/Battle.h"
#include "localserver/challenges/tower/Tower.h"
#include "localserver/challenges/trial/Trial.h"
#include "localserver/games/matchThree/MatchThree.h"
#include "localserver/games/maze/Maze.h"
#include "localserver/guild/guild/Guilds.h"
#include "localserver/home/mail/Mail.h"
#include "localserver/pets/codex/Codex.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/quiz/Quiz.h"
#include "tools/month/Gamer.h"

#include <deque>

namespace month {

namespace {

using engine::MessageReader;
using engine::MessageWriter;

/// Claims the prizes that a list tells of: each entry begins with what names it.
template <engine::MessageFormat Head, engine::MessageFormat Entry, engine::MessageFormat Key>
void claimAll(Gamer& gamer, int list, int message) {
	// `Key` must have the format of the first field of `Entry`, because that field is sent back as
	// it was read. Later fields, such as a status, aren't looked at, so entries that can't be
	// claimed yet are asked for as well.
	const std::string answer = gamer.ask(MessageWriter(list));
	MessageReader reader(answer);
	// The head is dropped, but has to be read to bring the reader to the list behind it.
	reader.read<Head>();
	for (const auto& entry : reader.list<Entry>()) gamer.does<Key>(message, std::get<0>(entry));
}

/// Claims numbered steps.
void claim(Gamer& gamer, int message, int steps) {
	// Answers are ignored, so a refused step doesn't keep the later ones from being tried.
	for (int step = 1; step <= steps; ++step) gamer.does<"h">(message, step);
}
// Differs from `claim` only in sending the step as "c" instead of "h". Which of the two fits
// depends on the message.
void claimShort(Gamer& gamer, int message, int steps) {
	for (int step = 1; step <= steps; ++step) gamer.does<"c">(message, step);
}

void readMail(Gamer& gamer) {
	// A copy, so the loop stays valid even if a request changes the mails in the state.
	const auto mails = gamer.role().state<localserver::MailState>().mails;
	for (const auto& mail : mails) {
		// The first match wins: a text with both 竞技场 and 积分赛 goes under "arena". The label is set
		// before the request, so that whatever the mail brings falls under it.
		gamer.doing = mail.text.find("竞技场") != mail.text.npos     ? "arena"
		              : mail.text.find("鼾山") != mail.text.npos     ? "world boss"
		              : mail.text.find("塔灯") != mail.text.npos     ? "tower ladder"
		              : mail.text.find("积分赛") != mail.text.npos   ? "points contest"
		              : mail.text.find("两军") != mail.text.npos     ? "two armies"
		              : mail.text.find("组队战斗") != mail.text.npos ? "team battle"
		              : mail.text.find("月卡") != mail.text.npos     ? "month card"
		                                                             : "mail";
		gamer.does<"i">(19003, mail.id);
	}
}

// ---- Guild ----

void liveInGuild(Gamer& gamer) {
	constexpr int openLevel = 20, donations = 5;
	if (gamer.role().level < openLevel) return;
	gamer.doing = "guild";
	// Only somebody without a guild applies, in the order of `guildsByPower`, and stops at the
	// first guild that accepts. If none does, the role stays without one, which is why the guild
	// is looked up again further down.
	if (!localserver::guildOf(gamer.game, gamer.role()))
		for (auto* guild : localserver::guildsByPower(gamer.game))
			if (gamer.does<"ihh">(18016, guild->id, localserver::serverId, localserver::platformId)) break;
	gamer.ask(MessageWriter(18004));
	gamer.does(18005);
	gamer.does(18032);
	gamer.does(18031);
	gamer.does(18033);
	// Those who aren't busy stop here; donations and the demon cave are for the others.
	if (!gamer.habit.busy) return;
	constexpr int coins = 20'000;
	// Checked before each donation, so that a donation is at most a tenth of what is there: at
	// 20,000 coins each, giving needs more than 200,000.
	for (int i = 0; i < donations && gamer.role().coins > 10 * coins; ++i) gamer.does<"ii">(18006, coins, 0);
	gamer.doing = "demon cave";
	const int caveLevel = 150;
	// May still be null if no guild accepted, and the loop's condition then skips the cave.
	auto* guild = localserver::guildOf(gamer.game, gamer.role());
	for (int i = 0; guild && gamer.role().level >= caveLevel && i < 3; ++i) {
		const auto& life = guild->cave.life;
		gamer.ask(MessageWriter(18100));
		// Looks for the first boss with life left, anew in each of the three rounds, since the
		// fight before may have ended one.
		const auto awake = std::ranges::find_if(life, [](int each) { return each > 0; });
		if (awake == life.end()) break;
		// Bosses count from 1 in the message but from 0 in `life`: the entry at index 2 is sent as
		// 3.
		const std::string answer = gamer.ask<"c">(18106, awake - life.begin() + 1);
		MessageReader reader(answer);
		const auto [result, challenge, victory, damage] = reader.read<"ciii">();
		// A fight that didn't take place, with a result other than 1, is neither a victory nor a
		// defeat.
		if (result == 1) gamer.count("demon cave", victory != 0);
		// For each boss the chests are tried from 1 to 12 until one is granted, so at most one
		// chest per boss is taken in a round. The inner loop needs no body because the request
		// stands in its condition.
		for (int boss = 1; boss <= std::ssize(life); ++boss)
			for (int chest = 1; chest <= 12 && !gamer.does<"cc">(18104, boss, chest); ++chest) {
			}
	}
}

// ---- Fights ----

void climbTower(Gamer& gamer) {
	gamer.doing = "boss tower";
	constexpr int sweepPrice = 20;
	if (gamer.role().level < mirevale::Config::levelOf("tower")) return;
	const auto& tower = gamer.role().state<localserver::TowerState>();
	// Sweeping needs more than two cleared floors and more than 100 golds, five times its price,
	// so that it doesn't eat up the last of them.
	if (tower.cleared > 2 && gamer.role().golds > 5 * sweepPrice) gamer.does(12202);
	// Only defeats count towards the limit of two, so a winning streak goes on until the table's
	// last floor or until a fight is refused. `tower` is a reference, and `cleared` is therefore
	// up to date for every floor.
	for (int lost = 0; lost < 2 && tower.cleared < std::ssize(mirevale::Config::Hell.loaded().all());) {
		if (!gamer.does<"h">(12204, tower.cleared + 1)) break;
		const bool won = gamer.fights();
		gamer.count("boss tower", won);
		if (won) continue;
		++lost;
		gamer.wait(60);
	}
}

void standTrial(Gamer& gamer) {
	gamer.doing = "trial";
	if (gamer.role().level < mirevale::Config::levelOf("trial")) return;
	gamer.ask(MessageWriter(65000));
	const auto& trial = gamer.role().state<localserver::TrialState>();
	for (int number = 1; number <= localserver::TrialState::levels; ++number) {
		// Levels count from 1 in the messages and from 0 in the array. The reference stays in use
		// across the fights, so `beaten` and the pets' remaining strength are current in each
		// pass.
		const auto& level = trial.level[size_t(number) - 1];
		// One fight per pass, then the order is made anew, because the fight changed what the pets
		// have left. It ends when no pet gets a fight any more.
		for (bool fought = true; fought;) {
			fought = false;
			// The one with the most strength left goes first.
			std::vector<std::pair<double, engine::Key>> order;
			for (const auto* pet : localserver::fightingPets(gamer.role())) {
				// A pet without an entry hasn't fought on this level and counts with its full
				// strength. With one untouched pet of 900 and another that has 400 of 1,200 left,
				// the untouched one goes first.
				auto state = level.pets.find(pet->key);
				const int most = localserver::fighterOf(gamer.role(), *pet).attributes.hp_lim;
				order.emplace_back(state == level.pets.end() ? most : state->second.hp, pet->key);
			}
			std::ranges::sort(order, std::greater());
			for (auto [hp, pet] : order) {
				const auto answer = gamer.ask<"cck">(65004, number, level.beaten + 1, pet);
				// 1 is a victory and 0 a defeat; anything above means that this pet didn't fight,
				// so the next one in order is tried.
				if (answer.empty() || answer[0] > 1) continue;
				gamer.count(fmt::format("trial {}", number), answer[0] == 1);
				fought = true;
				break;
			}
		}
		// The first chest of a level costs nothing.
		const std::string chest = gamer.ask<"c">(65001, number);
		const auto [price, beaten, waits] = MessageReader(chest).read<"icc">();
		// Without a waiting chest the later levels aren't tried either.
		if (waits == 0) break;
		if (price == 0) gamer.does<"c">(65007, number);
	}
}

void fightInArena(Gamer& gamer) {
	gamer.doing = "arena";
	constexpr int tries = 10;
	if (gamer.role().level < mirevale::Config::levelOf("arena")) return;
	for (int i = 0; i < tries; ++i) {
		const std::string answer = gamer.ask(MessageWriter(21001));
		MessageReader reader(answer);
		// The first field is the gamer's own place, against which the places of the others are
		// measured.
		const int own = std::get<0>(reader.read<"ihhhcccc">());
		// The furthest ahead who isn't stronger is the best choice, else the weakest.
		const int strength = localserver::teamPowerOf(gamer.role());
		// An id of 0 marks that nobody has been found yet; it is checked after the list.
		std::pair<int, engine::Key> best{INT_MAX, {}};
		for (int left = reader.read<"h">(); left > 0; --left) {
			auto [id, server, platform, turn, level, job, name, place, power] = reader.read<"ihhchcsii">();
			// The rest of the entry isn't needed, but must be read so that the next turn starts at
			// the next entry.
			reader.read<"hhhccc">();
			// The lowest worth wins. With own place 50 and strength 1,000, a rival of 900 at place
			// 40 is worth -10 and one of 1,000 at place 30 is worth -20, so the latter is taken.
			// One of 1,200 is worth 1,200, far behind any weaker one, even one at place 55 who is
			// worth 5.
			const int worth = power <= strength ? place - own : power;
			if (worth < best.first) best = {worth, {id, server, platform}};
		}
		if (best.second.id == 0) break;
		const std::string begun = gamer.ask<"k">(21002, best.second);
		// The fight has begun only if the ninth byte is 1. The size is asked first, so that a
		// shorter answer isn't read past its end.
		if (begun.size() < 9 || begun[8] != 1) break;
		gamer.count("arena", gamer.fights());
	}
	gamer.doing = "honour shop";
	for (int slot = 1; slot <= 6; ++slot) gamer.does<"c">(21011, slot);
}

void fightInContest(Gamer& gamer) {
	gamer.doing = "points contest";
	constexpr int openLevel = 60;
	if (gamer.role().level < openLevel) return;
	for (int rounds = 0; rounds < 4; ++rounds) {
		const std::string answer = gamer.ask(MessageWriter(56001));
		MessageReader reader(answer);
		// The list stands behind these fields, so they are read and dropped.
		reader.read<"iiihhih">();
		for (int left = reader.read<"h">(); left > 0; --left) {
			auto [who, name, power, title, turn, level, job, points, worn] = reader.read<"ksihchcic">();
			const bool challenged = reader.read<"c">() != 0;
			// The answer doesn't tell who won, so the medals are counted before and after: from 25
			// to 35 or more is a victory, from 25 to 30 a defeat. The count must therefore be
			// taken before the request.
			const int medals = int(localserver::countOf(gamer.role(), 1013));
			// Whoever has been challenged already isn't asked again, and a refused challenge isn't
			// counted as a fight.
			if (challenged || !gamer.does<"k">(56010, who)) continue;
			gamer.count("points contest", localserver::countOf(gamer.role(), 1013) >= medals + 10);
		}
		// Sent after each pass through the list, and the next round asks for the list again.
		gamer.does<"c">(56002, 0);
	}
	claimAll<"i", "iic", "i">(gamer, 56004, 56007);
	gamer.ask(MessageWriter(56020));
	for (int slot = 1; slot <= 9; ++slot) gamer.does<"c">(56021, slot);
}

void climbLadder(Gamer& gamer) {
	gamer.doing = "tower ladder";
	const std::string answer = gamer.ask(MessageWriter(38008));
	if (MessageReader(answer).read<"i">() == 0) return;
	for (int i = 0; i < 10; ++i) {
		const std::string floor = gamer.ask(MessageWriter(38001));
		MessageReader reader(floor);
		reader.read<"cii">();
		// Only power counts here, unlike in the arena, and among equals the first one stays.
		std::pair<int, engine::Key> weakest{INT_MAX, {}};
		for (int left = reader.read<"h">(); left > 0; --left) {
			auto [kind, who, turn, level, job, power, score, name, guild] = reader.read<"ckchciiss">();
			if (power < weakest.first) weakest = {power, who};
		}
		if (weakest.second.id == 0) break;
		// This one is answered by a report of another kind.
		gamer.tell(MessageWriter(38002).write<"k">(weakest.second));
	}
}

void strikeWorldBoss(Gamer& gamer) {
	gamer.doing = "world boss";
	// If this is refused, there is neither a strike nor a wait.
	if (!gamer.does(31002)) return;
	for (int i = 0; i < 3; ++i) {
		gamer.does(31003);
		gamer.wait(4);
	}
}

// ---- Play ----

/// Walks through the maze to whatever is nearest, as long as there are steps.
void walkMaze(Gamer& gamer) {
	gamer.doing = "maze";
	constexpr int rows = 9, columns = 8;
	if (gamer.role().level < mirevale::Config::levelOf("maze")) return;
	gamer.ask(MessageWriter(41001));
	using Maze = localserver::MazeState;
	const auto& maze = gamer.role().state<Maze>();
	// Things whose request failed aren't chosen as a goal again, so the next search turns to
	// another one.
	std::set<int> feared;
	while (maze.steps > 0) {
		// For each field, the one it was reached from, with -1 for fields not reached yet. Fields
		// are numbered row by row: row 2, column 3 is 2 * 8 + 3 = 19. The hero's field points to
		// itself, so it counts as reached.
		std::vector<int> from(rows * columns, -1);
		std::deque<int> open{maze.hero};
		from[size_t(maze.hero)] = maze.hero;
		std::optional<Maze::Thing> goal;
		// A breadth-first search: fields leave the queue in the order of their distance from the
		// hero, so the first goal met is a nearest one.
		for (; !open.empty() && !goal; open.pop_front()) {
			const int at = open.front(), x = at / columns, y = at % columns;
			for (const auto& thing : maze.things)
				if (thing.field == at && !feared.contains(thing.key)) goal = thing;
			if (at == maze.boss && !maze.caught) goal = Maze::Thing{at, Maze::bossKey};
			if (goal) break;
			for (auto [nx, ny] : {std::pair(x - 1, y), {x + 1, y}, {x, y - 1}, {x, y + 1}}) {
				const int next = nx * columns + ny;
				// The borders must be checked before `from` is read. Without the check for
				// columns, a step right from row 1, column 7 would give 16, which is row 2, column
				// 0.
				if (nx < 0 || ny < 0 || nx >= rows || ny >= columns || from[size_t(next)] >= 0) continue;
				if (std::ranges::find(maze.walls, next) != maze.walls.end()) continue;
				// Marked when it is queued, not when it is visited, so that no field is queued
				// twice.
				from[size_t(next)] = at;
				open.push_back(next);
			}
		}
		if (!goal) break;
		std::vector<int> way;
		// The whole way is worked out before the first step, because `maze.hero` may move with
		// each one. It runs from the goal back, so it is walked from its end: from field 0 to
		// field 2 it is {2, 1}, sent as (1, 2) and then (1, 3).
		for (int at = goal->field; at != maze.hero; at = from[size_t(at)]) way.push_back(at);
		for (; !way.empty() && maze.steps > 0; way.pop_back())
			gamer.does<"cc">(41002, way.back() / columns + 1, way.back() % columns + 1);
		// The steps ran out on the way, so the goal is out of reach.
		if (!way.empty()) break;
		// The key is compared before the kind, because the thing made up for the boss above is
		// given a field and a key but no kind.
		const int question = goal->key == Maze::bossKey    ? 41007
		                     : goal->kind == Maze::Chest   ? 41004
		                     : goal->kind == Maze::Monster ? 41008
		                                                   : 41005;
		const bool good = gamer.does<"h">(question, goal->key);
		if (question == 41008) gamer.count("maze", good);
		if (!good) feared.insert(goal->key);
	}
}

/// Plays match-three with the first move that comes to hand.
void matchThree(Gamer& gamer) {
	gamer.doing = "match-three";
	namespace Rules = mirevale::matchThree::MatchThreeAlgorithm;
	using mirevale::matchThree::Spot;
	gamer.ask(MessageWriter(57001));
	const auto& state = gamer.role().state<localserver::MatchThreeState>();
	// Works out a move on a copy of the board and sends it together with its outcome: the removed
	// tiles and then the whole resulting board. Nothing is sent when `resolve` yields nothing, and
	// the state isn't touched here; the next call reads the board anew.
	auto send = [&](Spot from, int direction, auto&& resolve) {
		auto board = state.board();
		const std::optional<mirevale::matchThree::Resolution> done = resolve(board);
		if (!done) return false;
		MessageWriter move(57002);
		move.write<"ccc">(from.x, from.y, direction);
		move.list(done->removed, [&](const auto& each) { move.write<"cccc">(each.x, each.y, each.v, each.ex); });
		// Must match the number of tiles written below: a side of 8 makes 64.
		move.write<"h">(board.size() * board.size());
		for (int y = 1; y <= board.size(); ++y)
			for (int x = 1; x <= board.size(); ++x) {
				const auto tile = board[Spot{x, y}];
				move.write<"cccc">(x, y, tile.value, tile.ex);
			}
		return gamer.does(move);
	};
	for (bool more = true; more;) {
		// As long as this gives 1, the board is updated before a swap is sought. A refused update
		// ends the whole game, including the prizes at the end.
		while (Rules::checkValid(state.board()) == 1)
			if (!send({1, 1}, 0,
			          [&](auto& board) { return std::optional(Rules::updateMap(board, gamer.game.chance)); }))
				return;
		more = false;
		// Direction 2 leads to y + 1 and 4 to x + 1. These two are enough, since every pair of
		// neighbours is met from its tile with the smaller coordinates: (3, 4) and (3, 5) from (3,
		// 4). The first move accepted stops the scan, because the board is then another one.
		for (int y = 1; y <= state.side && !more; ++y)
			for (int x = 1; x <= state.side && !more; ++x)
				for (auto [direction, way] : {std::pair(2, Spot{0, 1}), {4, Spot{1, 0}}})
					if (!more && state.step > 0)
						more = send({x, y}, direction, [&, to = Spot{x + way.x, y + way.y}](auto& board) {
							return board.holds(to) ? Rules::swap(board, {x, y}, to, gamer.game.chance) : std::nullopt;
						});
		// With no move found or no steps left, 57008 decides: if it is granted another round
		// begins, otherwise the game is over.
		if (!more) more = gamer.does(57008);
	}
	claimAll<"i", "iic", "i">(gamer, 57004, 57007);
}

/// Answers the quiz, most of it right.
void answerQuiz(Gamer& gamer) {
	gamer.doing = "quiz";
	gamer.ask(MessageWriter(61300));
	const auto& state = gamer.role().state<localserver::QuizState>();
	// Starts behind what has been answered, so a quiz that was broken off is continued. The
	// question is looked up in each turn, since it depends on the role's progress.
	for (int count = state.answered + 1; count <= 10; ++count) {
		const int question = localserver::questionOf(gamer.game, gamer.role());
		std::vector<int> options;
		// Letters become numbers from 1: "AC" turns into 1 and 3.
		for (char letter : mirevale::Config::Contest[question].solutionTure) options.push_back(letter - 'A' + 1);
		// When the draw gives 1, the first option is sent whatever the question, which is still
		// right if the solution is A alone.
		if (gamer.game.chance.between(1, 5) == 1) options = {1};
		gamer.does(MessageWriter(61301).write<"ci">(count, question).list<"c">(options));
	}
	claimAll<"h", "hci", "h">(gamer, 61302, 61303);
	gamer.ask(MessageWriter(61306));
	for (int slot = 1; slot <= 9; ++slot) gamer.does<"c">(61307, slot);
}

/// Buys what helps most, with the coins that aren't needed elsewhere.
void shop(Gamer& gamer) {
	gamer.doing = "shop";
	constexpr int charms = 1, crystals = 4, dew = 5, runes = 10;
	// The budget is fixed at a third of the coins held at the start. From 3,000,000 it is
	// 1,000,000: the stones take 600,000, five charms 350,000, two dews 40,000, runes no longer
	// fit, and one crystal leaves 2,000.
	const int64_t share = gamer.role().coins / 3;
	int64_t left = share;
	constexpr int stones = 3, stonesADay = 200, stonePrice = 3'000;
	// All 200 stones or none: below a budget of 600,000 they are left out, and the money goes to
	// the goods below.
	if (left >= stonesADay * stonePrice && gamer.does<"ih">(26011, stones, stonesADay)) left -= stonesADay * stonePrice;
	// The order is the priority, since each kind may use up what the next would need. A refusal
	// ends only the purchases of its own kind.
	for (auto [prop, price] : {std::pair(charms, 70'000), {dew, 20'000}, {runes, 40'000}, {crystals, 8'000}})
		for (int i = 0; i < 5 && left >= price && gamer.does<"ih">(26011, prop, 1); ++i) left -= price;
	gamer.doing = "mystery shop";
	gamer.ask(MessageWriter(26000));
	gamer.doing = "guild shop";
	const std::string offers = gamer.ask(MessageWriter(18007));
	MessageReader reader(offers);
	// Offers are only read when the first field is 1.
	if (std::get<0>(reader.read<"ci">()) == 1)
		for (auto [type, price] : reader.list<"ii">()) gamer.does<"i">(18009, type);
}

void spendDiamonds(Gamer& gamer) {
	gamer.doing = "quick battles";
	for (int i = 0; i < 2 && gamer.role().golds >= 60; ++i) gamer.does(12104);
	gamer.doing = "coin purchase";
	if (gamer.role().golds >= 60) gamer.does<"C">(26003, 1);
	// Summoning leaves so many only to those who have no room for more pets: they make better ones of them.
	constexpr int rich = 1100, atOnce = 10;
	// Above the 1,000 golds from which `summon` still buys, so this seldom competes with it. Both
	// the limit and the answer are checked before another purchase.
	while (gamer.role().golds >= rich && gamer.does<"C">(26003, atOnce)) {
	}
}

} // namespace

void collect(Gamer& gamer) {
	readMail(gamer);
	gamer.doing = "daily gifts";
	for (int kind = 1; kind <= 5; ++kind) gamer.does<"c">(24001, kind);
	gamer.does(24011);
	gamer.doing = "sign-in";
	gamer.ask(MessageWriter(30400));
	claimShort(gamer, 30401, 6);
	gamer.doing = "daily fund";
	gamer.does(64303);
	gamer.does(64302);
	gamer.doing = "worship";
	const std::string hall = gamer.ask(MessageWriter(64200));
	// The word is the last of the fifteen fields. An empty one isn't sent.
	const auto word = std::get<14>(MessageReader(hall).read<"cciiicihshshsss">());
	gamer.does(64202);
	if (!word.empty()) gamer.does<"s">(64203, word);
	gamer.doing = "catalogue";
	// The message that claims has the number of its list plus 2: 59003 for 59001, and 59004 for
	// 59002.
	for (int list : {59001, 59002}) {
		const std::string answer = gamer.ask(MessageWriter(list));
		MessageReader reader(answer);
		reader.read<"iii">();
		reader.list<"i">();
		for (auto [value, gift, status] : reader.list<"iic">()) gamer.does<"i">(list + 2, value);
	}
	for (int team = 1; team <= std::ssize(localserver::petTeams()); ++team) gamer.does<"i">(59012, team);
	gamer.doing = "first top-up";
	gamer.does(30051);
	claimShort(gamer, 30406, 3);
	gamer.doing = "activities";
	claim(gamer, 36501, 7);
	claim(gamer, 36503, 7);
	for (int day = 1; day <= 7; ++day) gamer.does<"cc">(36101, 1, day);
	gamer.does<"h">(30421, 1);
	claimShort(gamer, 39001, 12);
	claimShort(gamer, 30373, 6);
	gamer.does(30101);
	claimShort(gamer, 30414, 5);
	gamer.does(30113);
	claimAll<"ihii", "hic", "h">(gamer, 30110, 30111);
	claim(gamer, 30041, 10);
	claim(gamer, 30061, 10);
	gamer.doing = "exploration";
	// Goes on until it is refused; there is no other limit.
	while (gamer.does(60011)) {
	}
	gamer.doing = "voyages";
	// Alternates between 1 and 2 from day to day: day 8 gives 1, day 9 gives 2.
	gamer.does<"cc">(62001, 1 + gamer.game.today() % 2, 1);
	liveInGuild(gamer);
}

void campaign(Gamer& gamer) {
	gamer.doing = "idle battle";
	gamer.ask(MessageWriter(20001));
	gamer.doing = "campaign bosses";
	constexpr int move = 0, boss = 1;
	Player& player = gamer.role();
	const auto& state = player.state<localserver::CampaignState>();
	// Ends when there is no map to fight on or when a fight isn't granted. After two defeats
	// `lost` stays as it is, so the beaten boss is fought until the request is turned down.
	for (int lost = 0;;) {
		// After two defeats a boss that was beaten before brings at least what it leaves.
		const bool newest = lost < 2;
		const int map = newest ? localserver::newestMap(player) : state.beaten;
		if (map < localserver::firstMap) break;
		const std::string begun = gamer.ask<"hc">(12002, map, boss);
		// The answer must repeat the map and the kind of fight, followed by a 1; only then is
		// there a fight to go through.
		if (MessageReader(begun).read<"hcc">() != std::tuple(map, boss, 1)) break;
		gamer.fights();
		if (!newest) continue;
		// Read from the progress, not from the fight: map 12 is won if `beaten` went from 11 to
		// 12. `map` was taken before the fight and is safe to compare with.
		const bool won = state.beaten >= map;
		gamer.count("campaign", won);
		lost += !won;
	}
	int map = localserver::newestMap(player);
	constexpr int goodRate = 85;
	// The move has to come before the check, because `winRate` is given no map and goes by the
	// player's state. If maps 12, 11 and 10 give 60, 80 and 90, the player stays on 10; if none is
	// good enough, on the first map.
	do gamer.ask<"hc">(12002, map, move);
	while (localserver::winRate(player) < goodRate && --map >= localserver::firstMap);
}

void play(Gamer& gamer) {
	// The order matters for money: the tower's sweep looks at golds before `spendDiamonds` uses
	// them, and the coin purchase there comes before `shop` takes its third.
	fightInArena(gamer);
	climbTower(gamer);
	standTrial(gamer);
	fightInContest(gamer);
	climbLadder(gamer);
	strikeWorldBoss(gamer);
	gamer.does(38102);
	gamer.does(25002);
	walkMaze(gamer);
	matchThree(gamer);
	answerQuiz(gamer);
	spendDiamonds(gamer);
	shop(gamer);
	gamer.doing = "fight target";
	gamer.ask(MessageWriter(65101));
	gamer.does(65103);
	gamer.doing = "daily tasks";
	// Comes last, so that what was done above can already count.
	claim(gamer, 34003, 26);
	for (int chest : {20, 40, 60, 80, 100}) gamer.does<"h">(34002, chest);
}

} // namespace month
