#include "modules/kuafujifensai/KuafujifensaiController.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tellResult.h"
#include "config/Vip.h"
#include "language/Texts.h"
#include "modules/activity/ActivityUtils.h"
#include "modules/kuafujifensai/KuafujifenView.h"
#include "modules/kuafujifensai/KuafujifensaiEvents.h"
#include "modules/rank/SeasonView.h"
#include "modules/role/RoleController.h"
#include "modules/role/servers.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::kuafujifensai {

using ColorUtils::formatRichText;

KuafujifensaiController::KuafujifensaiController() {
	RegisterProtocal(56001, &KuafujifensaiController::response56001);
	for (int id : {56002, 56003}) RegisterProtocal(id, &KuafujifensaiController::response56002);
	RegisterProtocal(56004, &KuafujifensaiController::response56004);
	RegisterProtocal(56005, &KuafujifensaiController::response56005);
	RegisterProtocal(56006, &KuafujifensaiController::response56006);
	RegisterProtocal(56007, &KuafujifensaiController::response56007);
	RegisterProtocal(56010, &KuafujifensaiController::response56010);
	RegisterProtocal(56011, &KuafujifensaiController::response56011);
	RegisterProtocal(56020, &KuafujifensaiController::response56020);
	for (int id : {56021, 56022}) RegisterProtocal(id, &KuafujifensaiController::response56021);
	the<Features>().announce("kuafujifensai", [this](int) { onEnter(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { reqJiangli(); });
}

void KuafujifensaiController::onEnter() { open<KuafujifenView>(); }

bool KuafujifensaiController::showStatus() {
	constexpr int done = 1;
	const int result = ReadFmt<"c">();
	tellResult(result, kuafujifen_lang.result(result));
	return result == done;
}

// ---- Opponents ----

void KuafujifensaiController::response56001() {
	model.mainInfo.told(the<GameNet>().message().read<ContestInfo>());
	fire(CONTEST_INFO);
}

void KuafujifensaiController::refreshOpponents() {
	enum { Free, Paid };
	auto refresh = [this](int kind) {
		model.mainInfo.spend([&](const ContestInfo&) { return SendFmtToGame<"c">(56002, kind); });
	};
	if (!model.mainInfo.areKnown()) return;
	if (model.mainInfo->shuaxin > 0) return refresh(Free);
	Alert::getInstance().showAlert(
	    {.content = std::string(kuafujifen_lang["content18"]), .confirm = [refresh] { refresh(Paid); }});
}

void KuafujifensaiController::buyChallenge() {
	constexpr int challenges = 26;
	const auto* role = role::mainRole();
	if (!model.mainInfo.areKnown() || !role) return;
	const auto& info = *model.mainInfo;
	Alert::getInstance().showAlert(
	    {.content = formatText(kuafujifen_lang["content14"], role->vip_level,
	                           Config::VipIntro[role->vip_level].value(challenges), info.boughtTimes, info.needGold),
	     .confirm = [this, price = info.needGold] {
		     model.mainInfo.spend(
		         [&](const ContestInfo& seen) { return seen.needGold == price && SendFmtToGame(56003); });
	     }});
}

void KuafujifensaiController::response56002() {
	showStatus();
	reqMainInfo();
}

// ---- Fights ----

void KuafujifensaiController::tiaozhan(const KuafuduishouVo& opponent) {
	// A second tap is none too many.
	if (challenged.waits() || !SendFmtToGame<"k">(56010, opponent.who)) return;
	challenged.add(opponent.huodejifen);
	battle.ask(true);
}

void KuafujifensaiController::response56010() {
	stake = challenged.take().value_or(0);
	// The battle itself follows.
	succeeded(kuafujifen_lang);
}

void KuafujifensaiController::response56011() {
	auto report = the<GameNet>().message().read<fight::FightReport>();
	auto [server1, name1, server2, name2] = ReadFmt<"hshs">();
	battle.play({.report = std::move(report),
	             .attackers = role::withServer(server1, name1),
	             .defenders = role::withServer(server2, name2),
	             .title = std::string(kuafujifen_lang["content12"]),
	             .skip = fight::skipForVeterans,
	             .gain = stake > 0 ? formatText(pointsGain, stake) : ""});
}

// ---- Prizes for victories ----

void KuafujifensaiController::response56004() {
	const int wins = ReadFmt<"i">();
	model.jiangli = ReadList<WinTier>();
	model.shenglishu = wins;
	the<Marks>().light("contest_prize", std::ranges::count(model.jiangli, int(WinTier::Ready), &WinTier::status) > 0);
	fire(CONTEST_PRIZES);
}

void KuafujifensaiController::response56007() {
	if (showStatus()) reqJiangli();
}

// ---- Ranking ----

void KuafujifensaiController::openRank() {
	season = {.title = std::string(kuafujifen_lang["content12"]),
	          .note = "距离结算：",
	          .askRanking = [this] { AskGame(56005); },
	          .askPrizes = [this] { AskGame(56006); }};
	open<rank::SeasonView>(season);
}

void KuafujifensaiController::response56005() {
	enum { Yellow = 12, Light = 16 };
	auto& message = the<GameNet>().message();
	auto [points, place, left] = ReadFmt<"iii">();
	auto ranking = message.list([&] {
		auto [rank, wins] = message.read<"hh">();
		const auto player = message.read<KuafuduishouVo>();
		return rank::Ranked{.who = player.who,
		                    .place = rank,
		                    .job = player.profession,
		                    .costume = player.fashion_type,
		                    .name = player.name + role::regionOf(player.who.server),
		                    .line = formatRichText(Light, formatText(kuafujifen_lang["content7"], player.zhanli)) +
		                            formatRichText(Yellow, formatText("\n积分：%s  ", player.huodejifen)) +
		                            formatRichText(Yellow, formatText(kuafujifen_lang["content17"], wins))};
	});
	season.place = place;
	season.points = formatText("积分：%s", points);
	season.left = left;
	season.ranking = std::move(ranking);
	the<rank::SeasonView>().renew(season);
}

void KuafujifensaiController::response56006() {
	auto& message = the<GameNet>().message();
	ReadFmt<"ii">();
	// Each band of places has its step on a ladder of gifts.
	int gift = 340'051;
	season.prizes = message.list([&] {
		auto [from, to, title] = message.read<"hhi">();
		return rank::PlacePrize{
		    .from = from, .to = to, .goods = activity::ActivityUtils::getGoodsInfo(gift++), .title = title};
	});
	the<rank::SeasonView>().renew(season);
}

// ---- Shop ----

void KuafujifensaiController::response56020() {
	model.shangdianInfo.told(the<GameNet>().message().read<PointsShop>());
	fire(CONTEST_SHOP);
}

void KuafujifensaiController::reqBuyItem(const PointsShop::Offer& offer) {
	model.shangdianInfo.spend([&](const PointsShop& seen) {
		return std::ranges::count(seen.list, offer) > 0 && SendFmtToGame<"c">(56021, offer.id);
	});
}

void KuafujifensaiController::shuaxinshangdian() {
	if (!model.shangdianInfo.areKnown()) return;
	if (model.mainInfo && model.mainInfo->jifen < model.shangdianInfo->shuaxinjifen) return refuse("积分不足");
	Alert::getInstance().showAlert(
	    {.content = formatText("是否消耗%s积分，进行刷新？", model.shangdianInfo->shuaxinjifen),
	     .confirm = [this] { model.shangdianInfo.spend([this](const PointsShop&) { return SendFmtToGame(56022); }); }});
}

void KuafujifensaiController::response56021() {
	showStatus();
	reqShangdian();
}

} // namespace mirevale::kuafujifensai
