#include "modules/sanxiao/SanXiaoController.h"

#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "language/formatText.h"
#include "modules/mainUI/newDay.h"
#include "modules/rank/SeasonView.h"
#include "modules/role/servers.h"
#include "modules/sanxiao/SanXiaoEvents.h"
#include "modules/sanxiao/SanXiaoView.h"
#include "modules/sanxiao/SanXiaoWords.h"
#include "modules/teamFight/TeamFightEvents.h"

namespace mirevale::sanxiao {

SanXiaoController::SanXiaoController() {
	RegisterProtocal(57001, &SanXiaoController::response57001);
	RegisterProtocal(57002, &SanXiaoController::response57002);
	RegisterProtocal(57003, &SanXiaoController::response57003);
	RegisterProtocal(57004, &SanXiaoController::response57004);
	RegisterProtocal(57005, &SanXiaoController::response57005);
	RegisterProtocal(57006, &SanXiaoController::response57006);
	RegisterProtocal(57007, &SanXiaoController::response57007);
	RegisterProtocal(57008, &SanXiaoController::response57008);
	the<Features>().announce("sanxiao", [](int) { open<SanXiaoView>(); });
	listen(teamFight::CHALLENGES_OPENED, [this] { request57004(); });
	listen(NEW_DAY, [this] { onReconnect(); });
}

void SanXiaoController::onReconnect() {
	if (auto* view = Singletons::current().find<SanXiaoView>(); view && view->isShown()) request57001();
}

bool SanXiaoController::request57002(Spot from, int direction, const std::vector<Removed>& removed,
                                     const Board& board) {
	MessageWriter message(57002);
	message.write<"ccc">(from.x, from.y, direction);
	message.list(removed, [&](const Removed& tile) { message.write<"cccc">(tile.x, tile.y, tile.v, tile.ex); });
	message.write<"h">(board.size() * board.size());
	for (int y = 1; y <= board.size(); ++y)
		for (int x = 1; x <= board.size(); ++x) message.write<"cccc">(x, y, board[{x, y}].value, board[{x, y}].ex);
	if (!the<GameNet>().SendToGame(message)) return false;
	moves.add(direction == 0);
	return true;
}

void SanXiaoController::showPaihang() {
	model.paihang.reset();
	open<rank::SeasonView>(season());
}

rank::Season SanXiaoController::season() {
	rank::Season season{.title = std::string(SanXiaoWords["ranking"]),
	                    .askRanking = [this] { request57005(); },
	                    .askPrizes = [this] { request57006(); }};
	for (const auto& band : model.paihangjiangli)
		season.prizes.push_back({.from = band.from, .to = band.to, .title = band.titleId});
	if (!model.paihang) return season;
	const Ranking& now = *model.paihang;
	season.place = now.paiming;
	season.points = formatText(SanXiaoWords["points"], now.jifen);
	season.left = now.shijian;
	season.note = SanXiaoWords["left"];
	for (const auto& each : now.list)
		season.ranking.push_back(
		    {.who = each.who,
		     .place = each.paiming,
		     .job = each.profession,
		     .turn = each.turn_lv,
		     .level = each.lv,
		     .name = each.name + role::regionOf(each.who.server),
		     .line = ColorUtils::formatRichText(1, formatText(SanXiaoWords["power"], each.zhanli)) +
		             ColorUtils::formatRichText(12, formatText(SanXiaoWords["content8"], each.huoshengshu))});
	return season;
}

void SanXiaoController::response57001() {
	GameInfo info;
	std::tie(info.remainTime, info.weekScore, info.dailyScore, info.score, info.step, info.cost, info.costTimes,
	         info.chargeTimes) = ReadFmt<"iiiihihh">();
	std::vector<Removed> tiles;
	for (auto [x, y, v, ex] : ReadList<"cccc">()) tiles.push_back({x, y, v, ex});
	model.info = info;
	model.priceKnown = true;
	// What is still on its way belongs to the board that was.
	moves.clear();
	fire(SANXIAO_MAP_UPDATE, tiles);
	fire(SANXIAO_INFO_UPDATE);
}

void SanXiaoController::response57002() {
	const auto automatic = moves.take();
	constexpr int success = 1;
	const int result = ReadFmt<"c">();
	auto [score, step, weekScore, dailyScore] = ReadFmt<"ihii">();
	// The answer to a move on a board that was replaced meanwhile.
	if (!automatic) return;
	if (result == success) {
		model.info.score = score;
		model.info.step = step;
		model.info.weekScore = weekScore;
		model.info.dailyScore = dailyScore;
		fire(SANXIAO_INFO_UPDATE);
		if (std::ranges::any_of(model.jiangli.list, [&](const Milestone& each) {
			    return each.status == Milestone::Ahead && each.huoshengshu <= weekScore;
		    }))
			request57004();
		fire(*automatic ? SANXIAO_AUTO_FIRE : SANXIAO_SWAP_FIRE);
		return;
	}
	fire(SANXIAO_SWAP_CANCEL);
	if (auto text = SanXiaoWords.result(result); !text.empty()) refuse(text);
	request57001();
}

void SanXiaoController::response57003() {
	model.priceKnown = true;
	if (!succeeded(SanXiaoWords)) return;
	auto& info = model.info;
	std::tie(info.step, info.cost, info.costTimes, info.chargeTimes) = ReadFmt<"hihh">();
	fire(SANXIAO_INFO_UPDATE);
}

void SanXiaoController::response57004() {
	Milestones now;
	now.shenglishu = ReadFmt<"i">();
	now.list = ReadList<Milestone>();
	model.jiangli = std::move(now);
	the<Marks>().light("sanxiao_prize",
	                   std::ranges::count(model.jiangli.list, int(Milestone::Waiting), &Milestone::status) > 0);
	fire(SANXIAO_MILESTONES);
}

void SanXiaoController::response57005() {
	Ranking now;
	std::tie(now.jifen, now.paiming, now.shijian) = ReadFmt<"iii">();
	now.list = ReadList<SanXiaoDuiShouVo>();
	model.paihang = std::move(now);
	the<rank::SeasonView>().renew(season());
}

void SanXiaoController::response57006() {
	ReadFmt<"ii">();
	model.paihangjiangli = ReadList<RankBand>();
	the<rank::SeasonView>().renew(season());
}

void SanXiaoController::response57007() {
	if (!succeeded(SanXiaoWords)) return;
	tell(SanXiaoWords.result(1));
	request57004();
}

void SanXiaoController::response57008() {
	// Also when it goes on, the board has stood still for the answer.
	if (succeeded(SanXiaoWords)) fire(SANXIAO_GAME_OVER, model.info.score);
	request57001();
}

} // namespace mirevale::sanxiao
