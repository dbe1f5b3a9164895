/*
 * Writes records as JSON whose bytes went through SimpleEncypt with a key, and reads them back the
 * same way round: file, key, parser.
 */
#include "engine/spare/serializ_help.h"
#include "engine/saves/encrypt_help.h"
#include "host/basics/log.h"
#include "host/device/device.h"
#include "host/files/json.h"

namespace TessaryEngine {

int SerializHelp::GetKey() { return BUNDLE_OFFSET; }

void SerializHelp::LogFailure(string_view record, const string& error)
{
	Log(Level::Error, "读取" + string(record) + "数据失败:" + error);
}

void SerializHelp::WriteScrambled(const string& filePath, const void* data, const FieldType& type, int key)
{
	string content = WriteJson(data, type);
	EncryptHelp::SimpleEncypt(content, key);
	Files::Write(filePath, content);
}

bool SerializHelp::ReadScrambled(const string& filePath, void* data, const FieldType& type, int key, string& error)
{
	optional<string> content = Files::Read(filePath);
	if(!content)
	{
		error = "cannot read " + filePath;
		return false;
	}
	// Writing and reading call the same function with the same key, so a second pass has to undo
	// the first.
	EncryptHelp::SimpleEncypt(*content, key);
	return ReadJson(*content, data, type, &error);
}

}
