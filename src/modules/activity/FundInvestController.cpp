/*
 * Gathers the state of the fund in a chain of messages: 30412 brings what is bought and waiting,
 * 30413 the prizes for everybody, and 30410 the player's own. Each answer asks for the next and
 * adds to next, which becomes model only at the end, so listeners to FUND_CHANGED never see a
 * mixture. The order matters, because the last step needs the first one's ready levels.
 */
#include "modules/activity/FundInvestController.h"

#include "common/Marks.h"
#include "core/Edition.h"
#include "language/Texts.h"
#include "modules/activity/ActivityController.h"
#include "modules/activity/readGoods.h"
#include "modules/mainUI/HomeEvents.h"
#include "modules/role/RoleController.h"

namespace mirevale::activity {

using bag::Prize;

namespace {

/// Ready ones first, taken ones last, each from the lowest on.
void sort(std::vector<FundTier>& tiers) {
	// A taken tier from 10, a ready one from 30 and a ready one from 20 come out as 20, 30, 10.
	std::ranges::stable_sort(tiers, {}, [](const FundTier& tier) {
		return std::pair(tier.state == Prize::Ready ? 0 : tier.state == Prize::NotYet ? 1 : 2, tier.from);
	});
}

} // namespace

FundInvestController::FundInvestController() {
	RegisterProtocal(30412, &FundInvestController::response30412);
	RegisterProtocal(30413, &FundInvestController::response30413);
	RegisterProtocal(30410, &FundInvestController::response30410);
	RegisterProtocal(30409, &FundInvestController::response30409);
	RegisterProtocal(30411, &FundInvestController::claimed);
	RegisterProtocal(30414, &FundInvestController::claimed);
	listen(HOME_OPENED, [this](bool first) {
		if (first && !the<Edition>().MIREVALE_EXAMINE) request();
	});
}

void FundInvestController::response30412() {
	auto [normal, high] = ReadFmt<"cc">();
	std::set<int> levels;
	for (auto [kind, level] : ReadList<"ch">())
		if (kind == normalFund) levels.insert(level);
	// Starts from an empty state, so nothing of an earlier round is left in it.
	next = {.normal = normal == 1};
	ready = std::move(levels);
	AskGame(30413);
}

void FundInvestController::response30413() {
	const int people = ReadFmt<"i">();
	int index = 0;
	auto tiers = the<GameNet>().message().list([&] {
		auto& in = the<GameNet>().message();
		// The key is the place in the message, counted from 1, and is given before the sorting
		// moves the tiers.
		FundTier tier{.from = in.read<"i">(), .key = ++index};
		tier.goods = readGoods(in);
		tier.state = bag::prizeState(in.read<"c">(), 1, 2);
		return tier;
	});
	sort(tiers);
	next.people = people;
	next.everybody = std::move(tiers);
	AskGame(30410);
}

void FundInvestController::response30410() {
	// Without a main role the level counts as 0. With the fund bought, level 30 and only 20
	// waiting, the prize of 10 is taken, 20 is ready and 40 isn't reached.
	const int own = role::mainRole() ? role::mainRole()->level : 0;
	std::vector<FundTier> tiers;
	the<GameNet>().message().list([&] {
		auto& in = the<GameNet>().message();
		auto [kind, level] = in.read<"ch">();
		// The goods are read before other kinds are skipped, so that the next entry starts in the
		// right place.
		auto goods = readGoods(in);
		if (kind != normalFund) return;
		// A prize that was bought and reached, and doesn't wait, was taken.
		const auto state = ready.contains(level)         ? Prize::Ready
		                   : next.normal && level <= own ? Prize::Taken
		                                                 : Prize::NotYet;
		tiers.push_back({level, level, state, std::move(goods)});
	});
	sort(tiers);
	next.own = std::move(tiers);
	model = next;
	// The hub's tab of activity 10 shows this mark beside "activity_10".
	the<Marks>().light("activity_10_new", !ready.empty());
	fire(FUND_CHANGED);
}

void FundInvestController::response30409() {
	if (succeeded(activity_lang)) request();
}

// Serves both claims, 30411 and 30414. After a success the hub's list is asked for too; any other
// code ends here without a word.
void FundInvestController::claimed() {
	constexpr int success = 1;
	if (ReadFmt<"c">() != success) return;
	request();
	ActivityController::getInstance().request30090();
}

} // namespace mirevale::activity
