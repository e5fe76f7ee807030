// The player's state, the tables, and requests as the game's windows send them.
#include "app/LoadingMgr.h"
#include "core/Clock.h"
#include "core/EventMgr.h"
#include "core/Files.h"
#include "core/Storage.h"
#include "core/constants/LocalKey.h"
#include "core/tables/DataCache.h"
#include "driver/Commands.h"
#include "state/requests/PlayerRequests.h"
#include "state/requests/Request.h"
#include "state/save/LocalData.h"
#include "state/save/SaveText.h"
#include <algorithm>
#include <sstream>

// Called first by the commands that need a user, so that they answer with an error before they
// touch any data of his.
static void needPlayer() {
    if (!LocalData::HasUser()) throw CommandError("nobody is logged in yet; see the line ready");
}

static Command save("save", [](GameApp&, Words&, json& reply) {
    needPlayer();
    auto save = json::parse(LocalData::GetUser().toJson());
    // Extra is JSON kept as a text inside the save. It is parsed here so that the reply shows it
    // as an object rather than one long escaped string.
    save["Extra"] = json::parse(save["Extra"].get<std::string>());
    reply["save"] = save;
});

// Plays on from the save that a player has sent, when he sent it.
static Command report("report", [](GameApp&, Words& words, json& reply) {
    needPlayer();
    const auto path = words.Rest();
    const auto file = Files::read(path);
    if (!file) throw CommandError("no file " + path);
    std::string problem;
    // Read completely before the present player is logged out: a file that can't be read leaves
    // his game as it was.
    const auto save = LocalData::ReadReport(*file, problem);
    if (!save) throw CommandError(path + " can't be read: " + problem);
    LocalData::LogOutGameCenter(); // it holds another player's game, and would ask which of them goes on
    LocalData::ReLogin(false);
    QStorage::I().setString(std::string(LocalKey::DATA_KEY) + LoadingMgr::Player, *save);
    // Read just for the two times by which the clock is set.
    LocalUserInfo head;
    ReadSave(*save, head);
    Clock::set(head.SeenTime.isMin() ? head.LoginTime : head.SeenTime); // an older save may lack it
    reply["now"] = DateTime::now().toText();
});

static Command table("table", [](GameApp&, Words& words, json& reply) {
    auto name = words.Text("NAME");
    auto text = DataCache::ToJson(name);
    if (text.empty()) throw CommandError("no table " + name);
    reply["table"] = json::parse(text);
});

// ---------- requests ----------

// The first reply to what `send` does; null when none comes.
static json replyTo(GameApp& game, const char* answer, const std::function<void()>& send) {
    json reply;
    auto listen = [&](const EventData& data) {
        // Events that carry something other than an AnyRecord are passed over, and once a reply is
        // held later ones are ignored.
        if (auto record = std::any_cast<AnyRecord>(&data); record && reply.is_null())
            reply = json::parse(toJson(record->record.get(), *record->type));
    };
    send(); // the reply comes with the next frame
    // The address of the local reply serves as the listener's owner, and the listener writes to
    // that variable. It must therefore be removed before returning, or a later event would write
    // to a variable that is gone. Without an answer to wait for, the frame is played all the same
    // and the result stays null.
    if (answer) QEventMgr::I().addEvent(answer, &reply, listen);
    StepFrames(game, 1);
    QEventMgr::I().removeAllEvent(&reply);
    return reply;
}

static std::vector<std::string> parametersOf(const Request& request) {
    std::istringstream text(request.parameters);
    std::vector<std::string> names;
    // Splits at blanks and cuts each word at its comma: "id, count" gives id and count.
    for (std::string name; text >> name;) names.push_back(name.substr(0, name.find(',')));
    return names;
}

static Command send("send", [](GameApp& game, Words& words, json& reply) {
    needPlayer();
    auto name = words.Text("NAME");
    auto request = std::ranges::find(Request::All(), name, &Request::name);
    if (request == Request::All().end()) throw CommandError("no request " + name);
    auto text = words.Rest();
    // Told not to throw, the parser marks bad text as discarded, which is no object either, so one
    // check refuses both. An empty rest stands for no parameters.
    auto given = json::parse(text.empty() ? "{}" : text, nullptr, false);
    if (!given.is_object()) throw CommandError("no JSON object: " + text);
    auto parameters = parametersOf(*request);
    std::vector<std::string> values;
    // Collected in the order of the request's parameters, whatever the order in the JSON, because
    // expects and send go by position. Strings keep their quotes.
    for (auto& parameter : parameters)
        if (given.contains(parameter)) values.push_back(given[parameter].dump());
    // The first comparison finds a parameter that is missing, the second one that is unknown. For
    // id and count, {"id":1} gives 1 value instead of 2, and a third key x gives 2 values out of 3
    // given.
    if (values.size() != parameters.size() || values.size() != given.size())
        throw CommandError(name + " takes: " + request->parameters);
    for (size_t i = 0; i < values.size(); i++)
        if (auto expected = request->expects[i](values[i]); !expected.empty())
            throw CommandError(parameters[i] + " can't be " + values[i] + ": " + expected);
    reply["reply"] = replyTo(game, request->reply, [&] { request->send(values); });
});

static Command gm("gm", [](GameApp& game, Words& words, json& reply) {
    needPlayer();
    auto line = words.Rest();
    reply["reply"] = replyTo(game, S2CGMResponse::Event, [&] { NetUtils::SendGM(line); });
});
