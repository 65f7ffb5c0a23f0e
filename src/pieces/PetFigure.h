#pragma once

#include "core/engine.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "player/PetVo.h"

namespace mirevale {

/// Has somebody breathe who is drawn at a scale.
void breathe(Picture& somebody, float scale);

/// A whole pet, alive, on the platform of its element, with its name and stars below. Divine pets shine. In layouts:
/// <PetFigure pet="600003"/>; scale it as needed.
class PetFigure : public Node {
public:
	PetFigure();

	/// Shows a pet, or an empty platform that waits for one.
	void setPetInfo(const PetVo* pet);
	/// Shows a kind of pet.
	void setPet(int typeId);
	/// Shows anybody else by a picture, on the platform of an element; a trainer's picture is larger and needs a scale.
	void setPicture(const std::string& picture, int element, float scale = 1);
	/// Whether name and stars stand below; they do at first.
	void setLabelled(bool labelled);
	/// Has the pet jump for joy.
	void hop();

private:
	void show(const std::string& picture, int element, bool fine, float scale = 1);
	/// 1 a golden glow, 3 a red one, else none.
	void setAura(int kind);

	Ref<Picture> base, pet, plusSign;
	Ref<Node> aura, stars;
	Ref<Label> name;
	int auraKind = 0;
};

} // namespace mirevale
