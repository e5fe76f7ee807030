#pragma once

// Keys of the stored settings.
struct LocalKey {
    static constexpr const char* KEY_TITLE = "vornak_";
    static constexpr const char* DATA_KEY = "vornak_data_key";  // + account: the save
    static constexpr const char* NOTICE = "vornak_save_notice"; // damage that the player doesn't know of yet
    static constexpr const char* RATING = "vornak_rating";      // he is in the store; the ScorePopPos that led there
    static constexpr const char* ACCOUNT = "vornak_account";
    static constexpr const char* MUTED = "vornak_muted";
    static constexpr const char* MUSIC = "vornak_music";
    static constexpr const char* SOUND = "vornak_sound";
    static constexpr const char* DISABLE_SHAKE = "vornak_shake";
    static constexpr const char* LANGUAGE = "vornak_language";
    static constexpr const char* PUSH = "vornak_push";
    static constexpr const char* SEARCH_ADS = "vornak_search_ads";
    static constexpr const char* REPORT_KEY = "vornak_report_key"; // enciphers bug reports; four letters
};
