#pragma once
#include <string>
#include <vector>

struct TableCollage;
struct TableExhibits;

// What the museum's screens ask about an exhibit. On each page stand a big, a small and a middle one.
namespace Exhibit {
enum Place { Big = 1, Small = 2, Mid = 3 };     // TableExhibits::Extra
const TableExhibits* At(int page, Place place); // null: nothing stands there
int Placed(const TableExhibits& row);
bool IsFinished(const TableExhibits& row);
std::vector<int> Waiting(int page); // pieces found but not placed yet, of the big, the small and the middle exhibit
std::vector<const TableCollage*> Missing(const TableExhibits& row); // not found yet, in the order they can be
std::vector<std::string> Bonus(const TableExhibits& row);           // icon of the currency and the income it adds, for a text
} // namespace Exhibit
