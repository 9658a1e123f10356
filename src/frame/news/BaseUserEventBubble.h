#pragma once

#include "core/ui/context/GUIContextContainer.h"

class Data_club_user_event;
class SimpleEventContainer;

// A news event beside its icon: picture, title and date in a bar, and below it what the event has to say. It closes
// when the player presses elsewhere, or when its content asks for it.
class BaseUserEventBubble : public GUIContextContainer {
public:
    BaseUserEventBubble(GUIElement* alignElement, const Ref<Data_club_user_event>& event);

    // Whether the player has dealt with the event. Events of some kinds stay among the news until he has.
    bool bIsDone() const;
    // Whether the player wants to see no other news of this kind.
    bool bDontShow() const;

protected:
    void constructed() override;
    void init() override;
    void drawBackground() override;
    bool bIsAnimated() const override { return true; }

private:
    void buildHeader();
    void onContentClosed();
    void fitContent();

    const Ref<Data_club_user_event> _event;
    Ref<SimpleEventContainer> _content;
};
