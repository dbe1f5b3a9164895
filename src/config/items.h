#pragma once

// The items that rules and panels know by name. All others come from tables.
namespace TessaryGame::Item {

constexpr int Glints = 1001, Whistles = 1002, Courage = 1003, Badges = 1004, Insight = 1008;
constexpr int CourageMinutes = 6003, InsightMinutes = 6008; // as much as so many minutes bring
constexpr int RangeGold = 7001, RangeTokens = 7002, RangePoints = 7003; // of the Night Range

}
