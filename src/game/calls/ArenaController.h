#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/calls/ArenaEvents.h"
#include "runtime/base/Single.h"

#include <array>
#include <map>

class GameNotificationEventClubBuilding;

// The one door to the gateway for all that concerns the stadium, and the watch over the jobs that are under way there.
// It tells each answer by an ArenaAnswerEvent, and each job that is through by an ArenaJobEvent.
class ArenaController final : public EventDispatcher {
public:
    static constexpr Literal CALL_BUILD_QUEUE = u"call_build_queue";
    static constexpr Literal CALL_REPAIR = u"call_repair";
    static constexpr Literal CALL_ABORT = u"call_abort";
    static constexpr Literal CALL_CONSTRUCTION = u"call_construction";
    static constexpr Literal CALL_CONSTRUCTION_PUSH = u"call_construction_push";
    static constexpr Literal CALL_VISIBILITY = u"call_visibility";
    static constexpr Literal CALL_GET_BUILDING = u"call_get_building";
    static constexpr Literal CALL_REORDER = u"call_reorder";
    static constexpr Literal CALL_BUY_ARENA_THEME = u"call_buy_arena_theme";
    static constexpr Literal CALL_BUY_UPGRADE = u"call_buy_upgrade";
    static constexpr Literal CALL_EXTEND_UPGRADE = u"call_extend_upgrade";
    static constexpr Literal CALL_ARENA_THEMES = u"call_arena_themes";
    static constexpr Literal CALL_CHECK_STADIUM_NAME = u"call_check_stadium_name";
    static constexpr Literal CALL_SET_STADIUM_NAME = u"call_set_stadium_name";
    static constexpr Literal CALL_SET_TICKET_PRICES = u"call_set_ticket_prices";
    static constexpr Literal CALL_GET_BUILDING_MEMORY = u"call_get_building_memory";
    static constexpr Literal CALL_GET_CAREER_FEATURE = u"call_get_career_feature";
    // Tells that an operation has failed. Constructions, the check of a name and the landscapes tell it under their own
    // type instead. The player knows by then; whoever waits shows again what the stores say.
    static constexpr Literal CALL_REFUSED = u"call_refused";

    static ArenaController* getInstance() { return perLogin<ArenaController>(); }

    // Starts to watch the club's jobs. Until destroy() the news keep them up to date. After it the jobs that are known
    // are still watched, and isWaitingFor() still knows the orders whose outcome is not told yet.
    void build();
    void destroy();

    // Whether the player still waits for the outcome of a call of this type, so that its order is not offered to him
    // twice.
    bool isWaitingFor(const QString& sType) const;

    void triggerBuildQueue();
    void triggerConstruction(qint64 nBuildingId, qint64 nArenaBuildingId, int nPriceOption = 1);
    // Orders the repair of a building. nPos is its place in the queue, from 0.
    void triggerRepair(qint64 nBuildingId, int nPos);
    void triggerAbort(qint64 nBuildingId);
    // Brings the queue of jobs into another order. The list has the ids of all jobs.
    void triggerReorder(qint64 nBuildingId, const QList<qint64>& aBuildingIds);
    void triggerConstructionPush(qint64 nBuildingId);

    // Buys an upgrade for a time, by the id of its kind. The next two calls take the id of one that the club has.
    void buyUpgrade(qint64 nBuildingUpgradesId);
    void extendUpgrade(qint64 nClubBuildingUpgradesId);
    void triggerVisibilityChange(qint64 nClubBuildingUpgradesId, bool bIsVisible);

    // Buys a landscape or, with bBuyOrActivate off, shows one that the club has.
    void buyArenaTheme(qint64 nArenaThemeId, bool bBuyOrActivate = true);
    void checkStadiumName(const QString& sName);
    void setStadiumName(const QString& sName);
    // Sets the ticket prices for a league match, the masters, a friendly and the cup.
    void setTicketPrices(const std::array<qint64, 4>& aEntryFee);

    void getArenaThemes();
    void getBuildingMemory();
    void getCareerFeature();
    void getBuilding(qint64 nBuildingId, const QString& sDB);

protected:
    void constructed() override;

private:
    struct Job {
        Ref<Data_club_building> building;
        bool bIsUnderWay = false;
    };

    void forgetClub();
    void read(const QString& sType, const QString& sLoading, const Ref<RPCRequest>& request);
    void write(const QString& sType, const QString& sLoading, const Order& order);
    void onAnswer(const QString& sType, const Ref<DataVect>& records);
    void onFailure(const QString& sType, const Ref<DataVect>& reason);

    void onNotification(const GameNotificationEventClubBuilding& event);
    void addRunningProcess(const Ref<Data_club_building>& building);
    void watch();
    void completeWhatIsDue();

    std::map<QString, PendingRead> _reads;
    std::map<QString, PendingWrite> _writes;
    // The jobs by their place in the queue. The second is only worked on for members.
    std::array<Job, 2> _jobs;
};
