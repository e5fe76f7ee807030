#pragma once
#include "state/mines/MapPart.h"

struct NetMessageBase;
struct TableBarrier;

// What the player can do about a mine's next tier.
enum class NextTier {
    None,    // it costs too much, or there is none
    Open,    // buy it
    Start,   // pay for the barrier before it
    Lasting, // wait for that
    Over,    // pass it
};

// The timed barriers in the shafts: Locking -> (paid) Unlocking -> (waited, or skipped) Unlock -> (passed) Cleared.
struct Barriers : MapPart {
    using MapPart::MapPart;
    bool OpeBarrier(int areaId, OpeBarrierType opeType, NetMessageBase& rep, bool isFree);
    void RefreshBarrierState(int mineId, int tier, const Ref<BarrierInfo>& info); // its time may be over
    void CorrectAllBarrierTime();                                                 // after the clock was set back
    static DateTime End(int mineId, int tier, const BarrierInfo& info);           // of its time, once that is running
    static double TimeTo(const AreaInfo& area, int tier); // seconds for all barriers on the way down, if nothing shortens them
    NextTier Next(const AreaInfo& area);

    static DateTime NextFilm(const BarrierInfo& info, const TableBarrier& row); // when one may shorten it; minimum: at once
    static bool TwoFilmsDo(const AreaInfo& area);     // on the way back to a depth reached before a rebuild
    static int64_t FilmReduces(const AreaInfo& area); // seconds that one takes off
    static bool FilmsDo(const AreaInfo& area);        // those that he may watch within this hour end the wait

private:
    bool OpenBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool ShortenBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool FinishBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep, bool isFree);
    bool ClearBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row);
};
