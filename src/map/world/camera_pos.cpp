/*
 * Collects the camera markers of a chapter when it is created and answers where the camera should
 * look. Clouds are kept by child index, guides by the number in their group's name, and repairs
 * and buildings are found by an id that counts from 1.
 */
#include "map/world/camera_pos.h"
#include "host/basics/parse.h"
#include "host/files/fields.h"
#include "map/world/capter_camera_set.h"

namespace TessaryGame {

void CameraPos::Fields(FieldList& fields)
{
	fields.Add("mistPra", mistPra, true);
	fields.Add("guidePra", guidePra, true);
	fields.Add("repairCamPos", repairCamPos, true);
}
HOST_REGISTER(CameraPos)

void CameraPos::Created()
{
	buildLookPos = object.Child("build");
	if(const Object* const cheer = object.Child("cheer")) cheerCamPos = cheer->Child(0);
	if(mistPra)
		for(int i = 0; i < mistPra->ChildCount(); ++i) mistTransDic.Set(i, mistPra->Child(i));
	if(!guidePra) return;
	// A group "12" with two markers gives two entries under guide 12; groups without a number as
	// name are passed over.
	for(const Object* const group : guidePra->Children())
		if(int64_t guide = 0; ParseNumber(group->name, guide))
			for(Object* const marker : group->Children()) guideTransDic[int(guide)].emplace_back(marker);
}

float CameraPos::SizeOf(const Object& marker)
{
	double size = 0;
	// A size of 0 tells CapterCameraSet to keep its present one.
	return ParseNumber(marker.name, size) ? float(size) : 0;
}

void CameraPos::LookAtRepair(int repairID, float up)
{
	constexpr vec3 towardsViewer(1, 0, -1);
	// Repair 3 is child 2.
	const Object* const marker = repairCamPos ? repairCamPos->Child(repairID - 1) : nullptr;
	CapterCameraSet* const camera = CapterCameraSet::Instance();
	// An up of 2 shifts the goal by (2, 0, -2).
	if(marker && camera) camera->CameraMoveToPos(marker->WorldPosition() + towardsViewer * up, SizeOf(*marker));
}

vec3 CameraPos::GetBuildLookPos(int buildID) const
{
	const Object* const marker = buildLookPos ? buildLookPos->Child(buildID - 1) : nullptr;
	return marker ? marker->WorldPosition() : vec3(0);
}

}
