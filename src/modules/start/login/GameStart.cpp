#include "modules/start/login/GameStart.h"

#include "core/ClientCfg.h"
#include "core/CoreEvents.h"
#include "core/Edition.h"
#include "core/GameNet.h"
#include "core/info.h"
#include "core/utils.h"
#include "engine/base/Random.h"
#include "engine/files/Settings.h"
#include "engine/ui/Layouts.h"
#include "launch/MainScene.h"
#include "modules/start/login/versionLabel.h"
#include "sdk/sdkUtils.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/UITools.h"
#include "ui/tell.h"

namespace mirevale::login {

namespace {

constexpr float rowHeight = 60;

/// The channel of development starts.
bool isLocal() { return the<Edition>().channelId() == 11111; }

/// Why a server can't be entered is worth reading.
void explain(const std::string& text) { the<Alert>().showAlert({.content = text, .title = "提  示", .single = true}); }

} // namespace

GameStart::GameStart()
    : ScreenView("login/loginView.xml", {.bar = ScreenFrame::None})
    , fireworks(make<Node>()) {
	list = root->find("servers");
	serverBtn = root->find<Button>("serverBtn");
	loginBtn = root->find<Button>("loginBtn");
	scroll = root->find<ScrollView>("list");
	account = root->find<TextField>("account");
	account->setText(the<Settings>().text("last_login_account"));
	root->find<Label>("version")->setText(versionLabel());
	root->find<Label>("filing")->setText(the<Edition>().filing);
	// Fireworks take the place of the light and the clouds.
	the<MainScene>().stopActions();
	the<MainScene>().background().add(fireworks);
	root->find("pulse")->run(
	    forever(sequence(eased(Ease::SineInOut, scaleTo(0.9, 1.04f)), eased(Ease::SineInOut, scaleTo(0.9, 1)))));

	UITools::initButton(serverBtn, [this] { openList(); });
	UITools::initButton(loginBtn, [this] { logIn(false); });
	UITools::initButton(root->find("switchBtn"), [this] {
		double now = the<Info>().now_time;
		if (now - std::exchange(lastSwitch, now) >= 1) the<sdk::SdkUtils>().sdk().switchAccount();
	});
	UITools::initButton(root->find("closeBtn"), [this] { list->setVisible(false); });
	list->onTouch([this](Node&, TouchPhase phase, Touch& touch) {
		if (phase == TouchPhase::Ended && !list->find("bg")->covers(touch.start)) list->setVisible(false);
	});

	listen(SERVER_LIST_FETCHED, [this] { createServerList(); });
	createServerList();
	const bool first = !std::exchange(the<sdk::SdkUtils>().signedIn, true);
	if (first && the<Edition>().MIREVALE_SDK_TYPE != "appstore" && !isLocal())
		root->after(0.7, [this] { logIn(true); });
}

GameStart::~GameStart() { fireworks->remove(); }

void GameStart::onEnter() {
	ScreenView::onEnter();
	list->setVisible(false);
	account->setVisible(isLocal() || the<Settings>().flag("game_test_account"));
	root->every(0.7, [this] { launchFirework(); });
	root->every(0.3, [this] { showConnecting(); });
}

void GameStart::onExit() {
	root->stopActions();
	fireworks->removeChildren();
	ScreenView::onExit();
}

void GameStart::launchFirework() {
	auto& chance = the<Random>();
	constexpr double frame = 0.13;
	bool large = chance.between(1, 10) % 2 == 1;
	auto firework = UITools::createAnimate(large ? "firework/firework2" : "firework/firework1",
	                                       large ? "firework_" : "firework_0", 0, 15, {.delay = frame}, true);
	firework->setPosition(static_cast<float>(chance.between(1, 640)), static_cast<float>(chance.between(801, 1100)));
	firework->run(sequence(delay(16 * frame), removeSelf()));
	fireworks->add(firework);
}

// ---- The server ----

void GameStart::createServerList() {
	const auto& fetched = the<GetServerList>();
	choice.take(fetched.ServerList);
	auto news = root->find("news");
	news->setVisible(!fetched.NoticeArray.news.empty());
	auto text = news->find<Label>("text");
	text->setText(fetched.NoticeArray.news);
	const float height = text->size().height + 16;
	news->setSize({640, height});
	text->setPosition(320, height / 2);
	showCurrent();
	if (list->visible()) openList();
}

void GameStart::showCurrent() {
	const auto* server = choice.current();
	serverBtn->find<Label>("server")->setText(server ? ServerChoice::label(*server) : "暂无服务器，点此刷新");
}

void GameStart::openList() {
	const auto* current = choice.current();
	if (!current) return the<GetServerList>().fetch();
	list->setVisible(true);
	if (currentRow) currentRow->remove();
	currentRow = addRow(*list, {320, 840}, *current);
	scroll->removeChildren();
	if (choice.servers().size() < ServerChoice::longList)
		showRows();
	else
		showGroups();
	scroll->scrollToStart();
}

void GameStart::showRows() {
	const auto& servers = choice.servers();
	float height = std::max(scroll->size().height, rowHeight * static_cast<float>(servers.size()));
	scroll->setInnerSize({scroll->size().width, height});
	float y = height - rowHeight / 2;
	for (const auto& server : servers) {
		addRow(*scroll, {scroll->size().width / 2, y}, server);
		y -= rowHeight;
	}
}

void GameStart::showGroups() {
	const auto& servers = choice.servers();
	std::vector<ListView::Group> groups;
	for (const auto& group : choice.groups()) {
		auto& shown = groups.emplace_back(ListView::Group{group.title, {}});
		for (const auto* server : group.servers)
			shown.values.push_back(
			    {ServerChoice::label(*server), static_cast<int>(server - servers.data()), colourOf(*server)});
	}
	groupList = ListView::create({
	    .groups = std::move(groups),
	    .callback = [this](const auto& entry, int) { choose(choice.servers()[static_cast<size_t>(entry.id)]); },
	    .callback2 = [this](int open) { placeGroups(open); },
	    .width = 410,
	    .height = 52,
	    .innerWidth = 370,
	    .innerHeight = 48,
	    .normal_skin = "login/newres/choseItem1.png",
	    .select_skin = "login/newres/choseItem2.png",
	});
	scroll->add(groupList);
	placeGroups(1);
}

void GameStart::placeGroups(int open) {
	float height = std::max(scroll->size().height, groupList->getContainSize().height);
	scroll->setInnerSize({scroll->size().width, height});
	groupList->setPosition(scroll->size().width / 2, height - 25);
	scroll->scrollToPercent(open < 4 ? 0 : static_cast<float>(open - 2) * 58 / height * 100);
}

int GameStart::colourOf(const ServerRecord& server) const {
	return &server == choice.current() ? 12 : ServerChoice::colour(server);
}

Ref<Node> GameStart::addRow(Node& parent, Vec2 position, const ServerRecord& server) {
	bool current = &server == choice.current();
	auto row = loadLayout("login/serverItem.xml");
	row->setAnchor({0.5f, 0.5f});
	row->setPosition(position);
	auto button = row->find<Button>("serverItem");
	if (current) button->setPicture("login/newres/choseItem2.png");
	auto label = row->find<Label>("label");
	label->setText(ServerChoice::label(server));
	label->setColor(ColorUtils::getRgbaColor(colourOf(server)));
	auto take = [this, id = server.server_id] {
		if (const auto* chosen = choice.find(id)) choose(*chosen);
	};
	if (current)
		UITools::initPanelButton(button, take);
	else
		UITools::initListTap(button, scroll, take);
	parent.add(row);
	return row;
}

void GameStart::choose(const ServerRecord& server) {
	if (auto reason = ServerChoice::refusal(server); !reason.empty()) return explain(reason);
	choice.choose(server);
	showCurrent();
	list->setVisible(false);
}

// ---- The login ----

void GameStart::logIn(bool automatic) {
	double now = the<Info>().now_time;
	if (now - lastLogin < 1) return;
	lastLogin = now;

	const auto* server = choice.current();
	if (!server) return refuse("请先选择服务器！");
	if (auto reason = ServerChoice::refusal(*server); !reason.empty()) return explain(reason);

	auto& cfg = the<ClientCfg>();
	// Who taps again while the server takes its time means the same login.
	if (isConnecting() && cfg.server_id == server->server_id) return;
	cfg.host = server->host;
	cfg.port = server->port;
	cfg.server_id = server->server_id;
	cfg.server_name = server->server_name;
	choice.remember();
	auto& sdk = the<sdk::SdkUtils>().sdk();
	if (sdk.name() == "LocalSDK") takeTestAccount();
	the<Settings>().flush();

	if (!isLocal() && sdk.isLogin) return the<sdk::SdkUtils>().connectGame();
	if (automatic) sdk.first_login = true;
	sdk.login();
}

void GameStart::showConnecting() {
	loginBtn->setTitle(isConnecting() ? "连接中..." : "进入游戏");
	loginBtn->setBright(!isConnecting());
}

bool GameStart::isConnecting() {
	// A link that is up here still waits for the answers to the login.
	const auto& net = the<GameNet>();
	return net.IsConnecting() || net.IsGameConnected();
}

void GameStart::takeTestAccount() {
	auto typed = Split(account->text(), "?");
	typed.resize(2);
	if (toNumber(typed[1]) > 0) the<Edition>().MIREVALE_SDK_CHANNEL_ID = typed[1];
	the<ClientCfg>().account_id = typed[0].empty() ? "test" : typed[0];
	the<Settings>().setText("last_login_account", typed[0]);
}

} // namespace mirevale::login
