#pragma once

#include "engine/scene/Picture.h"
#include "modules/pets/codex/CodexTeam.h"
#include "pieces/GuardianFigure.h"
#include "ui/PopupView.h"

#include <array>

namespace mirevale::codex {

/// A card that tells of one pet or guardian. open<MorvCodexDetail>(kind, index) opens the catalogue there: a finger or
/// the buttons turn the carousel from page to page. A member of a team stands alone: open<MorvCodexDetail>(member).
class MorvCodexDetail : public PopupView {
public:
	MorvCodexDetail();

	void setInfo(Kind newKind, size_t index);
	void setInfo(const CodexMember& member);
	void onEnter() override;

private:
	/// Somebody on the carousel: a pet on its platform, or a guardian that floats; dark shapes until they are met.
	struct Figure {
		Ref<Node> node;
		Ref<Picture> base, creature, question;
		Ref<GuardianFigure> guardian;
		/// The page that it shows.
		int page = -1;
	};

	/// Puts the present page in front at once.
	void showPage();
	void drag(TouchPhase phase, Touch& touch);
	/// Goes on by a page or back, or to the present one; at the ends it springs back.
	void turn(int direction);
	/// Turns the carousel so that this page is in front; between two whole ones it is on its way.
	void scrollPages(float page);
	void showFigure(Figure& figure, int page);
	void showText();
	void get();

	Kind kind = Pets;
	std::vector<CodexEntry> list;
	/// The page in front, and where the carousel stands now.
	int currIndex = 0;
	float turned = 0;
	std::array<Figure, 5> figures;
	/// From the start of a turn to its end.
	bool touchProtect = false;
	/// Whether a finger holds the carousel.
	bool begun = false;
};

} // namespace mirevale::codex
