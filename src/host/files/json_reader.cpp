/*
 * Reads a JSON text into a value by way of its FieldType, and turns a value back into text.
 * ReadJson parses the whole text into simdjson's tree, then the type's read function drives a
 * JsonReader, whose Record, List and Map step into each item and call the read function for it. A
 * failure travels back through the same calls, each adding its part of the place. Only a text that
 * does not parse is gone through a second time, to find the line.
 */
#include "host/files/json.h"
#include <simdjson.h>

namespace host {

using simdjson::dom::element;

static element At(const void* current) { return *static_cast<const element*>(current); }

bool JsonReader::Fail(string_view what)
{
	// The first fault stays, since it is nearest to the cause.
	if(fault.empty()) fault = what;
	return false;
}

bool JsonReader::FailAt(string_view where)
{
	// The innermost call returns first, so each outer one puts its part in front: .id becomes
	// [0].id, then .tasks[0].id, which Error shows as tasks[0].id.
	place.insert(0, where);
	return false;
}

bool JsonReader::Integer(int64_t& number)
{
	// simdjson's get returns an error code, and zero means success; hence the negation here and in
	// the functions below.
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
	string_view read;
	if(At(value).get_string().get(read)) return Fail("a text belongs here");
	text.assign(read);
	return true;
}

bool JsonReader::IsNull() { return At(value).is_null(); }

size_t JsonReader::Count() const
{
	if(At(value).is_array()) return At(value).get_array().value_unsafe().size();
	return At(value).is_object() ? At(value).get_object().value_unsafe().size() : 0;
}

// Members mostly come in the order of the fields.
static const FieldEntry* FindField(string_view name, const vector<FieldEntry>& fields, size_t& next)
{
	// The search starts after the last match and goes round once. With the fields id, progress,
	// target and the members id, target, the second search passes progress and finds target. An
	// unknown name costs a full round and leaves next where it was; without fields nothing is
	// looked at.
	for(size_t i = 0; i < fields.size(); ++i)
	{
		const FieldEntry& field = fields[next];
		if(++next == fields.size()) next = 0;
		if(field.name.size() == name.size() && std::memcmp(field.name.data(), name.data(), name.size()) == 0)
			return &field;
	}
	return nullptr;
}

bool JsonReader::Record(void* record, const vector<FieldEntry>& fields)
{
	simdjson::dom::object object;
	if(At(value).get_object().get(object)) return Fail("a record in { } belongs here");
	// Must be asked before the loop, which moves value on to the members.
	const bool isWhole = value == whole;
	bool isKnown = fields.empty();
	size_t next = 0;
	for(auto member = object.begin(); member != object.end(); ++member)
	{
		const FieldEntry* field = FindField(member.key(), fields, next);
		if(!field) continue;
		isKnown = true;
		const element item = member.value();
		value = &item;
		if(!field->type->read(static_cast<char*>(record) + field->offset, *this)) return FailAt("." + field->name);
	}
	// Only the outermost record is refused for having no known member, and {} counts as such; a
	// nested one may keep its defaults.
	return isKnown || !isWhole || Fail("this is another record: it has none of the members");
}

bool JsonReader::List(void* list, bool (*readItem)(void* list, JsonReader& item))
{
	simdjson::dom::array array;
	if(At(value).get_array().get(array)) return Fail("a list in [ ] belongs here");
	int index = 0;
	for(const element item : array)
	{
		value = &item;
		if(!readItem(list, *this)) return FailAt("[" + std::to_string(index) + "]");
		++index;
	}
	return true;
}

bool JsonReader::Map(void* map, bool (*readItem)(void* map, string_view key, JsonReader& item))
{
	simdjson::dom::object object;
	if(At(value).get_object().get(object)) return Fail("a map in { } belongs here");
	for(const auto [key, item] : object)
	{
		value = &item;
		if(!readItem(map, key, *this)) return FailAt("." + string(key));
	}
	return true;
}

string JsonReader::Error() const
{
	const string_view where = string_view(place).substr(place.starts_with('.') ? 1 : 0);
	return where.empty() ? fault : string(where) + ": " + fault;
}

// Goes through a broken text value by value, up to the one that is wrong. Nothing of the game nests deeper.
static bool Walk(simdjson::ondemand::value value, int depth = 100)
{
	using simdjson::ondemand::json_type;
	json_type type;
	simdjson::ondemand::object object;
	simdjson::ondemand::array array;
	// The on-demand parser checks a value only when it is taken, hence the calls below whose
	// results are dropped. Running out of depth also stops the walk, and the place told is then
	// where it stood.
	if(depth == 0 || value.type().get(type)) return false;
	if(type == json_type::number) return !value.get_number().error();
	if(type == json_type::string) return !value.get_string().error();
	if(type == json_type::boolean) return !value.get_bool().error();
	if(type == json_type::object)
	{
		if(value.get_object().get(object)) return false;
		for(auto member : object)
			if(member.error() || !Walk(member.value().value_unsafe(), depth - 1)) return false;
	}
	else if(type == json_type::array)
	{
		if(value.get_array().get(array)) return false;
		for(auto item : array)
			if(item.error() || !Walk(item.value_unsafe(), depth - 1)) return false;
	}
	return true;
}

static string BrokenPlace(string_view text)
{
	const simdjson::padded_string padded(text);
	simdjson::ondemand::parser parser;
	simdjson::ondemand::document document;
	simdjson::ondemand::value whole;
	// An empty result means that the walk met no fault; the message then stands without a place.
	if(parser.iterate(padded).get(document) || document.get_value().get(whole) || Walk(whole)) return "";
	const char* at = nullptr;
	if(document.current_location().get(at)) return "";
	// The location may lie in the padding behind the text, so it is held to the text's length.
	const size_t place = std::min(size_t(at - padded.data()), text.size());
	const size_t line = size_t(std::count(text.begin(), text.begin() + ptrdiff_t(place), '\n')) + 1;
	return " (line " + std::to_string(line) + ", near " + string(text.substr(place, 20)) + ")";
}

bool ReadJson(string_view text, void* value, const FieldType& type, string* error)
{
	// Only room to work in, kept since getting it anew takes longer than reading.
	static thread_local simdjson::dom::parser parser;
	// Elements point into the parser's memory and are good until its next parse, so reading must
	// be over before another ReadJson starts on this thread.
	element whole;
	JsonReader reader(&whole);
	if(const auto fault = parser.parse(text.data(), text.size()).get(whole))
		reader.Fail(simdjson::error_message(fault) + BrokenPlace(text));
	else if(type.read(value, reader))
		return true;
	if(error) *error = reader.Error();
	return false;
}

// A save with one broken letter could not be read at all: each broken byte becomes a question mark.
static void MendLetters(string& text)
{
	for(size_t i = 0, length = 1; i < text.size(); i += length)
	{
		const uint8_t first = uint8_t(text[i]);
		// The first byte tells how long the letter should be. In the bytes 61 C3 62, C3 asks for
		// two bytes, C3 62 is not valid, so C3 alone becomes a question mark and 62 is looked at
		// anew. Bytes below 0x80 are valid by themselves, so quotes and brackets are not touched.
		length = first < 0x80 ? 1 : first < 0xe0 ? 2 : first < 0xf0 ? 3 : 4;
		if(i + length <= text.size() && simdjson::validate_utf8(text.data() + i, length)) continue;
		text[i] = '?';
		length = 1;
	}
}

string WriteJson(const void* value, const FieldType& type)
{
	JsonWriter json;
	type.write(value, json);
	string text = json.Take();
	if(!simdjson::validate_utf8(text)) MendLetters(text);
	return text;
}

}
