#include "localserver/guild/guild/Guilds.h"

#include "localserver/guild/guild/Contest.h"
#include "localserver/guild/guild/members.h"
#include "localserver/guild/guildBox/GuildBox.h"
#include "localserver/pets/pet/Pets.h"
#include "localserver/social/chat/Chat.h"
#include "ui/ColorUtils.h"

namespace localserver {

namespace {

struct Invented {
	const char *name, *notice;
};
constexpr Invented inventedGuilds[] = {
    {"晚灯会", "谁最后睡谁关灯。魔窟记得打，打完记得喝汤。"},
    {"青麓茶社", "新茶到了，签完到的自己倒一杯。"},
    {"半糖船队", "风大就靠岸，风小就多捐两次。"},
    {"潮汐值班室", "潮水涨的时候我们在，潮水退的时候我们也在。"},
    {"炉火边", "带柴的进门，没带柴的也进门。"},
    {"云朵食堂", "今日菜单：热包子、凉拌云耳、公会争霸赛。"},
    {"早睡联盟", "十点以后不许聊天，除非魔窟的BOSS醒了。"},
    {"七步桥", "过了桥就是一家人。求助的箱子，看见了就帮一把。"},
    {"萝卜坑", "一个萝卜一个坑，坑还空着几个。"},
    {"拾光社", "捡到什么都先问问是谁丢的。"},
    {"夜航团", "夜里巡塔的请多带一盏灯。"},
    {"糯米星", "慢慢来，比较黏。"},
    {"竹影堂", "练拳请去后院，别踢到花盆。"},
    {"风铃巷", "铃响了，就是有人回家了。"},
    {"海盐小屋", "不限战力，只限心情，难过的先进来坐。"},
};
constexpr int firstGuild = 10'001;
/// Seconds until somebody in a guild does something again.
constexpr double betweenDeeds = 40;

/// All guilds, and the powers of the invented players in them, which take long to reckon and don't change.
struct GuildsState {
	static constexpr const char* name = "guilds";
	std::map<int, Guild> guilds;
	int lastId = firstGuild - 1;
	std::map<int, int> powers;

	FIELDS(guilds, lastId);
};

/// The strongest players lead the invented guilds, the next ones help them; neighbours fill them up.
void invent(Game& game, GuildsState& state) {
	auto people = game.people.invented();
	std::ranges::stable_sort(people, std::greater(), &Player::level);
	constexpr size_t count = std::size(inventedGuilds);
	constexpr int neighboursEach = 8;
	int neighbour = People::firstNeighbour;
	for (size_t i = 0; i < count; ++i) {
		const int id = ++state.lastId;
		Guild& guild = state.guilds[id];
		guild.id = id;
		guild.name = inventedGuilds[i].name;
		guild.notice = inventedGuilds[i].notice;
		guild.level = 2 + static_cast<int>(count - i) * 2 / 3;
		guild.money = 900 * guild.level;
		guild.exp = expForNextGuildLevel(guild) / 3;
		guild.college = guild.shop = 1 + guild.level / 2;
		guild.beast.level = guild.level;
		guild.cave.floor = 1 + guild.level / 5;
		constexpr int powerForLevel = 6000;
		// Some take everybody.
		guild.joinPower = i % 3 == 2 ? 0 : powerForLevel * std::max(0, guild.level - 3);
		for (size_t place = i; place < people.size(); place += count) join(guild, *people[place]);
		for (int more = 0; more < neighboursEach; ++more) join(guild, *game.people.find(neighbour++));
		guild.members[0].rank = GuildRank::Leader;
		for (size_t place = 1; place < 3 && place < guild.members.size(); ++place)
			guild.members[place].rank = GuildRank::Deputy;
		guild.lived = game.steady();
	}
}

GuildsState& stateOf(Game& game) {
	auto& state = game.state<GuildsState>();
	if (state.lastId < firstGuild) invent(game, state);
	return state;
}

/// Somebody who is in no guild, or 0.
int findFree(const GuildsState& state) {
	std::set<int> taken;
	for (const auto& [id, guild] : state.guilds)
		for (const auto& member : guild.members) taken.insert(member.id);
	for (int id = People::firstNeighbour; id < People::firstNeighbour + People::neighbours; ++id)
		if (!taken.contains(id)) return id;
	return 0;
}

} // namespace

void GuildLife::begin(Player& player) {
	if (!player.invented) return;
	auto chance = player.chance();
	build = player.level * chance.between(4, 30);
	for (int skill = 1; skill <= 4; ++skill) skills[skill] = player.level / 30;
}

Guild* findGuild(Game& game, int id) {
	auto& guilds = stateOf(game).guilds;
	auto found = guilds.find(id);
	return found == guilds.end() ? nullptr : &found->second;
}

Guild* guildOf(Game& game, int player) {
	for (auto& [id, guild] : stateOf(game).guilds)
		if (guild.find(player)) return &guild;
	return nullptr;
}

std::string guildNameOf(Game& game, const Player& player) {
	const Guild* guild = guildOf(game, player);
	return guild ? guild->name : "";
}

int memberPower(Game& game, int id) {
	const Player* player = game.people.find(id);
	if (!player) return 0;
	if (!player->invented) return teamPowerOf(*player);
	auto [known, isNew] = stateOf(game).powers.try_emplace(id);
	if (isNew) known->second = teamPowerOf(*player);
	return known->second;
}

int guildPower(Game& game, const Guild& guild) {
	int64_t sum = 0;
	for (const auto& member : guild.members) sum += memberPower(game, member.id);
	return static_cast<int>(std::min<int64_t>(sum, std::numeric_limits<int>::max()));
}

std::vector<Guild*> guildsByPower(Game& game) {
	std::vector<Guild*> all;
	for (auto& [id, guild] : stateOf(game).guilds) all.push_back(&guild);
	std::map<const Guild*, int> powers;
	for (const Guild* guild : all) powers[guild] = guildPower(game, *guild);
	std::ranges::stable_sort(all, std::greater(), [&](const Guild* guild) { return powers[guild]; });
	return all;
}

bool leads(const Guild& guild, const Player& player) {
	const auto* member = guild.find(player.id);
	return member && member->rank <= GuildRank::Deputy;
}

Player& leaderOf(Game& game, const Guild& guild) {
	auto leader = std::ranges::find(guild.members, GuildRank::Leader, &GuildMember::rank);
	return *game.people.find(leader->id);
}

void handOver(Player& player, const std::vector<Goods>& goods) {
	Money money;
	for (const auto& each : goods) {
		if (each.type == contributionItem)
			player.state<GuildLife>().build += each.num;
		else if (each.type == 1000)
			money.coins += each.num;
		else if (each.type == 1001)
			money.golds += each.num;
		else
			put(player, each.type, each.num);
	}
	earn(player, money);
}

void enrich(Guild& guild, int money, int exp) {
	constexpr int most = 2'000'000'000;
	guild.money = std::min(guild.money, most - money) + money;
	guild.exp += exp;
	for (int need = expForNextGuildLevel(guild); need > 0 && guild.exp >= need; need = expForNextGuildLevel(guild)) {
		guild.exp -= need;
		++guild.level;
	}
	if (expForNextGuildLevel(guild) == 0) guild.exp = 0;
}

void join(Guild& guild, const Player& player) {
	// The invented ones spread over the teams of the tournament; players choose.
	constexpr int teams = 3;
	const int next = 1 + static_cast<int>(guild.members.size()) % teams;
	guild.members.push_back({.id = player.id, .team = player.invented ? next : 0});
}

void leave(Game& game, Guild& guild, int player) {
	std::erase_if(guild.members, [player](const GuildMember& member) { return member.id == player; });
	if (Player* left = game.people.find(player)) left->state<GuildLife>().beastHelp = 0;
	if (guild.members.empty()) stateOf(game).guilds.erase(guild.id);
}

void tellMembers(Game& game, const Guild& guild, int except) {
	for (Player* player : playersOf(game, &guild))
		if (player->id != except) tellGuild(game, *player);
}

void announceDeed(Game& game, const std::string& guild, const std::string& deed) {
	using mirevale::ColorUtils::formatRichText;
	constexpr int white = 1, yellow = 12;
	announce(game, formatRichText(white, "恭喜公会 ") + formatRichText(yellow, guild) + formatRichText(white, deed));
}

std::vector<Player*> playersOf(Game& game, const Guild* guild) {
	std::vector<Player*> players;
	if (guild)
		for (const auto& member : guild->members)
			if (Player* player = game.people.find(member.id); player && !player->invented) players.push_back(player);
	return players;
}

namespace {

void act(Game& game, GuildsState& state, Guild& guild) {
	// A young guild finds friends.
	constexpr size_t company = 14;
	if (!playersOf(game, &guild).empty() && guild.members.size() < company && game.chance.between(1, 3) == 1)
		if (const Player* newcomer = game.people.find(findFree(state))) return join(guild, *newcomer);
	const auto& member = game.chance.pick(guild.members);
	Player* player = game.people.find(member.id);
	if (!player || !player->invented) return;
	const int deed = game.chance.between(1, 100);
	if (deed <= 30) {
		enrich(guild, 30, 300);
		player->state<GuildLife>().build += 10;
	} else if (deed <= 45) {
		// What happened long ago isn't told now.
		unlockBox(game, *player, game.steady() - guild.lived < 2 * betweenDeeds);
	} else if (deed <= 70) {
		helpSomebody(game, guild, *player);
	} else if (deed <= 90) {
		strikeBoss(game, guild, *player);
	} else if (deed <= 94) {
		feedBeast(guild);
	}
}

} // namespace

namespace {

/// A leader who lives here makes the player who has given most a deputy, once that is a lot and there is room.
void honourHelper(Game& game, Guild& guild) {
	constexpr int much = 500;
	const Player& leader = leaderOf(game, guild);
	const auto deputies = std::ranges::count(guild.members, GuildRank::Deputy, &GuildMember::rank);
	if (!leader.invented || deputies >= mostDeputies) return;
	auto players = playersOf(game, &guild);
	std::erase_if(players, [&](const Player* player) {
		return guild.find(player->id)->rank != GuildRank::Member || player->state<GuildLife>().build < much;
	});
	const auto best =
	    std::ranges::max_element(players, {}, [](const Player* player) { return player->state<GuildLife>().build; });
	if (best == players.end()) return;
	guild.find((*best)->id)->rank = GuildRank::Deputy;
	say(game, leader, Ring::Guild, fmt::format("大家听好，从今天起{}是我们的副会长！", (*best)->name));
}

} // namespace

bool live(Game& game, Guild& guild) {
	// Of a long absence only the end counts.
	constexpr int most = 60;
	guild.lived = std::clamp(guild.lived, game.steady() - betweenDeeds * most, game.steady());
	bool changed = endVisit(game, guild);
	for (; game.steady() - guild.lived >= betweenDeeds; guild.lived += betweenDeeds) {
		act(game, stateOf(game), guild);
		changed = true;
	}
	if (changed) honourHelper(game, guild);
	return changed;
}

Guild& found(Game& game, const Player& leader, const std::string& name) {
	// What this week's tournament has fought already, it fought without this guild.
	contestOf(game);
	auto& state = stateOf(game);
	Guild& guild = state.guilds[++state.lastId];
	guild.id = state.lastId;
	guild.name = name;
	guild.notice = "欢迎回家，门一直开着。";
	join(guild, leader);
	guild.members[0].rank = GuildRank::Leader;
	guild.lived = game.steady();
	return guild;
}

} // namespace localserver
