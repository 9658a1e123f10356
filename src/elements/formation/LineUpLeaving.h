#pragma once

#include "runtime/base/Event.h"

class DecisionEvent;
class GUIContextFormationSaveRequest;
class GUIElement;
class KQSprite;

// Asks a player who leaves an unsaved line-up whether to save it. If so, he waits until it is saved.
class LineUpLeaving : public EventDispatcher {
public:
    // Tells that the player wants to save. The owner then saves the line-up, and calls saveDone() or saveFailed().
    static constexpr Literal SAVE = u"saveBeforeLeaving";
    // Tell how it ends: the player may leave now, or he stays.
    static constexpr Literal GOES = u"mayLeave";
    static constexpr Literal STAYS = u"stays";

    // Asks in a bubble on the panel, which points at the button that saves. If everything is saved, the player may
    // leave at once. If the line-up is being saved already, he is not asked and only waits.
    void ask(GUIElement* button, KQSprite* spPanel, bool bIsUnsaved, bool bIsBeingSaved);
    // Withdraws the question, without an event.
    void withdraw();
    // Tells that the line-up was saved. If the player has changed it again meanwhile, he is asked about that.
    void saveDone(bool bIsUnsaved);
    void saveFailed() { end(STAYS); }

private:
    void openRequest();
    void end(const Literal& sOutcome);
    void onDecision(const DecisionEvent& event);
    void onNoDecision();

    GUIElement* _button = nullptr;
    KQSprite* _spPanel = nullptr;
    Ref<GUIContextFormationSaveRequest> _request;
    // Whether the player wants to leave, and it is not decided yet.
    bool _bIsLeaving = false;
};
