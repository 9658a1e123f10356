#pragma once

#include "look/panels/GUI_KQ_Content.h"

// A dark panel that looks sunk into the one below. It lies behind boxes to tick and values to choose.
class GUIDarkContent : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

protected:
    void init() override;
};
