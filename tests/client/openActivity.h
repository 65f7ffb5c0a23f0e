#pragma once

#include "localserver/activities/activity/Calendar.h"
#include "tests/support/GameClient.h"
#include "ui/Features.h"

/// Has an activity run now, whatever the calendar says, and opens it in the hub.
inline void openActivity(GameClient& client, int type) {
	localserver::openActivity(client.server().game(), type);
	// A list that is on its way doesn't know it yet.
	client.pass(1);
	mirevale::the<mirevale::Features>().open("activity", type);
	client.pass(1.5);
}
