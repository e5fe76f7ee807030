/*
 * Keeps the texts of analytics events and of video places as named constants, with no code around
 * them. All members are static constexpr, so no object is needed and several sources can include
 * the header without a separate definition. They are plain pointers: compare their texts, since ==
 * on two const char* compares addresses.
 */
#pragma once

// Analytics events that have a name, but that the game doesn't send so far. The others are named where they are sent.
struct RecordEvent {
    static constexpr const char* HelloRequest = "sdk_hello_req";
    static constexpr const char* HelloSucc = "sdk_hello_suc";
    static constexpr const char* HelloFailed = "sdk_hello_fail";
    static constexpr const char* RegisterUser = "sdk_register";
    static constexpr const char* LoginRequest = "sdk_login_req";
    static constexpr const char* LoginSucc = "sdk_login_suc";
    static constexpr const char* LoginFailed = "sdk_login_fail";
    static constexpr const char* OnlineRequest = "sdk_online_req";
    static constexpr const char* OnlineSucc = "sdk_online_suc";
    static constexpr const char* OnlineFailed = "sdk_online_fail";
    static constexpr const char* ClickGameRequest = "sdk_click_req";
    static constexpr const char* ClickGameSuc = "sdk_click_suc";
    static constexpr const char* BannerRequest = "ad_b_req";
    static constexpr const char* BannerFailed = "ad_b_fail";
    static constexpr const char* BannerSuccess = "ad_b_suc";
    static constexpr const char* BannerUnneed = "ad_b_unneed";
    // A text can't be worked out from its constant's name: BannerSuccess ends in "suc", but this
    // one in "success".
    static constexpr const char* SearchAdsSuccess = "search_ads_success";
    static constexpr const char* SearchAdsFailed = "search_ads_failed";
    static constexpr const char* ReqRemote = "remote_request";
    static constexpr const char* RemoteResult = "remote_result";
};

// The same for the places at which a video is offered.
struct VideoPosition {
    // In this struct each text equals its constant's name, but renaming a constant doesn't change
    // the text.
    static constexpr const char* SettleReceive = "SettleReceive";
    static constexpr const char* SettleReward = "SettleReward";
    static constexpr const char* AddDiamond = "AddDiamond";
    static constexpr const char* OpenContainer = "OpenContainer";
    static constexpr const char* Speed = "Speed";
    static constexpr const char* Gift = "Gift";
    static constexpr const char* DoubleGold = "DoubleGold";
};
