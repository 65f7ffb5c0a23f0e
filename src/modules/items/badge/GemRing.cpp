/*
 * Draws a badge's three gems on a turning ring and plays the effects of raising them. The whole
 * arrangement follows from two numbers, turn and radius, which place() turns into positions and
 * sizes; turnTo() only moves these two over time. show() fills in pictures and texts without
 * moving a gem, and sets off the wave of light when the badge on show has gained a tier. Effects
 * are added to the root above the gems and remove themselves when they end.
 */
#include "modules/items/badge/GemRing.h"

#include "config/Gemstone.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "modules/items/badge/badge_lang.h"
#include "player/PetUtils.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/RichLabel.h"
#include "ui/sparkBurst.h"

#include <cmath>

namespace mirevale::badge {

namespace {

constexpr float fullRadius = 187, innerRadius = 72;
constexpr double turning = 0.5;
constexpr float degrees = 3.14159265f / 180;
constexpr int above = 5;

/// The light of a badge's colour.
Color lightOf(int tier) { return ColorUtils::getRgbaColor(std::clamp(tier, 1, 6)); }

} // namespace

// Ends with slot 0 in front at full radius, which matches the initial front and gives turnTo() a
// radius to start from.
GemRing::GemRing(Ref<Node> newRoot)
    : root(std::move(newRoot))
    , wheel(root->find("wheel")) {
	for (size_t slot = 0; slot < gems.size(); ++slot) gems[slot] = root->find(fmt::format("gem{}", slot + 1));
	root->find("shine")->run(forever(rotateBy(30, 360)));
	for (auto& gem : gems) {
		gem->find("rays")->run(forever(rotateBy(9, 360)));
		gem->find("chosen")->run(
		    forever(sequence(eased(Ease::SineInOut, fadeTo(0.8, 120)), eased(Ease::SineInOut, fadeTo(0.8, 255)))));
	}
	place(0, fullRadius);
}

void GemRing::show(int number, const BadgeVo& badge) {
	constexpr int best = 5;
	const auto& kind = badgeKind(number);
	int tier = std::clamp(badge.tier(), 1, 6);
	root->find<Label>("badgeName")->setText(kind.name);
	root->find<Label>("total")->setText(std::to_string(badge.total()));
	root->find("shine")->setTint(lightOf(tier));
	for (size_t slot = 0; slot < gems.size(); ++slot) {
		// Keeps the level within the rows of GemstoneData, which is indexed by badge and then
		// level, the other way round from GemstoneUp.
		int level = std::min(badge.gems[slot].level, highestGem);
		auto& gem = *gems[slot];
		gem.find<Picture>("socket")->setPath(fmt::format("gem/res/socket_{}.png", tier));
		auto stone = gem.find<Picture>("stone");
		stone->setPath(fmt::format("gem/res/part{}.png", number));
		stone->setTint(level > 0 ? Color{255, 255, 255} : Color{70, 90, 110});
		gem.find("rays")->setVisible(tier >= best);
		gem.find("rays")->setTint(lightOf(tier));
		gem.find<Label>("level")->setText(level > 0 ? fmt::format("Lv.{}", level) : "");
		auto property = PetUtils::PetPropArr[static_cast<size_t>(kind.property - 1)];
		gem.find<RichLabel>("value")->setLabelString(
		    level > 0 ? ColorUtils::formatRichText(Palette::White, property) +
		                    ColorUtils::formatRichText(Palette::Green,
		                                               fmt::format("+{}", Config::GemstoneData[number][level]))
		              : ColorUtils::formatRichText(Palette::Grey, badge_lang["content1"]));
	}
	// Only a rise of the same badge is celebrated, not the choice of another badge with a higher
	// tier. The first call never matches, as shownBadge starts at 0. The comparison has to come
	// before the two fields are overwritten.
	if (number == shownBadge && tier > shownTier) colour(tier);
	shownBadge = number;
	shownTier = tier;
}

void GemRing::colour(int tier) {
	auto wave = make<Picture>("copy/res/shine.png");
	wave->setAdditive(true);
	wave->setTint(lightOf(tier));
	wave->setPosition(root->size().width / 2, root->size().height / 2);
	wave->setScale(0.4f);
	wave->run(
	    sequence(together(eased(Ease::SineOut, scaleTo(0.9, 3.4f)), rotateBy(0.9, 60), fadeOut(0.9)), removeSelf()));
	root->add(wave, above);
	// The gems burst one after the other, at 0.15, 0.3 and 0.45 seconds, while the wave spreads.
	double later = 0;
	for (auto& gem : gems) gem->after(later += 0.15, [this, gem = gem.get()] { burst(*gem); });
}

// A gem is in front when turn equals its slot: its angle is then 0, its nearness 1 and its scale
// 1.1. The other two stand 120 degrees away, where the cosine is -0.5, the nearness 0.25 and the
// scale about 0.84. Only after that does frontAngle swing the whole ring, so that the front lies
// at the lower right.
void GemRing::place(float newTurn, float newRadius) {
	turn = newTurn;
	radius = newRadius;
	constexpr float frontAngle = -30, apart = 360.f / gemSlots;
	Vec2 middle{root->size().width / 2, root->size().height / 2};
	// The ring is a gear: it turns three times as far as the gems.
	wheel->setRotation(turn * 360);
	for (size_t slot = 0; slot < gems.size(); ++slot) {
		float angle = apart * (static_cast<float>(slot) - turn);
		float nearness = (1 + std::cos(angle * degrees)) / 2;
		angle = (angle + frontAngle) * degrees;
		gems[slot]->setPosition(middle + Vec2{std::cos(angle), std::sin(angle)} * radius);
		gems[slot]->setScale(0.82f + 0.28f * nearness * nearness);
	}
}

void GemRing::turnTo(size_t slot, bool flyIn) {
	if (!flyIn && slot == front) return;
	// The ring turns one way only, by 0 to 2 slots. From front 2 to slot 0 it is (0 + 3 - 2) % 3 =
	// 1 step, so turn runs from -1 to 0; -1 looks the same as 2, three slots being a full circle.
	// Adding the size first keeps the unsigned difference from wrapping.
	size_t steps = flyIn ? 1 : (slot + gems.size() - front) % gems.size();
	front = slot;
	wheel->stopActions();
	float to = static_cast<float>(slot), from = to - static_cast<float>(steps);
	// Without flying in, the radius goes on from where an interrupted flight left it.
	float start = flyIn ? innerRadius : radius;
	// The action runs on the wheel but moves the gems too, so stopping the wheel's actions is
	// enough to end an earlier turn.
	wheel->run(eased(Ease::SineInOut, gradual(turning, [=, this](Node&) -> Change {
		                 return [=, this](float share) {
			                 place(from + (to - from) * share, start + (fullRadius - start) * share);
		                 };
	                 })));
	for (auto& gem : gems) {
		gem->setZ(gem == gems[slot] ? 1 : 0);
		gem->find("chosen")->setVisible(gem == gems[slot]);
	}
}

void GemRing::feed(size_t slot, Vec2 from, bool newLevel) {
	auto& gem = gems[slot];
	// Both ends are in the root's coordinates, because the stones are its children.
	Vec2 start = root->fromScreen(from), end = gem->position();
	constexpr int stones = 6;
	for (int i = 0; i < stones; ++i) {
		auto stone = make<Picture>("magicJewel/res/light.png");
		stone->setAdditive(true);
		stone->setScale(0.24f);
		stone->setPosition(start);
		stone->setVisible(false);
		root->add(stone, above);
		// Even stones swing out to the right, odd ones to the left. Each stays hidden until its
		// delay is over, so they leave in a row.
		float side = i % 2 == 0 ? 110.f : -70.f;
		stone->run(sequence(
		    delay(0.04 * i), engine::show(),
		    together(bezierTo(flying, start + Vec2{side, 60}, end + Vec2{side, -80}, end), scaleTo(flying, 0.14f)),
		    removeSelf()));
	}
	// Timed for the first stone, which lands after 0.35 seconds; the last leaves 0.2 seconds later
	// and lands at 0.55.
	gem->after(flying, [this, gem = gem.get(), newLevel] {
		if (newLevel) return burst(*gem);
		auto stone = gem->find("stone");
		stone->stopActions();
		stone->run(sequence(scaleTo(0.08, 0.95f), scaleTo(0.15, 0.78f)));
	});
}

void GemRing::burst(Node& gem) {
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	auto flash = make<Picture>("copy/res/shine.png");
	flash->setAdditive(true);
	flash->setPosition(gem.position());
	flash->setScale(0.2f);
	flash->run(
	    sequence(together(scaleTo(0.5, 1.6f), rotateBy(0.5, 90), sequence(delay(0.2), fadeOut(0.3))), removeSelf()));
	root->add(flash, above);
	auto light = sparkBurst();
	light->setPosition(gem.position());
	root->add(light, above);
	// The stone rests at scale 0.78 and the total at 0.9. As the scales are absolute, an animation
	// that is cut short by the next one still ends at the right size.
	auto stone = gem.find("stone");
	stone->stopActions();
	stone->run(sequence(scaleTo(0.12, 1.25f), scaleTo(0.25, 0.78f)));
	auto total = root->find("total");
	total->stopActions();
	total->run(sequence(scaleTo(0.12, 1.3f), scaleTo(0.2, 0.9f)));
}

} // namespace mirevale::badge
