#pragma once

#include "core/ui/controls/behavior/GUIButtonBehavior.h"

class Data_club_quest;
class GUIImage;
class Timeline;

// The icon of a quest in the strip at the left edge. Its ground is green when only the reward is left.
class GUIQuestQueueLogIcon : public GUIButtonBehavior {
public:
    GUIQuestQueueLogIcon(Sprite* spParent, const Ref<Data_club_quest>& quest)
        : GUIButtonBehavior(spParent),
          _quest(quest)
    {}

    const Ref<Data_club_quest>& quest() const { return _quest; }
    // Takes over a newer row of the quest, of which the icon shows nothing new.
    void quest(const Ref<Data_club_quest>& quest) { _quest = quest; }

    // Marks the icon while its bubble is open.
    void select(bool bSelect);
    // Shows that the player has tapped the icon, until the bubble closes.
    void dimPicture();
    // Lets the icon pulse a few times or, with bWithoutEnd, until stopHighlightAnimation().
    void highlightIcon(bool bWithoutEnd);
    void stopHighlightAnimation();
    // Shrinks the icon until it is gone.
    void fadeOut(const Callback<>& gone);

protected:
    void build() override;

private:
    void drawBackground(bool bSelected);
    void onPulsed();

    Ref<Data_club_quest> _quest;
    Ref<GUIImage> _picture;
    Ref<Timeline> _pulses;
};
