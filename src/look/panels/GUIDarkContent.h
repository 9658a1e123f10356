#pragma once

#include "look/panels/GUI_KQ_Content.h"

// The panel sunk into the ground: what lies behind boxes to tick and values to choose.
class GUIDarkContent : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    void init() override;
};
