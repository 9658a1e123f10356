#pragma once

#include "look/controls/GUISpendMoneyButton.h"
#include "look/panels/GUIInfoContainer.h"

class Data_employee;
class GUIAccordionTabSheet;
class GUIEmployeeDragSlot;
class GUIEmployeeTrainingTabInfoBubble;
class GUIStatusBar;
class GUIWindowCloseButton;
class GUI_KQ_Content;
class GUI_KQ_TextStepper;

// Starts a training, or shows the one that is running. The player chooses who learns what, and for how long.
// ElementEvent::CHANGE_EVENT tells that he has sent somebody back to the list.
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
    void buildSlot();
    void buildPages();
    void buildOrder();
    void buildRunning();
    Ref<GUI_KQ_TextStepper> addChoice(KQSprite* parent, const QString& sName);
    void showRunning(const Ref<Data_employee>& employee);
    // Offers what the employee in the slot can choose. Called for another employee, and after news.
    void onCandidate();
    void showPages(bool bIsSameCandidate);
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
    // Sends the employee back to the list, or asks whether his training shall end.
    void onEmptySlot();
    void onAbort(const Ref<Data_employee>& employee);

    Ref<GUIEmployeeDragSlot> _slot;
    Ref<GUIWindowCloseButton> _btnEmptySlot;
    Ref<GUIEmployeeTrainingTabInfoBubble> _infoBubble;
    // Holds what is seen before a training.
    Ref<KQSprite> _spChoice;
    // Has a page for the job and one for the duration. Its tabs show only for a former footballer without a job.
    Ref<GUIAccordionTabSheet> _tabSheet;
    Ref<GUIText> _txtDuration;
    Ref<GUI_KQ_TextStepper> _stpRole;
    Ref<GUI_KQ_TextStepper> _stpDuration;
    Ref<GUIText> _txtTrainingCostValue;
    Ref<GUISpendMoneyButton<>> _btnStartTraining;
    Ref<GUI_KQ_Content> _panelTrainingRunning;
    Ref<GUIStatusBar> _barRunning;
    // The employee for whom the two choices were filled.
    Ref<Data_employee> _candidate;
    // Whether a training was running at the last update().
    bool _bWasRunning = false;
    // What the two choices offer, in their order.
    QStringList _roles;
    QList<int> _durations;
};
