#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"
#include "player/GuardianVo.h"

namespace mirevale {

/// A whole guardian that floats between its wings, which have the colour of its quality. In layouts:
/// <GuardianFigure name="figure" guardian="910004"/>; scale it as needed.
class GuardianFigure : public Node {
public:
	GuardianFigure();

	void setInfo(const GuardianVo& guardian) { show(guardian.type_id, guardian.quantity); }
	/// Shows a kind of guardian by its item type.
	void setGuardian(int typeId);
	/// How large its wings are, where there is little room.
	void setWings(float newSize);
	/// It spreads its wings for joy, in a burst of light.
	void rejoice();

private:
	void show(int typeId, int quantity);

	Ref<Node> wings, body;
	Ref<Picture> picture;
	int shownType = 0, shownWings = 0;
	float wingSize = 1;
};

} // namespace mirevale
