#pragma once

#include "elements/slotMachine/GUISlotMachineBarrel.h"

// A slot machine that reveals a value, such as a number. Over each digit of the value's display lies a reel, the
// "barrel", which turns until the value is known:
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
// Then _reels->stop({1, 7}) lets the reels end at these digits. ElementEvent::COMPLETE_EVENT tells that all of them
// stand still.
class GUISlotMachine : public GUIContent {
public:
    // The event that tells that the machine can start. It comes during setSize().
    static constexpr Literal SLOTMACHINE_READY = u"SLOTMACHINE_READY";

    using GUIContent::GUIContent;

    // Sets the elements that the reels cover. This and all settings below must come before setSize().
    void setTargets(const QList<Ref<GUIElement>>& aTargetElements) { _aTargets = aTargetElements; }
    // Sets the pictures or texts on each reel.
    void setSlotElements(const QStringList& aContentElements) { _vSlotElements = aContentElements; }
    // Sets the side of the square in whose middle a picture or text of a reel stops.
    void nTargetsSize(int nTargetsSize) { _nTargetsSize = nTargetsSize; }
    // The look of the pictures or texts, and how the reels turn.
    Ref<GUISlotMachineBarrelElementDescriptor> barrelElementDescriptor;

    // Starts the reels, each nDelayed seconds after the one before.
    void start(int nDelayed = 0);
    // Stops each reel at the element with its number, which counts from 0. A reel without a valid number stops
    // anywhere.
    void stop(const QList<int>& vStopAt = {});
    // Stops the reels at once. bResetPosToStart puts them back to where they stood at first. With bRestart they turn
    // again, after the same delays as before.
    void reset(bool bRestart = false, bool bResetPosToStart = true);
    void restart(bool bRestartFromBegin = false) { reset(true, bRestartFromBegin); }

    // Called by each reel when it has come to a stop.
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
