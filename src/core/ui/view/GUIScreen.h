#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class ComponentMessenger;

// A page of a view. Its parts talk to each other on the screen's own bus. There the screen also tells when the player
// comes and leaves, see ScreenMessage.
class GUIScreen : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the screen, for the first time or again. Screens override arrive() for what they do then.
    void show() final;
    // Shows the screen with arguments that say what it opens, such as a certain match.
    void showWithParams(const Value& args);
    // Hides the screen. Called whenever the player leaves it, also for good.
    void hide() override;

    // Whether something must be finished before the player may leave, such as the saving of a line-up. leaveScreen()
    // in elements/menu/ScreenExit.h asks this, and calls handlePostCondition() if so.
    virtual bool hasPostConditionToHandle() const { return false; }
    // Begins what must be finished, for example by asking the player whether to save.
    virtual void handlePostCondition() { _bPostHandlingInProgress = true; }
    // Called by the screen itself when all is finished. The override in GUI_KQ_Screen lets leaveScreen() go on.
    virtual void postConditionDone() {}
    // Ends the handling: when all is finished, when the player stays after all, or when he wants to leave a second time
    // and goes at once.
    virtual void ignorePostCondition() { _bPostHandlingInProgress = false; }
    bool postHandlingInProgress() const { return _bPostHandlingInProgress; }

    // Leads from a step within the screen back to the one before it, for the phone's Back key. Returns false where there
    // is none: then the key leads out of the screen.
    virtual bool stepBack() { return false; }

    // Returns what the player has entered and not saved yet. If the screen is built anew while he is there, this goes
    // to the takeUnsaved() of the new one, after its arrive().
    virtual Ref<Object> unsaved() const { return nullptr; }
    virtual void takeUnsaved(const Ref<Object>& /*unsaved*/) {}

    KQSprite* getContainer() { return getContent(); }
    double getContainerWidth() const { return _width; }
    double getContainerHeight() const { return _height; }

    // Returns the screen's bus.
    ComponentMessenger* componentMessenger();
    // Returns the arguments of the last showWithParams(), unless the screen has forgotten them.
    const Value& aScreenArgs() const { return _aScreenArgs; }
    // Returns the name under which the gateway knows the screen.
    const QString& sIdentifier() const { return _sIdentifier; }
    void sIdentifier(const QString& sIdentifier) { _sIdentifier = sIdentifier; }

protected:
    // Called whenever the player comes, by the menu, a link or the arrow. Here the screen reads how things stand. It
    // may still have what he had selected, opened or typed in it. The arguments are those of showWithParams(), or
    // empty.
    virtual void arrive(const Value& /*args*/) {}
    // Forgets the arguments, so that the screen does not open their window again when it is built anew.
    void forgetArguments() { _aScreenArgs = {}; }

    // Sets how often to ask for the server's news while this screen is shown, in milliseconds.
    void nTickInterval(int nMilliseconds) { _nTickInterval = nMilliseconds; }

private:
    void enter(const QString& sMessage, const Value& data);

    Ref<ComponentMessenger> _componentMessenger;
    Value _aScreenArgs;
    QString _sIdentifier;
    // -1 leaves the usual interval.
    int _nTickInterval = -1;
    bool _bPostHandlingInProgress = false;
};
