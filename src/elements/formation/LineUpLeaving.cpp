#include "elements/formation/LineUpLeaving.h"

#include "core/events/DecisionEvent.h"
#include "elements/formation/GUIContextFormationSaveRequest.h"

void LineUpLeaving::ask(GUIElement* button, KQSprite* spPanel, bool bIsUnsaved, bool bIsBeingSaved)
{
    _bIsLeaving = true;
    _button = button;
    _spPanel = spPanel;
    if (!bIsUnsaved)
        end(GOES);
    else if (!bIsBeingSaved)
        openRequest();
}

void LineUpLeaving::openRequest()
{
    _request = make<GUIContextFormationSaveRequest>(_button, _spPanel);
    _request->addEventListener(DecisionEvent::EVENT, {this, &LineUpLeaving::onDecision});
    _request->addEventListener(ElementEvent::ABORT_EVENT, {this, &LineUpLeaving::onNoDecision});
}

void LineUpLeaving::withdraw()
{
    _bIsLeaving = false;
    if (const Ref<GUIContextFormationSaveRequest> request = std::exchange(_request, nullptr);
        request && !request->bIsDestroyed())
        request->closeAtOnce();
}

void LineUpLeaving::onDecision(const DecisionEvent& event)
{
    _request = nullptr;
    if (!event.bYes())
        return end(GOES);
    dispatchEvent(Event(SAVE));
}

void LineUpLeaving::onNoDecision()
{
    _request = nullptr;
    end(STAYS);
}

void LineUpLeaving::saveDone(bool bIsUnsaved)
{
    if (!bIsUnsaved)
        end(GOES);
    else if (_bIsLeaving && !_request)
        openRequest();
}

void LineUpLeaving::end(const Literal& sOutcome)
{
    if (std::exchange(_bIsLeaving, false))
        dispatchEvent(Event(sOutcome));
}
