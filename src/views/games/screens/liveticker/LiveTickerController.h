#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "runtime/base/Event.h"

class DataVect;
class Data_booked_match;
class Data_match;
class Data_v_live_table;
class Data_v_liveticker_match;
class Data_v_player_master;
class GameNotificationEventBookedMatch;
class GameNotificationEventLiveTable;
class GameNotificationEventLiveTickerMatch;
class MatchFollow;
class MatchObserver;
class ViewEvent;

// The match that the live ticker shows, and the matches that the club has booked. The parts of the screen share this
// object, and a LivetickerMessage tells them of each change. It also passes on the events of the match that is shown,
// so that nobody has to listen anew when another match is chosen:
//
//     _ticker->addEventListener(MatchEventParserEvent::KEY_EVENT_GOAL, {this, &GUILivetickerHeader::onGoal});
class LiveTickerController : public EventDispatcher {
public:
    LiveTickerController();

    // Returns the match that is shown; 0 while there is none.
    qint64 nMatchId() const { return _nMatchId; }
    // Shows another match, or reads the same one anew.
    void setTickerMatch(qint64 nMatchId);

    // Returns the row of the match that is shown; nullptr until it has come.
    const Ref<Data_v_liveticker_match>& dataTickerMatch() const { return _dataTickerMatch; }
    // Returns the observer of that match; nullptr before its row has come, and once the session ends.
    const Ref<MatchObserver>& currentMatchObserver() const;
    // Returns the footballer; nullptr where the side has nobody with that id.
    Data_v_player_master* getPlayerById(bool bIsHome, qint64 nPlayerId) const;
    // Returns the live table in which the match counts; nullptr until it has come. Only matches of leagues and of the
    // masters have one.
    const Ref<Data_v_live_table>& liveTable() const { return _liveTable; }
    // Whether the table may still come: it is read after the match's row.
    bool bIsReadingTable() const { return _tableCall.isRunning() || (_nMatchId && !_dataTickerMatch); }

    const QList<Ref<Data_booked_match>>& bookedMatches() const { return _bookedMatches; }
    // Reads the booked matches. If no match is shown yet, one of them will be.
    void requestBookedMatches();
    // Reads once more what was refused, after a MATCH_REFUSED_EVENT: the match, or the list of bookings.
    void tryAgain();
    // Removes a booking. If its match is shown, the one that takes its place in the list is shown next; without another
    // booking the match stays.
    void removeBookedMatch(const Ref<Data_booked_match>& booking);
    // Whether a booking is being removed. Until the answer has come, no other one may be removed: the second of two
    // quick taps would meet the match that has moved up.
    bool bIsRemoving() const { return _removeCall.isRunning(); }
    // Returns the booked match's row, if it is known, or nullptr.
    static Ref<Data_match> matchOf(const Data_booked_match& booking);

    // Asks the commentary to show what happened in a minute.
    void scrollTo(int nMinute);

    // Leaves the match, and ends all reads. Must be called when the screen ends.
    void destroy();

protected:
    void constructed() override;

private:
    // Sends a LivetickerMessage of this type.
    void tell(const QString& sType);
    void onTickerMatch(const Ref<DataVect>& rows);
    void onNoTickerMatch();
    void onRefused();
    void onTickerMatchNews(const GameNotificationEventLiveTickerMatch& event);
    // Takes over the new row of the match that is shown.
    void takeRow(const Ref<Data_v_liveticker_match>& match);
    void onMissed();
    void setOpponent();
    void readLiveTable();
    void onLiveTable(const Ref<DataVect>& rows);
    void onLiveTableNews(const GameNotificationEventLiveTable& event);

    void follow(const Ref<MatchObserver>& observer);
    // Tells listeners to begin anew, and sends them all events of the match so far.
    void replay();
    void onReload();
    void onMatchEvent(const Event& event) { dispatchEvent(*event.clone()); }
    void onHistory(const ViewEvent& event);

    void onBookedMatches(const Ref<DataVect>& rows);
    void onNoBookedMatches(const Ref<DataVect>& reason);
    void onBookedMatch(const GameNotificationEventBookedMatch& event);
    void onRemoved();
    void onNotRemoved();

    qint64 _nMatchId = 0;
    // The match that could not be read, for tryAgain(); 0 for none.
    qint64 _nRefusedId = 0;
    Ref<Data_v_liveticker_match> _dataTickerMatch;
    const Ref<MatchFollow> _follow;
    Ref<Data_v_live_table> _liveTable;
    QList<Ref<Data_booked_match>> _bookedMatches;
    // The club that this object has set in the DataStorageOpponent.
    Weak<Data> _opponent;

    PendingRead _matchCall;
    PendingRead _tableCall;
    PendingRead _bookedCall;
    PendingWrite _removeCall;
};
