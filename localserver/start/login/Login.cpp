#include "engine/net/Digest.h"
#include "localserver/Game.h"
#include "localserver/start/login/roleName.h"

namespace localserver {

namespace {

constexpr int serverFull = -2, loginFailed = -1, noRole = 0;
constexpr size_t longestAccount = 100;
constexpr int mostRoles = 4;
/// How many seconds the time in a sign may be off, and how many must pass between two new roles.
constexpr double signWindow = 300, creationPause = 2;

/// The first form of the family that was chosen; the ids of a family come in threes. The fourth choice is that of
/// clients that don't ask the player.
int starterPet(int choice) { return 600'001 + 3 * (choice - 1); }

bool isSigned(const Game& game, const std::string& what, int time, const std::string& sign) {
	return std::abs(game.now() - time) <= signWindow &&
	       sign == engine::md5(what + std::to_string(time) + game.loginKey);
}

/// The roles of the visitor's account, with the one that played last in front.
std::vector<Player*> rolesOf(Game& game, const Visitor& visitor) {
	std::vector<Player*> roles;
	for (auto& player : game.records.players)
		if (!visitor.account.empty() && player.account == visitor.account) roles.push_back(&player);
	std::stable_sort(roles.begin(), roles.end(), [](auto* one, auto* other) { return one->entered > other->entered; });
	return roles;
}

Player* findRole(Game& game, const Visitor& visitor, int id) {
	auto* player = game.records.find(id);
	return player && !visitor.account.empty() && player->account == visitor.account ? player : nullptr;
}

void logOut(Visitor& visitor) {
	visitor.account.clear();
	visitor.role = 0;
}

/// Ends the session of an account that logs in elsewhere.
void kick(Game& game, Visitor& visitor) {
	constexpr int loggedInElsewhere = 1, mayReconnect = 0;
	game.net.send(visitor.link, MessageWriter(10008).write<"cc">(loggedInElsewhere, mayReconnect));
	game.net.disconnect(visitor.link);
	logOut(visitor);
}

/// Lets an account in. Gives the role that it played last, or why there is none.
int letIn(Game& game, Visitor& visitor, const std::string& account, bool genuine) {
	logOut(visitor);
	if (!genuine || account.empty() || account.size() > longestAccount) return loginFailed;
	int others = 0;
	for (const auto& [link, other] : game.visitors) others += !other.account.empty() && other.account != account;
	if (others >= game.options.places) return serverFull;
	for (auto& [link, other] : game.visitors)
		if (other.account == account) kick(game, other);
	visitor.account = account;
	auto roles = rolesOf(game, visitor);
	return roles.empty() ? noRole : roles.front()->id;
}

/// The answer that all kinds of login begin with.
void logIn(Game& game, Visitor& visitor, const std::string& account, bool genuine, MessageWriter& out) {
	int code = letIn(game, visitor, account, genuine);
	auto* role = game.records.find(code);
	out.write<"ici">(code, role ? role->job : 0, static_cast<int64_t>(game.now()));
}

Creation createRole(Game& game, Visitor& visitor, int job, int sex, const std::string& name, int& id) {
	if (game.steady() - visitor.createdRole < creationPause) return Creation::TooOften;
	visitor.createdRole = game.steady();
	if (visitor.account.empty() || job < 1 || job > 3 || rolesOf(game, visitor).size() >= mostRoles)
		return Creation::Failed;
	if (auto fault = checkRoleName(name, game.people); fault != Creation::Done) return fault;
	Player& player = game.records.add(visitor.account, name);
	player.job = job;
	player.sex = sex;
	id = player.id;
	return Creation::Done;
}

} // namespace

void loginModule(Game& game) {
	game.answer(10000, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [time, account, channel, sign] = in.read<"ishs">();
		logIn(game, visitor, account, isSigned(game, account + std::to_string(channel), time, sign), out);
	});
	// The platforms' logins bring a ticket in place of a sign. Here is no platform to ask, so any ticket will do.
	game.answer(10100, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [ticket, channel] = in.read<"ss">();
		logIn(game, visitor, ticket, true, out);
		out.write<"ss">(ticket, ticket);
	});
	game.answer(10101, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [account, ticket, channel] = in.read<"sss">();
		logIn(game, visitor, account, !ticket.empty(), out);
		out.write<"ss">(account, ticket);
	});
	game.answer(10125, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [account, ticket, channel] = in.read<"sss">();
		logIn(game, visitor, account, !ticket.empty(), out);
		out.write<"ss">(account, "");
	});

	game.answer(10002, [&](Visitor& visitor, MessageReader&, MessageWriter& out) {
		out.list(rolesOf(game, visitor),
		         [&](const Player* role) { out.write<"isch">(role->id, role->name, role->job, role->level); });
	});
	game.answer(10003, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [job, sex, name, channel, channelId, device, platform] = in.read<"ccsshss">();
		int id = 0;
		auto result = createRole(game, visitor, job, sex, name, id);
		out.write<"ci">(result, id);
	});
	game.answer(10010, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [id, choice] = in.read<"ic">();
		auto* role = findRole(game, visitor, id);
		// Only once, also for a client that never got the answer.
		bool good = role && role->starter == 0 && choice >= 1 && choice <= 4;
		if (good) role->starter = starterPet(choice);
		out.write<"c">(good);
	});
	game.answer(10004, [&](Visitor& visitor, MessageReader& in, MessageWriter& out) {
		auto [id, time, sign] = in.read<"iis">();
		auto* role = findRole(game, visitor, id);
		bool good = role && isSigned(game, std::to_string(id), time, sign);
		if (good) {
			// A link may break between the new role and the choice of its pet.
			if (role->starter == 0) role->starter = starterPet(1);
			role->entered = game.now();
			visitor.role = id;
		}
		out.write<"c">(good);
	});
}

} // namespace localserver
