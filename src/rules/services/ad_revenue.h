#pragma once

namespace host {
struct AdNotice;
}

namespace TessaryGame {

// Tells all services that count money what a film has earned. Small sums are gathered until they are worth an event of
// their own.
void ReportAdRevenue(const host::AdNotice& ad);

}
