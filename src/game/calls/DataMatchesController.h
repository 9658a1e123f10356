#pragma once

#include "core/remoteservice/PendingRead.h"

class Data_match;

// The own club's matches of the season, in the order of their kick-offs. Callers that ask at the same time share one
// read.
class DataMatchesController : public Object {
public:
    using Matches = QList<Ref<Data_match>>;
    using MatchesCallback = Callback<const Matches&>;

    // The most past matches that a caller may ask for.
    static constexpr int MAX_PAST_MATCHES = 7;
    static constexpr qint64 NO_REFERENCE = -1;

    static DataMatchesController* getInstance();

    // Calls back with so many past and upcoming matches, the earliest first. If the season has too few past ones, there
    // are more upcoming ones instead, and the other way round. With nRefMatchId that match counts as the first upcoming
    // one, wherever it lies in the season. If the matches can't be read, onRefusal is called instead.
    void getMatches(const MatchesCallback& callback, int nNumPastMatches = 0, int nNumUpcomingMatches = 0,
                    qint64 nRefMatchId = NO_REFERENCE, const OnRefusal& onRefusal = {});
    void removeCallback(const MatchesCallback& callback);

protected:
    void constructed() override;

private:
    struct Caller {
        MatchesCallback callback;
        int past;
        int upcoming;
        qint64 reference;
        OnRefusal onRefusal;
    };

    // Returns the part of the season for which the caller has asked. The season's first nPast matches are over, and
    // nUpcoming ones are still to come.
    static Matches partFor(const Caller& caller, const Matches& season, int nPast, int nUpcoming);
    void onMatches(const Ref<DataVect>& records);
    void onRefused(const Ref<DataVect>& reason);

    QList<Caller> _callers;
    PendingRead _call;
};
