/*
 * Replays prepared effects, fades a glow, ends particle effects and steps bars. The Play functions
 * share one restart: PlayAt first moves the effect, PlayThrough first decides whether it may begin
 * again. ParticleStoppedCom hooks the particles' end when it is created, and a callback set by
 * then takes the place of the pool.
 */
#include "game/ui/ui_effects.h"
#include "engine/assets/asset_manager.h"
#include "engine/assets/pool_manager.h"
#include "game/ui/widgets.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT(ImageGlow)
HOST_COMPONENT(ParticleStoppedCom, type, DespawnTransform)
HOST_COMPONENT(ImageFill, fillAmount, addfillAmount, isImageRun)
HOST_COMPONENT(UIRotate)

void PlayAgain(Object& effect)
{
	effect.Hide();
	effect.Show();
}

void PlayThrough(Object& effect, const ButtonClick& button)
{
	const Particles* const particles = effect.Find<Particles>();
	// While the button is held, particles that still play run out first. An effect without
	// particles begins again at each call.
	if(!button.HasPressed() || !particles || !particles->IsPlaying()) PlayAgain(effect);
}

void PlayAt(Object& effect, const Object& place)
{
	effect.SetWorldPosition(MiddleOf(place));
	PlayAgain(effect);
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

void ParticleStoppedCom::Created()
{
	if(Particles* const particles = object.Find<Particles>()) particles->onEnd = [this] { Stopped(); };
}

void ParticleStoppedCom::Stopped()
{
	// Taken out before it runs, so it works once and may itself set the next one. Nothing is
	// despawned here then.
	if(const Action action = std::exchange(callbackAction, nullptr)) return action();
	if(!DespawnTransform) return;
	if(type == ParticlePoolType::UI) UIPoolManager::Instance().DespawnOne(*DespawnTransform);
	if(type == ParticlePoolType::Scene) ScenePoolManager::Instance().DespawnOne(*DespawnTransform);
	if(type == ParticlePoolType::Fight) Discard(*DespawnTransform); // each kind of fight has its own pool
}

void ImageFill::FillUpdate()
{
	const float way = fillAmount - image->fill;
	// Lands on the goal once it is within a step: from 0.50 to 0.53 by 0.02 gives 0.52, then 0.53.
	image->fill =
	    isImageRun && std::abs(way) > addfillAmount ? image->fill + std::copysign(addfillAmount, way) : fillAmount;
}

}
