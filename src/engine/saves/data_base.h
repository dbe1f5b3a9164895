#pragma once
#include "engine/base.h"

namespace host {
struct FieldType;
}

namespace TessaryEngine {

// A record of the player's state. Those that an area announces have two files of their own, one line of
// JSON each: "PlayerData.json" and "BackUpPlayerData.json". All others are written inside their owner.
struct DataBase
{
	DataBase() = default;
	DataBase(const DataBase&) = default;
	DataBase& operator=(const DataBase&) { return *this; } // what is assigned is content; the files stay
	virtual ~DataBase() = default;
	virtual void SaveData();
	virtual void SaveBackUpData();
	virtual void Init() {} // right after the record was read or made, before any table is loaded

	static string MainFile(string_view className);
	static string BackUpFile(string_view className);

private:
	friend class Records;
	string_view className; // both are known to announced records only
	const FieldType* fields = nullptr;
	void Save(const string& file) const;
};

}
