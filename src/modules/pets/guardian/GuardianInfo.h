#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "modules/pets/guardian/GuardianGrowthVo.h"

namespace mirevale::guardian {

/// One side of what growing changes: the guardian as it is, or in green as it will be. Its pages tell of the level, the
/// stars and the refinement. In layouts: <GuardianInfo name="after" after="true"/>.
class GuardianInfo : public Node {
public:
	enum Page { Level = 1, Star, Kami };

	GuardianInfo();
	/// Whether it shows what will be.
	void setAfter(bool newAfter);

	/// Turns to a page, which is empty until it is filled.
	void turnTo(Page newPage);
	/// Fills the first two pages.
	void setInfo(const GuardianVo& guardian);
	/// Fills the last one.
	void setInfo(const KamiStage& stage);

private:
	static constexpr size_t rows = 10;
	using Line = std::pair<std::string, std::string>;
	void show(const std::vector<Line>& lines);
	void showTitle(std::string text);
	void showStars(int count);
	/// Lights the places that a stage of refinement reaches.
	void showCover(int attrType);

	Page page = Level;
	bool after = false;
};

} // namespace mirevale::guardian
