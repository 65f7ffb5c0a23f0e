#include "modules/answer/AnswerController.h"

#include "base/ModulesManager.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/answer/AnswerEvents.h"
#include "modules/answer/AnswerShopView.h"
#include "modules/answer/AnswerView.h"
#include "modules/mainUI/newDay.h"
#include "modules/rank/SeasonView.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::answer {

namespace {
enum Result { Done = 1, Closed = 9 };
} // namespace

void tellViolet(std::string_view text) {
	constexpr int violet = 4;
	tell({{.text = std::string(text), .color = ColorUtils::getRgbaColor(violet)}});
}

AnswerController::AnswerController() {
	RegisterProtocal(61300, &AnswerController::response61300);
	RegisterProtocal(61301, &AnswerController::response61301);
	RegisterProtocal(61302, &AnswerController::response61302);
	RegisterProtocal(61303, &AnswerController::response61303);
	RegisterProtocal(61304, &AnswerController::response61304);
	RegisterProtocal(61305, &AnswerController::response61305);
	RegisterProtocal(61306, &AnswerController::response61306);
	RegisterProtocal(61307, &AnswerController::response61307);
	RegisterProtocal(61308, &AnswerController::response61308);
	the<Features>().announce("answer", [this](int) { onEnter(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { reqAnswerRewardsInfo(); });
	listen(NEW_DAY, [this] { onReconnect(); });
}

void AnswerController::onEnter() { open<AnswerView>(); }

void AnswerController::onReconnect() {
	if (const auto* view = Singletons::current().find<AnswerView>(); view && view->isShown()) reqAnswerInfo();
}

void AnswerController::openRanking() { open<rank::SeasonView>(season()); }

rank::Season AnswerController::season() {
	enum { Light = 16, Yellow = 12 };
	using ColorUtils::formatRichText;
	rank::Season season{.title = "答题排行",
	                    .place = model.paiming,
	                    .points = fmt::format("文采值：{}", model.jifen),
	                    .left = double(model.shijian),
	                    .note = "距离结算：",
	                    .askRanking = [this] { reqAnswerRankInfo(); },
	                    .askPrizes = [this] { reqAnswerRankRewardInfo(); }};
	for (const auto& one : model.ranking)
		season.ranking.push_back(
		    {.place = one.paiming,
		     .job = one.profession,
		     .name = one.name,
		     .line = formatRichText(Light, formatText(answer_lang["content17"], one.datishu)) +
		             formatRichText(Yellow, fmt::format("　文采值{}", one.wencaizhi)) +
		             formatRichText(Light, "\n" + formatText(answer_lang["content7"], one.zhanli))});
	for (const auto& band : model.bands)
		season.prizes.push_back({.from = band.from, .to = band.to, .title = band.titleId});
	return season;
}

void AnswerController::showMsg(int code) {
	auto text = answer_lang.result(code);
	text.empty() ? tellViolet(fmt::format("未知状态{}", code)) : tellViolet(text);
}

bool AnswerController::reqSubmitAnswer(const AnswerInfo& question, const std::vector<int>& options) {
	MessageWriter message(61301);
	message.write<"ci">(question.count, question.id).list<"c">(options);
	return the<GameNet>().SendToGame(message);
}

void AnswerController::reqBuyItem(const AnswerOffer& offer) {
	model.shop.spend([&](const AnswerShop& seen) {
		return std::ranges::count(seen.offers, offer) > 0 && SendFmtToGame<"c">(61307, offer.id);
	});
}

void AnswerController::reqRefreshShop() {
	model.shop.spend([this](const AnswerShop&) { return SendFmtToGame(61308); });
}

void AnswerController::response61300() {
	const int code = ReadFmt<"c">();
	if (code != Done && code != Closed) return showMsg(code);
	model.info = the<GameNet>().message().read<AnswerInfo>();
	the<Marks>().light("ANSWER_REWARD", model.info->showNew);
	fire(AnswerEventType::ON_ANSWER_INFO);
	if (code == Closed)
		tellViolet(answer_lang["result3"]);
	else if (!model.info->finish)
		tellViolet(answer_lang["result1"]);
}

void AnswerController::response61301() {
	const int code = ReadFmt<"c">();
	code == Done ? tellViolet(answer_lang["result2"]) : showMsg(code);
	fire(AnswerEventType::ON_ANSWER_REPLY, code);
}

void AnswerController::response61302() {
	const int right = ReadFmt<"h">();
	model.rewards = ReadList<AnswerReward>();
	model.curNum = right;
	the<Marks>().light("ANSWER_REWARD",
	                   std::ranges::count(model.rewards, int(AnswerReward::Open), &AnswerReward::status));
	fire(AnswerEventType::ON_ANSWER_REWARD);
}

void AnswerController::response61303() {
	const int code = ReadFmt<"c">();
	if (code == Done) reqAnswerRewardsInfo();
	showMsg(code);
}

void AnswerController::response61304() {
	auto [points, place, seconds] = ReadFmt<"iii">();
	model.ranking = ReadList<AnswerRank>();
	model.jifen = points;
	model.paiming = place;
	model.shijian = seconds;
	the<rank::SeasonView>().renew(season());
}

void AnswerController::response61305() {
	// The place and the time come with the ranking.
	ReadFmt<"ii">();
	model.bands = ReadList<AnswerBand>();
	the<rank::SeasonView>().renew(season());
}

void AnswerController::response61306() {
	model.shop.told(the<GameNet>().message().read<AnswerShop>());
	fire(AnswerEventType::ON_ANSWER_SHOP);
}

void AnswerController::response61307() {
	showMsg(ReadFmt<"c">());
	// Also after a refusal, as the goods count as unknown.
	reqAnswerShopInfo();
}

void AnswerController::response61308() { response61307(); }

} // namespace mirevale::answer
