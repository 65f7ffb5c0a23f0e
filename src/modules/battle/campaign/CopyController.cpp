#include "modules/battle/campaign/CopyController.h"

#include "config/Goods.h"
#include "config/Scene.h"
#include "config/Vip.h"
#include "core/CurrentPlayer.h"
#include "engine/files/Settings.h"
#include "language/formatText.h"
#include "modules/battle/campaign/CopyEvents.h"
#include "modules/battle/campaign/CopyView.h"
#include "modules/battle/campaign/MapView.h"
#include "modules/battle/campaign/campaign_lang.h"
#include "modules/battle/fight/FightController.h"
#include "player/BagUtils.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/RichLabel.h"
#include "ui/tell.h"

namespace mirevale::campaign {

using ColorUtils::formatRichText;
namespace BagUtils = BagUtils;

namespace {

/// Where this device keeps the newest map on which the role's idle battle has run: who has gone back from there isn't
/// sent there again.
std::string farthestKey() { return "farthestMap" + the<CurrentPlayer>().uid; }

/// Adds what a sweep brought to the lines of its report, in the colours of the items. Each item stays on one line.
void addItems(std::vector<std::string>& lines, const std::vector<std::tuple<int, int>>& items) {
	constexpr int equipment = 1;
	constexpr float width = 470;
	lines.emplace_back(campaign_lang["content18"]);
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

CopyController::CopyController()
    : campaign(12001, campaign_lang)
    , tryPrice(12101, campaign_lang, "error") {
	the<Features>().announce("campaign", [this](int region) {
		// From the idle battle the player is led to a boss that can be beaten: by its map, or by the hint to the
		// newest.
		constexpr int toNewest = -2;
		if (region >= 0) return onEnter({}, region);
		onEnter(the<fight::FightController>().rate,
		        region == toNewest && campaign ? Config::Scene[campaign->last_map()].capture : 0);
	});
	// It tells how long the idle battles take.
	listen(HOME_OPENED, [this](bool first) {
		if (first) campaign.ask();
	});
	follows(campaign, [this](const CopyVo& now) { follow(now); });
	listen(GlobalEventType::FIGHT_ENDED, [this](fight::FightKind kind, bool) {
		if (kind == fight::FightKind::MapBoss) campaign.ask();
	});
	listen(GlobalEventType::COPY_RATE, [this](int) { markBetterMap(); });
}

void CopyController::follow(const CopyVo& now) {
	if (const int before = std::exchange(newest, now.last_map()); before > 0 && newest > before)
		tell({MessageRow{fmt::format("新地图“{}”开启啦！", Config::Scene[newest].name),
		                 ColorUtils::getRgbaColor(Palette::Gold)}});
	auto& fight = the<fight::FightController>();
	fight.use_time = now.use_time;
	fight.isBossLeft = now.lock_num >= 0 && now.fight_num > 0;
	if (auto* role = mainRole()) role->scene_id = now.current_map;
	fire(GlobalEventType::COPY_NAME, now.current_map);
	auto& settings = the<Settings>();
	const int64_t open = std::min(now.current_map, now.last_map());
	settings.setNumber(farthestKey(), std::max(settings.number(farthestKey()), open));
	markBetterMap();
}

int CopyController::bestMap() const {
	const auto& team = the<PetController>().model.pet_fight_list;
	if (team.empty() || !campaign) return 0;
	int levels = 0;
	for (const auto& pet : team) levels += pet.pet_lv;
	constexpr int few = 3, ahead = 4, lastEasyMap = 21;
	int level = levels / static_cast<int>(team.size());
	if (team.size() >= few) level = std::max(level, std::min(level + ahead, lastEasyMap));
	const auto& maps = campaign->map_info;
	const auto best =
	    std::find_if(maps.rbegin(), maps.rend(), [=](int map) { return Config::Scene[map].lv_down <= level; });
	return best == maps.rend() ? 0 : *best;
}

void CopyController::markBetterMap() {
	the<Marks>().putOut("campaign");
	if (const int best = bestMap();
	    best > the<Settings>().number(farthestKey()) && the<fight::FightController>().winsSafely())
		the<Marks>().light(fmt::format("campaign.{}", Config::Scene[best].capture));
}

void CopyController::onEnter(std::optional<int> rate, int capture) { open<CopyView>(rate, capture); }

void CopyController::openMap(std::optional<int> rate) { open<MapView>(rate); }

bool CopyController::canSweep(int map) const {
	const auto* role = mainRole();
	return campaign && role && role->vip_level >= vipFor(Config::Perk::BossSweeps) &&
	       (map != campaign->last_map() || campaign->lock_num < 0);
}

// ---- Tries ----

void CopyController::withTry(std::function<void()> act) {
	if (!campaign) return;
	if (campaign->fight_num > 0) return act();
	const auto tickets = BagUtils::getBagGoodsNumByTypeId(BagUtils::BOSS_TICKET);
	if (tickets <= 0) return refuse(campaign_lang["content12"]);
	the<Alert>().showAlert(
	    {.content = formatText(campaign_lang["content13"], tickets), .confirm = [act = std::move(act)] {
		     const auto* ticket = BagUtils::findInBag(BagUtils::BOSS_TICKET);
		     if (ticket && the<BagController>().use(*ticket)) act();
	     }});
}

void CopyController::buyTry() {
	// The server is asked each time.
	tryPrice.forget();
	tryPrice.order(
	    {.message = MessageWriter(12102),
	     .price = [](const TryPriceVo& now) { return Price(now.price); },
	     .question =
	         [](const TryPriceVo& now) {
		         constexpr int small = 20;
		         return AlertRequest{
		             .content = formatRichText(Palette::White, "是否消耗") + formatRichText(Palette::Green, now.price) +
		                        formatRichText(Palette::White, "钻石，购买一次boss挑战次数？") +
		                        formatRichText(Palette::Purple,
		                                       formatText(campaign_lang["content9"], now.vip, now.left), small),
		             .rich = true,
		             .title = std::string(campaign_lang["content11"])};
	         },
	     .done = [this] { campaign.ask(); }});
}

// ---- Maps and bosses ----

void CopyController::challenge(int map) {
	if (the<fight::FightController>().challenge(fight::FightKind::MapBoss, 12002))
		withTry([this, map] { start(map, Boss); });
}

void CopyController::choose(int map) {
	if (!campaign) return;
	const bool canFight = campaign->fight_num > 0 || BagUtils::findInBag(BagUtils::BOSS_TICKET);
	if (map == campaign->current_map && canFight)
		challenge(map);
	else
		start(map, Move);
}

void CopyController::start(int map, Kind kind) {
	campaign.order({.message = MessageWriter(12002).write<"hc">(map, kind),
	                .alone = kind == Boss,
	                .answered = [this](MessageReader& answer, bool here) {
		                auto [place, what, result, time] = answer.read<"hcci">();
		                if (result != success) return refuse(what == Boss ? "" : "现在去不了那张地图");
		                campaign.change([&](CopyVo& now) {
			                now.use_time = time;
			                if (what == Move) now.current_map = place;
		                });
		                the<fight::FightController>().onEnter(
		                    place, what == Boss ? fight::FightKind::MapBoss : fight::FightKind::Idle, here);
	                }});
}

void CopyController::sweep(int map) {
	withTry([this, map] {
		campaign.order({.message = MessageWriter(12105).write<"h">(map),
		                .done = [this, map](MessageReader& answer, bool here) { swept(answer, map, here); },
		                .refused = [](int code) { refuse(campaign_lang.list("sweep_error")[code]); }});
	});
}

void CopyController::swept(MessageReader& answer, int map, bool here) {
	auto [exp, coins] = answer.read<"ii">();
	const auto items = answer.list<"ih">();
	if (!here) return tell(fmt::format("扫荡BOSS：经验＋{}，金币＋{}，物品{}种", exp, coins, items.size()));
	std::vector<std::string> lines{formatText(campaign_lang["content17"], exp, coins)};
	addItems(lines, items);
	the<Alert>().showAlert({.lines = std::move(lines),
	                        .title = std::string(campaign_lang["content16"]),
	                        .confirm = [this, map] { sweep(map); },
	                        .cancelLabel = "关闭",
	                        .confirmLabel = "继续扫荡"});
}

} // namespace mirevale::campaign
