#pragma once

namespace mirevale {

/// Derive from it to be told when a login ends. Whatever keeps something of one account forgets it then: the next
/// player on this device may be another one.
class AccountBound {
public:
	AccountBound();
	virtual ~AccountBound();
	AccountBound(const AccountBound&) = delete;
	AccountBound& operator=(const AccountBound&) = delete;

	/// The login ended: forget everything of that account and stop what runs.
	virtual void onLoginEnd() {}
};

} // namespace mirevale
