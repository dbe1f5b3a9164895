/*
 * Small components that each change their own object or a linked one, without sharing state. Some
 * react to events such as being shown or pressed and let a routine do the timed part; others
 * compare or turn something in every frame. Those that can be triggered again while a routine runs
 * stop it first.
 */
#include "game/spare/ui_effects.h"
#include "engine/panels/auto_mach_canvas_scaler.h"
#include "host/basics/log.h"
#include "host/device/input.h"
#include "host/files/fields.h"
#include <clocale>
#include <cstdlib>
#include <cwctype>

namespace TessaryGame {

HOST_COMPONENT(UIBtnScaleEffect, _Scale, _DownDuration, _UpDuration)
HOST_COMPONENT(ParticlePlayCom, palyTime, particle)
HOST_COMPONENT(EffectScale, setScaleWidth, setScaleHeight, isChangeChild)
HOST_COMPONENT(Rotate)
HOST_COMPONENT(CustomContentSizeFitter)
HOST_COMPONENT(TextToUpper)
HOST_COMPONENT(ChcekClickUI, targetObj)

void UIBtnScaleEffect::Pressed(const Touch&)
{
	// Otherwise the routine of an earlier release would go on setting the scale against this one.
	StopRoutines();
	Run([this] { return ChangeScaleCoroutine(1, _Scale, _DownDuration); });
}

void UIBtnScaleEffect::Released(const Touch&)
{
	StopRoutines();
	// Starts from the present scale, so letting go halfway through the shrinking causes no jump.
	Run([this] { return ChangeScaleCoroutine(object.Scale().x, 1, _UpDuration); });
}

Routine UIBtnScaleEffect::ChangeScaleCoroutine(float begin, float end, float duration)
{
	// With a duration of 0 the loop is skipped, so nothing is divided by it and the end scale is
	// set at once.
	for(float time = 0; time < duration; time += Time::step)
	{
		object.SetScale(vec3(glm::mix(begin, end, time / duration)));
		co_await NextFrame();
	}
	object.SetScale(vec3(end));
}

void ParticlePlayCom::Shown()
{
	// Showing the object again restarts the wait instead of adding a second one.
	StopRoutines();
	Run([this]() -> Routine {
		co_await Seconds(palyTime);
		particle->Play();
	});
}

void EffectScale::Created()
{
	const AutoMachCanvasScaler* const scaler = AutoMachCanvasScaler::Instance();
	const float scale = scaler ? scaler->GetUIScale() : 1;
	const vec3 size(scale * setScaleWidth, scale * setScaleHeight, 1);
	object.SetScale(size);
	if(isChangeChild)
		for(Object* child : object.Children()) child->SetScale(size);
}

void Rotate::Frame(float dt)
{
	// The angle is kept here and written whole, so a turn made by other code is overwritten in the
	// next frame. Using dt keeps the speed at 100 a second at any frame rate.
	angle.y += dt * 100;
	object.SetWorldAngles(angle);
}

void CustomContentSizeFitter::Frame(float)
{
	const vec2 now = object.GetRect()->Size();
	// The new size is stored even when nobody listens. As the stored size begins at 0, the first
	// frame already reports any other size.
	if(std::exchange(size, now) != now && extraFunc) extraFunc();
}

namespace {

// Letters of all alphabets that have capitals.
string UpperCase(const string& text)
{
	static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
	// Changes the locale of this thread only, and has to be undone before the function returns.
	const locale_t before = uselocale(unicode);
	// UTF-8 needs at least one byte for each character, so the byte count is always room enough.
	std::wstring wide(text.size(), L'\0');
	const size_t length = std::mbstowcs(wide.data(), text.c_str(), wide.size());
	// Some capitals take more bytes than their small letters, hence the larger buffer.
	string upper(text.size() * 2, '\0');
	size_t size = size_t(-1);
	if(length != size_t(-1))
	{
		wide.resize(length);
		for(wchar_t& letter : wide) letter = wchar_t(std::towupper(wint_t(letter)));
		size = std::wcstombs(upper.data(), wide.c_str(), upper.size());
	}
	uselocale(before);
	// Text that cannot be converted, such as broken UTF-8, comes back unchanged.
	if(size == size_t(-1)) return text;
	upper.resize(size);
	return upper;
}

}

void TextToUpper::Shown()
{
	Run([this]() -> Routine {
		// Text that is set during this short wait is still converted; what is set later stays as
		// it is.
		co_await Seconds(0.05f);
		Text& text = *object.Get<Text>();
		text.Set(UpperCase(text.Get()));
	});
}

void ChcekClickUI::Created()
{
	Keep(AnyPress().Listen([this](const Touch& touch) { CheckClick(touch); }));
}

void ChcekClickUI::CheckClick(const Touch& touch)
{
	if(!targetObj || !targetObj->IsLive() || !object.IsLive()) return;
	// The press may hit several elements on top of each other, and it is enough that the target is
	// among them.
	const bool onTarget = TessaryEngine::Contains(ElementsAt(touch.position), targetObj.Get());
	if(!onTarget) targetObj->Hide();
	Log(onTarget ? "点击在目标UI上，不隐藏" : "没有点击在目标UI上，隐藏");
}

}
