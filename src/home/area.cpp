#include "engine/area.h"
#include "home/what_is_due.h"

namespace TessaryGame {

const Announced home{{.sceneBegins = CollectOffers, .everyFrame = ShowWhatIsDue}};

}
