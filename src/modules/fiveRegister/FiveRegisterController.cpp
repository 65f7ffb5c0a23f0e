#include "modules/fiveRegister/FiveRegisterController.h"

#include "common/Features.h"
#include "common/Marks.h"
#include "modules/fiveRegister/FiveRegisterView.h"
#include "modules/mainUI/HomeEvents.h"

namespace mirevale::fiveRegister {

FiveRegisterController::FiveRegisterController() {
	the<Features>().announce("fiveRegister", [](int) { open<FiveRegisterView>(); });
	listen(HOME_OPENED, [this](bool first) {
		if (first) gifts.ask();
	});
	follows(gifts, [](const FiveRegisterVo& now) { the<Marks>().light("fiveRegister_new", now.hasNews()); });
}

} // namespace mirevale::fiveRegister
