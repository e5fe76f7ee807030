#pragma once
#include "Paths.h"
#include <fcntl.h>
#include <filesystem>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>
#include <string>
#include <sys/wait.h>
#include <unistd.h>

using nlohmann::json;

// The real game, played by lines; see src/driver. It lives in a data folder of its own.
//
//     Driver game;
//     game("ready");
//     game("click GameUI/btn_map");
class Driver {
public:
    // Unseen, it draws nothing before a line asks for a picture.
    explicit Driver(std::vector<std::string> options = {}, bool unseen = true) {
        static int count = 0;
        data = testing::TempDir() + "game" + std::to_string(getpid()) + "_" + std::to_string(count++);
        std::filesystem::remove_all(data);
        std::vector<std::string> words{BuildDir() + "/driver", "--data", data, "--seed", "1", "--now", "2026-01-05T12:00:00Z"};
        words.insert(words.end(), options.begin(), options.end());
        if (unseen) words.insert(words.begin() + 1, "--unseen");
        std::vector<char*> arguments;
        for (auto& word : words) arguments.push_back(word.data());
        arguments.push_back(nullptr);
        int in[2], out[2];
        if (pipe2(in, O_CLOEXEC) || pipe2(out, O_CLOEXEC)) throw std::runtime_error("no pipe");
        pid = fork();
        if (pid == 0) {
            dup2(in[0], 0), dup2(out[1], 1);
            execv(arguments[0], arguments.data());
            _exit(127);
        }
        close(in[0]), close(out[1]);
        to = fdopen(in[1], "w"), from = fdopen(out[0], "r");
    }
    ~Driver() {
        fclose(to);
        int status = 0;
        waitpid(pid, &status, 0);
        EXPECT_EQ(status, 0) << "the game didn't end well";
        fclose(from);
        std::filesystem::remove_all(data);
    }

    // Sends a line that has to succeed.
    json operator()(const std::string& line) {
        auto reply = Try(line);
        EXPECT_TRUE(reply.value("ok", false)) << line << ": " << reply.dump();
        return reply;
    }
    json Try(const std::string& line) {
        fprintf(to, "%s\n", line.c_str());
        fflush(to);
        char* text = nullptr;
        size_t size = 0;
        ssize_t length = getline(&text, &size, from);
        auto reply = length > 0 ? json::parse(std::string(text, size_t(length))) : json{{"error", "the driver has ended"}};
        free(text);
        EXPECT_FALSE(reply.contains("problems")) << line << ": " << reply["problems"]; // texts, pictures or pages are missing
        return reply;
    }
    json Save() { return (*this)("save")["save"]; }
    json Comp(const std::string& name) { return Save()["Extra"][name]; }
    double Cash(const std::string& type) { return Comp("CompCash")["cashDic"].value(type, 0.0); }
    double Gold() { return Cash("10001"); }
    double Gems() { return Cash("1"); }
    int Held(int item) {
        json bag = Comp("CompBag");
        for (auto& stack : bag["items"])
            if (stack["id"] == item) return stack["num"];
        return 0;
    }
    // A part of the screen. Where there is none that is told, and the test goes on with an empty one.
    json Part(const std::string& path) {
        const json empty = {{"text", ""}, {"picture", ""}, {"pages", ""}, {"x", 0},
                            {"y", 0},     {"w", 0},        {"h", 0},      {"touchable", false}};
        return (*this)("ui " + path).value("/ui/0"_json_pointer, empty);
    }
    // Where a finger meets a part of the screen, or has met it: `click` answers with that place.
    static std::string At(const json& place, double right = 0.5, double down = 0.5) {
        return std::to_string(place["x"].get<double>() + place.value("w", 0.0) * right) + " " +
               std::to_string(place["y"].get<double>() + place.value("h", 0.0) * down) + " ";
    }
    std::string Text(const std::string& path) { return Part(path)["text"]; }
    double Number(const std::string& path) { return atof(Text(path).c_str()); } // that a text begins with
    std::string Picture(const std::string& path) { return Part(path)["picture"]; }
    double Filled(const std::string& bar) { // its share of the frame: a little less than 1 at most
        return Part(bar + "/bar")["w"].get<double>() / Part(bar + "/back")["w"].get<double>();
    }
    std::string Pages(const std::string& path) { return Part(path)["pages"]; }
    bool Shows(const std::string& path) { return Try("ui " + path)["ok"]; }
    bool Refuses(const std::string& button) { // a tap on it sounds so, and not like a consent
        (*this)("sounds");
        (*this)("click " + button);
        const std::string heard = (*this)("sounds")["sounds"].dump();
        return heard.find("refused") != std::string::npos && heard.find("button_click") == std::string::npos;
    }

    // --- what many games begin with ---

    void OpenTiers(int last, int first = 1, int mine = 4001) { // for nothing
        for (int tier = first; tier <= last; tier++)
            (*this)("send UnlockTier " + json{{"mineId", mine}, {"tierId", tier}, {"buyType", 2}, {"autoUnlock", true}}.dump());
    }
    void OpenSecondMine() { // else the arrow leads whoever can pay it there, or has never dug there
        (*this)(R"(send UnlockMap {"unlockType":1,"unlockId":4002,"buyType":0})");
        OpenTiers(1, 1, 4002);
    }
    void OpenFirstPlanet() { // its mines have opened every feature; the next planet is still too dear
        (*this)("gm addCash 10001 5e58");
        for (int mine = 4002; mine <= 4005; mine++)
            (*this)("send UnlockMap " + json{{"unlockType", 1}, {"unlockId", mine}, {"buyType", 0}}.dump());
        OpenTiers(1, 1, 4005); // else the arrow leads there
    }
    void OpenSecondPlanet() {
        OpenFirstPlanet();
        (*this)("gm addCash 10001 1e60");
        (*this)(R"(send UnlockMap {"unlockType":0,"unlockId":1002,"buyType":0})");
    }
    // Stations: 1 the first tier, 2 the elevator, 3 the warehouse
    void Raise(int station, int levels, int mine = 4001) { // for nothing
        (*this)("send AreaUpgrade " +
                json{{"areaId", mine}, {"areaType", station}, {"tier", 1}, {"upValue", levels}, {"isConsume", false}}.dump());
    }
    void Hire(int station) { Manager(0, station, 0); }
    void Manager(int deed, int station, int id, int mine = 4001, int tier = 1) { // 0 hires, 1 sells, 2 gives the post
        json request = {{"areaId", mine}, {"areaType", station}, {"tier", tier}, {"opeType", deed}, {"bossId", id}};
        request.update({{"fullSell", false}, {"holdingNum", 0}});
        (*this)("send OpeBoss " + request.dump());
    }
    void Restart(const std::string& how = "restart") { // past the rewards on show
        for (auto& line : {std::string("run 2"), how, std::string("ready"), std::string("run 2")}) (*this)(line);
    }

    // --- what players do again and again ---

    void Celebrate() { // past the feasts over what was won
        (*this)("run 1");
        while (Try("click CommonPop/btn_shade")["ok"]) (*this)("run 1");
    }
    void WatchFilm(const std::string& button) {
        (*this)("click " + button);
        Try("click " + button); // one film at a time
        (*this)("run 40");
        (*this)("click InternalAdUI/n8/btn_close");
        (*this)("run 1");
    }

    std::string data;

private:
    pid_t pid;
    FILE *to, *from;
};
