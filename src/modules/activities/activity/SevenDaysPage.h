#pragma once

#include "modules/activities/activity/ActivityPage.h"
#include "pieces/PrizeList.h"

namespace mirevale::activity {

/// Gifts for seven days of logins, and for the tasks of these days.
class SevenDaysPage : public ActivityPage {
public:
	SevenDaysPage();

private:
	enum Tab { Logins = 1, Tasks };

	struct Login {
		void read(engine::MessageReader& message);
		int id = 0, state = 0;
		std::vector<BaseGoods> goods;
	};
	struct LoginGifts {
		void read(engine::MessageReader& message);
		int begin = 0, end = 0;
		std::vector<Login> list;
	};
	struct Task {
		enum { Running = 1, Done };
		void read(engine::MessageReader& message);
		int id = 0, prize = 0, state = 0, step = 0, steps = 0;
		std::string text;
		std::vector<BaseGoods> goods;
	};
	struct TaskGifts {
		void read(engine::MessageReader& message);
		int seconds = 0;
		std::vector<Task> list;
	};

	void choose(int tab);
	void showLogins(const LoginGifts& now);
	void showTasks(const TaskGifts& now);
	/// Shows the prizes of a tab, and marks it while something waits.
	void showPrizes(Tab tab, std::vector<Prize> all);

	Known<LoginGifts> logins{36500, activity_lang};
	Known<TaskGifts> tasks{36502, activity_lang};
	PrizeList loginList, taskList;
};

} // namespace mirevale::activity
