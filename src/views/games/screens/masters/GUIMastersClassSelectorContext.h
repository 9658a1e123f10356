#pragma once

#include "elements/league/GUISelectorContext.h"

class Data_im_cup;
class GUIMastersDataModel;
class GUI_KQ_Stepper;

// The bubble in which the player chooses a class of the masters and one of its groups.
class GUIMastersClassSelectorContext : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Offers all classes, and selects the class and the group that the screen shows.
    void setData(const Ref<GUIMastersDataModel>& model);

protected:
    void init() override;
    void build() override;
    // Chooses the own club's class and group.
    void onBack() override;
    // Shows on the screen what is chosen, and closes the bubble.
    void onShow() override;

private:
    Ref<GUI_KQ_Stepper> buildStepper(double y);
    void addClasses(const QString& sType, const QString& sLocaType);
    // Selects a class by its im_event_id, and one of its groups.
    void select(qint64 nClassId, int nGroup);
    void onClass();
    void onGroup();

    Ref<Data_im_cup> getSelectedIMCup() const;
    // Returns the chosen group; 0 in a class without groups.
    int getSelectedGroup() const;

    Ref<GUIMastersDataModel> _model;
    Ref<GUI_KQ_Stepper> _stpClassSelector;
    Ref<GUI_KQ_Stepper> _stpGroupSelector;
    // The place in the class stepper of the class whose groups are listed.
    int _nListedClass = -1;
    // Whether the own club's class and group were chosen by the button, and nothing since.
    bool _bIsReset = false;
};
