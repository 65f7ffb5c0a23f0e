#include "localserver/LocalServer.h"

#include "core/Services.h"
#include "engine/base/Errors.h"
#include "engine/base/Loop.h"
#include "engine/base/Singletons.h"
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

LocalServer& serveClient(Options options) {
	auto& server = engine::Singletons::current().put(std::make_unique<LocalServer>(std::move(options)));
	auto& services = engine::the<mirevale::Services>();
	services.useAll(server.services());
	services.setLoginKey(server.loginKey());
	services.setPackageKey(server.packageKey());
	return server;
}

} // namespace localserver
