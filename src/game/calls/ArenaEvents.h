#pragma once

#include "runtime/base/Event.h"

class Data_club_building;
class DataVect;

// What has become of one of the ArenaController's calls. Its type is the call's name, such as CALL_REPAIR.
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

// The builders are through with a job. The news of it follow.
class ArenaJobEvent : public Event {
public:
    static constexpr Literal COMPLETE = u"job_complete";

    explicit ArenaJobEvent(const Ref<Data_club_building>& building) : Event(COMPLETE), _building(building) {}

    // Returns the building as it was noted last.
    const Ref<Data_club_building>& dataClubBuilding() const { return _building; }

    std::unique_ptr<Event> clone() const override { return std::make_unique<ArenaJobEvent>(*this); }

private:
    Ref<Data_club_building> _building;
};
