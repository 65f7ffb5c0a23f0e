/*
 * Draws one large piece of equipment above a platform and animates it. setType fills a temporary
 * item from the config row and hands it to setPiece, which sets every picture and text anew from
 * the item or empties them. give sends pictures from other widgets to the middle of the figure and
 * calls rejoice when the flight is over. rejoice breaks off the endless floating and has floatOn
 * begin it again at the end. These motions share figureMiddle, which is in the figure's own
 * coordinates.
 */
#include "pieces/EquipFigure.h"

#include "engine/scene/Action.h"
#include "engine/ui/Layouts.h"
#include "language/formatText.h"
#include "pieces/goodsInfo_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Message.h"
#include "ui/fillWith.h"
#include "ui/flyInto.h"
#include "ui/lightBurst.h"
#include "ui/sparkBurst.h"

namespace mirevale {

namespace {

constexpr Vec2 figureMiddle{160, 216};
constexpr int qualities = 7;

// Starts from a fixed place and scale because moveBy is relative: begun in mid-air, the piece
// would float around the wrong height. One round takes 3 seconds, 8 up and 8 down.
void floatOn(Node& piece) {
	piece.stopActions();
	piece.setPosition(figureMiddle);
	piece.setScale(1);
	piece.run(
	    forever(sequence(eased(Ease::SineInOut, moveBy(1.5, {0, 8})), eased(Ease::SineInOut, moveBy(1.5, {0, -8})))));
}

} // namespace

EquipFigure::EquipFigure() {
	auto layout = loadLayout("equip/equipFigure.xml");
	light = layout->find<Picture>("light");
	base = layout->find<Picture>("base");
	piece = layout->find<Picture>("piece");
	plus = layout->find<Picture>("plus");
	aura = layout->find("aura");
	name = layout->find<Label>("name");
	strength = layout->find<Label>("strength");
	refined = layout->find<Label>("refined");
	setAnchor({0.5f, 0.5f});
	fillWith(*this, layout);
	// Begins in the empty state, so nothing of the layout's sample content shows before the first
	// piece is set.
	setPiece(nullptr);
}

void EquipFigure::setPiece(const GoodsVo* shown) {
	plus->setVisible(!shown);
	for (const Ref<Node>& part : {Ref<Node>(light), Ref<Node>(piece)}) part->setVisible(shown);
	base->setOpacity(shown ? 255 : 140);
	if (!shown) {
		for (auto& text : {name, strength, refined}) text->setText("");
		base->setPath("equip/res/base_0.png");
		return setAura(Divine::None);
	}
	// Keeps the number within the platform pictures base_0 to base_6: a colour of 9 is shown as 6,
	// a negative one as 0.
	const int quality = std::clamp(shown->color, 0, qualities - 1);
	const auto colour = ColorUtils::qualityColor(quality);
	base->setPath(fmt::format("equip/res/base_{}.png", quality));
	light->setTint(colour);
	piece->setPath(fmt::format("icon/whole/{}.png", shown->row().icon_id));
	floatOn(*piece);
	name->setText(shown->isEquip() && !shown->fashion
	                  ? formatText(goodsInfo_lang["content1"], fmt::format("Lv.{}", shown->level), shown->name)
	                  : shown->name);
	name->setColor(colour);
	strength->setText(shown->upgrade_level > 0 ? fmt::format("+{}", shown->upgrade_level) : "");
	refined->setText(shown->refine_lv > 0 ? fmt::format("精{}", shown->refine_lv) : "");
	// god_equip decides whether there is a light at all, god_type only which: 0 and 2 give none, 1
	// and 1 golden, 1 and 2 red.
	setAura(shown->god_equip <= 0 ? Divine::None : shown->god_type > 1 ? Divine::Red : Divine::Golden);
}

void EquipFigure::setType(int typeId, int godType) {
	const auto& row = Config::Goods[typeId];
	GoodsVo fresh;
	fresh.type_id = typeId;
	fresh.type = row.type;
	fresh.fashion = row.fashion == 1;
	fresh.color = row.color;
	fresh.level = row.lv;
	fresh.name = row.goods_name;
	fresh.god_type = godType;
	fresh.god_equip = godType > 0;
	// The item lives only until this method returns, which is enough because setPiece reads it at
	// once and keeps no pointer to it.
	setPiece(&fresh);
}

void EquipFigure::setLabelled(bool labelled) { name->setVisible(labelled); }

void EquipFigure::give(const std::vector<Gift>& gifts, bool newRank) {
	const double flight = gifts.empty() ? 0.1 : 0.3;
	// The pause outlasts the flight and the celebration: 0.3 + 0.9 = 1.2 seconds for gifts with a
	// new rank, 0.1 + 0.4 = 0.5 without either.
	the<Message>().pause(flight + (newRank ? 0.9 : 0.4));
	for (const auto& gift : gifts) {
		const Size size = gift.from->size();
		// The gift starts at the middle of its widget, taken through screen coordinates because
		// that widget may stand in quite another branch of the scene.
		flyInto(*this, gift.picture, fromScreen(gift.from->toScreen({size.width / 2, size.height / 2})), figureMiddle);
	}
	after(flight, [this, newRank] {
		// The player may have left while the gifts were flying; then neither sound nor lights
		// follow.
		if (visibleOnScreen()) rejoice(newRank);
	});
}

void EquipFigure::rejoice(bool newRank) {
	the<AudioManager>().playEffect("sounds/equip.ogg");
	if (newRank) the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	auto sparks = sparkBurst();
	sparks->setPosition(figureMiddle);
	add(sparks, 1);
	if (newRank) lightBurst(*this, figureMiddle, 1.6f, 0.07);
	const float large = newRank ? 1.35f : 1.15f;
	// The floating would otherwise go on moving the piece during the leap. It grows for 0.14
	// seconds, shrinks for 0.3 and then floats again.
	piece->stopActions();
	piece->setPosition(figureMiddle);
	piece->run(sequence(eased(Ease::SineOut, scaleTo(0.14, large)), eased(Ease::SineInOut, scaleTo(0.3, 1)),
	                    call([this] { floatOn(*piece); })));
	for (auto& text : {strength, refined}) {
		text->stopActions();
		text->setScale(1);
		text->run(sequence(scaleTo(0.14, 1.5f), eased(Ease::SineOut, scaleTo(0.3, 1))));
	}
}

void EquipFigure::setAura(Divine kind) {
	// exchange stores the new kind and returns the old one, so a light is set only on a change and
	// showing the same kind twice leaves the running one alone.
	if (std::exchange(shownAura, kind) != kind) divineLight(*aura, kind);
}

} // namespace mirevale
