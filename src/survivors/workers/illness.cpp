// Nobody falls ill or dies yet.
#include "survivors/workers/worker_manager.h"

namespace TessaryGame {

void WorkerManager::SetWorkerSick() {}
void WorkerManager::AddHealth(int, float) {}
void WorkerManager::Death(int, int) {}

}
