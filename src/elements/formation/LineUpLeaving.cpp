#include "elements/formation/LineUpLeaving.h"

#include "core/events/DecisionEvent.h"
#include "elements/formation/GUIContextFormationSaveRequest.h"

void LineUpLeaving::ask(GUIElement* button, KQSprite* spPanel, bool bIsUnsaved, bool bIsBeingSaved)
{
    _bIsLeaving = true;
    _bHasDecided = bIsBeingSaved;
    if (!bIsUnsaved)
        return end(true);
    if (bIsBeingSaved)
        return;
    _request = make<GUIContextFormationSaveRequest>(button, spPanel);
    _request->addEventListener(DecisionEvent::EVENT, {this, &LineUpLeaving::onDecision});
    _request->addEventListener(ElementEvent::ABORT_EVENT, {this, &LineUpLeaving::onNoDecision});
}

void LineUpLeaving::ignore()
{
    _bIsLeaving = false;
    if (const Ref<GUIContextFormationSaveRequest> request = std::exchange(_request, nullptr);
        request && !request->bIsDestroyed())
        request->close(false);
}

void LineUpLeaving::onDecision(const DecisionEvent& event)
{
    if (!event.bYes())
        return end(true);
    _bHasDecided = true;
    dispatchEvent(Event(SAVE));
}

// He may still be asked about what he has changed since.
void LineUpLeaving::saved(bool bIsUnsaved)
{
    if (_bHasDecided || !bIsUnsaved)
        end(true);
}

void LineUpLeaving::end(bool bMayLeave)
{
    if (std::exchange(_bIsLeaving, false))
        dispatchEvent(Event(bMayLeave ? GOES : STAYS));
}
