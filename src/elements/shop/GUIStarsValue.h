#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUIText;

// A large number of stars on a golden picture. Its letters get smaller where it has no room.
class GUIStarsValue : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void setValue(qint64 nStars);

protected:
    void build() override;

private:
    Ref<GUIText> _txtValue;
    Ref<GUIText> _txtUnit;
};
