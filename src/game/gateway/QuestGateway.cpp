#include "game/gateway/QuestGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"

static Ref<RPCRequest> request(const Data_club_quest& quest, const QString& sAction)
{
    return Remote::setElement(Data_club_quest::DATA_ID, quest.id(), sAction);
}

// Returns the trace of an order after which the quest is no longer in the list.
static Trace leavesList(const Data_club_quest& quest)
{
    return [nId = quest.id()] {
        const Ref<Data_v_quest_list>& list = DataStorage::QuestList();
        return Value(list &&
                     std::ranges::any_of(list->cue_list, [=](const auto& other) { return other->id() == nId; }));
    };
}

Order QuestGateway::view(const Data_club_quest& quest)
{
    // A greeting is over once it is read: sent again, the order would be refused.
    const bool bIsGreeting = quest.data_quest->type == u"popup";
    return {request(quest, u"viewed"_s), bIsGreeting ? leavesList(quest) : Trace::sendAgain()};
}

Order QuestGateway::passTask(qint64 nTask)
{
    return {Remote::processData(u"questTask"_s, u"passed"_s, Value::record({{u"id"_s, nTask}})), Trace::sendAgain()};
}

Order QuestGateway::collectReward(const Data_club_quest& quest)
{
    return {request(quest, u"reward"_s), leavesList(quest)};
}

Order QuestGateway::restartLineUpLesson()
{
    return {Remote::processData(u"resetFormationQuest"_s), Trace::sendAgain()};
}
