/*
 * Registers the wasteland's manager as a component, with no fields listed.
 */
#include "pending/survivors.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_COMPONENT(WasteManager)

}
