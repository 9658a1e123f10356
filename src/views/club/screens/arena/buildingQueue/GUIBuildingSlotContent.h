#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIImage;
class GUIText;

// The ground of a place in the construction queue. It lies under the job, and says what an empty place is for.
class GUIBuildingSlotContent : public GUI_KQ_Content {
public:
    enum class State {
        // No job can come here yet, since the places before this one are not full.
        Closed,
        // The next job can come here. It then waits for the builders.
        Open,
        // The builders work at whatever job stands here.
        Active,
        // The job under the finger could be dropped here.
        Selected
    };

    using GUI_KQ_Content::GUI_KQ_Content;

    void setState(State state);

protected:
    void init() override;
    void build() override;

private:
    void showHint();

    State _state = State::Closed;
    Ref<GUIText> _txtDesc;
    // The frame for the picture of a building, and the icon of dragging in it.
    Ref<Shape> _shFrame;
    Ref<GUIImage> _imgDrag;
};
