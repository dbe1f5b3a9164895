// Nobody falls ill or dies yet, and the wasteland is empty.
#include "pending/survivors.h"
#include "host/fields.h"
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

HOST_COMPONENT(WasteManager)

void WorkerManager::SetWorkerSick() {}
void WorkerManager::AddHealth(int, float) {}
void WorkerManager::Death(int, int) {}

}
