#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_club_quest;

// A bubble beside the icon of a quest: what the quest wants from the player now or, when all is done, his reward. The
// bubble stays while he follows the quest through the menu, and closes when he presses elsewhere.
class GUIQuestBubble : public GUIContextContainer {
public:
    GUIQuestBubble(GUIElement* icon, const Ref<Data_club_quest>& quest);

    const Ref<Data_club_quest>& quest() const { return _quest; }
    // Whether the bubble shows the reward, since all tasks are done.
    bool bIsReward() const { return _bIsReward; }
    // Whether the player has taken the reward, by the button or by a press elsewhere. The owner must then collect it.
    bool bIsCollected() const { return _bIsCollected; }

protected:
    void constructed() override;
    void init() override;
    void drawBackground() override;
    void onPressElsewhere(Node* pressed) override;

private:
    void buildHeader();
    // Add a part at y, and return where the next one begins.
    double addText(double y, const TextLook& look, const QString& sText, double nGap);
    double addButton(double y, const QString& sLocaId, const Listener& onClick);
    double addPicture(double y, int nTask);
    double buildTask(double y);
    double buildReward(double y);

    void onNext();
    void onCollect();

    const Ref<Data_club_quest> _quest;
    const bool _bIsReward;
    bool _bIsCollected = false;
    // Whether the bubble lies above the screen, where there is only room for what the player shall do.
    bool _bIsAboveScreen = false;
};
