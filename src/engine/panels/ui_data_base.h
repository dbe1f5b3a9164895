#pragma once
#include "engine/base.h"
#include <concepts>

namespace TessaryEngine {

// What a caller tells a panel for one opening. A panel's own record is named after it: BuildPanelData.
struct UIDataBase
{
	virtual ~UIDataBase() = default;
};

// Any record, or none. It is made from the record itself: UIMgr::ShowPanel<BuildPanel>(BuildPanelData(5)).
class PanelData
{
public:
	PanelData() = default;
	template<std::derived_from<UIDataBase> T>
	PanelData(T data) : data(std::make_shared<T>(std::move(data)))
	{
	}

	UIDataBase* Get() const { return data.get(); }

private:
	std::shared_ptr<UIDataBase> data;
};

}
