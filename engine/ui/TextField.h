#pragma once

#include "engine/base/Utf8.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Panel.h"

namespace engine {

/// A text that the player types, also with an input method. A tap puts the caret there and starts typing; the return
/// key, Escape or a touch elsewhere ends it. Anchored in its middle.
class TextField : public Node {
public:
	explicit TextField(Size size = {}, std::string picture = {});

	/// What stands there; a single line without the blanks around it, which come with what is pasted.
	std::string text() const { return multiline ? content : std::string(trimmed(content)); }
	/// Sets the text by code: limits hold only for what is typed, and no listener is told.
	void setText(std::string text);
	/// The same with a text that the player may want another for: the first tap selects all of it.
	void propose(std::string text);
	/// What stands there in its own colour while the field is empty.
	void setPlaceholder(std::string text);
	void setPlaceholderColor(Color color);
	void setFontSize(float size);
	void setColor(Color color);

	/// The most characters that can be typed; 0 is no limit.
	void setLimit(int characters) { limit = characters; }
	/// Shows dots in place of what is typed.
	void setSecret(bool secret);
	void setDigitsOnly(bool only) { digitsOnly = only; }
	/// Breaks the text into lines that fill the field from its top; the return key then starts a new one.
	void setMultiline(bool multiline);

	/// The ground of the field.
	void setPicture(std::string path) { ground.setPath(std::move(path)); }
	void setSlices(Insets insets) { ground.setSlices(insets); }
	/// The space around the text.
	void setPadding(float padding);
	void setSize(Size size) override;

	/// Starts typing here, as a tap does.
	void edit();
	/// Tells when the player has changed the text; what an input method still composes doesn't count.
	void onChange(std::function<void()> newListener) { changed = std::move(newListener); }
	/// Tells of the return key. Typing has ended then; edit() goes on with it.
	void onReturn(std::function<void()> newListener) { returned = std::move(newListener); }

	void draw(Renderer& renderer, const DrawState& state) override;

protected:
	void touched(TouchPhase phase, Touch& touch) override;
	void typed(std::string_view text) override;
	void composing(std::string_view text) override;
	void keyPressed(int key) override;
	void focusChanged(bool has) override;

private:
	/// A line of what is shown, as places in its text.
	struct Line {
		size_t begin, end;
	};

	bool accepts(std::string_view letter) const;
	void layOut();
	void breakLines();
	/// The width of a part of the shown text.
	float widthOf(size_t begin, size_t end);
	size_t lineOf(size_t letter) const;
	/// The letter of the shown text that begins nearest to a point of a line.
	size_t nearest(size_t line, float x);
	/// Marks the whole text: what is typed next takes its place.
	void selectAll();
	/// Puts the caret before a letter of the shown text.
	void moveTo(size_t shownLetter);
	void erase(size_t from, size_t to);

	std::string content, composed, placeholder;
	/// Where typing goes on, as a byte of the content.
	size_t caret = 0;
	/// The text as it is shown: with dots for letters, and with what is being composed.
	std::string shown;
	size_t shownCaret = 0;
	std::vector<Line> lines;
	/// How far the text is pushed to the left and up so that the caret is seen.
	Vec2 pushed;

	int limit = 0;
	bool secret = false, digitsOnly = false, multiline = false, typing = false, proposed = false, selected = false;
	float padding = 12, lineHeight = 1;
	/// When the text or the caret changed last; the caret blinks from then on.
	double typedAt = 0;
	Color color, placeholderColor{130, 145, 160};

	Picture ground;
	Label ruler;
	Ref<Panel> window, selection, mark, underline;
	Ref<Label> label;
	std::function<void()> changed, returned;
};

} // namespace engine
