#include "modules/chat/ChatController.h"

namespace mirevale::chat {

void ChatController::onEnter() { log("ChatController.onEnter is not there yet."); }
void ChatController::clean() { log("ChatController.clean is not there yet."); }
void ChatController::request11001() { log("ChatController.request11001 is not there yet."); }

} // namespace mirevale::chat
