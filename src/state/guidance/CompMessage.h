#pragma once
#include "core/constants/Enums.h"
#include "state/save/IUserComp.h"
#include <deque>

// Something to tell the player: a reward, an unlock. The common reward pop shows it.
struct DataMsgInfo {
    int id = 0;
    PropertyType proType{};
    int propId = 0;        // the item, currency, skin, badge, piece or research concerned
    double extraValue = 0; // how many of it
    double paid = 0;       // the cash that it has brought at once
    std::string title;     // a text that says what for; empty: the player knows
};

// The queue of those messages. Only their numbering is saved.
struct CompMessage : IUserComp {
    int messageId = 0;
    int lastSendId = 0;   // kept for saves
    std::string occasion; // the title of messages that are added meanwhile
    FIELDS(CompMessage, messageId, lastSendId)

    void Parse(LocalUser& self, const std::string& data) override;
    void SetDefaultData(LocalUser& self) override;

    void Add(DataMsgInfo info);
    void AddFirst(DataMsgInfo info);            // an opening for those that wait
    void Forget(PropertyType type, int propId); // the player has seen it elsewhere
    void PopMessage();                          // shows the oldest when there is room for it; every frame
    void LetMineCelebrate();                    // first the player sees what opens there
    Ref<DataMsgInfo> PopMessageDataOnly();
    const DataMsgInfo* NextMessageInfo() const { return queue.empty() ? nullptr : &queue.front(); }
    double GemsToTell() const; // by those that wait; the player holds them already

private:
    std::deque<DataMsgInfo> queue;
    double notBefore = 0;    // frame time
    bool answersTap = false; // one that has just been added
};
