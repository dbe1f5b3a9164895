// Weak stand-ins for steps of the frame whose module has not landed yet. Each goes when its module comes.
#include "host/steps.h"

namespace host {

#define STEP [[gnu::weak]]
STEP void RunPosted() {}
STEP void ChangeScene() {}
STEP void StepInput() {}
STEP void StepTasks(float) {}
STEP void StepTweens(float) {}
STEP void StepClips(float) {}
STEP void StepParticles(float) {}
STEP void StepWalkers(float) {}
STEP void StepContacts() {}
STEP void StepLayout() {}
STEP bool OpenWindow() { return false; }
STEP void CloseWindow() {}
STEP void PollWindow() {}
STEP void Draw() {}
STEP void DrawWorld() {}
STEP void DrawUi() {}
STEP bool ReadPicture(const string&) { return false; }

}
