#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The textures behind all pictures. A page begins to load when something first needs it. Those that the present place needs
// stay; the others leave, the oldest first, when all together are too large.

// How pages come. AtOnce: whoever draws waits, so that a single picture is complete. Beside: while the game goes on, as
// players have it. Late: after a fixed time on the game's own clock, so that a run can be repeated; only what is really
// drawn is read then.
enum class PageLoading { AtOnce, Beside, Late };
void LoadPagesBy(PageLoading how, double slower = 0); // so many seconds for each page, of a slow disk

int AddPage(const std::string& file, const std::string& package, int w, int h);
std::vector<int> PagesIn(std::string_view package);
void NeedPage(int page);      // begins to load
void KeepPage(int page);      // the same, and it stays in whatever place
bool PageIsHere(int page);    // else it begins to load
unsigned TextureOf(int page); // OpenGL name, 0 while it loads

// One for pixels made by the program (premultiplied RGBA). It never leaves.
int NewPage();
bool FillPage(int page, int w, int h, const uint8_t* rgba); // false: that one comes from a file

// What is built long before it is seen doesn't fill the memory: pages that `build` needs are only noted, for LoadPages().
std::vector<int> NotePages(const std::function<void()>& build);
bool LoadPages(const std::vector<int>& pages); // true once all are there
void LeavePages(std::string_view package);     // they go at once, and LoadPages() passes them over until somebody needs them

// Whom the pages belong to that are needed while it exists. Without one: the place where the player is.
enum class PagesOf { Place, NextPlace, Moment }; // Moment: a window that soon closes
class PagesFor {
public:
    explicit PagesFor(PagesOf whom);
    ~PagesFor();
    PagesFor(const PagesFor&) = delete;

private:
    PagesOf before;
};
void LeavingPlace(bool leaving); // on the way to the next one only what is on the screen has to stay
void EnterNextPlace();           // it is the present one from now on
std::vector<int> PlacePages();   // all that the present place has needed

void UpdatePages(); // once a frame
void FinishPages(); // waits for all that are on their way
int PagesOnTheirWay();
size_t PageBytes();                     // of all that are loaded
void DropPages();                       // frees all textures; what is drawn again loads again
void RenewPages();                      // all textures are lost: what is in use is there again at once
std::vector<std::string> MissedPages(); // drawn since the last time asked, although they weren't there
