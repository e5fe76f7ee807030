/*
 * Carries out commands typed as one line of text. SendGM saves, splits the line with `read`, finds
 * the word in `commands` and runs its handler, which works directly on the player's components or
 * on the services around them. The handler's Outcome then decides about the reply: none for
 * Silent, otherwise one whose action returns true for Done and false for Nothing.
 */
#include "core/Localization.h"
#include "core/ReadNumber.h"
#include "core/Storage.h"
#include "core/constants/Cash.h"
#include "core/constants/LocalKey.h"
#include "core/constants/Requests.h"
#include "core/tables/ExhibitRows.h"
#include "core/tables/ItemRows.h"
#include "core/tables/RecordRows.h"
#include "core/tables/SkinRows.h"
#include "rules/Calculation.h"
#include "rules/MapLogic.h"
#include "state/FireBaseSDK.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompSkin.h"
#include "state/mines/CompMap.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/Request.h"
#include <algorithm>
#include <cmath>

// The developer's command line: a word and up to two numbers.

namespace {
// Nothing doesn't mean that the state is untouched: addCash, for one, returns it after adding.
enum class Outcome { Done, Nothing, Silent }; // Silent: no reply

struct Command {
    std::string word;
    // What a handler sees when a number was left out: -1 for the first, 0 for the second.
    double value1 = -1, value2 = 0;
    int id() const { return whole(value1); }
    // At least 1, so a command without a second number gives one piece.
    int count() const { return std::max(whole(value2), 1); }
    // Converting a double outside int's range is undefined, hence the clamp: 3e9 becomes
    // 2147483647. NaN would pass through the clamp, so it is turned into 0 first. Fractions are
    // cut off: 2.9 gives 2.
    static int whole(double value) { return std::isnan(value) ? 0 : int(std::clamp(value, -2147483648.0, 2147483647.0)); }
};

// Each space starts a new piece, so "addItem 12 3" gives the word, 12 and 3. Two spaces in a row
// leave an empty piece between them and move the numbers one place on. Pieces after the third are
// ignored.
Command read(const std::string& line) {
    std::vector<std::string> pieces(1);
    for (char c : line)
        if (c == ' ') pieces.emplace_back();
        else pieces.back() += c;
    Command command{pieces[0]};
    auto number = [&](size_t i, double& value) {
        if (i < pieces.size()) readNumber(pieces[i], value);
    };
    number(1, command.value1);
    number(2, command.value2);
    return command;
}

// The first number has two meanings. Alone it is an amount of the current cash: "addCash 500" adds
// 500 of it. With a second number it is the cash type, so "addCash 1 500" adds 500 of type 1 if
// that is below MAX. A negative second number stands for 10000.
Outcome addCash(const Command& command) {
    auto& cash = LocalData::GetComp<CompCash>();
    auto current = MapLogic::CurrentCashType();
    double value1 = command.value1 < 0 ? double(current) : command.value1;
    // A first number too big to be a type is taken as an amount, even with a second number
    // present.
    if (command.value2 == 0 || value1 >= int(CashType::MAX)) cash.Add(current, value1);
    else cash.Add(int(value1), command.value2 < 0 ? 10000 : command.value2);
    return Outcome::Nothing;
}

Outcome addSuperCash(const Command& command) {
    // A missing, zero or negative number becomes 1000.
    LocalData::GetComp<CompCash>().Add(CashType::SuperCash, command.value1 <= 0 ? 1000 : command.value1);
    return Outcome::Nothing;
}

Outcome addSkin(const Command& command) {
    if (!DataCache::Find<TableSkin>(command.id())) return Outcome::Silent;
    LocalData::GetComp<CompSkin>().AddSkin(command.id(), command.count());
    return Outcome::Nothing;
}

// An id of 0 or less gets no reply; a positive id without a row gets one, but adds nothing.
Outcome addItem(const Command& command) {
    if (command.id() <= 0) return Outcome::Silent;
    if (!DataCache::Find<TableItem>(command.id())) return Outcome::Nothing;
    LocalData::GetComp<CompBag>().AddReward(command.id(), command.count());
    return Outcome::Done;
}

Outcome addCollage(const Command& command) {
    if (command.id() <= 0) return Outcome::Nothing;
    auto row = DataCache::Find<TableCollage>(command.id());
    if (!row || row->ExhibitionID < 0) return Outcome::Silent;
    // The component is given the row's CollectionID, not the id that was typed.
    LocalData::GetComp<CompExhibits>().GMAddCollage(row->CollectionID);
    return Outcome::Nothing;
}

Outcome areaMax(const Command& command) {
    // Without a number the id is -1, so the mine that Calculation currently works on is taken.
    int mine = command.id() > 0 ? command.id() : Calculation::I().currentMineId;
    if (mine <= 0) return Outcome::Nothing;
    LocalData::GetComp<CompMap>().UpgradeAreaToMax(mine);
    return Outcome::Done;
}

Outcome achieve(const Command& command) {
    if (auto row = DataCache::Find<TableGameAchievement>(command.id())) {
        Upward::I().ShowTip(QLocalization::Local("达成成就：") + row->Desc);
        Upward::I().PostAchievement(row->GPEventId, 100);
    }
    return Outcome::Nothing;
}

Outcome notify(const Command& command) {
    if (!QStorage::I().getBool(LocalKey::PUSH, true)) {
        Upward::I().ShowTip(QLocalization::Local("尚未开启推送！"));
        return Outcome::Silent;
    }
    // The first number picks the type, the second is the delay in seconds; left out, it is 0,
    // which means now.
    Upward::I().SendNotification(NotificationType(command.id()), DateTime::now().addSeconds(command.value2));
    return Outcome::Nothing;
}

Outcome testEvents(const Command&) {
    FireBaseSDK::LogTableError("TableTest", 10086);
    FireBaseSDK::LogErrorCode("ErrorCodeTest_10086");
    FireBaseSDK::LogDataReset(NetErrorCode::None, "10086");
    return Outcome::Nothing;
}

// A new command needs its line here. Words are compared exactly, including upper and lower case.
const std::pair<const char*, Outcome (*)(const Command&)> commands[] = {
    {"addCash", addCash}, {"addSuperCash", addSuperCash}, {"addSkin", addSkin}, {"addItem", addItem}, {"addCollage", addCollage},
    {"areaMax", areaMax}, {"achieve", achieve},           {"msg", notify},      {"fb", testEvents},
};
} // namespace

void NetUtils::SendGM(const std::string& msg) {
    // Comes before the test for an empty line, so an empty message still saves.
    LocalData::Save();
    if (msg.empty()) return;
    auto command = read(msg);
    // Stays as it is for a word that isn't in the table, so an unknown command is answered too.
    auto outcome = Outcome::Nothing;
    for (auto& [word, run] : commands)
        if (command.word == word) outcome = run(command);
    if (outcome == Outcome::Silent) return;
    S2CGMResponse rep{.gmMsg = msg};
    // The command has already run at this point; the action only reports how it went.
    Reply(rep, FuncType::None, [=] { return outcome == Outcome::Done; });
}
