#pragma once
// Spare: it works and is tested, but nothing in the game uses it yet.
#include "engine/base.h"
#include "host/ui/ui.h"

namespace TessaryEngine {

// Plays the frames of a sheet of pictures, row by row, on the image of its object.
class SecqueAnimation : public Component
{
public:
	int rol = 1, col = 1; // rows and columns of the sheet
	float speed = 10; // frames a second

	void PauseAnimation() { paused = true; }
	void ResumeAnimation();
	void StopAnimation(); // and goes back to the first frame

	void Started() override { ShowFrame(); }
	void Frame(float dt) override;
	void Fields(FieldList&) override;

private:
	void ShowFrame();
	bool paused = false;
	float at = 0;
};

// Looks of images: grey for what is not available, and moving pictures.
struct ShaderHelp
{
	static void SetSpriteGray(Image* image);
	static void SetSpriteNormal(Image* image);
	static void SetNullMaterial(Image* image); // no special look at all

	static void PlayUIAnimation(Image* image, int rowCount, int colCount, float speed);
	static void PauseUIAnimation(Image* image);
	static void ResumeUIAnimation(Image* image);
	static void StopUIAnimation(Image* image);
};

}
