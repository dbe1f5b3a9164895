#pragma once

namespace TessaryGame {

constexpr int Lampwagon = 1; // its number among the buildings of every camp

enum BuildType_Enum // kinds of buildings, as the tables number them
{
	B_Radarcar = 1,
	B_Live, // two beds for each workplace
	B_Cutting,
	B_Canteen,
	B_Wood,
	B_Farmland,
	B_Oil,
	B_collection,
	B_medical,
	B_workshop,
	B_foundry,
	B_workshop2,
	B_greenhouse,
	B_ironmine,
	B_guardtower,
	B_foundry2,
	B_workshop3,
	B_machineshop,
	B_copper,
	B_foundry3,
	B_foundry4,
	B_collection2,
	B_workshop4,

	B_event2_Slot = 100201,
	B_event2_StoreHouse,
	B_event2_collection,
	B_event2_collection2,
	B_event2_workshop,
	B_event2_factory,
	B_event2_foundry,
	B_event2_workshop2,
	B_event2_machineShop,
	B_event2_pay,

	B_event3_Slot = 100301,
	B_event3_block,
	B_event3_handmade1,
	B_event3_handmade2,
	B_event3_cube1,
	B_event3_doll,
	B_event3_prank,
	B_event3_cube2,
	B_event3_intelligence1,
	B_event3_intelligence2,
	B_event3_pay
};

}
