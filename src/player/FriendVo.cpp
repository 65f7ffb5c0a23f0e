#include "player/FriendVo.h"

#include <algorithm>
#include <functional>

namespace mirevale {

namespace {
auto rankOf(const FriendVo& who) { return std::tuple(who.state_id, who.fight_num, who.level, who.key.id); }
} // namespace

void Friends::read(engine::MessageReader& message) {
	all = message.list<MyFriendVo>();
	std::ranges::stable_sort(all, std::greater(), rankOf);
}

void sortFriends(std::vector<FriendVo>& friends) { std::ranges::stable_sort(friends, std::greater(), rankOf); }

} // namespace mirevale
