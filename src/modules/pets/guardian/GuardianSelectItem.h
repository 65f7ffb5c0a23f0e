#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/pets/guardian/GuardianGrowthVo.h"

#include <functional>

namespace mirevale::guardian {

/// A row of the choice of guardians: one that the player has, or the chips of a kind.
class GuardianSelectItem : public Node {
public:
	explicit GuardianSelectItem(const Ref<Node>& list);

	/// One that fights or protects can't be chosen.
	void setInfo(const GuardianVo& guardian, const std::string& button, std::function<void()> chosen);
	void setInfo(const ChipVo& chip, std::function<void()> pressed);

private:
	void show(int typeId, int frame, const std::string& name);
	void setText(const char* label, std::string text);

	std::function<void()> action;
};

} // namespace mirevale::guardian
