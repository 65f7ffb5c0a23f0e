#include "engine/base/StepWatch.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pets/pet/Pets.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

#include <fstream>

using namespace mirevale;

namespace {

/// Features that have several sides are named with the place of each.
constexpr std::pair<const char*, int> screens[] = {
    {"bag", 0},        {"rank", 0},       {"pet", 0},         {"fight", 0},         {"shop", 1},      {"mail", 0},
    {"friends", 0},    {"chat", 0},       {"guild", 0},       {"arena", 0},         {"codex", 0},     {"troop", 0},
    {"skill", 0},      {"petUplevel", 1}, {"petEvolve", 1},   {"petAwaken", 1},     {"petMutate", 0}, {"petCompose", 0},
    {"petReborn", 0},  {"furnace", 0},    {"equipBuild", 0},  {"fashion", 0},       {"title", 0},     {"starMap", 1},
    {"badge", 0},      {"treasure", 0},   {"guardian", 0},    {"summoning", 0},     {"worldBoss", 0}, {"stage", 1},
    {"matchThree", 0}, {"maze", 0},       {"exploration", 0}, {"treasureShips", 0}, {"plunder", 0},   {"talent", 0},
    {"figure", 0},     {"activity", 0},   {"dailyGift", 0},   {"fund", 0},          {"recharge", 0},  {"worship", 0},
    {"quiz", 0},       {"dailyTasks", 0}, {"campaign", 1},    {"tower", 0},         {"colosseum", 0}, {"twoArmies", 0},
    {"challenges", 0}, {"trial", 0},      {"rebirth", 0},     {"auction", 0},       {"town", 0},
};

/// Megabytes that the program takes now.
double memory() {
	std::ifstream status("/proc/self/statm");
	double size = 0, resident = 0;
	status >> size >> resident;
	return resident * 4096 / 1e6;
}

void tell(std::string_view what) {
	fmt::print("{:<16} {:4.0f} MB  {}\n", what, memory(), the<StepWatch>().takeLongest().text());
	std::fflush(stdout);
}

void makeGrown(localserver::Player& player) {
	player.level = 120;
	player.vip = 8;
	player.coins = 900'000'000;
	player.golds = 900'000;
	for (int type : {1005, 1030, 1021, 63001, 64001, 65001, 1001, 1002}) put(player, type, 400);
	for (int i = 0; i < 60; ++i) put(player, 100'001 + i % 5 * 10'000 + (i % 6 + 1) * 100 + i % 4, 1);
	for (int i = 0; i < 30; ++i) addPet(player, 600'001 + 3 * i, i < 5 ? i + 2 : 0).star = 4;
}

} // namespace

/// Plays through all screens at the pace of real time, as with a window, and tells the longest step of each by
/// processor time, with what it did.
int main(int argc, char** argv) {
	GameClient client({}, {}, [] { the<Pictures>().workBeside(); });
	the<StepWatch>().watch(argc > 1 ? std::atof(argv[1]) : 1e6);
	client.play(1);
	tell("start");
	client.enterReady(makeGrown);
	tell("loading");
	client.play(2);
	tell("home");
	for (auto [feature, place] : screens) {
		the<Features>().open(feature, place);
		client.play(1.2);
		tell(feature);
	}
	return 0;
}
