#include "modules/daily/signIn/FiveRegisterController.h"

#include "modules/daily/signIn/FiveRegisterView.h"
#include "ui/Features.h"
#include "ui/HomeEvents.h"
#include "ui/Marks.h"

namespace mirevale::signIn {

FiveRegisterController::FiveRegisterController() {
	the<Features>().announce("signIn", [](int) { open<FiveRegisterView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) gifts.ask();
	});
	follows(gifts, [](const FiveRegisterVo& now) { the<Marks>().light("daily.signIn", now.hasNews()); });
}

} // namespace mirevale::signIn
