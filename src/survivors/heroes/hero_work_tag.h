#pragma once
#include "map/buildings/map_tag.h"

namespace TessaryGame {

// Over the doctor: how far he is with a patient.
class HeroWorkTag : public MapTag
{
public:
	void ShowDoctor(bool isShow) { workTrans->Show(isShow); }
	void ShowDoctorProgress(float pro) { proImg->fill = pro; }
	void Fields(FieldList&) override;

private:
	Ref<Object> workTrans;
	Ref<Image> proImg;
};

}
