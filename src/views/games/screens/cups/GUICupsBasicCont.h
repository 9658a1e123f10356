#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUICupsController;

// One half of a competition screen: its parts show nothing before the first data are there, and its controller fills them.
class GUICupsBasicCont : public GUI_KQ_Container {
public:
    using GUI_KQ_Container::GUI_KQ_Container;

    void hideChildren() { controlChildVisibility(false); }
    void showChildren() { controlChildVisibility(true); }

protected:
    // Which of its parts follow is up to each container.
    virtual void controlChildVisibility(bool bShow) = 0;
    void onDestroy() override;

    // Made at the end of build().
    Ref<GUICupsController> _ctr;
};
