/*
 * Keeps the data given to the mask and turns the loading image by 5 degrees a frame, a full round
 * in 72.
 */
#include "game/ui/mask_panel.h"
#include "host/files/fields.h"

namespace TessaryGame {

HOST_COMPONENT_OF(MaskPanel, UIBase, bgImg)
HOST_COMPONENT_OF(LoadingPanel, UIBase, img)

void MaskPanel::OnShow(UIDataBase* data)
{
	if(auto* const record = dynamic_cast<MaskPanelData*>(data)) mPanelData = record;
}

void LoadingPanel::OnInit()
{
	angle = 0;
	// Without an image from the layout the first child turns.
	if(!img && object.ChildCount() > 0) img = object.Child(0);
}

void LoadingPanel::Frame(float)
{
	angle += 5;
	if(img) img->SetAngles({0, 0, -float(angle)});
}

}
