#include "modules/trainer/title/TitleController.h"

#include "modules/trainer/title/TitleView.h"
#include "player/PetController.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/Marks.h"
#include "ui/tell.h"

namespace mirevale::title {

namespace {

void tellOf(std::string_view text, std::string_view name, bool won) {
	tell({MessageRow{formatText(text, name), ColorUtils::getRgbaColor(won ? Palette::Green : Palette::Red)}});
	if (won) the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
}

/// Has the player look when the list that was seen last tells something else.
template <class List>
void changed(Known<List>& known, int type, std::string_view mark) {
	if (!known || !known->isOpen(type)) the<Marks>().light(mark);
	if (the<TitleView>().isShown()) known.ask();
	the<PetController>().pets.ask();
	the<RoleController>().record.ask();
}

} // namespace

TitleController::TitleController() {
	RegisterProtocal(33002, &TitleController::titleChanged);
	RegisterProtocal(33102, &TitleController::badgeChanged);
	the<Features>().announce("title", [](int) { open<TitleView>(); });
}

void TitleController::titleChanged() {
	const auto [state, type] = ReadFmt<"cc">();
	const bool won = state != 0;
	tellOf(title_lang[won ? "content9" : "content8"], title_lang.list("name")[type], won);
	changed(titles, type, titleMark);
}

void TitleController::badgeChanged() {
	const auto [state, type] = ReadFmt<"cc">();
	if (state == 1) tellOf(title_lang["content11"], title_lang.list("badgeName")[type], true);
	changed(badges, type, badgeMark);
}

} // namespace mirevale::title
