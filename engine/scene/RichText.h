#pragma once

#include "engine/scene/Node.h"

namespace engine {

class TextLayout;

/// Shows runs of text in different colours and sizes with pictures between them. It takes runs as data, so that no
/// text is ever read as markup. Lines run from the top of the area downward and may break anywhere in Chinese.
class RichText : public Node {
public:
	struct Run {
		std::string text;
		Color color;
		float size = 24;
		/// The path of a picture that stands in place of a text.
		std::string picture;
		bool operator==(const Run&) const = default;
	};

	RichText();
	~RichText() override;

	/// Replaces everything that is shown.
	void setRuns(std::vector<Run> runs);
	const std::vector<Run>& runs() const { return content; }
	/// The text of all runs, one after another.
	std::string text() const;
	/// Lines break at this width; 0 never breaks.
	void setWrapWidth(float width);
	/// What the lines take, valid right after each change.
	Size textSize() const { return taken; }

	void draw(Renderer& renderer, const DrawState& state) override;

private:
	struct Piece;
	void layOut();

	std::vector<Run> content;
	std::vector<Piece> pieces;
	float wrapWidth = 0;
	Size taken;
};

} // namespace engine
