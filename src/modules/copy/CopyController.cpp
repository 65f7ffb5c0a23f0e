#include "modules/copy/CopyController.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/RichLabel.h"
#include "common/tell.h"
#include "config/Goods.h"
#include "config/Scene.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/copy/CopyEvents.h"
#include "modules/copy/CopyView.h"
#include "modules/copy/MapView.h"
#include "modules/fight/FightController.h"
#include "modules/role/RoleController.h"

namespace mirevale::copy {

using ColorUtils::formatRichText;
namespace BagUtils = bag::BagUtils;

namespace {

constexpr int success = 1;

/// Adds what a sweep brought to the lines of its report, in the colours of the items. Each item stays on one line.
void addItems(std::vector<std::string>& lines, const std::vector<std::tuple<int, int>>& items) {
	constexpr int equipment = 1;
	constexpr float width = 470;
	lines.emplace_back(copy_lang["content18"]);
	for (auto [type, count] : items) {
		const auto& row = Config::Goods[type];
		std::string name = row.type == equipment ? fmt::format("Lv.{} {}", row.lv, row.goods_name) : row.goods_name;
		const std::string item =
		    formatRichText(row.color + 1, count > 1 ? fmt::format("{}x{}  ", name, count) : name + "  ");
		const std::string longer = lines.back() + item;
		if (RichLabel::create({.text = longer, .autoExtend = true})->getLabelSize().width <= width)
			lines.back() = longer;
		else
			lines.push_back(item);
	}
}

} // namespace

CopyController::CopyController() {
	RegisterProtocal(12001, &CopyController::response12001);
	RegisterProtocal(12002, &CopyController::response12002);
	RegisterProtocal(12101, &CopyController::response12101);
	RegisterProtocal(12102, &CopyController::response12102);
	RegisterProtocal(12105, &CopyController::response12105);
	the<Features>().announce("copy", [this](int region) { onEnter({}, region); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool) {
		if (kind == fight::FightKind::MapBoss) request12001();
	});
}

void CopyController::onEnter(std::optional<int> rate, int capture) {
	open<CopyView>(rate, capture);
	request12001();
}

void CopyController::openMap(std::optional<int> rate) {
	open<MapView>(rate);
	request12001();
}

bool CopyController::canSweep(int map) const {
	constexpr int vipForSweeps = 1;
	const auto* role = role::mainRole();
	return role && role->vip_level >= vipForSweeps && (map != model.last_map() || model.lock_num < 0);
}

void CopyController::withTry(std::function<void()> act) {
	if (model.fight_num > 0) return act();
	const auto tickets = BagUtils::getBagGoodsNumByTypeId(BagUtils::BOSS_TICKET);
	if (tickets <= 0) return tell(copy_lang["content12"]);
	Alert::getInstance().showAlert(
	    {.content = formatText(copy_lang["content13"], tickets), .confirm = [act = std::move(act)] {
		     const auto* ticket = BagUtils::findInBag(BagUtils::BOSS_TICKET);
		     if (ticket && the<bag::BagController>().request15004(*ticket)) act();
	     }});
}

void CopyController::challenge(int map) {
	withTry([this, map] { request12002(map, Boss); });
}

void CopyController::sweep(int map) {
	withTry([this, map] {
		if (SendFmtToGame<"h">(12105, map)) sweeps.add(map);
	});
}

void CopyController::choose(int map) {
	const bool canFight = model.fight_num > 0 || BagUtils::findInBag(BagUtils::BOSS_TICKET);
	if (map == model.current_map && canFight)
		challenge(map);
	else
		request12002(map, Move);
}

void CopyController::response12001() {
	auto received = the<GameNet>().message().read<CopyVo>();
	if (received.map_info.empty()) return log("The campaign has no open map.");
	const int newestBefore = model.map_info.empty() ? received.last_map() : model.last_map();
	model = std::move(received);
	constexpr int gold = 12;
	if (model.last_map() > newestBefore)
		tell({MessageRow{fmt::format("新地图“{}”开启啦！", Config::Scene[model.last_map()].name),
		                 ColorUtils::getRgbaColor(gold)}});
	the<fight::FightController>().use_time = model.use_time;
	arriveAt(model.current_map);
	fire(GlobalEventType::COPY_MAX, model.last_map());
}

void CopyController::arriveAt(int map) {
	model.current_map = map;
	if (auto* role = role::mainRole()) role->scene_id = map;
	fire(GlobalEventType::COPY_NAME, map);
}

void CopyController::response12002() {
	auto [map, kind, result, time] = ReadFmt<"hcci">();
	if (result != success) return;
	model.use_time = time;
	auto& fight = the<fight::FightController>();
	fight.use_time = time;
	const bool watched = the<CopyView>().isShown();
	if (kind == Boss) return fight.onEnter(map, fight::FightKind::MapBoss, watched);
	arriveAt(map);
	fight.onEnter(map, fight::FightKind::Idle, watched);
}

void CopyController::response12101() {
	auto [unused, price, vip, left] = ReadFmt<"chcc">();
	tryPrice.told(price);
	// It was asked for before the try that is being bought.
	if (!tryPrice) return;
	constexpr int small = 20;
	Alert::getInstance().showAlert(
	    {.content = formatRichText(1, "是否消耗") + formatRichText(2, price) +
	                formatRichText(1, "钻石，购买一次boss挑战次数？") +
	                formatRichText(4, formatText(copy_lang["content9"], vip, left), small),
	     .rich = true,
	     .title = std::string(copy_lang["content11"]),
	     .confirm = [this, price] { tryPrice.spend(price, [this](int) { return SendFmtToGame(12102); }); }});
}

void CopyController::response12102() {
	const int result = ReadFmt<"c">();
	if (result != success) return tell(copy_lang.list("error")[result]);
	request12001();
}

void CopyController::response12105() {
	auto map = sweeps.take();
	auto [result, exp, coins] = ReadFmt<"cii">();
	auto items = ReadList<"ih">();
	if (result != success) return tell(copy_lang.list("sweep_error")[result]);
	request12001();
	the<bag::BagController>().request15001(LOCATION_BAG);
	std::vector<std::string> lines{formatText(copy_lang["content17"], exp, coins)};
	addItems(lines, items);
	Alert::getInstance().showAlert({.lines = std::move(lines),
	                                .title = std::string(copy_lang["content16"]),
	                                .confirm =
	                                    [this, map] {
		                                    if (map) sweep(*map);
	                                    },
	                                .cancelLabel = "关闭",
	                                .confirmLabel = "继续扫荡"});
}

} // namespace mirevale::copy
