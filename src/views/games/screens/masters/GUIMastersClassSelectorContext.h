#pragma once

#include "elements/league/GUISelectorContext.h"

class Data_im_cup;
class GUIMastersDataModel;
class GUI_KQ_Stepper;

// Leads to all classes of the masters and to their groups.
class GUIMastersClassSelectorContext : public GUISelectorContext {
public:
    using GUISelectorContext::GUISelectorContext;

    // Selects the class and the group that are shown.
    void setData(const Ref<GUIMastersDataModel>& model);

protected:
    void init() override;
    void build() override;
    void onBack() override;
    void onShow() override;

private:
    Ref<GUI_KQ_Stepper> buildStepper(double y);
    void addClasses(const QString& sType, const QString& sLocaType);
    void select(qint64 nClass, int nGroup);
    void onClass();
    void onGroup();

    Ref<Data_im_cup> getSelectedIMCup() const;
    // Returns the chosen group; 0 in a class without groups.
    int getSelectedGroup() const;

    Ref<GUIMastersDataModel> _model;
    Ref<GUI_KQ_Stepper> _stpClassSelector;
    Ref<GUI_KQ_Stepper> _stpGroupSelector;
    // The class whose groups are listed.
    int _selectedClassIndex = -1;
};
