#pragma once

#include "core/remoteservice/PendingRead.h"
#include "core/remoteservice/PendingWrite.h"
#include "game/calls/ArenaEvents.h"
#include "runtime/base/Single.h"

#include <array>
#include <map>

class GameNotificationEventClubBuilding;

// Makes the calls to the gateway that concern the stadium, and watches the jobs that are under way there. An
// ArenaAnswerEvent tells of each answer, an ArenaJobEvent of each job that is done.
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
    // Tells that a call has failed. Whoever has waited for its answer shows again what the stores say. The failures of
    // CALL_CONSTRUCTION, CALL_GET_BUILDING, CALL_CHECK_STADIUM_NAME and CALL_ARENA_THEMES come under their own types
    // instead.
    static constexpr Literal CALL_REFUSED = u"call_refused";

    static ArenaController* getInstance() { return perLogin<ArenaController>(); }

    // Starts to listen to the news of the club's jobs, and to watch those that are under way; builds nothing.
    void build();
    // Ends the listening. Known jobs are still watched to their end, and orders get their answers.
    void destroy();

    // Whether an order of this type is not answered yet. Until then the player is not offered the same again.
    bool isWaitingFor(const QString& sType) const;

    // Buildings are named by their club_building_id.

    // Has the server look which jobs are done.
    void triggerBuildQueue();
    // Orders a construction. nArenaBuildingId is the model that is built, nPriceOption one of its two prices.
    void triggerConstruction(qint64 nBuildingId, qint64 nArenaBuildingId, int nPriceOption = 1);
    // Orders the repair of a building. nPos is its place in the queue, from 0.
    void triggerRepair(qint64 nBuildingId, int nPos);
    void triggerAbort(qint64 nBuildingId);
    // Moves a building's job within the queue. The list has the buildings of all jobs in their new order.
    void triggerReorder(qint64 nBuildingId, const QList<qint64>& aBuildingIds);
    // Speeds a job up.
    void triggerConstructionPush(qint64 nBuildingId);

    // Buys an upgrade, which lasts for some time. It is named by the id of its kind. sLoading names the wait, here and
    // below.
    void buyUpgrade(qint64 nBuildingUpgradesId, const QString& sLoading = u"buy_upgrade"_s);
    // Extends an upgrade that the club has, and shows or hides one. Both functions take the upgrade's own id.
    void extendUpgrade(qint64 nClubBuildingUpgradesId, const QString& sLoading = u"extend_upgrade"_s);
    void triggerVisibilityChange(qint64 nClubBuildingUpgradesId, bool bIsVisible,
                                 const QString& sLoading = u"visible_upgrade"_s);

    // Buys a landscape. With bBuyOrActivate off it shows one that the club has already.
    void buyArenaTheme(qint64 nArenaThemeId, bool bBuyOrActivate = true);
    void checkStadiumName(const QString& sName);
    void setStadiumName(const QString& sName);
    // Sets the ticket prices for a league match, the masters, a friendly and the cup. sLoading names the wait, for
    // developers only.
    void setTicketPrices(const std::array<qint64, 4>& aEntryFee, const QString& sLoading);

    void getArenaThemes();
    // Asks for all buildings that the club owns, also those in stock.
    void getBuildingMemory();
    // Asks what the player's career levels unlock.
    void getCareerFeature();
    // Asks for a building of any club. sDB is the club's database.
    void getBuilding(qint64 nBuildingId, const QString& sDB);

protected:
    void constructed() override;

private:
    void forgetClub();
    // Send a call. sType is the type of its ArenaAnswerEvent. sLoading names the wait, for developers only.
    void read(const QString& sType, const QString& sLoading, const Ref<RPCRequest>& request);
    void write(const QString& sType, const QString& sLoading, const Order& order);
    void onAnswer(const QString& sType, const Ref<DataVect>& records);
    void onFailure(const QString& sType, const Ref<DataVect>& reason);

    void onNotification(const GameNotificationEventClubBuilding& event);
    void watchJobAt(const Ref<Data_club_building>& building);
    void completeWhatIsDue();

    std::map<QString, PendingRead> _reads;
    std::map<QString, PendingWrite> _writes;
    // The buildings whose jobs are under way, by their places in the queue; nullptr where no job's end is awaited. The
    // second job is worked on only with premium.
    std::array<Ref<Data_club_building>, 2> _watched;
};
