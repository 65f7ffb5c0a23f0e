/*
 * Keeps the gems of the badges as the server reports them and lights the marks of those that can
 * be raised. A press goes out as 17001 or 17002; the answer to either is merged into the stored
 * badge, and after a success the bag, the badges, the pets and the role are asked for again. The
 * full answer, 17000, replaces all badges at once, and then the marks are worked out and the
 * screens are told. A change in the bag or of the trainer's level brings the marks up to date as
 * well.
 */
#include "modules/gem/GemController.h"

#include "common/Advices.h"
#include "common/Features.h"
#include "common/Marks.h"
#include "common/tell.h"
#include "config/Gemstone.h"
#include "language/Texts.h"
#include "modules/bag/BagUtils.h"
#include "modules/gem/GemView.h"
#include "modules/pet/PetController.h"
#include "modules/pet/tellGains.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleEvents.h"

namespace mirevale::gem {

// Of several gems on the lowest level the first wins: levels 3, 2, 2 give index 1. So the gems of
// a badge rise in turn.
size_t BadgeVo::next() const {
	return static_cast<size_t>(std::ranges::min_element(gems, {}, &Gem::level) - gems.begin());
}

// Reads the row of the level to come, which is why canUpgrade tests the gem against highestGem
// before it calls this. A row with 0 still counts as 1.
int BadgeVo::needOf(const Gem& gem, int badge) { return std::max(1, Config::GemstoneUp[gem.level + 1][badge]); }

GemController::GemController() {
	RegisterProtocal(17000, &GemController::response17000);
	for (int id : {17001, 17002}) RegisterProtocal(id, &GemController::response17001);
	the<Features>().announce("gem", [](int) { open<GemView>(); });
	constexpr int advice = 60;
	the<Advices>().offer(advice, [] { return the<Marks>().lit("gem_btn"); });
	listen(GlobalEventType::GOODS_UPDATE, [this](int location) {
		if (location == LOCATION_BAG) updateMarks();
	});
	listen(GlobalEventType::ROLE_UP_LEVEL, [this] { updateMarks(); });
}

bool GemController::isOpen(int badge) const {
	const auto* role = role::mainRole();
	return role && role->level >= badgeKind(badge).openLevel;
}

bool GemController::canUpgrade(int number) const {
	const auto& gems = badge(number).gems;
	const auto& gem = gems[badge(number).next()];
	// What the gem took in before counts: with a need of 10 and an exp of 4, six stones are
	// enough.
	return isOpen(number) && gem.level < highestGem &&
	       BadgeVo::needOf(gem, number) - gem.exp <=
	           bag::BagUtils::getBagGoodsNumByTypeId(bag::BagUtils::GEM_STONE_TYPEID);
}

void GemController::updateMarks() {
	bool any = false;
	for (int number = 1; number <= badgeCount; ++number) {
		bool can = canUpgrade(number);
		the<Marks>().light(fmt::format("gem_upgrade_part{}", number), can);
		any = any || can;
	}
	the<Marks>().light("gem_btn", any);
}

void GemController::raise(int number) {
	const auto& chosen = badge(number);
	size_t slot = chosen.next();
	// A gem on level 0 goes out with 17001, one that has a level with 17002. The message counts
	// slots from 1, hence slot + 1.
	bool first = chosen.gems[slot].level == 0;
	SendFmtToGame<"cc">(first ? 17001 : 17002, number, slot + 1);
}

void GemController::take(BadgeVo& badge, int slot, int level, int exp) {
	if (slot >= 1 && slot <= gemSlots)
		badge.gems[static_cast<size_t>(slot - 1)] = {std::max(0, level), std::max(0, exp)};
}

void GemController::response17000() {
	// Filled apart from the stored badges, so that a gem the server leaves out ends up empty
	// instead of keeping its old level.
	std::array<BadgeVo, badgeCount> news;
	auto known = [](int badge) { return badge >= 1 && badge <= badgeCount; };
	for (auto [number, slot, level, exp] : ReadList<"ccci">())
		if (known(number)) take(news[static_cast<size_t>(number - 1)], slot, level, exp);
	for (int count = ReadFmt<"h">(); count > 0; --count) {
		int number = ReadFmt<"c">();
		BadgeVo::Stage stage;
		auto lines = [&] {
			std::vector<std::pair<int, int>> list;
			for (auto [property, amount] : ReadList<"ci">()) list.emplace_back(property, amount);
			std::ranges::sort(list, std::greater());
			return list;
		};
		stage.current = lines();
		stage.level = ReadFmt<"h">();
		stage.next = lines();
		stage.next_level = ReadFmt<"h">();
		// An unknown number is dropped only here: its fields have to be read first, or the next
		// stage would start in the middle of this one.
		if (known(number)) news[static_cast<size_t>(number - 1)].stage = std::move(stage);
	}
	badges = std::move(news);
	updateMarks();
	fire(GEMS_UPDATE);
}

void GemController::response17001() {
	constexpr int success = 1;
	auto [result, number] = ReadFmt<"cc">();
	auto gems = ReadList<"cci">();
	std::vector<std::pair<int, int>> gains;
	for (auto [property, amount] : ReadList<"ci">()) gains.emplace_back(property, amount);
	if (result != success) refuse(gem_lang.list("ErrorCode")[result]);
	if (number < 1 || number > badgeCount) return;

	auto& badge = badges[static_cast<size_t>(number - 1)];
	// Has to be found before the gems are merged. With levels 1, 1 the first gem rises to 2, and
	// next() would then point at the second.
	size_t raised = badge.next();
	int before = badge.gems[raised].level;
	for (auto [slot, level, exp] : gems) take(badge, slot, level, exp);
	// Where the gem shines, the player looks at that first.
	constexpr double shining = 1.2;
	if (result == success && the<GemView>().isShown())
		the<GemView>().later(shining, [gains] { pet::tellGains(gains); });
	else
		pet::tellGains(gains);
	if (result != success) {
		// The answer to an earlier press may have been lost.
		updateMarks();
		return fire(GEMS_UPDATE);
	}
	// First the stones that are left: what the screen says of the next press follows from them.
	bag::BagController::getInstance().request15001(LOCATION_BAG);
	request17000();
	pet::PetController::getInstance().request50001();
	role::RoleController::getInstance().request13001();
	// The last value is false when the stones only added exp and the level stayed.
	fire(GEM_RAISED, number, raised, badge.gems[raised].level > before);
}

} // namespace mirevale::gem
