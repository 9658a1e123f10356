#pragma once

#include "container/GUI_KQ_Screen.h"

class GUI_KQ_Container;
class TrainingPlanner;

// The club's training week: what is trained when, and how good that is.
class GUIScreenTraining : public GUI_KQ_Screen {
public:
    using GUI_KQ_Screen::GUI_KQ_Screen;

protected:
    void build() override;

private:
    Ref<TrainingPlanner> _planner;
    Ref<GUI_KQ_Container> _container;
};
