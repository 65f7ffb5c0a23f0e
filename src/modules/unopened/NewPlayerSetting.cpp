/*
 * Shows the tip of the given number in an alert, which receives the callback; numbers above 1
 * return without calling it.
 */
#include "modules/unopened/NewPlayerSetting.h"

#include "player/other_lang.h"
#include "ui/AlertView.h"
#include "ui/richRows.h"

namespace mirevale::NewPlayerSetting {

void firstOpenHandler(int id, std::function<void()> done) {
	if (id > 1) return;
	the<AlertView>().showAlertView(richRows(other_lang.list("firstOpen").page(id)), std::move(done));
}

} // namespace mirevale::NewPlayerSetting
