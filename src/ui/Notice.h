#pragma once

#include "core/engine.h"
#include "engine/scene/Picture.h"

#include <deque>
#include <string>

namespace mirevale {

class RichLabel;

/// The board near the top of the screen for announcements to everybody: it unfolds, shows its lines one after another
/// and folds away.
class Notice : public Transient {
public:
	Notice();
	~Notice();

	/// Adds a line in markup. Only the newest stay when many wait.
	void showMsg(std::string markup);

private:
	enum State { Hidden, Unfolding, Showing, Folding };

	void enter(State next);
	void unfold();
	void show();
	void showNext();
	void fold();

	State state = Hidden;
	std::deque<std::string> string_list;
	Ref<Picture> node;
	Ref<RichLabel> label;
};

} // namespace mirevale
