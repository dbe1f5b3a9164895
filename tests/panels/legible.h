/*
 * Finds the texts of a panel that are hard to read by comparing the colours of their letters with
 * a rendered frame. Faults gathers the texts, has a Ground draw the screen once with all of them
 * invisible, and then lets Stands sample that picture behind the coloured runs. The lowest
 * contrast measured in a text decides, and an empty string means that nothing fell short. Drawing
 * and reading pixels need a current GL context.
 */
#pragma once
// Measures how well the words of a panel stand out from what is drawn behind them:
//
//	EXPECT_EQ(Legible::Faults(*game.Find("BuildPanel")), "");
#include "host/drawing/drawing.h"
#include "host/drawing/gl.h"
#include "host/steps.h"
#include "tests/panel_texts.h"

namespace Legible {

using namespace host;

// Of the lighter to the darker, from 1 to 21.
inline float Light(vec3 colour)
{
	const auto linear = [](float part) {
		return part <= .04045f ? part / 12.92f : std::pow((part + .055f) / 1.055f, 2.4f);
	};
	return linear(colour.r) * .2126f + linear(colour.g) * .7152f + linear(colour.b) * .0722f;
}
inline float Contrast(vec3 one, vec3 other)
{
	// The .05 keeps the division away from zero and sets the upper end: white on black gives 1.05
	// / .05 = 21.
	const float a = Light(one) + .05f, b = Light(other) + .05f;
	return std::max(a, b) / std::min(a, b);
}

// The screen as it is without some words.
class Ground
{
public:
	explicit Ground(const vector<Text*>& texts)
	{
		vector<float> alphas;
		for(Text* const text : texts) alphas.push_back(std::exchange(text->colour.a, 0.f));
		CollectUi();
		DrawWantedPictures(10000);
		Draw();
		// The frame is already drawn without the words, so their alphas can come back before its
		// pixels are read. Faults needs the real ones afterwards.
		for(size_t i = 0; i < texts.size(); ++i) texts[i]->colour.a = alphas[i];
		const Target& target = ScreenTarget();
		size = target.size;
		pixels.resize(size_t(size.x) * size.y);
		glBindFramebuffer(GL_FRAMEBUFFER, target.frame);
		glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
	}

	// At a point of the UI's world.
	vec3 At(vec2 point) const
	{
		// A world unit is 100 pixels and the origin is the middle of the screen: on a screen 1000
		// wide, x = 2.5 becomes 250 / 1000 + .5 = .75 of the width. Points outside count as black.
		const ivec2 pixel((point * 100.f / ScreenSize() + .5f) * vec2(size));
		if(glm::any(glm::lessThan(pixel, ivec2(0))) || glm::any(glm::greaterThanEqual(pixel, size))) return vec3(0);
		return vec3(pixels[size_t(pixel.y) * size.x + pixel.x]) / 255.f;
	}

private:
	ivec2 size{0};
	vector<glm::u8vec4> pixels;
};

inline float AlphaOf(const Object& element)
{
	float alpha = 1;
	for(const Object* at = &element; at; at = at->Parent())
		if(const Group* const group = at->Get<Group>()) alpha *= group->alpha;
	return alpha;
}

// How these letters stand out from three quarters of what is around them. An outline helps them.
inline float Stands(const Text& text, vec4 colour, const Ground& ground, float alpha)
{
	const vec2 room = text.object.GetRect()->Size(), size = glm::min(text.Shape().size, room);
	const vec2 low = (room - size) * vec2(Share(text.GetAlign()), .5f), high = low + size;
	const array<vec3, 4> corners = text.object.GetRect()->WorldCorners();
	constexpr int across = 24, up = 9;
	vector<float> contrasts;
	for(int x = 0; x < across; ++x)
		for(int y = 1; y < up - 1; ++y)
		{
			const vec2 at = glm::mix(low, high, vec2((x + .5f) / across, (y + .5f) / up)) / glm::max(room, 1.f);
			const vec3 behind = ground.At(glm::mix(vec2(corners[0]), vec2(corners[2]), at));
			const vec3 letter = glm::mix(behind, vec3(colour), alpha);
			// An outline or shadow with alpha 0 mixes to the background itself, so it adds nothing
			// to the plain contrast of the letter.
			const vec3 outline = glm::mix(behind, vec3(text.outline), text.outline.a * alpha);
			const vec3 shadow = glm::mix(behind, vec3(text.shadow), text.shadow.a * alpha);
			contrasts.push_back(
			    std::max({Contrast(letter, behind), Contrast(letter, outline), Contrast(letter, shadow)}));
		}
	// Of 24 * 7 = 168 points this is index 42: forty-two may be worse, the other three quarters
	// are at least this good.
	const auto worst = contrasts.begin() + contrasts.size() / 4;
	std::nth_element(contrasts.begin(), worst, contrasts.end());
	return *worst;
}

inline string Faults(const Object& panel)
{
	constexpr float large = 40, enoughForLarge = 3, enough = 4.5f;
	string faults;
	const vector<Text*> texts = panel.FindAll<Text>(true);
	const Ground ground(texts);
	for(const Text* const text : texts)
	{
		const TextShape& shape = text->Shape();
		const float alpha = AlphaOf(text->object) * text->colour.a;
		if(shape.runs.empty() || alpha < .05f) continue;
		const PanelTexts::Area letters = PanelTexts::LettersOf(*text, panel);
		const vec2 middle = (letters.low + letters.high) / 2.f, whole = panel.GetRect()->Size();
		const bool isOnScreen = middle.x > 0 && middle.y > 0 && middle.x < whole.x && middle.y < whole.y;
		if(!isOnScreen || !PanelTexts::IsInView(*text, letters, panel)) continue;
		const bool isLight = text->colour.r + text->colour.g + text->colour.b > 1.8f;
		float least = 21;
		for(const TextShape::Run& run : shape.runs)
		{
			const vec4 tagged = isLight ? run.light : run.colour;
			if(run.word->text == " ") continue;
			least = std::min(least, Stands(*text, tagged.a > 0 ? tagged : text->colour, ground, alpha));
			// A text of more than 12 runs is judged by its first run that is not a space.
			if(shape.runs.size() > 12) break;
		}
		const float need = shape.fontSize >= large ? enoughForLarge : enough;
		if(least >= need) continue;
		char line[200];
		std::snprintf(line, sizeof line, "\n  %.1f of %.1f: ", least, need);
		faults += line + text->object.name + ": " + text->Get();
	}
	return faults;
}

}
