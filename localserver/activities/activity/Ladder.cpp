#include "localserver/activities/activity/Ladder.h"

#include "config/Gift.h"
#include "localserver/items/bag/Bag.h"
#include "localserver/pay/recharge/Recharge.h"

namespace localserver {

namespace {

/// What is remembered of a step that was taken.
int keyOf(Game& game, const Ladder& ladder, int step) {
	constexpr int perDay = 1000;
	return step + (ladder.daily ? perDay * game.today() : 0);
}

LadderSheet sheetOf(Game& game, Player& player, const Ladder& ladder) {
	const Round run = runOf(game, player, ladder.type);
	if (!run) return {};
	LadderSheet sheet{.seconds = secondsLeft(game, player, ladder.type), .reached = ladder.reached(player, run, 1)};
	for (int64_t amount : ladder.steps) {
		const int number = static_cast<int>(sheet.steps.size()) + 1;
		const Sign sign = signOf(hasTaken(game, player, ladder.type, keyOf(game, ladder, number)),
		                         ladder.reached(player, run, number) >= amount);
		sheet.steps.push_back({number, amount, ladder.gift + number - 1, sign});
	}
	return sheet;
}

/// The step that a claim means; nothing when there is none.
const Step* readStep(MessageReader& in, const Ladder& ladder, const LadderSheet& sheet) {
	const int64_t key = ladder.key == 'c'   ? in.read<"c">()
	                    : ladder.key == 'h' ? in.read<"h">()
	                    : ladder.key == 'i' ? in.read<"i">()
	                                        : 0;
	// Who names none means the first that is ready, else one that tells why there is none.
	if (ladder.key == 0) {
		for (Sign sign : {Sign::Ready, Sign::NotYet, Sign::Taken})
			if (auto found = std::ranges::find(sheet.steps, sign, &Step::sign); found != sheet.steps.end())
				return &*found;
		return nullptr;
	}
	for (const Step& step : sheet.steps)
		if (key == (ladder.byAmount ? step.amount : step.number)) return &step;
	return nullptr;
}

int claim(Game& game, Player& player, MessageReader& in, const Ladder& ladder) {
	constexpr int done = 1;
	const LadderSheet sheet = sheetOf(game, player, ladder);
	const Step* step = readStep(in, ladder, sheet);
	if (sheet.steps.empty()) return ladder.refusals.over;
	if (!step || step->sign == Sign::NotYet) return ladder.refusals.notYet;
	if (step->sign == Sign::Taken) return ladder.refusals.taken;
	if (const int code = ladder.approve ? ladder.approve(player, step->number) : done; code != done) return code;
	std::vector<Goods> goods;
	auto add = [&](int gift) {
		for (const Goods& thing : unpack(player, gift, game.chance, isDoubled(game, ladder.type) ? 2 : 1))
			goods.push_back(thing);
	};
	for (const Step& each : sheet.steps) {
		if (each.number != step->number && !(ladder.together && each.sign == Sign::Ready)) continue;
		takeOnce(game, player, ladder.type, keyOf(game, ladder, each.number));
		add(each.gift);
		if (ladder.second != 0) add(each.gift + ladder.second);
	}
	give(player, goods);
	return done;
}

} // namespace

void addLadder(Game& game, Ladder newLadder) {
	auto ladder = std::make_shared<const Ladder>(std::move(newLadder));
	addActivity(game, {.type = ladder->type,
	                   .days = ladder->days,
	                   .waits =
	                       [&game, ladder](Player& player) {
		                       const auto sheet = sheetOf(game, player, *ladder);
		                       return std::ranges::find(sheet.steps, Sign::Ready, &Step::sign) != sheet.steps.end() ||
		                              (ladder->waits && ladder->waits(player));
	                       },
	                   .doubles = ladder->daily,
	                   .ownRun = ladder->ownRun});
	game.answer(ladder->list, [&game, ladder](Player& player, MessageReader&, MessageWriter& out) {
		ladder->write(out, player, sheetOf(game, player, *ladder));
	});
	game.answer(ladder->claim, [&game, ladder](Player& player, MessageReader& in, MessageWriter& out) {
		out.write<"c">(claim(game, player, in, *ladder));
	});
}

void writeGoods(MessageWriter& out, const Player& player, int gift) {
	std::vector<std::pair<int, int>> goods;
	for (const auto& thing : Config::Gift[gift].goods)
		if (thing.job == 0 || thing.job == player.job) goods.push_back({thing.type_id, thing.num});
	out.list<"ii">(goods);
}

std::vector<int64_t> diamondsFor(std::initializer_list<int> yuan) {
	std::vector<int64_t> result;
	for (int each : yuan) result.push_back(int64_t{each} * diamondsPerYuan());
	return result;
}

double todayOf(Game& game, const Round& run) { return std::max(run.start, midnightOf(game.today())); }

} // namespace localserver
