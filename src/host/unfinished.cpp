// Weak stand-ins for steps of the frame whose module has not landed yet. Each goes when its module comes.
#include "host/picture.h"
#include "host/steps.h"

namespace host {

#define STEP [[gnu::weak]]
STEP void ChangeScene() {}
STEP void StepTasks(float) {}
STEP void StepTweens(float) {}
STEP void StepClips(float) {}
STEP void StepParticles(float) {}
STEP void StepWalkers(float) {}
STEP void StepContacts() {}
STEP vector<Picture> ReadPictures(string_view, string_view) { return {}; }

}
