#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_club_quest;
class Data_reward;

// A bubble beside the icon of a quest: what the quest wants from the player now or, when all is done, his reward. The
// bubble stays while he follows the quest through the menu, and closes when he presses elsewhere. A press beside a task
// counts in full.
class GUIQuestBubble : public GUIContextContainer {
public:
    // The value for bByItself: the bubble opens without a tap, and then without an animation.
    static constexpr bool ByItself = true;

    GUIQuestBubble(GUIElement* icon, const Ref<Data_club_quest>& quest, bool bByItself = false);

    const Ref<Data_club_quest>& quest() const { return _quest; }
    // Whether the bubble shows the reward, since all tasks are done.
    bool bIsReward() const { return _bIsReward; }
    // Whether the player has taken the reward, by the button or by a press elsewhere. The owner must then collect it.
    bool bIsCollected() const { return _bIsCollected; }

protected:
    void constructed() override;
    void init() override;
    void drawBackground() override;
    bool bIsAnimated() const override { return !_bByItself && GUIContextContainer::bIsAnimated(); }
    void onPressElsewhere(Node* pressed) override;

private:
    void buildHeader();
    // Add a part at y, and return where the next one begins.
    template <class Text = GUIText>
    double addText(double y, const TextLook& look, const QString& sText, double nGap);
    double addButton(double y, const QString& sLocaId, const Listener& onClick);
    void addValue(const Data_reward& reward, double y, bool bStandsAlone);
    void addCollectButton(double y);
    double addPicture(double y, int nTask);
    double buildTask(double y);
    double buildReward(double y);

    void onNext();
    void onCollect();

    const Ref<Data_club_quest> _quest;
    const bool _bIsReward;
    const bool _bByItself;
    bool _bIsCollected = false;
};
