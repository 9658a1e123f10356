#pragma once

#include "runtime/base/Event.h"

class DecisionEvent;
class GUIContextFormationSaveRequest;
class GUIElement;
class KQSprite;

// Asks a player who leaves an unsaved line-up whether it is to be saved, and lets him wait until it is.
class LineUpLeaving : public EventDispatcher {
public:
    // The event that tells that the player wants the line-up saved. The owner does so, and reports the end by saved()
    // or notSaved().
    static constexpr Literal SAVE = u"saveBeforeLeaving";
    // The events that end the question: the player may leave, or stays.
    static constexpr Literal GOES = u"mayLeave";
    static constexpr Literal STAYS = u"stays";

    // Asks the player by a bubble on the panel, at the button that saves. While the line-up is being saved, no question
    // is asked: only the answer is awaited.
    void ask(GUIElement* button, KQSprite* spPanel, bool bIsUnsaved, bool bIsBeingSaved);
    // Withdraws the question, without an event.
    void ignore();
    // Tells that a save has ended, also one that was under way before. The player is asked about what he has changed
    // since.
    void saved(bool bIsUnsaved);
    void notSaved() { end(STAYS); }

private:
    void openRequest();
    void end(const Literal& sOutcome);
    void onDecision(const DecisionEvent& event);
    void onNoDecision() { end(STAYS); }

    GUIElement* _button = nullptr;
    KQSprite* _spPanel = nullptr;
    Ref<GUIContextFormationSaveRequest> _request;
    bool _bIsLeaving = false;
};
