#include "modules/contests/pointsContest/PointsContestView.h"

#include "config/Vip.h"
#include "core/daysLeft.h"
#include "modules/contests/pointsContest/PointsContestController.h"
#include "modules/contests/pointsContest/PointsShopView.h"
#include "modules/contests/pointsContest/WinPrizesView.h"
#include "modules/contests/pointsContest/pointsContest_lang.h"
#include "player/FashionUtils.h"
#include "player/RoleController.h"
#include "player/servers.h"
#include "ui/ColorUtils.h"
#include "ui/countDown.h"
#include "ui/tell.h"

namespace mirevale::pointsContest {

using ColorUtils::formatRichText;

void ContestRanking::read(MessageReader& message) {
	using ColorUtils::formatRichText;
	WeekRanking::read(message, [&] {
		const auto [place, wins] = message.read<"hh">();
		const auto one = message.read<RivalVo>();
		return Ranked{.who = one.who,
		              .place = place,
		              .job = one.profession,
		              .costume = one.fashion_type,
		              .name = one.name + regionOf(one.who.server),
		              .line = formatRichText(Palette::Mist, formatText(pointsContest_lang["content7"], one.zhanli)) +
		                      formatRichText(Palette::Gold, formatText("\n积分：%s  ", one.huodejifen)) +
		                      formatRichText(Palette::Gold, formatText(pointsContest_lang["content17"], wins)),
		              // Most are from far away, where nobody can be asked about.
		              .tap = [] {}};
	});
}

PointsContestView::PointsContestView()
    : ScreenView("pointsContest/contestView.xml")
    , contest(56001, pointsContest_lang)
    , week(56005, pointsContest_lang, pointsContest_lang["content12"], "积分：%s") {
	onTap("btn_shuaxin", [this] { refresh(); });
	onTap("btn_add", [this] { buyChallenge(); });
	onTap("btn_jiangli", [] { open<WinPrizesView>(); });
	onTap("btn_paihang", [this] { week.open(); });
	onTap("btn_shangdian", [] { open<PointsShopView>(); });
	for (int place : {1, 2, 3}) find(fmt::format("pos{}", place))->setVisible(false);
	shows(contest, [this](const ContestInfo& now) { show(now); });
}

void PointsContestView::onEnter() {
	ScreenView::onEnter();
	// A victory may have earned one.
	the<PointsContestController>().prizes.ask();
}

void PointsContestView::show(const ContestInfo& now) {
	if (const int before = std::exchange(seenPoints, now.jifen); before >= 0 && now.jifen > before)
		tell({{formatText("积分 +%s", int64_t{now.jifen} - before), ColorUtils::getRgbaColor(Palette::Gold), 26}});
	setText("txt_jifen", std::to_string(now.jifen));
	setText("txt_xunzhang", std::to_string(now.xunzhang));
	setText("txt_shuaxincishu", std::to_string(now.shuaxin));
	setText("txt_tiaozhancishu", std::to_string(now.tiaozhan));
	// While the week is settled nobody knows how long that takes.
	constexpr int patience = 60;
	const bool settles = now.endTime <= 0;
	countDown(*find<Label>("txt_end_time"), settles ? patience : double(now.endTime),
	          {.format = [settles](double left) { return settles ? "结算中" : daysLeft(left); },
	           .onEnd =
	               [this] {
		               if (isShown()) contest.ask();
	               }});
	for (size_t i = 0; i < 3; ++i) {
		auto card = find(fmt::format("pos{}", i + 1));
		card->setVisible(i < now.duishou.size());
		if (card->visible()) fill(*card, now.duishou[i]);
	}
	find("nobody")->setVisible(now.duishou.empty());
}

void PointsContestView::fill(Node& card, const ContestInfo::Opponent& opponent) {
	card.find<Label>("txt_fuwuqi")->setText(regionOf(opponent.who.server));
	card.find<Label>("txt_name")->setText(opponent.name);
	card.find<Label>("txt_zhanli")->setText(formatText(pointsContest_lang["content7"], opponent.zhanli));
	card.find<Label>("txt_huode")->setText(formatText("积分 +%s", opponent.huodejifen));
	card.find("img_yitiaozhan")->setVisible(opponent.status == 1);
	card.find("hint")->setVisible(opponent.status != 1);
	auto figure = card.find<Picture>("img_role");
	figure->setPath(FashionUtils::getHeadByType(opponent.fashion_type, opponent.profession));
	constexpr float height = 210;
	figure->setScale(height / std::max(1.f, figure->size().height));

	// The light warns of who is stronger.
	const auto* role = mainRole();
	const std::string kind = role && role->fight_num < opponent.zhanli ? "GodPet3" : "GodPet1";
	auto lights = card.find("node_eft");
	lights->removeChildren();
	auto light = UITools::createAnimate("godPet/" + kind, kind + "_", 0, 4, {.delay = 0.15, .forever = true});
	light->setScale(1.9f);
	lights->add(light);
	UITools::initPanelButton(card.find("panel_touch"),
	                         [who = opponent.who] { the<PointsContestController>().challenge(who); });
}

// ---- Orders ----

void PointsContestView::refresh() {
	enum { Free, Paid };
	if (!contest) return;
	const bool free = contest->shuaxin > 0;
	Known<ContestInfo>::Order order{.message = MessageWriter(56002).write<"c">(free ? Free : Paid),
	                                // A new day brings free ones.
	                                .stands = [free](const ContestInfo& now) { return (now.shuaxin > 0) == free; },
	                                .done = tellDone};
	if (!free)
		order.question = [](const ContestInfo&) {
			return AlertRequest{.content = std::string(pointsContest_lang["content18"])};
		};
	contest.order(std::move(order));
}

void PointsContestView::buyChallenge() {
	contest.order({.message = MessageWriter(56003),
	               .price = [](const ContestInfo& now) { return Price(now.needGold); },
	               .question =
	                   [](const ContestInfo& now) {
		                   const int vip = mainRole() ? mainRole()->vip_level : 0;
		                   return AlertRequest{.content = formatText(pointsContest_lang["content14"], vip,
		                                                             vipValue(vip, Config::Perk::ContestTries),
		                                                             now.boughtTimes, now.needGold)};
	                   },
	               .done = tellDone});
}

} // namespace mirevale::pointsContest
