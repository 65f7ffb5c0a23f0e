/*
 * Draws the pieces that several screens of the catalogue share: cells of pets, rows of team
 * members, stars and the opening chest. Each function works on the node it is given and keeps no
 * state, so a screen can call it again on the same node when its data changes. The chest is the
 * exception in that it adds a new picture at each call, which removes itself.
 */
#include "modules/pets/codex/codexCells.h"

#include "engine/scene/Action.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"

namespace mirevale::codex {

void showKind(PetItem& cell, int typeId, bool owned) {
	if (typeId == 0) return cell.setOpenLv();
	if (owned) return cell.setPet(typeId);
	cell.setPicture(fmt::format("icon/shadow/pet/{}.png", typeId));
	cell.setSkillColor(1);
}

void showMembers(Node& place, const std::vector<CodexMember>& members,
                 const std::function<void(const CodexMember&)>& onTap, const Ref<Node>& list) {
	const Size room = place.size();
	// Cells stand 1.08 cell widths apart, limited by height or by width, whichever is tighter. In
	// a room of 600 by 100, five members get min(108, 120) = 108 each, and eight get min(108, 75)
	// = 75. The lower bound of 1 keeps an empty team from dividing by zero.
	const float pitch =
	    std::min(room.height * 1.08f, room.width / static_cast<float>(std::max<size_t>(members.size(), 1)));
	while (place.children().size() < members.size()) place.add(make<PetItem>());
	// Cells from an earlier call are used again and surplus ones hidden. The cast below requires
	// that the node has no children but PetItems.
	for (size_t i = 0; i < place.children().size(); ++i) {
		auto cell = std::static_pointer_cast<PetItem>(place.children()[i]);
		cell->setVisible(i < members.size());
		if (i >= members.size()) continue;
		cell->setScale(pitch / 1.08f / cell->size().width);
		cell->setPosition(pitch * (static_cast<float>(i) + 0.5f), room.height / 2);
		showKind(*cell, members[i].id, members[i].collected);
		if (onTap) UITools::initListTap(cell, list, [onTap, member = members[i]] { onTap(member); });
	}
}

void showStars(const Node& layout, int count) {
	constexpr int all = 7;
	for (int star = 1; star <= all; ++star)
		layout.find<Picture>(fmt::format("star_{}", star))
		    ->setPath(star <= count ? "petAwaken/newres/pet_star3.png" : "commonUI/newres/star_off.png");
}

void openChest(Node& view, Vec2 place) {
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	constexpr int aboveAll = 20;
	auto chest = make<Picture>("guildBoss/newres/open_box.png");
	chest->setPosition(view.fromScreen(place));
	// Rises for 0.25 seconds, rests for 0.2 and fades for 0.25, then removes itself after 0.7 in
	// all.
	chest->run(sequence(eased(Ease::SineOut, together(scaleTo(0.25, 1.6f), moveBy(0.25, {0, 40}))), delay(0.2),
	                    together(fadeOut(0.25), scaleTo(0.25, 1.8f)), removeSelf()));
	view.add(chest, aboveAll);
	lightBurst(view, view.fromScreen(place), 1.6f);
}

} // namespace mirevale::codex
