#pragma once

#include "runtime/base/Event.h"

class Data_club_building;
class DataVect;

// Tells what has become of a call that the ArenaController has made. Its type says which one, such as CALL_REPAIR.
class ArenaAnswerEvent : public Event {
public:
    ArenaAnswerEvent(const QString& sCall, const Ref<DataVect>& records, bool bFailed)
        : Event(sCall),
          _records(records),
          _bFailed(bFailed)
    {}

    // Returns the rows of the answer, or the reasons for which the call has failed.
    const Ref<DataVect>& records() const { return _records; }
    bool bFailed() const { return _bFailed; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ArenaAnswerEvent>(*this); }

private:
    Ref<DataVect> _records;
    bool _bFailed;
};

// Tells that the time of a job on a building is over. The news of what has become of it follow.
class ArenaJobEvent : public Event {
public:
    static constexpr Literal COMPLETE = u"job_complete";

    explicit ArenaJobEvent(const Ref<Data_club_building>& building) : Event(COMPLETE), _building(building) {}

    // Returns the building as it was during the job.
    const Ref<Data_club_building>& dataClubBuilding() const { return _building; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ArenaJobEvent>(*this); }

private:
    Ref<Data_club_building> _building;
};
