#pragma once
#include "host/base.h"

namespace host {

// Anything that an Image can show: an icon (a model drawn into an atlas), a vector sign, a box of the style sheet,
// or what a camera sees. An empty one tests false.
class Picture
{
public:
	struct Data;
	Picture() = default;
	explicit Picture(std::shared_ptr<Data> data) : data(std::move(data)) {}

	explicit operator bool() const { return data != nullptr; }
	bool operator==(const Picture&) const = default;
	const string& Name() const; // as in its set or style sheet
	vec2 Size() const; // in canvas units
	Data* Get() const { return data.get(); }

private:
	std::shared_ptr<Data> data;
};

Picture StylePicture(string_view style); // a box of the style sheet by its name
vector<Picture> ReadPictures(string_view file, string_view text); // all of a picture set, in the order of its file

}
