/*
 * Lays one reel over each target and runs them as a group. build() hands the settings to the
 * reels, so later changes to the targets or elements don't reach them. Each reel reports when it
 * is built and when it stands still; the machine counts these reports and sends one event of its
 * own after the last.
 */
#include "elements/slotMachine/GUISlotMachine.h"

#include "core/error/GameError.h"
#include "core/events/ElementEvent.h"
#include "core/message/ComponentMessageEvent.h"

// Lets a reel stop where it likes.
static constexpr int Anywhere = -1;

void GUISlotMachine::build()
{
    GUIContent::build();
    if (_aTargets.isEmpty() || _vSlotElements.isEmpty())
        GameError::error(u"GUISlotMachine: Targets & SlotElements must be set before build!"_s);
    for (const Ref<GUIElement>& target : _aTargets) {
        const auto barrel = make<GUISlotMachineBarrel>(getContainer(), this);
        _vBarrels.append(barrel);
        barrel->addEventListener(GUISlotMachineBarrel::SLOTMACHINE_BARREL_READY,
                                 {this, &GUISlotMachine::onBarrelReady});
        barrel->target(target);
        barrel->nTargetSize(_nTargetsSize);
        barrel->vSlotElements(_vSlotElements);
        barrel->barrelElementDescriptor = barrelElementDescriptor;
        barrel->move(target->x(), target->y());
        // This comes last, since the reel is built during setSize() and needs its settings by
        // then.
        barrel->setSize(target->width(), target->height());
    }
}

void GUISlotMachine::onBarrelReady()
{
    // Compares with the targets, not with _vBarrels, which is still growing in build() while the
    // reels report. Otherwise the first reel would already make the machine ready.
    if (++_nBarrelsReady < _aTargets.size())
        return;
    _nBarrelsReady = 0;
    dispatchEvent(ComponentMessageEvent(SLOTMACHINE_READY, this));
}

void GUISlotMachine::start(int nDelayed)
{
    for (GUISlotMachineBarrel* barrel : _vBarrels)
        barrel->show();
    for (int i = 0; i < _vBarrels.size(); ++i)
        _vBarrels[i]->run(nDelayed * i);
}

void GUISlotMachine::stop(const QList<int>& vStopAt)
{
    for (int i = 0; i < _vBarrels.size(); ++i) {
        // A list shorter than the number of reels leaves the remaining ones to stop anywhere.
        const int nStopAt = vStopAt.value(i, Anywhere);
        // The number after the last one is valid too: there the first element comes again.
        _vBarrels[i]->halt(nStopAt <= _vSlotElements.size() ? nStopAt : Anywhere);
    }
}

void GUISlotMachine::reset(bool bRestart, bool bResetPosToStart)
{
    // No reel counts as stopped any more.
    _nBarrelsRotationEnded = 0;
    for (GUISlotMachineBarrel* barrel : _vBarrels)
        barrel->reset(bResetPosToStart);
    if (!bRestart)
        return;
    for (GUISlotMachineBarrel* barrel : _vBarrels)
        barrel->run();
}

void GUISlotMachine::onBarrelRotationEnded()
{
    if (++_nBarrelsRotationEnded < _vBarrels.size())
        return;
    _nBarrelsRotationEnded = 0;
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}
