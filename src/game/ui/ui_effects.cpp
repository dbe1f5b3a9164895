#include "game/ui/ui_effects.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/pool_manager.h"
#include "engine/panels/auto_mach_canvas_scaler.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"
#include <clocale>
#include <cstdlib>
#include <cwctype>

namespace TessaryGame {

HOST_COMPONENT(UIBtnScaleEffect, _Scale, _DownDuration, _UpDuration)
HOST_COMPONENT(ImageGlow)
HOST_COMPONENT(ParticlePlayCom, palyTime, particle)
HOST_COMPONENT(ParticleStoppedCom, type, DespawnTransform)
HOST_COMPONENT(ImageFill, fillAmount, addfillAmount, isImageRun)
HOST_COMPONENT(EffectScale, setScaleWidth, setScaleHeight, isChangeChild)
HOST_COMPONENT(Rotate)
HOST_COMPONENT(UIRotate)
HOST_COMPONENT(CustomContentSizeFitter)
HOST_COMPONENT(TextToUpper)

void PlayAgain(Object& effect)
{
	effect.Hide();
	effect.Show();
}

void PlayAt(Object& effect, const Object& place)
{
	effect.SetWorldPosition(MiddleOf(place));
	PlayAgain(effect);
}

void UIBtnScaleEffect::Pressed(const Touch&)
{
	StopRoutines();
	Run([this] { return ChangeScaleCoroutine(1, _Scale, _DownDuration); });
}

void UIBtnScaleEffect::Released(const Touch&)
{
	StopRoutines();
	Run([this] { return ChangeScaleCoroutine(object.Scale().x, 1, _UpDuration); });
}

Routine UIBtnScaleEffect::ChangeScaleCoroutine(float begin, float end, float duration)
{
	for(float time = 0; time < duration; time += Time::step)
	{
		object.SetScale(vec3(glm::mix(begin, end, time / duration)));
		co_await NextFrame();
	}
	object.SetScale(vec3(end));
}

void ImageGlow::OnInit(int index)
{
	glod->picture = AssetManager::Instance().LoadTexture("starticon", "img_glow_" + std::to_string(index));
	glod->NativeSize();
	PlayGlow();
}

void ImageGlow::PlayGlow()
{
	if(glow.Running()) return;
	Object& light = glod->object;
	glow = Sequence(*this)
	           .Then(To(light, property::Alpha, 0, 0))
	           .Then(To(light, property::Alpha, 1, 1))
	           .Then(To(light, property::Alpha, 0, 1))
	           .Done([this] { object.Hide(); });
}

void ParticlePlayCom::Shown()
{
	StopRoutines();
	Run([this]() -> Routine {
		co_await Seconds(palyTime);
		particle->Play();
	});
}

void ParticleStoppedCom::Created()
{
	if(Particles* const particles = object.Find<Particles>()) particles->onEnd = [this] { Stopped(); };
}

void ParticleStoppedCom::Stopped()
{
	if(const Action action = std::exchange(callbackAction, nullptr)) return action();
	if(!DespawnTransform) return;
	if(type == ParticlePoolType::UI) UIPoolManager::Instance().DespawnOne(*DespawnTransform);
	if(type == ParticlePoolType::Scene) ScenePoolManager::Instance().DespawnOne(*DespawnTransform);
	if(type == ParticlePoolType::Fight) Discard(*DespawnTransform); // each kind of fight has its own pool
}

void ImageFill::FillUpdate()
{
	const float way = fillAmount - image->fill;
	image->fill =
	    isImageRun && std::abs(way) > addfillAmount ? image->fill + std::copysign(addfillAmount, way) : fillAmount;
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
	angle.y += dt * 100;
	object.SetWorldAngles(angle);
}

void CustomContentSizeFitter::Frame(float)
{
	const vec2 now = object.GetRect()->Size();
	if(std::exchange(size, now) != now && extraFunc) extraFunc();
}

namespace {

// Letters of all alphabets that have capitals.
string UpperCase(const string& text)
{
	static const locale_t unicode = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
	const locale_t before = uselocale(unicode);
	std::wstring wide(text.size(), L'\0');
	const size_t length = std::mbstowcs(wide.data(), text.c_str(), wide.size());
	string upper(text.size() * 2, '\0');
	size_t size = size_t(-1);
	if(length != size_t(-1))
	{
		wide.resize(length);
		for(wchar_t& letter : wide) letter = wchar_t(std::towupper(wint_t(letter)));
		size = std::wcstombs(upper.data(), wide.c_str(), upper.size());
	}
	uselocale(before);
	if(size == size_t(-1)) return text;
	upper.resize(size);
	return upper;
}

}

void TextToUpper::Shown()
{
	Run([this]() -> Routine {
		co_await Seconds(0.05f);
		Text& text = *object.Get<Text>();
		text.Set(UpperCase(text.Get()));
	});
}

}
