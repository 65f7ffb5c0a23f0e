#pragma once

#include "engine/base/Ref.h"
#include "engine/graphics/Image.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <string>
#include <thread>

namespace engine {

/// Decodes picture files beside the main thread, one after another.
class PictureDecoder {
public:
	/// A picture on its way. One that nobody holds any more is left out.
	class Job {
	public:
		Job(std::string fileContent, float pixelsPerUnit)
		    : content(std::move(fileContent))
		    , sharpness(pixelsPerUnit) {}
		/// The picture, which can be taken once; nothing when it can't be decoded. One that is begun is waited for, any
		/// other is decoded here and now.
		std::optional<Image> take();

	private:
		friend class PictureDecoder;
		void decode();

		std::once_flag once;
		std::string content;
		float sharpness;
		std::optional<Image> image;
	};

	Ref<Job> begin(std::string content, float pixelsPerUnit);

private:
	void work(const std::stop_token& stop);

	std::mutex lock;
	std::condition_variable_any more;
	std::deque<std::weak_ptr<Job>> waiting;
	/// The last member: its end waits for the work on the others.
	std::jthread thread{[this](const std::stop_token& stop) { work(stop); }};
};

} // namespace engine
