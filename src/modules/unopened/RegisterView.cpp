/*
 * Runs the pages for login, registration, changing a password, a forgotten password and binding a
 * phone. Input is checked here and handed to the account service, whose events bring the screen
 * back to the login page. ClientCfg carries the name and password between the pages and the
 * service, and the settings remember the name alone.
 */
#include "modules/unopened/RegisterView.h"

#include "core/ClientCfg.h"
#include "core/Edition.h"
#include "core/info.h"
#include "engine/base/Loop.h"
#include "engine/files/Settings.h"
#include "engine/ui/Button.h"
#include "modules/start/login/versionLabel.h"
#include "modules/unopened/Advert.h"
#include "sdk/AccountEvents.h"
#include "sdk/AccountService.h"
#include "sdk/sdkUtils.h"
#include "ui/UITools.h"
#include "ui/tell.h"

namespace mirevale::login {

namespace {

constexpr auto accountNameKey = "login_account_name";

// Lengths are counted in bytes, which equal characters here, since only ASCII letters, digits and
// the underscore pass. With 6 to 12 allowed, "ab_123" passes, while "ab 123" and "ab_12" fail.
bool isPlain(const std::string& text, size_t shortest, size_t longest) {
	auto belongs = [](char c) {
		return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '_';
	};
	return text.size() >= shortest && text.size() <= longest && std::all_of(text.begin(), text.end(), belongs);
}

} // namespace

RegisterView::RegisterView()
    : ScreenView("login/registerView.xml", {.bar = ScreenFrame::None}) {
	root->find<Label>("version")->setText(versionLabel());
	auto on = [&](int page, const char* button, std::function<void()> action) {
		UITools::initButton(panels[static_cast<size_t>(page)]->find(button), std::move(action));
	};
	// The panels must be found before any button is wired, because on() looks the buttons up in
	// them.
	for (int page = Login; page <= pages; ++page) {
		panels[static_cast<size_t>(page)] = root->find("page" + std::to_string(page));
		if (page != Login) on(page, "back", [this] { open(Login); });
	}
	on(Login, "login", [this] { logIn(); });
	on(Login, "toRegister", [this] { open(Registration); });
	on(Login, "toChange", [this] { open(Change); });
	on(Login, "toForgotten", [this] { open(Forgotten); });
	on(Login, "toBind", [this] { open(Bind); });
	on(Registration, "register", [this] { registerAccount(false); });
	on(Registration, "quick", [this] { registerAccount(true); });
	on(Change, "change", [this] { changePassword(); });
	on(Forgotten, "code", [this] { askCode(Forgotten, "reset"); });
	on(Forgotten, "set", [this] {
		if (filled(Forgotten, "请输入完整信息") && service())
			service()->getPassword(text(Forgotten, "phone"), text(Forgotten, "new"), text(Forgotten, "number"));
	});
	on(Bind, "code", [this] { askCode(Bind, "bind"); });
	on(Bind, "bind", [this] {
		if (filled(Bind, "请输入完整信息") && service())
			service()->bindTel(text(Bind, "phone"), text(Bind, "account"), text(Bind, "number"));
	});

	auto& cfg = the<ClientCfg>();
	// The remembered name wins; the configured one is the fallback.
	cfg.AccountName = the<Settings>().text(accountNameKey, cfg.AccountName);
	field(Login, "account")->setText(cfg.AccountName);
	auto empty = [this](int page, std::initializer_list<const char*> names) {
		for (auto name : names) field(page, name)->setText("");
	};
	// The quick registration leaves its name and password in ClientCfg; they are copied into the
	// fields for the player to see.
	listen(sdk::AccountEvents::ONEKEY_REGISTER, [this] {
		field(Registration, "account")->setText(the<ClientCfg>().AccountName);
		field(Registration, "password")->setText(the<ClientCfg>().PassWord);
	});
	// Captures by value because the local helper empty is gone when the event comes, long after
	// the constructor.
	listen(sdk::AccountEvents::REGISTER_SUCCESS, [=, this] {
		empty(Registration, {"account", "password"});
		returnToLogin();
	});
	listen(sdk::AccountEvents::CHANGE_PSD, [=, this] {
		empty(Change, {"new", "again"});
		returnToLogin();
	});
	listen(sdk::AccountEvents::BIND_SUCCESS, [=, this] {
		empty(Bind, {"account", "phone", "number"});
		// Opens the page directly, so the login fields and the remembered name stay as they were.
		open(Login);
	});
	open(Login);
	// It lies above this screen, which isn't open yet.
	if (the<Edition>().MIREVALE_EXAMINE) the<Loop>().callLater([] { mirevale::open<Advert>(); });
}

// Gives null when the current platform has no account service, so each caller tests it first.
sdk::AccountService* RegisterView::service() { return dynamic_cast<sdk::AccountService*>(&the<sdk::SdkUtils>().sdk()); }

Ref<TextField> RegisterView::field(int page, const std::string& name) {
	return panels[static_cast<size_t>(page)]->find<TextField>(name);
}

void RegisterView::open(int page) {
	// Tapping for the page that is already open neither refills its fields nor repeats the
	// animation.
	if (page == shown) return;
	shown = page;
	const auto& cfg = the<ClientCfg>();
	// Known values are filled in only when there are any, so an empty one doesn't wipe what was
	// typed.
	if (!cfg.AccountName.empty() && (page == Change || page == Bind)) field(page, "account")->setText(cfg.AccountName);
	if (!cfg.PassWord.empty() && page == Change) field(page, "old")->setText(cfg.PassWord);
	for (int i = Login; i <= pages; ++i) panels[static_cast<size_t>(i)]->setVisible(i == page);
	auto& panel = panels[static_cast<size_t>(page)];
	// The page starts at 0.6 of its size and grows to full size in 0.2 seconds.
	panel->setScale(0.6f);
	panel->run(scaleTo(0.2, 1));
}

bool RegisterView::filled(int page, const std::string& complaint) {
	// Looks for the first empty text field anywhere in the panel. A field added to the layout
	// therefore becomes compulsory without a change here.
	bool empty = panels[static_cast<size_t>(page)]->search([](const Node& node) {
		auto* typed = dynamic_cast<const TextField*>(&node);
		return typed && typed->text().empty();
	}) != nullptr;
	if (empty) refuse(complaint);
	return !empty;
}

void RegisterView::logIn() {
	if (!filled(Login, "账号或密码不能为空")) return;
	auto& cfg = the<ClientCfg>();
	// getTicket() is handed nothing, so the name and password must stand in ClientCfg before it is
	// called.
	cfg.AccountName = text(Login, "account");
	cfg.PassWord = text(Login, "password");
	the<Settings>().setText(accountNameKey, cfg.AccountName);
	if (service()) service()->getTicket();
}

void RegisterView::registerAccount(bool quick) {
	std::string account = text(Registration, "account"), password = text(Registration, "password");
	// The quick way lets the service choose the account only if a field is empty. With both
	// filled, it goes on like an ordinary registration.
	if (quick && (account.empty() || password.empty())) {
		if (service()) service()->oneKeyReg();
		return;
	}
	if (!filled(Registration, "账号或密码不能为空")) return;
	// The account takes 6 to 12 characters, the password 6 to 18.
	if (!isPlain(account, 6, 12) || !isPlain(password, 6, 18)) return refuse("账号或密码不符合规范!");
	the<ClientCfg>().AccountName = account;
	the<ClientCfg>().PassWord = password;
	if (service()) service()->registerAccount();
}

void RegisterView::changePassword() {
	if (!filled(Change, "请输入完整信息")) return;
	if (text(Change, "new") != text(Change, "again")) return refuse("两次输入密码不一样");
	if (service()) service()->resetPsd(text(Change, "account"), text(Change, "old"), text(Change, "new"));
}

void RegisterView::askCode(int page, const std::string& kind) {
	constexpr int pause = 60;
	// Each page has its own waiting time, so a code asked for a forgotten password doesn't hold up
	// one for binding.
	auto& next = codeAt[static_cast<size_t>(page)];
	double now = the<Info>().now_time;
	// After a request at second 1000, taps do nothing until 1060.
	if (now < next) return;
	// Tested before the wait begins, so a forgotten number doesn't cost the player a minute.
	if (text(page, "phone").empty()) return refuse("请输入正确手机号码");
	next = now + pause;
	UITools::btnShowCD(*panels[static_cast<size_t>(page)]->find<Button>("code"), pause);
	if (service()) service()->getCheckCode(text(page, "phone"), kind);
}

void RegisterView::returnToLogin() {
	const auto& cfg = the<ClientCfg>();
	open(Login);
	// Set after open(), which fills in nothing for the login page. The values come from ClientCfg
	// as it stands when the event arrives, and the name is remembered for the next start.
	field(Login, "account")->setText(cfg.AccountName);
	field(Login, "password")->setText(cfg.PassWord);
	the<Settings>().setText(accountNameKey, cfg.AccountName);
}

} // namespace mirevale::login
