/*
 * Reads JSON into records described by field tables, and writes it back. ReadJson wraps the text
 * in a list and hands its only item to the type's read function, which calls back into JsonReader
 * for numbers, texts, records, lists and maps. The reader's value points at the item in turn, so
 * each method takes what it needs from it before reading anything inside. A failure returns false
 * all the way up and gathers its place on the way.
 */
#include "host/json.h"
#include <simdjson.h>

namespace host {

using namespace simdjson;
using ondemand::value;

static value& At(void* current) { return *static_cast<ondemand::value*>(current); }

// Only the first reason is kept, as it is the closest to the cause. The result is false so that
// callers can return it directly.
bool JsonReader::Fail(string_view what)
{
	if(fault.empty()) fault = what;
	return false;
}

// The place grows from the inside out: ".speed", then "[2].speed", then ".walkers[2].speed". The
// general reason counts only if none was given before.
bool JsonReader::FailAt(string_view where)
{
	Fail("the text is broken");
	place.insert(0, where);
	return false;
}

bool JsonReader::Integer(int64_t& number)
{
	// get gives an error code, which is zero on success.
	return !At(value).get_int64().get(number) || Fail("a whole number of at most 64 bits belongs here");
}

bool JsonReader::Unsigned(uint64_t& number)
{
	return !At(value).get_uint64().get(number) || Fail("a whole number from 0 on belongs here");
}

bool JsonReader::Number(double& number) { return !At(value).get_double().get(number) || Fail("a number belongs here"); }

bool JsonReader::Truth(bool& truth) { return !At(value).get_bool().get(truth) || Fail("true or false belongs here"); }

bool JsonReader::Text(string& text)
{
	// Most texts stand in the JSON as they are.
	string_view token = At(value).raw_json_token();
	// Without a backslash nothing needs decoding, so the characters can be copied straight from
	// the source.
	if(token.front() == '"' && !std::memchr(token.data(), '\\', token.size()))
	{
		ondemand::raw_json_string raw;
		// This moves the parser past the text; the characters themselves come from the token.
		if(At(value).get_raw_json_string().get(raw)) return Fail("the text is broken");
		token.remove_prefix(1);
		// The token may have blanks after the closing quote, so the last quote marks the end.
		text.assign(token.substr(0, token.rfind('"')));
		return true;
	}
	string_view plain;
	if(At(value).get_string().get(plain)) return Fail("a text belongs here");
	text.assign(plain);
	return true;
}

bool JsonReader::IsNull()
{
	// A value that cannot be read counts as not null.
	bool isNull = false;
	return !At(value).is_null().get(isNull) && isNull;
}

// Members mostly come in the order of the fields.
static const FieldEntry* FindField(
    ondemand::field& member, const vector<FieldEntry>& fields, size_t& next, const char* end)
{
	const char* raw = member.key().raw();
	for(size_t i = 0; i < fields.size(); ++i)
	{
		// The search goes on after the last match: with fields a, b, c and a just found, b is
		// tried first. It wraps round, so any order works.
		const FieldEntry& field = fields[next];
		if(++next == fields.size()) next = 0;
		const size_t length = field.name.size() + 1; // with the closing quote
		// Comparing the closing quote too keeps "speed" from matching "speedMax". The length test
		// keeps the comparison inside the text.
		if(size_t(end - raw) >= length && std::memcmp(raw, field.key.data() + 2, length) == 0) return &field;
	}
	string_view name; // may be written with escapes
	if(member.unescaped_key().get(name)) return nullptr;
	const auto found = std::ranges::find(fields, name, &FieldEntry::name);
	return found == fields.end() ? nullptr : &*found;
}

// Members without a field are skipped, and fields without a member keep what the record held.
bool JsonReader::Record(void* record, const vector<FieldEntry>& fields)
{
	ondemand::object object;
	if(At(value).get_object().get(object)) return Fail("a record in { } belongs here");
	size_t next = 0;
	for(auto result : object)
	{
		ondemand::field member;
		if(std::move(result).get(member)) return Fail("the text is broken");
		const FieldEntry* field = FindField(member, fields, next, end);
		if(!field) continue;
		value = &member.value();
		if(!field->type->read(static_cast<char*>(record) + field->offset, *this)) return FailAt("." + field->name);
	}
	return true;
}

bool JsonReader::List(void* list, bool (*readItem)(void* list, JsonReader& item))
{
	ondemand::array array;
	if(At(value).get_array().get(array)) return Fail("a list in [ ] belongs here");
	int index = 0;
	for(auto result : array)
	{
		ondemand::value item;
		const bool broken = std::move(result).get(item);
		value = &item;
		if(broken || !readItem(list, *this)) return FailAt("[" + std::to_string(index) + "]");
		++index;
	}
	return true;
}

bool JsonReader::Map(void* map, bool (*readItem)(void* map, string_view key, JsonReader& item))
{
	ondemand::object object;
	if(At(value).get_object().get(object)) return Fail("a map in { } belongs here");
	for(auto result : object)
	{
		ondemand::field member;
		string_view key;
		if(std::move(result).get(member) || member.unescaped_key().get(key)) return Fail("the text is broken");
		value = &member.value();
		if(!readItem(map, key, *this)) return FailAt("." + string(key));
	}
	return true;
}

// A text is read as the only item of a list: so any value may stand alone, and nothing may follow it.
struct JsonText
{
	// The parser reads from this copy as the values are fetched, so it must stay unchanged until
	// the end.
	string text;
	ondemand::parser parser;
	ondemand::document document;

	bool Read(string_view source, void* target, const FieldType& type, string* error)
	{
		// Two for the brackets, and the spare room that simdjson needs behind the text.
		text.reserve(source.size() + 2 + SIMDJSON_PADDING);
		text.append("[").append(source).append("]");
		JsonReader reader;
		reader.end = text.data() + text.size();
		if(ReadOnly(reader, target, type)) return true;
		string& place = reader.place;
		// ".walker.speed" loses its dot; "[2].speed" stays as it is.
		if(place.starts_with('.')) place.erase(0, 1);
		if(error) *error = place.empty() ? reader.fault : place + ": " + reader.fault;
		return false;
	}

	bool ReadOnly(JsonReader& reader, void* target, const FieldType& type)
	{
		ondemand::array whole;
		if(const auto code = parser.iterate(text.data(), text.size(), text.capacity()).get(document))
			return reader.Fail(error_message(code));
		if(document.get_array().get(whole)) return reader.Fail("the text is broken");
		int count = 0;
		for(auto result : whole)
		{
			ondemand::value only;
			// "1, 2" has become a list of two.
			if(count++ > 0) return reader.Fail("something follows the value");
			if(std::move(result).get(only)) return reader.Fail("the text is broken");
			reader.value = &only;
			if(!type.read(target, reader)) return false;
		}
		if(count == 0) return reader.Fail("the text is empty");
		// A text such as "1] [2" closes the added bracket early: the list then has one item, but
		// the document goes on after it.
		const bool atEnd = document.current_location().error() == OUT_OF_BOUNDS;
		return atEnd || reader.Fail("something follows the value");
	}
};

bool ReadJson(string_view text, void* value, const FieldType& type, string* error)
{
	return JsonText().Read(text, value, type, error);
}

// A save with one broken letter could not be read at all: each broken byte becomes a question mark.
static void MendLetters(string& text)
{
	for(size_t i = 0, length = 1; i < text.size(); i += length)
	{
		const uint8_t first = uint8_t(text[i]);
		length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
		if(i + length <= text.size() && validate_utf8(text.data() + i, length)) continue;
		text[i] = '?';
		length = 1;
	}
}

string WriteJson(const void* value, const FieldType& type)
{
	JsonWriter json;
	type.write(value, json);
	string text = json.Take();
	if(!validate_utf8(text)) MendLetters(text);
	return text;
}

}
