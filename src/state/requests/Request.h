#pragma once
#include "core/Json.h"
#include "core/constants/Features.h"
#include "state/events/MissionProgress.h"
#include "state/requests/NetMessageBase.h"
#include "state/save/LocalData.h"
#include <functional>

// What the source files of the requests need; state/README.md shows one.

// Carries a request out and answers it, once the feature that it belongs to is open; FuncType::None: from the start.
// `operation` tells whether it changed the state. The save follows soon, also after a refusal.
template <class Rep> void Reply(Rep& rep, FuncType feature, auto operation, void (*save)() = LocalData::Save) {
    if (rep.IsOpen(feature) && operation()) {
        rep.Success();
        MissionProgress::On(rep);
    }
    LocalData::GetUser().SendMessage(Rep::Event, std::move(rep));
    save();
}

// Lets the driver and the tests send a request by name:
//     REQUEST(UseItem, S2CUseItemResponse::Event, id, num)     no reply: nullptr
#define REQUEST(name, reply, ...) static const Request Action##name(#name, NetUtils::name, reply, #__VA_ARGS__);

struct Request {
    std::string name;
    const char* reply; // its event
    std::string parameters;
    // With the parameters as JSON; false, and nothing happens, when one doesn't fit.
    std::function<bool(const std::vector<std::string>& values)> send;
    std::vector<std::string (*)(const std::string& value)> expects; // of each parameter: what, when that value doesn't fit

    template <class... A> Request(const char* name, void (*function)(A...), const char* reply, const char* parameters)
        : name(name), reply(reply), parameters(parameters) {
        send = [function](const std::vector<std::string>& texts) {
            std::tuple<std::remove_cvref_t<A>...> values;
            size_t i = 0;
            bool fit = texts.size() == sizeof...(A);
            std::apply([&](auto&... value) { ((fit = fit && Read(texts[i++], value)), ...); }, values);
            if (fit) std::apply(function, values);
            return fit;
        };
        expects = {Expects<std::remove_cvref_t<A>>...};
        All().push_back(*this);
    }
    static std::vector<Request>& All() {
        static std::vector<Request> all;
        return all;
    }

private:
    template <class T> static std::string Expects(const std::string& text) {
        T value{};
        std::string error;
        if (Read(text, value, &error)) return "";
        if constexpr (std::is_enum_v<T>)
            for (auto name = enumNames(T{}); name && name->name; name++) error += std::string(", or ") + name->name;
        return error;
    }
    template <class T> static bool Read(const std::string& text, T& value, std::string* error = nullptr) {
        if constexpr (std::is_enum_v<T>) // also by name, where the names are known
            for (auto name = enumNames(T{}); name && name->name; name++)
                if (text == jsonQuote(name->name)) return value = T(name->value), true;
        return fromJson(text, value, error);
    }
};
