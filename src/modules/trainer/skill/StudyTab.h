#pragma once

#include "core/EventSystem.h"
#include "engine/ui/Layouts.h"
#include "ui/fillWith.h"

namespace mirevale::skill {

/// One of the tabs of the study screen, made of its layout when it is first chosen.
class StudyTab : public Node, public Listener {
public:
	explicit StudyTab(const char* layout) { fillWith(*this, loadLayout(layout)); }

	/// The tab was chosen, or the screen was opened on it.
	virtual void onEnter() {}
};

} // namespace mirevale::skill
