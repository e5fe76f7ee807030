// Plays the real game without a person. Lines come in, each is answered by one line of JSON.
// The game is a process of its own, so that it can really be ended and started again.
#include "core/Clock.h"
#include "driver/Child.h"
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <iostream>
#include <sstream>
#include <stdio_ext.h>
#include <sys/wait.h>
#include <unistd.h>

// Owns one child process and the two pipes to it. A pid of 0 means that no game runs. The time
// that comes with each reply is kept in options.now, from which Again starts the next game.
class Process {
public:
    explicit Process(GameOptions o) : options(std::move(o)) {}
    ~Process() { End(); }

    // Its first line tells whether the game is running.
    std::string Start() {
        int lines[2], replies[2];
        if (pipe(lines) || pipe(replies)) return Failure("no pipe");
        pid = fork();
        if (pid == 0) {
            dup2(lines[0], 0);
            __fpurge(stdin); // what was read ahead is not meant for this game
            dup2(2, 1);      // what the game prints must not mix with the replies
            // The child must not keep its own copy of the writing end of lines, or its input would
            // never end when the parent closes the other.
            close(lines[0]), close(lines[1]), close(replies[0]);
            // Ctrl-C in a terminal reaches both processes; the child leaves its ending to the
            // parent.
            signal(SIGINT, SIG_IGN);
            // _exit skips the exit handlers and buffered output that the child inherited from the
            // parent.
            _exit(RunChild(options, replies[1]));
        }
        // If the parent kept the writing end of replies, Reply would wait forever on a game that
        // has died instead of finding the end of the file.
        close(lines[0]), close(replies[1]);
        to = lines[1], from = fdopen(replies[0], "r");
        return Reply();
    }

    std::string Send(const std::string& line) {
        if (!pid) return Failure("the game is not running; restart it");
        std::string text = line + "\n";
        // SIGPIPE is ignored in main, so writing to a dead game fails here and its ending can be
        // told.
        if (write(to, text.data(), text.size()) != ssize_t(text.size())) return Lost();
        return Reply();
    }

    // What went wrong as the game ended, if anything did.
    std::string Farewell() {
        if (!pid) return "";
        std::string last = Send("quit");
        // Send has already ended the process if no reply came; last then holds the reason.
        // Otherwise the exit status decides.
        if (!pid) return last;
        int status = End();
        return status ? Ended(status) : "";
    }

    std::string Again(bool farewell, double seconds) {
        // A bad farewell is answered instead of starting anew. By then pid is 0, so the next
        // restart has nothing to say farewell to and starts at once.
        if (farewell)
            if (std::string wrong = Farewell(); !wrong.empty()) return wrong;
        // Still set only for kill. It must come before End, which waits for the process.
        if (pid) kill(pid, SIGKILL);
        End();
        options.now = options.now->addSeconds(seconds);
        return Start();
    }

private:
    static std::string Failure(const std::string& why) { return "{\"error\":\"" + why + "\",\"ok\":false}"; }

    std::string Reply() {
        char* line = nullptr;
        size_t size = 0;
        ssize_t length = getline(&line, &size, from);
        // A reply is the game's time, a blank and the JSON; the line break is cut off. At the end
        // of the file the text stays empty, has no blank and counts as a lost game.
        std::string text = length > 0 ? std::string(line, size_t(length) - 1) : "";
        free(line);
        auto space = text.find(' ');
        if (space == std::string::npos) return Lost();
        options.now = DateTime::fromUnix(atof(text.c_str()));
        return text.substr(space + 1);
    }

    std::string Lost() { return Ended(End()); }

    static std::string Ended(int status) {
        if (WIFSIGNALED(status)) return Failure(std::string("the game crashed: ") + strsignal(WTERMSIG(status)));
        return Failure("the game ended by itself");
    }

    int End() {
        int status = 0;
        if (!pid) return 0;
        // Closed before waiting, so that a game waiting for its next line sees the end of its
        // input; the other way round both could wait for each other. Setting pid to 0 afterwards
        // lets Lost, Again and the destructor each call End without harm.
        close(to), fclose(from);
        waitpid(pid, &status, 0);
        pid = 0;
        return status;
    }

    GameOptions options;
    pid_t pid = 0;
    int to = -1;
    FILE* from = nullptr;
};

int main(int argc, char** argv) {
    GameOptions options;
    options.unseen = argc > 1 && std::string_view(argv[1]) == "--unseen";
    // Shifted by one so that Parse sees just the remaining arguments.
    if (options.unseen) argc--, argv++;
    if (auto wrong = options.Parse(argc, argv); !wrong.empty()) {
        fprintf(stderr, "%s\n", wrong.c_str());
        return 2;
    }
    if (options.help) {
        fputs(GameOptions::Help().c_str(), stdout);
        puts("Then it obeys lines on standard input, see src/driver/README.md.");
        return 0;
    }
    signal(SIGPIPE, SIG_IGN);
    options.offscreen = true;
    // Has to hold a value, as Again adds seconds to it even if the first game never replied.
    if (!options.now) options.now = Clock::now();
    Process game(options);
    std::string started = game.Start();
    // A failed start is told but doesn't end the loop, so a restart can still be asked for.
    if (started.find("\"ok\":true") == std::string::npos) fprintf(stderr, "%s\n", started.c_str());

    std::string line, word;
    while (std::getline(std::cin, line)) {
        std::istringstream words(line);
        words >> word;
        double seconds = 0;
        // Asked first, because a blank line leaves word as the line before had it: after a
        // restart, it would restart again.
        if (line.find_first_not_of(" \t\r") == std::string::npos) std::cout << R"({"error":"empty line","ok":false})";
        else if (word == "quit") std::cout << R"({"error":"use restart, or end the input","ok":false})";
        else if (word == "restart" || word == "kill") words >> seconds, std::cout << game.Again(word == "restart", seconds);
        else std::cout << game.Send(line);
        // Flushes as well, since whoever sent the line may be waiting for this answer.
        std::cout << std::endl;
    }
    std::string wrong = game.Farewell();
    if (!wrong.empty()) fprintf(stderr, "%s\n", wrong.c_str());
    return wrong.empty() ? 0 : 1;
}
