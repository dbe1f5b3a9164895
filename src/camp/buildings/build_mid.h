#pragma once
#include "camp/buildings/building_cells.h"

namespace TessaryGame {

struct BuildChapter_Data;

enum class BuildMidEnum
{
	BuildDormitoryMid,
	BuildRiningRoomMid,
	BuildUpOutputMid,
	BuildSurvivorMid,
	BonfireMid,
	BuildMedicalRoomMid,
	BuildSentryTowerMid
};

// The middle of a building's panel: what this kind of building does for the camp.
class BuildMidState : public Component
{
public:
	void OnInit(int buildId);
	virtual void OnUpdateUI() {}
	const vector<Ref<BuildIconNum>>& GetBuildIcon() const { return bIconNum; } // for the tutorial
	void Fields(FieldList&) override;
	void Created() override;

protected:
	const BuildChapter_Data& GetBuildData() const;
	void ShowExtraProduct(BuildIconNum& cell) const; // what activities get on top
	int buildId = 0;
	vector<Ref<BuildIconNum>> bIconNum; // the cells of the file, in its order
};

class BuildDormitoryMid : public BuildMidState
{
public:
	void Created() override;
	void OnUpdateUI() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> workLayout; // the beds
	Ref<Text> staffText;
	Ref<Button> bedsBtn;
};

class BuildRiningRoomMid : public BuildMidState
{
public:
	void OnUpdateUI() override;
	void Fields(FieldList&) override;
};

class BuildUpOutputMid : public BuildMidState
{
public:
	void AwaitLeap(float seconds); // then its output counts up to what it will be by now
	void OnUpdateUI() override;
	void Fields(FieldList&) override;

private:
	double Output() const;
	struct
	{
		int building = 0;
		double from = 0, at = 0;
	} leap;
};

// Works with something that others make.
class BuildSurvivorMid : public BuildUpOutputMid
{
public:
	void OnUpdateUI() override;
	void Fields(FieldList&) override;

private:
	Ref<Object> workLayout; // what it uses
};

class BuildMedicalRoomMid : public BuildMidState
{
public:
	void OnUpdateUI() override;
	void Fields(FieldList&) override;
};

class BuildSentryTowerMid : public BuildMidState
{
public:
	void Created() override;
	void OnUpdateUI() override;
	void Fields(FieldList&) override;

private:
	Ref<Button> skillBtn;
	Ref<Text> heroms;
	Ref<Image> skillIcon;
};

// Above the sickbay's tracks: how many are ill.
class BuildSickbayTop : public Component
{
public:
	void Created() override;
	void Frame(float) override;
	void Fields(FieldList&) override;

private:
	Ref<Button> callbackBtn;
	Ref<Text> sickbayRoomMs, sickBayMs;
};

// The text of a building's hero grows with his or her level: the first of three lines, the next from 15, the last
// from 25.
int HeroBand(int heroLevel);

}
