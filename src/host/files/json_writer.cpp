/*
 * Appends JSON to one buffer that is larger than its contents, with at marking the end of what is
 * written. Record writes each field through its type's write function, which comes back to this
 * same writer for the parts, and Take hands over the result.
 */
#include "host/basics/log.h"
#include "host/basics/numbers.h"
#include "host/files/fields.h"
#include <charconv>

namespace host {

void JsonWriter::Integer(int64_t value) { at = std::to_chars(Room(24), Room(24) + 24, value).ptr - buffer.data(); }

void JsonWriter::Unsigned(uint64_t value) { at = std::to_chars(Room(24), Room(24) + 24, value).ptr - buffer.data(); }

template<class T>
void JsonWriter::Finite(T value)
{
	// JSON has no way to write infinity or not-a-number, and a text holding them could not be read
	// back.
	if(!std::isfinite(value))
	{
		const bool isNumber = !std::isnan(value);
		Log(Level::Warning, isNumber ? "JSON: infinity becomes the largest number" : "JSON: not-a-number becomes 0");
		value = isNumber ? std::copysign(std::numeric_limits<T>::max(), value) : 0;
	}
	at = WriteShortest(Room(32), value) - buffer.data();
}

void JsonWriter::Number(double value) { Finite(value); }

void JsonWriter::Number(float value) { Finite(value); }

static bool NeedsEscape(char letter) { return uint8_t(letter) < 0x20 || letter == '"' || letter == '\\'; }

// Looks at eight letters at once: is one of them below a blank, a quote or a backslash?
static bool AnyNeedsEscape(const char* eight)
{
	constexpr uint64_t each = 0x0101010101010101, high = each * 0x80;
	uint64_t letters;
	std::memcpy(&letters, eight, 8);
	// The high bit of a byte ends up set if that byte was zero; the XOR below makes a sought
	// letter zero. A borrow can mark a higher byte wrongly, but only when a lower one truly
	// matched, so the answer for all eight is right. Bytes from 0x80 on are masked out.
	const auto isZero = [&](uint64_t x) { return (x - each) & ~x; };
	const uint64_t control = (letters - each * 0x20) & ~letters;
	return ((control | isZero(letters ^ each * '"') | isZero(letters ^ each * '\\')) & high) != 0;
}

void JsonWriter::Text(string_view text)
{
	// Room is taken for the worst case at once, so nothing below checks it.
	char* to = Room(text.size() * 6 + 2); // each letter may become \u00xx
	*to++ = '"';
	const char *from = text.data(), *end = from + text.size();
	while(from != end)
	{
		if(end - from >= 8 && !AnyNeedsEscape(from))
		{
			std::memcpy(to, from, 8);
			from += 8, to += 8;
			continue;
		}
		const char letter = *from++;
		if(!NeedsEscape(letter))
		{
			*to++ = letter;
			continue;
		}
		*to++ = '\\';
		if(letter == '"' || letter == '\\')
			*to++ = letter;
		else if(letter == '\n')
			*to++ = 'n';
		else
		{
			std::memcpy(to, "u00", 3);
			to[3] = char('0' + letter / 16);
			to[4] = "0123456789abcdef"[letter % 16];
			to += 5;
		}
	}
	*to++ = '"';
	at = to - buffer.data();
}

void JsonWriter::Record(const void* record, const vector<FieldEntry>& fields)
{
	Raw('{');
	bool first = true;
	for(const FieldEntry& field : fields)
	{
		// Keys carry the comma before them, which the first member drops: {"id":7,"progress":2}.
		Raw(string_view(field.key).substr(first ? 1 : 0));
		first = false;
		field.type->write(static_cast<const char*>(record) + field.offset, *this);
	}
	Raw('}');
}

void JsonWriter::Unsupported(const char* type)
{
	Log(Level::Error, "JSON: a field of the type " + TypeName(type) + " cannot be written");
	Null();
}

string JsonWriter::Take()
{
	buffer.resize(at);
	at = 0;
	return std::move(buffer);
}

}
