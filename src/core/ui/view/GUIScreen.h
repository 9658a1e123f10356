#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/value/Value.h"

class ComponentMessenger;

// A page of a view. On its bus its parts talk to each other, and it tells those who want to know that it was entered or
// left, see ScreenMessage.
class GUIScreen : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the screen, also when the player comes back to it. What a screen does then stands in arrive().
    void show() final;
    // Shows the screen with arguments, which say at what it opens.
    void showWithParams(const Value& args);
    // Hides the screen. Called whenever the player leaves it, also for good.
    void hide() override;

    // Whether something must be finished before the player may leave, such as the saving of a line-up. Code that wants
    // to lead the player away asks first, calls handlePostCondition(), and goes on after postConditionDone(). If the
    // player asks to leave once more meanwhile, it calls ignorePostCondition() and goes on at once.
    virtual bool hasPostConditionToHandle() const { return false; }
    virtual void handlePostCondition() { _bPostHandlingInProgress = true; }
    virtual void postConditionDone() {}
    virtual void ignorePostCondition() { _bPostHandlingInProgress = false; }
    bool postHandlingInProgress() const { return _bPostHandlingInProgress; }

    // Called when the player taps the menu's name of the screen that he sees: what he has looked up elsewhere gives way
    // to what is his.
    virtual void comeHome() {}

    // Returns what the player has entered and not saved yet. If the screen is built anew while he is there, the new one
    // gets it once it is shown.
    virtual Ref<Object> unsaved() const { return nullptr; }
    virtual void takeUnsaved(const Ref<Object>& /*unsaved*/) {}

    KQSprite* getContainer() { return getContent(); }
    double getContainerWidth() const { return _width; }
    double getContainerHeight() const { return _height; }

    ComponentMessenger* componentMessenger();
    const Value& aScreenArgs() const { return _aScreenArgs; }
    const QString& sIdentifier() const { return _sIdentifier; }
    void sIdentifier(const QString& sIdentifier) { _sIdentifier = sIdentifier; }

protected:
    // Runs whenever the player arrives, by the menu, a link or the arrow. Here the screen reads how things stand; what
    // he has selected, opened or typed in it is still there. The arguments are a list, a jump link for example, or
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
