#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIImage;
class GUIText;

// The content of an empty place in the construction queue.
class GUIBuildingSlotContent : public GUI_KQ_Content {
public:
    enum class State {
        // The slot can't take a job yet.
        Closed,
        // The slot waits for the next job.
        Open,
        // Builders are at hand for the job in the slot.
        Active,
        // The slot would take what is being dragged.
        Selected
    };

    using GUI_KQ_Content::GUI_KQ_Content;

    void setState(State state);
    State sState() const { return _state; }

protected:
    void init() override;
    void build() override;

private:
    void showText();

    State _state = State::Closed;
    Ref<GUIText> _txtDesc;
    Ref<Shape> _shFrame;
    Ref<GUIImage> _imgDrag;
};
