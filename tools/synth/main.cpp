// Turns the recipe of a sound or a piece of music into an OGG file: synth RECIPE OUT
#include "score.h"
#include <algorithm>
#include <cmath>
#include <cstdio>
#include <fstream>
#include <vorbis/vorbisenc.h>

namespace synth {

// The echo of a room: eight delays of different length that feed each other.
class Room
{
public:
	explicit Room(float seconds)
	{
		const int lengths[] = {1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116};
		for(int i = 0; i < 8; ++i)
		{
			delays[i].resize(lengths[i] * 3 / 2);
			// A sound passes this delay seconds * rate / size times in that many seconds, so this
			// factor brings it down to a thousandth by then, whatever the length of the delay. The
			// first one holds 2335 samples and keeps about .796 a round at 1.6 seconds.
			keep[i] = std::pow(.001f, float(delays[i].size()) / (seconds * rate));
		}
	}

	void Add(float& left, float& right, float share)
	{
		float out[8], sum = 0;
		for(int i = 0; i < 8; ++i)
		{
			dull[i] += .45f * (delays[i][at % delays[i].size()] - dull[i]); // far walls return less treble
			sum += out[i] = dull[i];
		}
		// Taking a quarter of the sum from each of the eight outputs mixes them without changing
		// their total energy, so the fading is left to keep and dull. All outputs must be read
		// before this loop writes, and left and right must still be without echo here.
		for(int i = 0; i < 8; ++i)
			delays[i][at % delays[i].size()] = keep[i] * (out[i] - sum / 4) + (i % 2 ? right : left) * .35f;
		++at;
		left += share * (out[0] + out[2] + out[4] + out[6]);
		right += share * (out[1] + out[3] + out[5] + out[7]);
	}

private:
	std::vector<float> delays[8];
	float keep[8], dull[8] = {};
	size_t at = 0;
};

void AddRoom(Sound& sound, float share, bool loop)
{
	constexpr float seconds = 1.6f;
	const size_t length = sound.sides[0].size(), tail = loop ? 0 : size_t(seconds * rate);
	Room room(seconds);
	// A looping piece first sends its last 3 seconds, or all of it when shorter, through the room
	// and drops the result, as left and right are copies. For other pieces i starts at length and
	// nothing runs.
	for(size_t i = loop ? length - std::min(length, size_t(3 * rate)) : length; i < length; ++i)
	{
		float left = sound.sides[0][i], right = sound.sides[1][i]; // a loop begins with the echo of its end
		room.Add(left, right, share);
	}
	for(auto& side : sound.sides) side.resize(length + tail);
	for(size_t i = 0; i < length + tail; ++i) room.Add(sound.sides[0][i], sound.sides[1][i], share);
}

// Brings the loudest sample to `peak` decibels and cuts off what nobody hears at the end.
void Finish(Sound& sound, float peak, bool loop)
{
	// Starts above zero so that a silent piece causes no division by zero below.
	float loudest = 1e-6f;
	for(const auto& side : sound.sides)
		for(const float sample : side) loudest = std::max(loudest, std::abs(sample));
	size_t end = sound.sides[0].size();
	const auto isSilent = [&](size_t i) {
		return std::max(std::abs(sound.sides[0][i]), std::abs(sound.sides[1][i])) < loudest * .001f;
	};
	while(!loop && end > 1 && isSilent(end - 1)) --end;
	// With a peak of -6 the loudest sample ends at 10^-.3, about .501.
	const float gain = std::pow(10.f, peak / 20) / loudest;
	for(auto& side : sound.sides)
	{
		side.resize(end);
		for(float& sample : side) sample *= gain;
	}
}

void Write(const Sound& sound, const char* path, float quality)
{
	std::ofstream file(path, std::ios::binary);
	vorbis_info info;
	vorbis_info_init(&info);
	if(vorbis_encode_init_vbr(&info, 2, rate, quality) != 0) throw Fault("the encoder does not start");
	vorbis_dsp_state state;
	vorbis_block block;
	vorbis_comment comment;
	ogg_stream_state stream;
	vorbis_analysis_init(&state, &info);
	vorbis_block_init(&state, &block);
	vorbis_comment_init(&comment);
	ogg_stream_init(&stream, 1);

	ogg_page page;
	const auto write = [&](bool flush) {
		while(flush ? ogg_stream_flush(&stream, &page) : ogg_stream_pageout(&stream, &page))
		{
			file.write(reinterpret_cast<char*>(page.header), page.header_len);
			file.write(reinterpret_cast<char*>(page.body), page.body_len);
		}
	};
	ogg_packet headers[3];
	vorbis_analysis_headerout(&state, &comment, &headers[0], &headers[1], &headers[2]);
	for(ogg_packet& header : headers) ogg_stream_packetin(&stream, &header);
	// The headers are flushed so that the sound starts on a fresh page, as Ogg Vorbis demands.
	write(true);

	const size_t length = sound.sides[0].size();
	// The last round has a count of 0, which tells the encoder that the stream ends and lets it
	// hand out what it still holds: 5000 samples go in as 4096, 904 and 0.
	for(size_t at = 0, count = 1; count > 0; at += count)
	{
		count = std::min<size_t>(4096, length - at);
		float** const buffer = vorbis_analysis_buffer(&state, int(count));
		for(int side = 0; side < 2; ++side) std::copy_n(sound.sides[side].begin() + at, count, buffer[side]);
		vorbis_analysis_wrote(&state, int(count));
		while(vorbis_analysis_blockout(&state, &block) == 1)
		{
			vorbis_analysis(&block, nullptr);
			vorbis_bitrate_addblock(&block);
			for(ogg_packet packet; vorbis_bitrate_flushpacket(&state, &packet);) ogg_stream_packetin(&stream, &packet);
			write(false);
		}
	}
	write(true);

	ogg_stream_clear(&stream);
	vorbis_comment_clear(&comment);
	vorbis_block_clear(&block);
	vorbis_dsp_clear(&state);
	vorbis_info_clear(&info);
	// This also catches a file that did not open, as the stream keeps its failed state until here.
	if(!file.flush()) throw Fault(std::string(path) + " cannot be written");
}

}

int main(int count, char** arguments)
try
{
	if(count != 3) throw synth::Fault("synth RECIPE OUT");
	const auto make = [&] {
		const synth::Recipe recipe(arguments[1]);
		const pugi::xml_node root = recipe.Root();
		synth::Sound sound = synth::Score(recipe).Play();
		if(sound.sides[0].empty()) recipe.Fail(root, "makes no sound");
		// The room comes before Finish, because echoes change the loudest sample and their tail is
		// what gets trimmed.
		AddRoom(sound, recipe.Number(root, "room", .15f), root.attribute("loop").as_bool());
		Finish(sound, recipe.Number(root, "peak", -6), root.attribute("loop").as_bool());
		return std::pair(sound, recipe.Number(root, "quality", .4f));
	};
	std::ofstream(arguments[2]).close(); // a recipe at fault leaves an empty file: the game goes on without its sound
	const auto [sound, quality] = make();
	Write(sound, arguments[2], quality);
}
catch(const synth::Fault& fault)
{
	std::fprintf(stderr, "%s\n", fault.what());
	// A Fault after the check of the arguments ends with 0, even one thrown by Write.
	return count == 3 ? 0 : 1;
}
