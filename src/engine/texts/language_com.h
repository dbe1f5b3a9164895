#pragma once
#include "engine/base.h"
#include "host/objects/object.h"

namespace TessaryEngine {

// Fills the text of its object with a line of the language table, again whenever it is shown in another language.
class LanguageCom : public Component
{
public:
	int type = 0, index = 0; // page and line; 0 and 0 leave the text as it is

	void SetLanguage();
	static void GetParent(Object& object, string_view prefix); // logs the way from the object up to its root

	void Shown() override;
	void Fields(FieldList&) override;

private:
	string language; // in which it was last filled
};

}
