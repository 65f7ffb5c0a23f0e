#pragma once

#include "core/engine.h"
#include "engine/scene/RichText.h"

#include <string>
#include <string_view>
#include <vector>

namespace mirevale {

struct RichLabelParams {
	/// In the markup of ColorUtils::formatRichText.
	std::string text;
	float fontSize = 24;
	Color fontColor{};
	/// The lines break at the width and begin at the upper edge. Without a height they hang below the label's position.
	Size dimensions{};
	/// Where lines stand in the width.
	Align align = Align::Start;
	/// As large as its text, on one line.
	bool autoExtend = false;
};

/// Shows a text in markup: runs of their own colours and sizes, with pictures between them. Text that no tag encloses
/// is not shown.
class RichLabel : public RichText {
public:
	explicit RichLabel(RichLabelParams params = {});
	static Ref<RichLabel> create(RichLabelParams params) { return make<RichLabel>(std::move(params)); }

	/// Shows another text.
	void setLabelString(std::string_view markup);
	/// The size and colour of runs that don't say theirs.
	void setFontSize(float size);
	void setFontColor(Color color);
	/// What the lines take, known at once.
	float getLabelHeight() const { return textSize().height; }
	Size getLabelSize() const;
	void setDimensions(Size dimensions);
	/// For texts of unknown length in a line of this width: makes the letters smaller until they fit; what would become
	/// too small to read gets dots in its middle.
	void setFit(bool newFit);

	/// Reads markup into runs; the colour and the size are for runs that don't say theirs. This is the only way from
	/// markup to what is shown. Other players' texts must have gone through ColorUtils::formatRichText or plainText.
	static std::vector<Run> readMarkup(std::string_view markup, Color color = {}, float size = 24);

private:
	void readRuns();
	/// Has the label take the size that its text needs.
	void fit();
	/// Keeps the text on one line.
	void shrink();
	bool hangs() const { return !extends && area.width > 0 && area.height <= 0; }

	std::string markup;
	float fontSize;
	Color fontColor;
	Size area;
	bool extends, fits = false;
};

} // namespace mirevale
