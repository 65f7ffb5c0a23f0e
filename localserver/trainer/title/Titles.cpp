/*
 * Defines the titles and badges, decides which of them a player has, and adds up their attributes.
 * A type is a position in its table counted from 1, and TitleState keeps for each kind the set of
 * won types and the one worn, with 0 for none. Titles for levels and numbers of pets can also be
 * derived from the player's present state. The functions that win or lose one change the set and
 * push a message to the client.
 */
#include "localserver/trainer/title/Titles.h"

#include "localserver/Game.h"
#include "localserver/activities/activity/Calendar.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/trainer/fashion/Fashion.h"
#include "painting/title_lang.h"

#include <span>

namespace localserver {

namespace {

// These numbers serve twice: valueOf finds the attribute by them, and writeList sends them to the
// client.
constexpr int life = 5, attack = 7, defence = 8, speed = 15;

/// The number of an attribute, and how much is added to it.
struct Gain {
	int attribute = 0, amount = 0;
};
/// How a title or a badge is won, and what it adds: mostly to one attribute.
struct Feat {
	const char* desc;
	int attribute, amount;
	// An amount of 0 means that there is no second gain, and gains() leaves it out.
	Gain more{};
	/// What a badge adds once more while it is worn, in per cent.
	int worn = 0;

	std::vector<Gain> gains() const {
		std::vector<Gain> all{{attribute, amount}};
		if (more.amount > 0) all.push_back(more);
		return all;
	}
};
// The order matters, because players' state holds positions in this table. The hall uses the first
// four rows, TitleState::begin draws from 16 to 27, and 28 to 33 are the titles for levels and
// pets; moving a row would break these links.
constexpr Feat titles[] = {
    {"巅峰之塔第1名", attack, 800},
    {"巅峰之塔第2名", attack, 600},
    {"巅峰之塔第3名", attack, 500},
    {"巅峰之塔第4名", attack, 400},
    {"公会争霸赛冠军", life, 6000},
    {"跨服积分赛第1名", attack, 500},
    {"跨服积分赛第2名", attack, 400},
    {"公会争霸赛四强", life, 2000},
    {"公会争霸赛亚军", life, 4000},
    {"公会争霸赛季军", life, 3000},
    {"攀上收梦塔的塔顶", defence, 400},
    {"两军对决连胜5场", attack, 300},
    {"丢了竞技场第1名，又把它赢回来", attack, 200},
    {"鲜花才子第1名", life, 8000, {attack, 600}},
    {"鲜花佳人第1名", life, 8000, {attack, 600}},
    {"竞技场第1名", attack, 300},
    {"竞技场第2名", attack, 250},
    {"竞技场第3名", attack, 200},
    {"竞技场前10名", attack, 150},
    {"竞技场前50名", attack, 100},
    {"在竞技场打满100场", defence, 80},
    {"在竞技场连胜10场", defence, 120},
    {"潮露消消乐第1名", life, 1500},
    {"潮露消消乐前3名", life, 1200},
    {"潮露消消乐前10名", life, 900},
    {"潮露消消乐前50名", life, 600},
    {"玩一次潮露消消乐", life, 300},
    {"训练师等级达到10级", life, 100},
    {"训练师等级达到50级", life, 500},
    {"训练师等级达到100级", life, 1000},
    {"拥有5只精灵", speed, 5},
    {"拥有10只精灵", speed, 10},
    {"拥有15只精灵", speed, 20},
    {"鲜花排行前20名", defence, 50},
    {"鲜花排行前10名", defence, 100},
    {"鲜花排行前3名", defence, 200},
    {"知识竞赛第1名", attack, 120},
    {"知识竞赛第2名", attack, 100},
    {"知识竞赛第3名", attack, 80},
    {"知识竞赛前20名", attack, 50},
};
constexpr int bronze = 150, silver = 200, gold = 300;
constexpr Feat badges[] = {
    {"收梦塔通过10层", life, 300, {}, bronze},       {"收梦塔通过30层", life, 800, {}, silver},
    {"收梦塔通过50层", life, 1500, {}, gold},        {"竞技场前100名", attack, 60, {}, silver},
    {"竞技场前10名", attack, 150, {}, gold},         {"跨服积分赛前100名", attack, 80, {}, silver},
    {"跨服积分赛前10名", attack, 200, {}, gold},     {"通过精灵试炼第一关", defence, 40, {}, bronze},
    {"通过精灵试炼第二关", defence, 80, {}, silver}, {"通过精灵试炼全部关卡", defence, 150, {}, gold},
    {"斗兽场猜中1次", speed, 5, {}, bronze},         {"斗兽场猜中10次", speed, 10, {}, silver},
    {"斗兽场猜中50次", speed, 20, {}, gold},
};

/// Titles for levels, and for so many pets.
constexpr std::pair<int, int> levelTitles[] = {{28, 10}, {29, 50}, {30, 100}};
// The first numbers are types and must match their rows in titles: 31 to 33 are those for 5, 10
// and 15 pets.
constexpr std::pair<int, size_t> petTitles[] = {{31, 5}, {32, 10}, {33, 15}};

/// Whether a player has one of these.
bool isEarned(const Player& player, int type) {
	for (auto [title, level] : levelTitles)
		if (title == type) return player.level >= level;
	for (auto [title, count] : petTitles)
		if (title == type) return player.state<PetState>().pets.size() >= count;
	return false;
}

bool isOpen(const Player& player, const TitleState::Kind& kind, bool badge, int type) {
	// A won type counts for good; a title may also be earned by level or pets at this moment. The
	// check for badges keeps the title numbers in isEarned from being applied to the other table.
	return kind.won.contains(type) || (!badge && isEarned(player, type));
}

void writeList(MessageWriter& out, const Player& player, bool badge) {
	const auto& state = player.state<TitleState>();
	const auto& kind = badge ? state.badges : state.titles;
	// The names are indexed by the type itself, the tables by the type minus one.
	auto names = mirevale::title_lang.list(badge ? "badgeName" : "name");
	int type = 0;
	// The two arrays have different lengths and so different types; as spans they fit into one
	// conditional expression.
	out.list(badge ? std::span<const Feat>(badges) : std::span<const Feat>(titles), [&](const Feat& feat) {
		++type;
		out.write<"csscc">(type, names[type], feat.desc, kind.worn == type, isOpen(player, kind, badge, type));
		out.list(feat.gains(), [&](const Gain& gain) { out.write<"ci">(gain.attribute, gain.amount); });
		constexpr int hundredths = 100;
		// Only badges have this field. The per cents go out in hundredths, so bronze is sent as
		// 15000.
		if (badge) out.write<"i">(feat.worn * hundredths);
	});
}

/// Puts on a title or a badge, or with 0 takes it off; what 33001 and 33101 answer.
int wear(Player& player, bool badge, int type) {
	enum { Done = 1, NotWon = 3 };
	auto& state = player.state<TitleState>();
	auto& kind = badge ? state.badges : state.titles;
	// Taking off needs no check. For the rest, requiring a won or earned type also keeps unknown
	// numbers out of worn, which titleBonus uses as an index.
	if (type != 0 && !isOpen(player, kind, badge, type)) return NotWon;
	kind.worn = type;
	return Done;
}

void tell(Player& player, int messageId, bool won, int type) {
	player.push(MessageWriter(messageId).write<"cc">(won, type));
}

/// The first trainers of other servers, and a seat that waits.
void writeHall(MessageWriter& out, Game& game) {
	constexpr int holders = 3, seats = 4, otherServer = 2;
	std::vector<std::pair<int, const Player*>> strongest;
	for (const auto* player : game.people.all()) strongest.push_back({teamPowerOf(*player), player});
	// Sorts by team power alone, from the highest down; players with equal power keep the order of
	// people.all().
	std::ranges::stable_sort(strongest, std::greater(), &std::pair<int, const Player*>::first);
	// The first resize cuts the list to three or fills it up, the second adds a seat without a
	// player. Five players give three and one empty seat, a single player gives one and three
	// empty seats.
	strongest.resize(holders);
	strongest.resize(seats);
	// The first one's badge is golden, and those are counted from the other end.
	int title = 0;
	out.list(strongest, [&](const auto& place) {
		const Player* player = place.second;
		++title;
		// A seat without a player sends zeros and empty strings in the same fields, so the layout
		// does not change.
		out.write<"cihhc">(title, player ? player->id : 0, player ? otherServer : 0, player ? platformId : 0,
		                   player ? player->job : 0);
		// The badge number runs backwards: the first seat gets 3 and the third gets 1.
		out.write<"sscsc">(player ? player->name : "", titles[title - 1].desc, player ? holders + 1 - title : 0, "",
		                   player ? player->state<FashionState>().worn : 0);
	});
}

} // namespace

void TitleState::begin(Player& player) {
	if (!player.invented) return;
	auto chance = player.chance();
	// An invented player of level 120 gets three draws for titles and two for badges. A type drawn
	// twice counts once, so it may end up with fewer.
	for (int i = player.level / 40; i > 0; --i) titles.won.insert(chance.between(16, 27));
	// The table needs its namespace here, because the member badges hides it inside TitleState.
	for (int i = player.level / 60; i > 0; --i)
		badges.won.insert(chance.between(1, int(std::size(localserver::badges))));
	if (!titles.won.empty()) titles.worn = *titles.won.begin();
	if (!badges.won.empty()) badges.worn = *badges.won.begin();
}

void winTitle(Player& player, int type) {
	// insert reports whether the type is new, so winning a title again sends no message.
	if (player.state<TitleState>().titles.won.insert(type).second) tell(player, 33002, true, type);
}

// Expects the player to have the new level already and before to be the old one. Going from 9 to
// 50 announces titles 28 and 29. Nothing is stored, since isEarned derives these titles from the
// level.
void tellLevelTitles(Player& player, int before) {
	for (auto [title, level] : levelTitles)
		if (before < level && level <= player.level) tell(player, 33002, true, title);
}

// Unlike the titles for levels, these are stored as won, so they remain when the number of pets
// falls again. Calling this repeatedly is silent once they are won.
void winPetTitles(Player& player) {
	for (auto [title, count] : petTitles)
		if (player.state<PetState>().pets.size() >= count) winTitle(player, title);
}

void loseTitle(Player& player, int type) {
	auto& kind = player.state<TitleState>().titles;
	kind.won.erase(type);
	// A lost title must not stay on, so it is taken off together with the loss.
	if (kind.worn == type) kind.worn = 0;
	tell(player, 33002, false, type);
}

void winBadge(Player& player, int type) {
	if (player.state<TitleState>().badges.won.insert(type).second) tell(player, 33102, true, type);
}

// Can be called again with the same answer: a message goes out only when the title is really won
// or lost. loseTitle sends one in any case, hence the check before it.
void holdTitle(Player& player, int type, bool deserved) {
	if (deserved)
		winTitle(player, type);
	else if (player.state<TitleState>().titles.won.contains(type))
		loseTitle(player, type);
}

namespace {
void addGains(Config::GoodsAttributes& sum, const Feat& feat) {
	for (auto [attribute, amount] : feat.gains()) valueOf(sum, attribute) += amount;
}
} // namespace

Config::GoodsAttributes titleBonus(int type) {
	Config::GoodsAttributes sum;
	// The type must be a valid position from 1 on; 0 would reach before the table.
	addGains(sum, titles[type - 1]);
	return sum;
}

Config::GoodsAttributes titleBonus(const Player& player) {
	Config::GoodsAttributes sum;
	const auto& state = player.state<TitleState>();
	// Each title that the player has counts here, worn or not. Which title is worn makes no
	// difference to the sum.
	for (int type = 1; type <= int(std::size(titles)); ++type)
		if (isOpen(player, state.titles, false, type)) addGains(sum, titles[type - 1]);
	for (int type = 1; type <= int(std::size(badges)); ++type)
		if (isOpen(player, state.badges, true, type)) addGains(sum, badges[type - 1]);
	if (const int worn = state.badges.worn; worn != 0) {
		Config::GoodsAttributes badge;
		addGains(badge, badges[worn - 1]);
		// This comes on top of the plain gain from the loop above. Badge 1 gives 300 life for
		// being won and 150 per cent of that, another 450, while it is worn.
		add(sum, percentOf(badge, badges[worn - 1].worn));
	}
	return sum;
}

void titleModule(Game& game) {
	// Titles and badges share their handlers, with the messages for badges a hundred higher. The
	// lambdas copy badge, because the loop variable does not live as long as they do.
	for (bool badge : {false, true}) {
		int first = badge ? 33100 : 33000;
		game.answer(first, [=](Player& player, MessageReader&, MessageWriter& out) { writeList(out, player, badge); });
		game.order<"c">(first + 1, [=](Player& player, int type) { return wear(player, badge, type); });
	}
	// The hall of those of all servers opens for some days of every fortnight.
	constexpr int hallOfFame = 25;
	addActivity(game, {.type = hallOfFame, .days = 2});
	game.answer(30374, [&](Player&, MessageReader&, MessageWriter& out) { writeHall(out, game); });
}

} // namespace localserver
