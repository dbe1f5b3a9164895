#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// Keeps a fighter's health bar and skill icon over the fighter.
class AIHpBind : public Component
{
public:
	void Init(Object& bar, Object* skill = nullptr);
	void LateFrame(float dt) override;
	void Fields(FieldList&) override;

private:
	Ref<Object> m_ImageTrans, m_skillTrans;
};

}
