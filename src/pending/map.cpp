// What src/map declares and does not have yet, so that the game links. Delete whatever it defines itself.
#include "host/fields.h"
#include "map/buildings/show_get.h"
#include "map/world/camera_pos.h"
#include "map/world/capter_camera_set.h"

namespace TessaryGame {

void CapterCameraSet::CameraMoveToBuild(int, Action) {}
void CapterCameraSet::CameraSetPos(const vector<double>&, float) {}
void CapterCameraSet::CameraMoveToPos(vec3, float, Action, float, float) {}
void CameraPos::LookAtRepair(int) {}
void ShowGet::OnInit(int, double, vec3) {}
void ShowGet::Fields(FieldList&) {}

}
