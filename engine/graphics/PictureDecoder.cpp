#include "engine/graphics/PictureDecoder.h"

namespace engine {

void PictureDecoder::Job::decode() {
	std::call_once(once, [this] {
		image = Image::decode(content, sharpness);
		content = {};
	});
}

std::optional<Image> PictureDecoder::Job::take() {
	decode();
	return std::exchange(image, std::nullopt);
}

Ref<PictureDecoder::Job> PictureDecoder::begin(std::string content, float pixelsPerUnit) {
	auto job = make<Job>(std::move(content), pixelsPerUnit);
	{
		std::lock_guard guard(lock);
		waiting.push_back(job);
	}
	more.notify_one();
	return job;
}

void PictureDecoder::work(const std::stop_token& stop) {
	while (true) {
		Ref<Job> job;
		{
			std::unique_lock guard(lock);
			if (!more.wait(guard, stop, [this] { return !waiting.empty(); }) || stop.stop_requested()) return;
			job = waiting.front().lock();
			waiting.pop_front();
		}
		if (job) job->decode();
	}
}

} // namespace engine
