#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/loading/PreloadObserver.h"
#include "game/records/Core_Enum_PreloaderSteps.h"
#include "game/records/DataQuest.h"
#include "game/stores/DataStorage.h"

// The quests that are open.
class GUIQuestQueue : public GUIElement {
public:
    using GUIElement::GUIElement;

    bool isQuestIDActive(int nQuestId) const
    {
        const Ref<Data_v_quest_list>& list = DataStorage::QuestList();
        return list && std::ranges::any_of(list->cue_list, [&](const Ref<Data_club_quest>& quest) {
                   return quest->data_quest && quest->data_quest->id() == nQuestId;
               });
    }
    // What the tutorial wants a screen to open with, or none.
    Value checkScreenParams(const QString& /*sView*/, const QString& /*sScreen*/) const { return {}; }

protected:
    void init() override { _width = _height = 0; }
    void build() override { PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_QUEST_QUEUE_BUILT); }
};
