#include "modules/skill/SkillController.h"

namespace mirevale::skill {

void SkillController::onEnter() { log("SkillController.onEnter is not there yet."); }
void SkillController::openStudyView() { log("SkillController.openStudyView is not there yet."); }

} // namespace mirevale::skill
