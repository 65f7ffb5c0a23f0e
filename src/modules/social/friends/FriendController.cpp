#include "modules/social/friends/FriendController.h"

#include "modules/social/friends/FriendView.h"
#include "modules/social/marriage/CoupleController.h"
#include "playback/FightUtils.h"
#include "playback/playOrTell.h"
#include "player/levels.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::friends {

FriendController::FriendController() {
	the<Features>().announce("friends", [](int) { open<FriendView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) waiting.ask();
	});
	const auto ask = [this](const auto&) {
		gifts.ask();
		invitations.ask();
	};
	follows(friends, ask);
	follows(waiting, ask);
	follows(gifts, [this](const auto& now) {
		// What can't be taken today waits without a mark.
		const bool canTake = isFeatureOpen("friends") && waiting.orEmpty().what == Waiting::Gifts;
		the<Marks>().light("friends.gifts", canTake && !now.empty());
	});
	follows(invitations, [](const auto& now) {
		the<Marks>().light("friends.invitations", isFeatureOpen("friends") && !now.empty());
	});
}

bool FriendController::isFriend(const Key& who) const {
	return friends && std::ranges::count(friends->all, who, &MyFriendVo::key) > 0;
}

void FriendController::invite(const Key& who, std::function<void()> invited) {
	orders.order({.message = MessageWriter(61004).write<"k">(who),
	              .done =
	                  [invited] {
		                  tell(friends_lang["addWord"]);
		                  if (invited) invited();
	                  },
	              .refused =
	                  [this, invited](int code) {
		                  constexpr int invitedAlready = 7;
		                  orders.refuse(code);
		                  if (invited && code == invitedAlready) invited();
	                  }});
}

void FriendController::part(const Key& who) {
	friends.order({.message = MessageWriter(61007).write<"k">(who),
	               .done = [] { the<marriage::CoupleController>().couples.ask(); }});
}

void FriendController::duel(const Key& who) {
	orders.order({.message = MessageWriter(61020).write<"k">(who),
	              .alone = true,
	              .answered = [](MessageReader& answer, bool here) {
		              if (answer.read<"c">() <= 0) return refuse("现在不能和对方切磋");
		              auto report = FightUtils::analysisReport();
		              auto [attackers, defenders] = answer.read<"ss">();
		              playOrTell({.report = std::move(report),
		                          .attackers = attackers,
		                          .defenders = defenders,
		                          .title = "友谊切磋",
		                          .skip = skipNever,
		                          .onLeave = [] {},
		                          .onTouch = [] { the<Features>().open("town"); }},
		                         here);
	              }});
}

} // namespace mirevale::friends
