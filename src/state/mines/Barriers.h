#pragma once
#include "state/mines/MapPart.h"

struct NetMessageBase;
struct TableBarrier;

// The timed barriers in the shafts: Locking -> (paid) Unlocking -> (waited, or skipped) Unlock -> (passed) Cleared.
struct Barriers : MapPart {
    using MapPart::MapPart;
    bool OpeBarrier(int areaId, OpeBarrierType opeType, NetMessageBase& rep, bool isFree);
    void RefreshBarrierState(int mineId, int tier, const Ref<BarrierInfo>& info); // its time may be over
    void CorrectAllBarrierTime();                                                 // after the clock was set back
    static DateTime End(int mineId, int tier, const BarrierInfo& info);           // of its time, once that is running

private:
    bool OpenBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool ShortenBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row, NetMessageBase& rep);
    bool FinishBarrier(AreaInfo& area, BarrierInfo& barrier, const TableBarrier& row, NetMessageBase& rep, bool isFree);
    bool ClearBarrier(AreaInfo& area, const Ref<BarrierInfo>& barrier, const TableBarrier& row);
};
