/*
 * Defines Fields for the ad record, with no members listed.
 */
#include "pending/services.h"
#include "host/fields.h"

namespace TessaryGame {

HOST_FIELDS(AdData)

}
