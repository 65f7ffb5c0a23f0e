#include "localserver/LocalServer.h"

#include "core/Services.h"
#include "engine/base/Clock.h"
#include "engine/base/Errors.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/files/Json.h"
#include "localserver/Game.h"
#include "localserver/web/WebServices.h"

namespace localserver {

LocalServer::LocalServer(Options options)
    : theGame(std::make_unique<Game>(std::move(options)))
    , web(std::make_unique<WebServices>(theGame->options, theGame->port()))
    , turns(engine::the<engine::Loop>().everyTurn([this] { update(); })) {
	web->onOrder([this](const Order& order) { return credit(*theGame, order); });
}

LocalServer::~LocalServer() = default;

void LocalServer::update() {
	auto& errors = engine::the<engine::Errors>();
	errors.guard([this] { theGame->update(); });
	errors.guard([this] { web->update(); });
}

std::string LocalServer::services() const { return web->address(); }
int LocalServer::port() const { return theGame->port(); }
const std::string& LocalServer::loginKey() const { return theGame->loginKey; }
const std::string& LocalServer::packageKey() const { return web->packageKey(); }
Faults& LocalServer::faults() { return theGame->faults; }

namespace {

/// What a second client needs to know, in a file that only the user can read.
struct Invitation {
	std::string services, loginKey, packageKey;
	/// How many seconds the server's calendar is ahead of the system's.
	double ahead = 0;
	FIELDS(services, loginKey, packageKey, ahead);
	void accept() const {
		auto& known = engine::the<mirevale::Services>();
		known.useAll(services);
		known.setLoginKey(loginKey);
		known.setPackageKey(packageKey);
	}
};
std::filesystem::path invitationIn(const std::filesystem::path& folder) { return folder / "invitation.json"; }

} // namespace

LocalServer& serveClient(Options options) {
	const auto folder = options.folder;
	auto& server = engine::Singletons::current().put(std::make_unique<LocalServer>(std::move(options)));
	const Invitation invitation{server.services(), server.loginKey(), server.packageKey(),
	                            server.game().now() - engine::Clock().now()};
	invitation.accept();
	if (!folder.empty()) engine::Files::writeSafely(invitationIn(folder), engine::toJson(invitation));
	return server;
}

bool joinServer(const std::filesystem::path& folder) {
	Invitation invitation;
	auto text = engine::Files::readFile(invitationIn(folder));
	if (!text || !engine::fromJson(*text, invitation)) return false;
	invitation.accept();
	// A login counts at the server's own time only.
	engine::the<engine::Clock>().setSource([ahead = invitation.ahead] { return engine::Clock().now() + ahead; },
	                                       [] { return engine::Clock().steady(); });
	return true;
}

} // namespace localserver
