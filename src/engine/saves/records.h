#pragma once
#include "engine/saves/data_base.h"
#include "engine/saves/serializ_help.h"

namespace TessaryEngine {

// A record of the player's state that has files of its own and lives from start-up on. Areas announce theirs.
struct SavedRecord
{
	string_view className;
	const FieldType* fields = nullptr;
	struct Loaded
	{
		std::shared_ptr<DataBase> record;
		void* self = nullptr; // the same, as its own class
	};
	Loaded (*load)() = nullptr; // from its main file, else from its backup, else new
};

template<class T>
SavedRecord Record()
{
	return {NameOf<T>(), &TypeOf<T>(), [] {
		        constexpr string_view name = NameOf<T>();
		        auto read = SerializHelp::ReadJsonBackUpData<T>(DataBase::MainFile(name), DataBase::BackUpFile(name));
		        const auto record = read ? std::make_shared<T>(std::move(*read)) : std::make_shared<T>();
		        return SavedRecord::Loaded{record, record.get()};
	        }};
}

class Records
{
public:
	static void Load();
	static bool AreLoaded();
	static void Save(); // all together, or nothing
	static void SaveBackUp();
	static bool HasFile(string_view name); // "PlayerData.json", "BackUpPlayerData.json"

	static size_t SlotOf(string_view className);
	static void* At(size_t slot);
};

// The player's record of a class, which need not be defined yet.
template<class T>
T& Saved()
{
	static const size_t slot = Records::SlotOf(NameOf<T>());
	return *static_cast<T*>(Records::At(slot));
}

}
