#pragma once

#include "elements/slotMachine/GUISlotMachineBarrel.h"

// Reels that lie over other elements, one over each, and reveal a value by stopping at it:
//
//     _reels = make<GUISlotMachine>(this);
//     _reels->barrelElementDescriptor = descriptor;
//     _reels->setTargets(_display->getDigits());
//     _reels->setSlotElements({u"0"_s, u"1"_s, … u"9"_s});
//     _reels->nTargetsSize(26);
//     _reels->setSize(60, 26);
//     _reels->move(_display->x(), _display->y());
//     _reels->start();
//
// and when the answer is there: _reels->stop({1, 7}). ElementEvent::COMPLETE_EVENT tells that all stand still.
class GUISlotMachine : public GUIContent {
public:
    // Tells that the machine can start. It is sent inside setSize().
    static constexpr Literal SLOTMACHINE_READY = u"SLOTMACHINE_READY";

    using GUIContent::GUIContent;

    // Sets the elements that the reels cover. This and all settings below must come before setSize().
    void setTargets(const QList<Ref<GUIElement>>& aTargetElements) { _aTargets = aTargetElements; }
    // Sets the pictures or texts on each reel.
    void setSlotElements(const QStringList& aContentElements) { _vSlotElements = aContentElements; }
    void nTargetsSize(int nTargetsSize) { _nTargetsSize = nTargetsSize; }
    Ref<GUISlotMachineBarrelElementDescriptor> barrelElementDescriptor;

    // Starts the reels, each as many seconds after the one before as the argument says.
    void start(int nDelayed = 0);
    // Stops each reel at its element, counted from 0. A missing or unknown number leaves that reel to chance.
    void stop(const QList<int>& vStopAt = {});
    // Stops the reels at once, and with bRestart turns them again: from their first places, or from where they are.
    void reset(bool bRestart = false, bool bResetPosToStart = true);
    void restart(bool bRestartFromBegin = false) { reset(true, bRestartFromBegin); }

    // Called by each reel.
    void onBarrelRotationEnded();

protected:
    void build() override;

private:
    void onBarrelReady();

    QList<Ref<GUIElement>> _aTargets;
    QStringList _vSlotElements;
    int _nTargetsSize = 0;
    QList<Ref<GUISlotMachineBarrel>> _vBarrels;
    int _nBarrelsReady = 0;
    int _nBarrelsRotationEnded = 0;
};
