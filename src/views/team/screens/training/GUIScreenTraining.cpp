#include "views/team/screens/training/GUIScreenTraining.h"

#include "container/GUI_KQ_Container.h"
#include "views/team/screens/training/GUITrainingHeader.h"
#include "views/team/screens/training/GUITrainingPlan.h"
#include "views/team/screens/training/GUITrainingProgramSelection.h"
#include "views/team/screens/training/TrainingPlanner.h"
#include "views/team/screens/training/presets/GUITrainingPresetLoadSave.h"

void GUIScreenTraining::build()
{
    constexpr double Gap = 6;
    GUI_KQ_Screen::build();
    _planner = make<TrainingPlanner>();
    _container = make<GUI_KQ_Container>(getContent());
    _container->setSize(_width, _height);
    _container->setLocaTitle(u"label_training_caps"_s);
    KQSprite* const box = _container->getContainer();
    const auto header = make<GUITrainingHeader>(box, _planner);
    header->setSize(GUITrainingPlan::WIDTH, GUITrainingHeader::HEIGHT);
    header->move(Gap, 0);
    const auto plan = make<GUITrainingPlan>(box, _planner);
    plan->setSize(GUITrainingPlan::WIDTH, GUITrainingPlan::HEIGHT);
    plan->move(2 * Gap, GUITrainingHeader::HEIGHT);
    const auto programs = make<GUITrainingProgramSelection>(box, _planner);
    programs->setSize(GUITrainingProgramSelection::WIDTH, GUITrainingProgramSelection::HEIGHT);
    programs->move(plan->x() + GUITrainingPlan::WIDTH + Gap, plan->y());
    const auto presets = make<GUITrainingPresetLoadSave>(box, getContent(), _planner);
    presets->move(programs->x(), 0);
    presets->setSize(GUITrainingProgramSelection::WIDTH, GUITrainingHeader::HEIGHT);
    _planner->load();
}
