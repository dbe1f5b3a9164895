// Weak stand-ins for steps of the frame whose module has not landed yet. Each goes when its module comes.
#include "host/physics.h"
#include "host/steps.h"

namespace host {

#define STEP [[gnu::weak]]
STEP void StepWalkers(float) {}
STEP void StepContacts() {}
STEP vector<Hit> Cast(const Ray&, float) { return {}; }

}
