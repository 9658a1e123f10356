#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "look/panels/GUIInfoContainer.h"

class Data_employee;
class GUIEmployeeDragSlot;
class GUIStatusBar;
class GUI_KQ_TextStepper;

// Shows the one training at a time: who learns what, how long it takes and what it costs; or how long it still runs.
class GUIEmployeeTrainingTabTrainingContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    void update();
    const Ref<GUIEmployeeDragSlot>& slot() const { return _slot; }

protected:
    void build() override;

private:
    Ref<GUI_KQ_TextStepper> addChoice(KQSprite* parent, double y, const QString& sName, const QString& sLocaId);
    void showRunning(const Ref<Data_employee>& employee);
    void onCandidate();
    void onChoice();
    QString sRole() const;
    int nDuration() const;
    double nCost() const;
    // Returns the language key of what is in the way, or a null string.
    QString sObstacle() const;
    void onStart();
    void onAbort();

    Ref<GUIEmployeeDragSlot> _slot;
    Ref<GUIText> _txtHint;
    Ref<KQSprite> _spChoice;
    Ref<KQSprite> _spRole;
    Ref<GUI_KQ_TextStepper> _stpRole;
    Ref<GUI_KQ_TextStepper> _stpDuration;
    Ref<GUIText> _txtTrainingCostValue;
    Ref<GUISpendMoneyButton<>> _btnStartTraining;
    Ref<KQSprite> _spRunning;
    Ref<GUIStatusBar> _barRunning;
    // The employee for whom the texts of the two choices were made.
    Ref<Data_employee> _candidate;
    bool _bWasRunning = false;
    QStringList _roles;
    QList<int> _durations;
};
