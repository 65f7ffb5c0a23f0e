#pragma once

#include "core/engine.h"
#include "engine/scene/Node.h"
#include "engine/ui/ScrollView.h"
#include "pieces/GoodsItem.h"

namespace mirevale {

/// Tells all about a piece of equipment beside its cell: name, score, properties by group, and its refinement. It hangs
/// from its upper left corner and is as high as its text. In layouts: <GoodsInfo brief="true" at="left+20 top-20"/>.
class GoodsInfo : public Node {
public:
	GoodsInfo();

	/// Shows a piece; nothing leaves only an empty cell.
	void setGoodsInfo(const GoodsVo* item);
	/// For rows of lists: only the name, score, main and wash lines, in as little height as possible.
	void setBrief(bool newBrief) { brief = newBrief; }
	/// Leaves the cell out, for screens that show the piece themselves.
	void setTextOnly(bool only) { cell->setVisible(!only); }

private:
	struct Line {
		std::string text;
		int colour = 1;
		float x = 0;
	};
	/// Adds a text to the line that is being written; the next line begins with endLine.
	float write(const Line& line, float size = 20, bool bold = false);
	void endLine(float height = 26);
	void writeGroup(const GoodsVo& item, GoodsVo::Group group);
	void writeRefined(int level);

	Ref<GoodsItem> cell;
	Ref<Node> texts;
	/// How far down the lines reach.
	float down = 0;
	bool brief = false;
};

/// Shows a piece in a block that stands in a list, which scrolls as far as the text reaches.
void showIn(ScrollView& list, GoodsInfo& info, const GoodsVo& item);

} // namespace mirevale
