#pragma once
// What the value types of field_types.h write to and read from. Reading and writing whole texts: json.h.

#include "host/base.h"
#include <cstring>

namespace host {

struct FieldEntry;

// Builds a text in one growing buffer.
class JsonWriter
{
public:
	void Integer(int64_t value);
	void Unsigned(uint64_t value);
	void Number(double value); // shortest exact form
	void Number(float value);
	void Truth(bool value) { Raw(value ? "true" : "false"); }
	void Text(string_view text);
	void Null() { Raw("null"); }
	void Record(const void* record, const vector<FieldEntry>& fields);
	void Unsupported(const char* type); // logs it and writes null

	void Raw(string_view text)
	{
		char* to = Room(text.size());
		std::memcpy(to, text.data(), text.size());
		at += text.size();
	}
	void Raw(char letter)
	{
		*Room(1) = letter;
		++at;
	}

	string Take(); // the finished text

private:
	char* Room(size_t size)
	{
		if(buffer.size() - at < size) buffer.resize((buffer.size() + size) * 2);
		return buffer.data() + at;
	}
	template<class T>
	void Finite(T value);

	string buffer = string(256, '\0');
	size_t at = 0;
};

// Stands at one value. A function that fails has said what is wrong; the callers add the place.
class JsonReader
{
public:
	explicit JsonReader(const void* value) : value(value), whole(value) {}
	bool Integer(int64_t& value);
	bool Unsigned(uint64_t& value);
	bool Number(double& value);
	bool Truth(bool& value);
	bool Text(string& text);
	bool IsNull();
	size_t Count() const; // items of a list, members of a map
	bool Record(void* record, const vector<FieldEntry>& fields);
	bool List(void* list, bool (*readItem)(void* list, JsonReader& item));
	bool Map(void* map, bool (*readItem)(void* map, string_view key, JsonReader& item));
	bool Fail(string_view what);
	string Error() const; // with the place

private:
	bool FailAt(string_view place);
	const void* value; // simdjson's, hidden since its header is large
	const void* whole; // the text's outermost value
	string fault, place;
};

}
