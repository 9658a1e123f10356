#include "game/gateway/QuestGateway.h"

#include "core/remoteservice/Remote.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"

static Ref<RPCRequest> request(const Data_club_quest& quest, const QString& sAction)
{
    return Remote::setElement(Data_club_quest::DATA_ID, quest.id(), sAction);
}

Order QuestGateway::view(const Data_club_quest& quest) { return {request(quest, u"viewed"_s), Trace::sendAgain()}; }

Order QuestGateway::passTask(qint64 nTask)
{
    return {Remote::processData(u"questTask"_s, u"passed"_s, Value::record({{u"id"_s, nTask}})), Trace::sendAgain()};
}

Order QuestGateway::collectReward(const Data_club_quest& quest)
{
    // A quest leaves the list when its reward is collected.
    const auto isThere = [nId = quest.id()] {
        const Ref<Data_v_quest_list>& list = DataStorage::QuestList();
        return Value(list &&
                     std::ranges::any_of(list->cue_list, [=](const auto& other) { return other->id() == nId; }));
    };
    return {request(quest, u"reward"_s), isThere};
}

Order QuestGateway::restartLineUpLesson()
{
    return {Remote::processData(u"resetFormationQuest"_s), Trace::sendAgain()};
}
