/*
 * Builds the fourteen figures of a battle at fixed places and then only moves, shows and layers
 * them. The constructor fills two stores at once: the table by side and position, which owns the
 * figures, and the row list, which points into it and leaves out position 0. Clearing walks the
 * table and so reaches guardians too, while appearing, turning and lightening walk the rows.
 * Whether a figure's root is visible decides if it takes part.
 */
#include "playback/FightField.h"

#include "config/Mon.h"

namespace mirevale {

namespace {

// Whoever is raised to 3 stands before the shade at 2, while the rest stay behind it at 1.
constexpr int fighterZ = 1, shadeZ = 2, reachedZ = 3, guardianZ = 4, labelZ = 6;

} // namespace

FightField::FightField(Ref<Node> newRoot, const FightPlaces& places, const FighterLook& look)
    : root(std::move(newRoot))
    , shade(make<Panel>()) {
	auto labels = make<Node>();
	root->add(labels, labelZ);
	auto add = [&](Side side, int pos, Vec2 place, int z) {
		auto& avatar = avatars[side == Side::Defenders][static_cast<size_t>(pos)];
		avatar = std::make_unique<FightAvatar>(side, *root, z, look);
		avatar->setDefaultPos(place);
		avatar->root->setVisible(false);
		avatar->labelLayer = labels;
		if (pos > 0) rows.push_back(avatar.get());
	};
	auto row = [&](Side side, int first, float height) {
		for (int i = 0; i < 3; ++i) add(side, first + i, {static_cast<float>(140 + 180 * i), height}, fighterZ);
	};
	// The order of these four calls is the order of the row list, which turnRows reverses as a
	// whole.
	row(Side::Attackers, 4, places.attackBack);
	row(Side::Attackers, 1, places.attackFront);
	row(Side::Defenders, 1, places.defenseFront);
	row(Side::Defenders, 4, places.defenseBack);
	add(Side::Defenders, 0, places.defenseGuardian, guardianZ);
	add(Side::Attackers, 0, places.attackGuardian, guardianZ);

	shade->setColor({0, 0, 0, 120});
	shade->setSize(designSize);
	shade->setPosition(designSize.width / 2, designSize.height / 2);
	shade->setVisible(false);
	root->add(shade, shadeZ);
}

FightAvatar* FightField::avatar(Side side, int pos) const {
	const auto& of = avatars[side == Side::Defenders];
	return pos >= 0 && pos < static_cast<int>(of.size()) ? of[static_cast<size_t>(pos)].get() : nullptr;
}

Vec2 FightField::middle(Side side) const {
	return (avatar(side, 2)->getDefaultPos() + avatar(side, 5)->getDefaultPos()) * 0.5f;
}

void FightField::appear() {
	auto shown = [](const FightAvatar* avatar) { return avatar->root->visible(); };
	// Counted before the loop, since showBoss must know whether a boss is the only defender shown.
	auto foes = std::count_if(rows.begin(), rows.end(), [&](const FightAvatar* avatar) {
		return avatar->side == Side::Defenders && shown(avatar);
	});
	for (FightAvatar* avatar : rows) {
		if (!shown(avatar)) continue;
		const FighterVo& vo = avatar->vo();
		if (avatar->side == Side::Defenders && vo.type == FighterVo::Monster && Config::Mon[vo.mid].boss == 1)
			avatar->showBoss(foes == 1);
		avatar->appear();
	}
}

void FightField::turnRows() {
	std::reverse(rows.begin(), rows.end());
	for (FightAvatar* avatar : rows) avatar->root->setZ(avatar->root->z());
}

void FightField::clear() {
	dim(false);
	for (auto& team : avatars)
		for (auto& avatar : team) {
			avatar->clearBuffers();
			avatar->root->setVisible(false);
		}
}

void FightField::dim(bool dark, const std::vector<FightAvatar*>& reached) {
	// With canDim off, a wish for darkness takes the other branch and puts the rows back to their
	// common layer.
	dark = dark && canDim;
	shade->setVisible(dark);
	if (dark)
		for (FightAvatar* avatar : reached) avatar->root->setZ(reachedZ);
	else
		for (FightAvatar* avatar : rows) avatar->root->setZ(fighterZ);
}

} // namespace mirevale
