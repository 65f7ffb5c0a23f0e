#include "modules/start/login/CreateRole.h"

#include "config/NameParts.h"
#include "engine/base/Random.h"
#include "launch/GameContrl.h"
#include "launch/MainScene.h"
#include "modules/start/login/LoginController.h"
#include "modules/start/login/login_lang.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"

namespace mirevale::login {

namespace {

constexpr int jobs = 2;

/// Where the portrait of a job stands.
Vec2 placeOf(int job) { return job == 1 ? Vec2{336, 649} : Vec2{310, 663}; }

} // namespace

CreateRole::CreateRole()
    : ScreenView("login/creatRole.xml", {.bar = ScreenFrame::None}) {
	portrait = root->find<Picture>("portrait");
	name = root->find<TextField>("name");
	for (int i = 1; i <= jobs; ++i)
		UITools::initButton(root->find("job" + std::to_string(i)), [this, i] { choose(i); });
	UITools::initButton(root->find("dice"), [this] { proposeName(); });
	UITools::initButton(root->find("confirm"), [this] { confirm(); });
	UITools::initButton(root->find("backBtn"), [] { the<GameContrl>().logout(); });
	job = the<Random>().between(1, jobs);
	portrait->setPosition(placeOf(job));
	showJob();
	proposeName();
}

void CreateRole::onEnter() {
	the<MainScene>().changeScene("scene4");
	ScreenView::onEnter();
}

void CreateRole::choose(int newJob) {
	if (job == newJob) return;
	job = newJob;
	showJob();
	portrait->stopActions();
	portrait->setPosition(placeOf(job) + Vec2{job == 1 ? -320.f : 320.f, 0});
	portrait->run(eased(Ease::SineOut, moveTo(0.4, placeOf(job))));
	proposeName();
}

void CreateRole::showJob() {
	portrait->setPath(fmt::format("role/role{}.png", job));
	for (int i = 1; i <= jobs; ++i)
		root->find("job" + std::to_string(i))
		    ->setTint(ColorUtils::getRgbaColor(i == job ? Palette::White : Palette::Grey));
	auto strengths = login_lang.list("job").list(job)[2];
	root->find<Label>("strengths")->setText(fmt::format("{}\n{}", login_lang["content5"], strengths));
}

void CreateRole::proposeName() {
	name->propose(the<Random>().pick(Config::NameCommon).text + the<Random>().pick(Config::NameMan).text);
}

void CreateRole::confirm() {
	if (name->text().empty()) return;
	the<LoginController>().createRole(job, job, name->text());
}

} // namespace mirevale::login
