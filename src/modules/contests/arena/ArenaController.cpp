#include "modules/contests/arena/ArenaController.h"

#include "language/formatText.h"
#include "modules/battle/fight/FightController.h"
#include "modules/contests/arena/ArenaView.h"
#include "modules/contests/arena/arena_lang.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::arena {

using fight::FightKind;

ArenaController::ArenaController()
    : arena(21001, arena_lang)
    , challenges(arena_lang, "error") {
	RegisterProtocal(21005, &ArenaController::triesChanged);
	the<Features>().announce("arena", [](int) { open<ArenaView>(); });
	keep(arena.watch([this] { return hasWon; }, [this](const ArenaInfo& now) { tellProgress(now); }));
	listen(GlobalEventType::FIGHT_ENDED, [this](FightKind kind, bool victory) {
		if (kind == FightKind::Arena) onFightEnded(victory);
	});
}

void ArenaController::challenge(const ArenaRole& opponent) {
	if (!the<fight::FightController>().challenge(FightKind::Arena, 21002)) return;
	challenges.order({.message = MessageWriter(21002).write<"k">(opponent.who),
	                  .alone = true,
	                  .answered = [this, name = opponent.name](MessageReader& answer, bool here) {
		                  constexpr int accepted = 1;
		                  auto [who, result] = answer.read<"kc">();
		                  if (result != accepted) return challenges.refuse(result);
		                  rankBefore = arena ? arena->my_rank : 0;
		                  the<fight::FightController>().onEnter(name, FightKind::Arena, here);
	                  }});
}

void ArenaController::onFightEnded(bool victory) {
	hasWon = victory;
	arena.ask();
	// To the new place, and to those who can be challenged from there.
	the<fight::FightController>().leadOn(FightKind::Arena, [] { open<ArenaView>(); });
}

void ArenaController::tellProgress(const ArenaInfo& now) {
	hasWon = false;
	if (rankBefore > 0 && now.my_rank >= rankBefore) return;
	tell({{formatText("竞技排名上升到第%s名！", now.my_rank)},
	      {formatText("每天可得：钻石*%s 荣誉*%s 威望*%s", now.award.gold, now.award.honor, now.award.popu),
	       ColorUtils::getRgbaColor(Palette::Gold), 24}});
}

void ArenaController::triesChanged() {
	const int left = ReadFmt<"c">();
	arena.change([left](ArenaInfo& now) { now.fight_num = left; });
}

} // namespace mirevale::arena
