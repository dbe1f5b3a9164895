#pragma once
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

// Colours the words of a text from top to bottom: each is cut into bands of equal height, one between each two colours.
class Gradient_text : public WordEffect
{
public:
	vector<vec4> colors; // from the top edge to the bottom edge; fewer than two draw nothing
	bool MultiplyTextColor = false; // tints the text's own colour instead of replacing it

	void ModifyMesh(vector<WordVertex>& vertices) const override;
	static glm::u8vec4 Multiply(glm::u8vec4 a, glm::u8vec4 b);

	void Fields(FieldList&) override;

private:
	WordVertex multiplyColor(WordVertex vertex, vec4 colour) const;
	WordVertex calcCenterVertex(const WordVertex& upper, const WordVertex& lower, float ratio, vec4 colour) const;
};

}
