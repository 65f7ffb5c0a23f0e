#include "playback/playOrTell.h"

#include "playback/ReplayView.h"
#include "ui/tell.h"

namespace mirevale {

bool playOrTell(Replay replay, bool here) {
	if (here) {
		open<ReplayView>(std::move(replay));
		return true;
	}
	constexpr int won = 1;
	if (!replay.watched && !replay.quiet) {
		if (replay.report.rewards.result == won)
			tell(replay.title + "：战斗成功");
		else
			refuse(replay.title + "：战斗失败");
	}
	return false;
}

} // namespace mirevale
