#include "ui/BaseController.h"

#include "ui/tell.h"

namespace mirevale {

BaseController::~BaseController() {
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

bool BaseController::succeeded(const TextTable& texts, std::string_view results) {
	constexpr int success = 1;
	const int code = ReadFmt<"c">();
	if (code == success) return true;
	refuse(texts.list(results)[code]);
	return false;
}

} // namespace mirevale
