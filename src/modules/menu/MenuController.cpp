/*
 * Writes a log line on entering and on leaving; the number passed to onEnter goes unread.
 */
#include "modules/menu/MenuController.h"

namespace mirevale::menu {

void MenuController::onEnter(int) { log("MenuController.onEnter is not there yet."); }
void MenuController::onExit() { log("MenuController.onExit is not there yet."); }

} // namespace mirevale::menu
