/*
 * Plays sheets of pictures on images and switches their grey look. The ShaderHelp functions log an
 * error for a null image and do nothing more. Those for animation work through a SecqueAnimation
 * on the image's object, which PlayUIAnimation adds if there is none. That component advances its
 * clock in Frame and shows one cell of the sheet by setting the image's region.
 */
#include "engine/spare/shader_help.h"
#include "host/basics/log.h"
#include "host/files/fields.h"

namespace TessaryEngine {

HOST_COMPONENT(SecqueAnimation, rol, col, speed)

namespace {

bool IsThere(const Image* image)
{
	if(!image) Log(Level::Error, "图片丢失！");
	return image != nullptr;
}

// Null also for an image without an animation, but only a null image is logged.
SecqueAnimation* AnimationOf(Image* image) { return IsThere(image) ? image->object.Get<SecqueAnimation>() : nullptr; }

}

// --- Sheets -----------------------------------------------------------------------

void SecqueAnimation::Frame(float dt)
{
	if(paused) return;
	at += dt * speed;
	ShowFrame();
}

void SecqueAnimation::ShowFrame()
{
	Image* const image = object.Get<Image>();
	if(!image || rol < 1 || col < 1) return;
	// The clock runs past the end of the sheet and wraps here: 13.7 with 3 rows and 4 columns
	// gives 13 % 12 = 1.
	const int frame = int(at) % (rol * col);
	const vec2 size(1.f / float(col), 1.f / float(rol));
	// With 3 rows and 4 columns, frame 5 is in column 1 and row 3 - 1 - 1 = 1, so its low corner
	// is (0.25, 0.333).
	const vec2 low = vec2(frame % col, rol - 1 - frame / col) * size; // the first row is the top one
	image->region = {low, low + size};
}

void SecqueAnimation::ResumeAnimation() { paused = false; }

void SecqueAnimation::StopAnimation()
{
	paused = true;
	at = 0;
	ShowFrame();
}

void ShaderHelp::PlayUIAnimation(Image* image, int rowCount, int colCount, float speed)
{
	if(!IsThere(image)) return;
	SecqueAnimation* const own = image->object.Get<SecqueAnimation>();
	SecqueAnimation& animation = own ? *own : image->object.Add<SecqueAnimation>();
	animation.rol = rowCount;
	animation.col = colCount;
	animation.speed = speed;
	// The clock is not reset, so a paused animation goes on from where it was.
	animation.ResumeAnimation();
}

void ShaderHelp::PauseUIAnimation(Image* image)
{
	if(SecqueAnimation* const animation = AnimationOf(image)) animation->PauseAnimation();
}

void ShaderHelp::ResumeUIAnimation(Image* image)
{
	if(SecqueAnimation* const animation = AnimationOf(image)) animation->ResumeAnimation();
}

void ShaderHelp::StopUIAnimation(Image* image)
{
	if(SecqueAnimation* const animation = AnimationOf(image)) animation->StopAnimation();
}

// --- Grey -------------------------------------------------------------------------

void ShaderHelp::SetSpriteGray(Image* image)
{
	if(IsThere(image)) image->grey = true;
}

void ShaderHelp::SetSpriteNormal(Image* image)
{
	if(IsThere(image)) image->grey = false;
}

void ShaderHelp::SetNullMaterial(Image* image)
{
	if(!IsThere(image)) return;
	image->grey = false;
	image->look = {};
}

}
