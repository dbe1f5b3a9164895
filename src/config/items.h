#pragma once

// The items that rules and panels know by name. All others come from tables.
namespace TessaryGame::Item {

constexpr int Meals = 1, Greens = 2;
constexpr int Glints = 1001, Whistles = 1002, Courage = 1003, Badges = 1004, Insight = 1008;
constexpr int CourageMinutes = 6003, InsightMinutes = 6008; // as much as so many minutes bring
constexpr int RangeGold = 7001, RangeTokens = 7002, RangePoints = 7003; // of the Night Range
constexpr int DreamDrawing = 7019; // nobody makes it, and few skills make it cheaper
constexpr int FirstDraw = 7034, LastDraw = 7036; // each stands for something that is drawn when it is given

}
