#include "playback/playOrTell.h"

#include "playback/ReplayView.h"
#include "ui/tell.h"

namespace mirevale {

bool playOrTell(Replay replay, bool here) {
	if (here) {
		open<ReplayView>(std::move(replay));
		return true;
	}
	tellOutcome(replay);
	return false;
}

void tellOutcome(const Replay& replay) {
	if (replay.watched || replay.quiet) return;
	if (replay.isWon())
		tell(replay.title + "：战斗成功");
	else
		refuse(replay.title + "：战斗失败");
	tell(std::vector<MessageRow>{{replay.gains()}});
}

} // namespace mirevale
