#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "look/panels/GUIInfoContainer.h"

class Data_employee;
class GUIEmployeeDragSlot;
class GUIStatusBar;
class GUI_KQ_TextStepper;

// Starts a training, or shows the one that is running. The player chooses who learns what, and for how long.
class GUIEmployeeTrainingTabTrainingContainer : public GUIInfoContainer {
public:
    using GUIInfoContainer::GUIInfoContainer;

    // Shows how things stand. Called whenever the staff, the club's money or the rules have changed.
    void update();
    // Returns the slot into which the player drags whom he wants to train.
    const Ref<GUIEmployeeDragSlot>& slot() const { return _slot; }

protected:
    void build() override;

private:
    Ref<GUI_KQ_TextStepper> addChoice(KQSprite* parent, double y, const QString& sName, const QString& sLocaId);
    void showRunning(const Ref<Data_employee>& employee);
    // Offers what the employee in the slot can choose. Called for another employee, and after news.
    void onCandidate();
    // Fill the two choices if they have changed. News that change nothing leave the player's choice as it is.
    void offerRoles(const Ref<Data_employee>& candidate);
    void offerDurations();
    // Shows what the training costs and whether it can start. Called for another job, duration or price.
    void onChoice();
    QString sRole() const;
    int nDuration() const;
    double nCost() const;
    // Returns the language key of the reason why the training can't start; a null string if it can.
    QString sObstacle() const;
    void onStart();
    void onAbort();

    Ref<GUIEmployeeDragSlot> _slot;
    Ref<GUIText> _txtHint;
    // Holds what is seen before a training. _spRole is the part of it for the job, which not everybody can choose.
    Ref<KQSprite> _spChoice;
    Ref<KQSprite> _spRole;
    Ref<GUI_KQ_TextStepper> _stpRole;
    Ref<GUI_KQ_TextStepper> _stpDuration;
    Ref<GUIText> _txtTrainingCostValue;
    Ref<GUISpendMoneyButton<>> _btnStartTraining;
    // Holds what is seen while a training runs.
    Ref<KQSprite> _spRunning;
    Ref<GUIStatusBar> _barRunning;
    // The employee for whom the two choices were filled.
    Ref<Data_employee> _candidate;
    // Whether a training was running at the last update().
    bool _bWasRunning = false;
    // What the two choices offer, in their order.
    QStringList _roles;
    QList<int> _durations;
};
