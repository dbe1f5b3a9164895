/*
 * Keeps two consent flags in memory and in a small file of fixed layout. Save builds the full
 * bytes from the flags; Load parses nothing but builds the same bytes for possible pairs of flags
 * and compares them with the file.
 */
#include "start/consent_data.h"
#include "engine/saves/game_path.h"
#include "host/device/device.h"
#include "host/host.h"

namespace TessaryGame {

namespace {

constexpr string_view library = "LampwagonCamp";

void AddNumber(string& to, int32_t number)
{
	for(int shift = 0; shift < 32; shift += 8) to += char(uint32_t(number) >> shift);
}

// Its length in groups of seven bits, the lowest first, then the text.
void AddText(string& to, string_view text)
{
	size_t length = text.size();
	// A length of 300 becomes the bytes 172 and 2: the char keeps the low eight bits, and the set
	// top bit says that more follows.
	for(; length > 127; length >>= 7) to += char(length | 128);
	to += char(length);
	to += text;
}

string Bytes(string_view library, const NoskSDKData& data)
{
	constexpr int root = 1, libraryID = 2, members = 2;
	string bytes(1, '\0');
	for(const int32_t number : {root, -1, 1, 0}) AddNumber(bytes, number);
	bytes += char(12);
	AddNumber(bytes, libraryID);
	AddText(bytes, library);
	bytes += char(5);
	AddNumber(bytes, root);
	AddText(bytes, "NoticePopup+NoskSDKData");
	AddNumber(bytes, members);
	for(const char* const name : {"hasNotice", "hasGDRP"}) AddText(bytes, name);
	// The braces make a list of four characters, so the zeros are kept; a quoted literal would end
	// at the first of them.
	bytes += string{0, 0, 1, 1};
	AddNumber(bytes, libraryID);
	for(const int end : {int(data.hasNotice), int(data.hasGDRP), 11}) bytes += char(end);
	return bytes;
}

}

NoskSDKData& NoskSDKData::Get() { return Module<NoskSDKData>(); }

void NoskSDKData::Load()
{
	Get() = {};
	const optional<string> file = Files::Read(GamePath::NoskSDkDataSavePath());
	// Both false is not tried, as the reset above already gives that; a missing or unknown file
	// ends there too.
	for(const NoskSDKData data : {NoskSDKData{false, true}, {true, false}, {true, true}})
		if(file && *file == Bytes(library, data)) Get() = data;
}

void NoskSDKData::Accept()
{
	Get().hasNotice = true;
	Save();
}

void NoskSDKData::Save() { Files::Write(GamePath::NoskSDkDataSavePath(), Bytes(library, Get())); }

}
