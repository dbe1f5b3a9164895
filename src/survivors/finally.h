#pragma once
#include "engine/base.h"

namespace TessaryGame {

// Holds something that is given back when this is gone, whatever ends the routine that keeps it. A place that is taken
// in exchange is taken first.
class [[nodiscard]] Finally
{
public:
	Finally() = default;
	explicit Finally(Action giveBack) : giveBack(std::move(giveBack)) {}
	Finally(Finally&& other) noexcept : giveBack(std::exchange(other.giveBack, {})) {}
	Finally& operator=(Finally&& other) noexcept
	{
		const Action before = std::exchange(giveBack, std::exchange(other.giveBack, {}));
		if(before) before();
		return *this;
	}
	~Finally()
	{
		if(giveBack) giveBack();
	}

private:
	Action giveBack;
};

}
