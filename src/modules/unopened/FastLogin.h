#pragma once

#include "core/engine.h"
#include "engine/ui/Button.h"
#include "engine/ui/TextField.h"

namespace mirevale::login {

/// A panel for development that connects to a server of the<ClientCfg>() without a platform. No screen opens it:
/// whoever wants it puts it on a layer.
class FastLogin : public Node {
public:
	FastLogin();

private:
	void choose(int server);
	void logIn();

	/// Counted from 1.
	int chosen;
	Ref<Node> servers;
	Ref<Button> serverBtn;
	Ref<TextField> account;
};

} // namespace mirevale::login
