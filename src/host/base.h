#pragma once
// Names that every header of the host uses.

#include <array>
#include <cstdint>
#include <functional>
#include <glm/glm.hpp>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace host {

using glm::ivec2, glm::mat4, glm::vec2, glm::vec3, glm::vec4;
using std::array, std::function, std::optional, std::span, std::string, std::string_view, std::vector;

using Action = function<void()>;

class FieldList;
class Host;
class Object;
struct Component;

// Which field of a record is meant: Member<Button, string> can be &Button::sound.
template<class Record, class T>
using Member = T Record::*;

}
