#include "engine/graphics/PictureMaker.h"

#include "engine/base/Errors.h"
#include "engine/base/ThreadSingletons.h"
#include "engine/graphics/Pictures.h"

namespace engine {

bool PictureMaker::Job::begin() {
	State expected = State::Waiting;
	return state.compare_exchange_strong(expected, State::Begun);
}

void PictureMaker::Job::make() {
	the<Errors>().guard([this] { image = the<Pictures>().image(path, pixelsPerUnit); });
	state = State::Done;
	state.notify_all();
}

std::optional<Image> PictureMaker::Job::take() {
	if (begin()) state = State::Done;
	state.wait(State::Begun);
	return std::exchange(image, std::nullopt);
}

PictureMaker::PictureMaker() {
	// The main thread and the system need a core too.
	unsigned count = std::clamp(std::thread::hardware_concurrency() / 2, 1u, 2u);
	for (unsigned i = 0; i < count; ++i) threads.emplace_back([this](const std::stop_token& stop) { work(stop); });
}

void PictureMaker::furnish(std::function<void()> function) {
	std::lock_guard guard(lock);
	furnishing = engine::make<std::function<void()>>(std::move(function));
}

Ref<PictureMaker::Job> PictureMaker::begin(std::string path, float pixelsPerUnit) {
	auto job = engine::make<Job>(std::move(path), pixelsPerUnit);
	{
		std::lock_guard guard(lock);
		unseen.push_back(job);
	}
	more.notify_one();
	return job;
}

void PictureMaker::hurry(const Ref<Job>& job) {
	{
		std::lock_guard guard(lock);
		seen.push_back(job);
	}
	more.notify_one();
}

void PictureMaker::work(const std::stop_token& stop) {
	std::unique_ptr<ThreadSingletons> own;
	Ref<std::function<void()>> furnished;
	while (true) {
		Ref<Job> job;
		Ref<std::function<void()>> wanted;
		{
			std::unique_lock guard(lock);
			auto any = [this] { return !seen.empty() || !unseen.empty(); };
			if (!more.wait(guard, stop, any) || stop.stop_requested()) return;
			auto& next = seen.empty() ? unseen : seen;
			job = next.front().lock();
			next.pop_front();
			wanted = furnishing;
		}
		if (!job || !job->begin()) continue;
		if (furnished != wanted) {
			own.reset();
			own = std::make_unique<ThreadSingletons>();
			(*wanted)();
			furnished = wanted;
		}
		job->make();
	}
}

} // namespace engine
