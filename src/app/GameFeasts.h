#pragma once

// The great purchases are celebrated before their contents are told one by one.
struct GameFeasts {
    static void Init();
};
