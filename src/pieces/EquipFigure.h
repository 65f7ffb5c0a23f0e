#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "player/GoodsVo.h"
#include "ui/divineLight.h"

namespace mirevale {

/// A piece of equipment or a rune stone, large, floating above the platform of its quality, with its level,
/// strengthening and refinement. God equipment shines. In layouts: <EquipFigure name="piece" at="320 600"/>.
class EquipFigure : public Node {
public:
	EquipFigure();

	/// Shows a piece, or an empty platform that waits for one.
	void setPiece(const GoodsVo* piece);
	/// Shows a kind of piece; god equipment of one property or two shines.
	void setType(int typeId, int godType = 0);
	/// Whether its name stands below; it does at first.
	void setLabelled(bool labelled);
	/// Welcomes what the piece was given: lights spray, and it leaps. A new rank also bursts into light.
	void rejoice(bool newRank = false);
	/// What the piece is given, by its picture, and the widget that showed it.
	struct Gift {
		std::string picture;
		Ref<Node> from;
	};
	/// Has gifts fly into the piece, which then rejoices; what is told meanwhile waits.
	void give(const std::vector<Gift>& gifts, bool newRank = false);

private:
	void setAura(Divine kind);

	Ref<Picture> light, base, piece, plus;
	Ref<Node> aura;
	Ref<Label> name, strength, refined;
	Divine shownAura = Divine::None;
};

} // namespace mirevale
