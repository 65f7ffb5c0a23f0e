#include "engine/graphics/PictureMaker.h"

#include "engine/base/Errors.h"
#include "engine/base/StepWatch.h"
#include "engine/base/ThreadSingletons.h"
#include "engine/graphics/Pictures.h"
#include "engine/graphics/Renderer.h"

namespace engine {

bool PictureMaker::Job::begin() {
	State expected = State::Waiting;
	return state.compare_exchange_strong(expected, State::Begun);
}

void PictureMaker::Job::make() {
	// An error spoils only this picture.
	the<Errors>().guard([this] {
		auto image = the<Pictures>().image(path, pixelsPerUnit);
		if (!image) return;
		image->setSize(shown);
		StepWatch::Work work("upload", path);
		texture = the<Renderer>().upload(*image);
		pixels = static_cast<double>(image->width()) * image->height();
	});
	state = State::Done;
	state.notify_all();
}

Ref<Texture> PictureMaker::Job::take() {
	if (begin()) make();
	state.wait(State::Begun);
	return std::exchange(texture, nullptr);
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

void PictureMaker::begin(const Ref<Job>& job) {
	{
		std::lock_guard guard(lock);
		unseen.push_back(job);
	}
	more.notify_one();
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
