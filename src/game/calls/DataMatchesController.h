#pragma once

#include "core/remoteservice/PendingRead.h"

class Data_match;

// The own club's matches of the season, in the order of their kick-offs. Callers that ask at the same time share one
// read.
class DataMatchesController : public Object {
public:
    using Matches = QList<Ref<Data_match>>;
    using MatchesCallback = Callback<const Matches&>;

    static constexpr int MAX_PAST_MATCHES = 7;
    static constexpr qint64 NO_REFERENCE = -1;

    static DataMatchesController* getInstance();

    // Calls back with so many past and upcoming matches, the earliest first. With nRefMatchId they are counted from
    // that match, and not from now; it is the first upcoming one. If the season has too few before or after now, there
    // are more from the other side, also with nRefMatchId. If the matches can't be read, onRefusal is called instead.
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

    void onMatches(const Ref<DataVect>& records);
    void onRefused(const Ref<DataVect>& reason);

    QList<Caller> _callers;
    PendingRead _call;
};
