#include "player/BagController.h"

#include "config/Elves.h"
#include "core/CoreEvents.h"
#include "core/display.h"
#include "language/formatText.h"
#include "player/BagUtils.h"
#include "player/BaseGoods.h"
#include "player/GoodsUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "player/bag_lang.h"
#include "player/furnace_lang.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/Price.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale {

namespace {
constexpr int monthCard = 10004, vipCard = 21003;

constexpr int listOfItems = 15001;
/// Steps in the maze and in the match-three game come in quick succession, and bring and take no items.
constexpr int steps[] = {41002, 57002};

/// How much there is of each type.
std::map<int, int64_t> countAll(const std::vector<GoodsVo>& items) {
	std::map<int, int64_t> counts;
	for (const auto& item : items) counts[item.type_id] += item.num;
	return counts;
}

void tellGained(const std::map<int, int64_t>& counts) {
	std::vector<MessageRow> rows;
	for (auto [type, count] : counts)
		if (count > 0) rows.push_back(GoodsUtils::gained(type, count));
	tell(std::move(rows));
}

/// A gift or a chest springs open, behind the words that tell what was in it.
void celebrateGift() {
	auto& screen = *the<Display>().TOP_GROUP;
	constexpr Vec2 middle{320, 588};
	lightBurst(screen, middle, 1.6f);
	auto sparks = sparkBurst();
	sparks->setPosition(middle);
	screen.add(sparks);
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}
} // namespace

const BagModel& owned() {
	static const BagModel none;
	const auto& items = the<BagController>().items;
	return items ? *items : none;
}

BagController::BagController()
    : items(
          listOfItems, [](MessageWriter& question) { question.write<"c">(LOCATION_BAG); }, bag_lang) {
	RegisterProtocal(15006, &BagController::showGained);
	follows(items, [this](const BagModel& now) { show(now); });
	listen(ORDER_ANSWERED, [this](int order) {
		if (std::ranges::find(steps, order) != std::end(steps)) return;
		if (!answeredOn) answeredOn = the<GameNet>().links();
		items.expire();
		the<PetController>().pets.expire();
		the<RoleController>().record.expire();
		if (std::exchange(isWanted, true)) return;
		constexpr double pause = 1;
		const double now = the<GameNet>().now();
		after(std::max(0.0, latest + pause - now), [this] {
			isWanted = false;
			latest = the<GameNet>().now();
			items.refresh();
			the<RoleController>().record.refresh();
		});
	});
	listen(ORDER_LOST, [this](int) { answeredOn = 0; });
	listen(ASK_ANEW, [this] {
		for (auto location : {LOCATION_FIGURE, LOCATION_SPRITE}) askFor(location);
	});
	the<Purse>().items = BagUtils::getBagGoodsNumByTypeId;
}

void BagController::askFor(ItemLocation location) {
	if (location == LOCATION_BAG)
		items.ask();
	else
		askForWorn(location, true);
}

void BagController::askForWorn(ItemLocation location, bool mayRepeat) {
	the<GameNet>().ask(MessageWriter(listOfItems).write<"c">(location), [=, this](MessageReader* answer) {
		if (answer)
			items.change([&](BagModel& now) { now.read(*answer); });
		else if (mayRepeat)
			askForWorn(location, false);
	});
}

void BagController::show(const BagModel& now) {
	if (now.latest == LOCATION_BAG && items.isCurrent()) {
		auto gained = countAll(now.bag());
		const auto before = std::exchange(heardOf, gained);
		for (auto [type, count] : before) gained[type] -= count;
		// What an order brings is told with its answer and right behind it, unless that was lost.
		const auto link = std::exchange(answeredOn, std::nullopt);
		if (link && link != the<GameNet>().links() && oneTimeSign) tellGained(gained);
	}
	news.look(now);
	if (!std::exchange(oneTimeSign, true)) {
		fire(LOADING_REACHED, 48);
		for (auto location : {LOCATION_FIGURE, LOCATION_SPRITE}) askFor(location);
	}
	the<Marks>().light("fullBag", now.bagUseNum >= now.bagMaxNum);
	fire(GlobalEventType::GOODS_UPDATE, now.latest);
}

bool BagController::holds(const GoodsVo& item) const {
	return std::ranges::any_of(
	    owned().bag(), [&](const GoodsVo& each) { return each.key == item.key && each.type_id == item.type_id; });
}

bool BagController::use(const GoodsVo& item, int count) {
	auto usage = usageOf(item, count);
	return holds(item) && items.order({.message = std::move(usage.message), .done = std::move(usage.done)});
}

Order BagController::usageOf(const GoodsVo& item, int count) {
	return {.message = MessageWriter(15004).write<"ih">(item.key.id, count),
	        .done = [type = item.type_id](MessageReader&, bool here) {
		        if (here && Config::Goods[type].type == GoodsUtils::GIFT) celebrateGift();
		        // Whatever came out of it is told instead.
		        tell(bag_lang.result(1));
	        }};
}

bool BagController::sell(const GoodsVo& item, const Key& key) {
	if (!holds(item)) return false;
	if (item.type_id == vipCard || item.type_id == monthCard)
		return items.order({.message = MessageWriter(item.type_id == vipCard ? 13016 : 13017).write<"k">(key),
		                    .done = [] { tell(bag_lang.result(1)); },
		                    .refused = [](int) { refuse("现在不能卖出"); }});
	return items.order(
	    {.message = MessageWriter(15005).write<"k">(key), .done = [](MessageReader& answer) {
		     const auto [gained, coins] = answer.read<"iI">();
		     tell({{std::string(bag_lang.result(1))},
		           {formatText(bag_lang["saleContent2"], gained), ColorUtils::getRgbaColor(Palette::Green)}});
		     setOwnCoins(coins);
	     }});
}

void BagController::showGained() {
	std::vector<BaseGoods> given;
	std::map<int, int64_t> counts;
	bool pets = false;
	for (auto [type, count] : ReadList<"ii">()) {
		// Pets appear themselves.
		if (Config::Elves.find(type)) {
			pets = true;
			continue;
		}
		if (!Config::Goods.find(type) || count <= 0) continue;
		given.emplace_back(type, count);
		counts[type] += count;
		heardOf[type] += count;
	}
	if (given.empty() && !pets) return;
	if (pets) fire(GlobalEventType::PETS_GIVEN);
	if (!given.empty()) fire(GlobalEventType::GOODS_GIVEN, given);
	tellGained(counts);
	// Whatever gave them, they can be used at once.
	items.ask();
	if (pets) the<PetController>().pets.ask();
}

void BagController::wear(const std::vector<GoodsVo>& pieces, AnswerAction answered) {
	if (pieces.empty()) return;
	MessageWriter message(16000);
	message.list(pieces, [&](const GoodsVo& piece) { message.write<"k">(piece.key); });
	items.order({.message = message, .answered = [answered](MessageReader& answer, bool here) {
		             if (const int result = answer.read<"c">(); result == success) {
			             the<BagController>().askFor(LOCATION_FIGURE);
			             the<AudioManager>().playEffect("sounds/click_changeweapon.wav");
		             } else {
			             refuse(furnace_lang.result(result));
		             }
		             answered(answer, here);
	             }});
}

} // namespace mirevale
