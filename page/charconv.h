#pragma once
// Browsers' C++ library cannot read fractions from text yet.

#include <charconv>
#include <fast_float/fast_float.h>

namespace std {

template<class T>
requires is_floating_point_v<T> from_chars_result from_chars(const char* from, const char* end, T& value)
{
	const auto [next, error] = fast_float::from_chars(from, end, value);
	return {next, error};
}

}
