#pragma once

#include "base/BaseController.h"
#include "modules/skill/SkillModel.h"
#include "utils/UITools.h"

namespace mirevale::skill {

/// The skills that the trainer's pets use in battle, and the inscriptions that raise them: these are drawn, merged,
/// disposed of for chips and had for chips.
class SkillController : public Controller<SkillController> {
public:
	SkillController();

	/// Opens the library, the study screen, or the raise of the skill that an inscription belongs to; each tells a
	/// player for whom it isn't open why.
	void onEnter();
	void openStudyView();
	void openLearnView(int inscription);

	void getSkillInfo() { AskGame(14000); }
	void getInscriptionData() { AskGame(14002); }
	/// Raises a skill, told by the id that it has now.
	void upgrade(int skill) { SendFmtToGame<"i">(14001, skill); }
	/// Draws for the first price or free, or for the second.
	void buyInscription(int kind);
	/// Whether the player knows what the next draw costs: the prices have arrived since the last one.
	bool canDraw() const { return model.studyInfo && !priceUnknown; }
	void mergeInscription(const std::vector<int>& inscriptions) { sendItems(14004, inscriptions); }
	void decompose(const std::vector<int>& inscriptions) { sendItems(14005, inscriptions); }
	void exchange(int skill);

	/// Whether the bag holds the inscription of a skill's next level; whether the role's level allows the skill, too.
	static bool isHaveInscript(int skill);
	static bool isCanLearnedBySkillID(int skill);
	/// Whether that is so for any skill of an element.
	bool isCanLearnedByKind(int element) const;

	void onReconnect() override;

	SkillModel model;

private:
	void response14000();
	void response14001();
	void response14002();
	void response14003();
	void response14004();
	void response14005();
	void response14006();

	/// Reads the result code of a reply: whether it is 1. The player is told about any other, and for some of what may
	/// be lacking, where to get it. The bag is asked for anew.
	bool granted(std::initializer_list<UITools::Lack> leads = {});
	/// Names inscriptions of the bag by the stacks that they lie in.
	void sendItems(int messageId, const std::vector<int>& inscriptions);
	void setChips(int count);
	/// Lights the marks of all that can be learned or drawn free.
	void updateSignTip();

	/// The skills whose inscriptions are being exchanged.
	Pending<int> exchanges;
	/// Whether a raise succeeded that the skills haven't shown yet.
	bool raised = false;
	/// The request of the latest draw; prices that come before its answer don't know the next one.
	uint64_t drawRequest = 0;
	bool priceUnknown = false;
};

} // namespace mirevale::skill
