#pragma once

#include "engine/scene/Label.h"
#include "ui/BaseView.h"

#include <functional>
#include <vector>

namespace mirevale::login {

/// The two short stories of a new player, told line by line on a dark screen: one before the first battle, one after
/// it.
class LoginDarkView : public BaseView {
public:
	LoginDarkView();

	/// Tells story 1 or 2 and then calls back, once. A tap goes on to the next line.
	void setInfo(int story, std::function<void()> done);
	/// Ends the story without calling back.
	void onExit() override;

private:
	/// Shows the next line and then one after another.
	void goOn();
	void step();

	std::function<void()> back;
	std::vector<Ref<Label>> lines;
	size_t next = 0;
};

} // namespace mirevale::login
