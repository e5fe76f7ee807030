/*
 * Keeps the components of a player's save in one list, comps, and passes loading, defaults,
 * saving, log-in, new days and the tick of each second on to them in its order. LocalUser builds
 * the object, then fills it from text or with defaults before it is used. Loading splits the text
 * by component name, and from a damaged text it cuts out what can still be found. That rescue
 * relies on the layout which AppendJson writes.
 */
#include "state/save/LocalUserExtra.h"
#include "rules/Calculation.h"
#include "state/events/CompActivity.h"
#include "state/events/CompExplore.h"
#include "state/events/CompMission.h"
#include "state/events/CompRandomEvents.h"
#include "state/goods/CompBag.h"
#include "state/goods/CompCash.h"
#include "state/goods/CompCode.h"
#include "state/goods/CompShop.h"
#include "state/growth/CompExhibits.h"
#include "state/growth/CompResearch.h"
#include "state/growth/CompSkin.h"
#include "state/guidance/CompGuide.h"
#include "state/guidance/CompMessage.h"
#include "state/guidance/CompPlayerGuide.h"
#include "state/guidance/GuideMgr.h"
#include "state/mines/CompMap.h"
#include "state/save/CompPersonal.h"
#include "state/save/CompRecord.h"
#include "state/save/LocalData.h"
#include "state/save/Timers.h"
#include <algorithm>
#include <stdexcept>

// What isn't registered here is neither loaded, saved nor told of a new day. While this runs,
// user.Extra doesn't point to this object yet, so components can find each other through it only
// from Parse or SetDefaultData on.
LocalUserExtra::LocalUserExtra(LocalUser& user) : user(user) {
    RegisterComp<CompMessage>();
    RegisterComp<CompCash>();
    RegisterComp<CompMap>();
    RegisterComp<CompBag>();
    RegisterComp<CompSkin>();
    RegisterComp<CompResearch>();
    RegisterComp<CompShop>();
    RegisterComp<CompExplore>();
    RegisterComp<CompGuide>();
    RegisterComp<CompActivity>();
    RegisterComp<CompRecord>();
    RegisterComp<CompExhibits>();
    RegisterComp<CompMission>();
    RegisterComp<CompRandomEvents>();
    RegisterComp<CompCode>();
    RegisterComp<CompPersonal>();
    RegisterComp<CompPlayerGuide>();
}

// A timer left under a record's address could still fire after its component is gone.
LocalUserExtra::~LocalUserExtra() {
    for (auto& entry : comps) Timers::Remove(entry.record);
}

IUserComp& LocalUserExtra::Find(const void* id) {
    for (auto& entry : comps)
        if (entry.id == id) return *entry.comp;
    throw std::logic_error("no such save component");
}

// A component without a member in sound text gets an empty one, and of two members with the same
// name the last counts. Members read from damaged text are dropped, so that every component goes
// through RemainsOf instead.
void LocalUserExtra::ParseFromString(const std::string& data) {
    std::vector<std::pair<std::string, std::string>> members;
    bool damaged = !data.empty() && (!jsonMembers(data, members) || data.find(char(0)) != data.npos);
    if (damaged) LocalData::KeepUnreadable("Extra", data), members.clear();
    else if (members.empty()) return SetDefaultData();
    for (auto& entry : comps) {
        std::string text = damaged ? RemainsOf(entry.type->name, data) : "";
        for (auto& [name, value] : members)
            if (name == entry.type->name) text = std::move(value);
        entry.comp->Parse(user, text);
    }
}

// In a damaged text: what stands between the component's name and the next one's.
std::string LocalUserExtra::RemainsOf(const std::string& name, const std::string& data) const {
    auto find = [&](const std::string& name) { return data.find('"' + name + "\":"); };
    std::string text;
    if (size_t start = find(name); start != data.npos) {
        size_t end = data.size();
        // A name that isn't found gives npos, which is greater than start but never lowers end.
        for (auto& entry : comps)
            if (size_t next = find(entry.type->name); next > start) end = std::min(end, next);
        start += name.size() + 3;
        // In {"Ab":{},"Cd":{}} the name Ab is found at 1, so start becomes 1 + 2 + 3 = 6; Cd is
        // found at 9, and 9 - 6 - 1 = 2 characters remain: {}.
        text = data.substr(std::min(start, end), end - std::min(start, end) - 1); // without the comma or the last bracket
        if (isJson(text)) return text;
        text = jsonRemains(text);
    }
    // The text argument is empty because ParseFromString has already kept the whole.
    LocalData::OnDamage(name, "", "damaged");
    return text;
}

// Fills the records directly, without Parse, so a mere look at a copy reports no damage to the
// player. A component that is absent keeps its initial values and doesn't count as damage.
bool LocalUserExtra::ReadAsItStands(const std::string& data) {
    std::vector<std::pair<std::string, std::string>> members;
    bool whole = jsonMembers(data, members);
    for (auto& entry : comps)
        for (auto& [name, value] : members)
            if (name == entry.type->name) whole &= fromJson(value, entry.record, *entry.type);
    return whole;
}

void LocalUserExtra::SetDefaultData() {
    for (auto& entry : comps) entry.comp->SetDefaultData(user);
}

std::string LocalUserExtra::ToJson() const {
    std::string text;
    AppendJson(text);
    return text;
}

// The type's name is the key by which loading finds a component again: once renamed, its saved
// data is passed over. RemainsOf searches for the quoted name with the colon right behind it, so
// no space may come between.
void LocalUserExtra::AppendJson(std::string& text) const {
    text += '{';
    for (auto& entry : comps) {
        if (&entry != &comps.front()) text += ',';
        text += '"';
        text += entry.type->name;
        text += "\":";
        appendJson(text, entry.record, *entry.type);
    }
    text += '}';
}

std::string LocalUserExtra::ToClient() const {
    static const std::pair<std::string_view, const char*> otherNames[] = {
        {"items", "bagItems"}, {"curActivity", "activityInfo"}, {"isShowGuidePop", "isHideGuidePop"}};
    std::string text;
    text.reserve(user.Info.Extra.capacity()); // the save was as long, and fresh memory takes longer than the writing
    for (auto& entry : comps) {
        if (entry.id == &id<CompMessage> || entry.id == &id<CompRecord>) continue; // they count, and show nothing
        // A copy, so that the renaming doesn't reach the names used in the save.
        Type view = *entry.type;
        for (auto& field : view.fields)
            for (auto& [own, shown] : otherNames)
                if (field.name == own) field.name = shown;
        const size_t begin = text.size();
        appendJson(text, entry.record, view);
        // Joins all records into one flat object: {"a":1} and {"b":2} become ,"a":1,"b":2 and
        // finally {"a":1,"b":2}. Field names must therefore differ between components, and a
        // record without fields would leave a stray comma.
        text[begin] = ',';
        text.pop_back();
    }
    text.front() = '{';
    return text + "}";
}

void LocalUserExtra::LoginRefresh() {
    Calculation::I().InitWithUserData(*this);
    GuideMgr::I().InitWithData(*this);
    for (auto& entry : comps) entry.comp->FreshOnLogin(user);
}

// Two passes, so that no component starts its new day while another has yet to settle the old one.
void LocalUserExtra::RefreshNewDay() {
    for (auto& entry : comps) entry.comp->EndDay(user);
    for (auto& entry : comps) entry.comp->OnNewDay(user);
}

void LocalUserExtra::UpdatePerSecond() {
    EarnUntilNow();
    for (auto& entry : comps) entry.comp->Update();
}

void LocalUserExtra::CheckMessage() { GetComp<CompMessage>().PopMessage(); }

void LocalUserExtra::PushMessage(PropertyType tp, int propId, double extraValue, double paid) {
    GetComp<CompMessage>().Add({.proType = tp, .propId = propId, .extraValue = extraValue, .paid = paid});
}
