#pragma once

#include "core/ui/container/GUIContainer.h"
#include "runtime/base/ClassId.h"

class GUIScreen;

// An area of the game, such as the club. It fills the space between header and menu and shows one of its screens at a
// time. Each of its screens has a slot, which is known by its number (nIndex).
class GUIView : public GUIContainer {
public:
    using ScreenClass = Class<GUIScreen(KQSprite*)>;

    // Whether a screen ends when it is left. Otherwise it is only hidden, and shown again later.
    static inline bool DESTROY_SCREENS_IMMEDIATE = true;

    using GUIContainer::GUIContainer;

    // Shows the screen of a slot. If there are arguments it is always built anew.
    void showScreen(const QString& sScreenIdentifier, const ScreenClass& classScreen, int nIndex,
                    const Value& arguments = {});
    // Hides the current screen and hands it to the caller, who can lead the player back to it by returnTo(). Returns
    // nullptr where there is no screen.
    Ref<GUIScreen> keepScreen();
    // Shows a screen again that keepScreen() has returned, in its slot. It is still as the player has left it.
    void returnTo(const Ref<GUIScreen>& screen, const ScreenClass& classScreen, int nIndex);
    // Builds the current screen anew and shows it as it was shown.
    void reloadScreen();
    // Returns what the player has entered in the current screen and not saved yet. takeUnsaved() gives it to the screen
    // that is built in its place.
    Ref<Object> unsaved() const;
    void takeUnsaved(const Ref<Object>& unsaved);
    // Returns the current screen; nullptr before the first one, and when it could not be made.
    GUIScreen* getCurrentScreen() const { return liveScreen(_nCurrentScreen); }
    ClassId getCurrentScreenClass() const;
    // Shows the view with its current screen.
    void show() override;
    void hide() override;
    // Ends all screens, or all but one.
    void destroyScreens(const GUIScreen* skipScreen = nullptr);

    // The view's name in the server's menu, such as "club".
    const QString& sIdentifier() const { return _sIdentifier; }
    void sIdentifier(const QString& sIdentifier) { _sIdentifier = sIdentifier; }

protected:
    void constructed() override;
    void onDestroy() override;

    virtual void applyDefaultScreenPosition(GUIScreen* screen) = 0;
    // Gives a new screen its size, which builds it.
    virtual void applyDefaultScreenSize(GUIScreen* screen) = 0;

private:
    GUIScreen* liveScreen(int nIndex) const;
    void changeSlot(const ScreenClass& classScreen, int nIndex);
    // Builds a screen of the current class in the current slot.
    void buildScreen(const QString& sScreenIdentifier);
    void showCurrentScreen(const Value& arguments = {});
    void hideScreen(int nIndex);
    void destroyScreen(int nIndex);

    // The screens by their slots; nullptr in a slot without one.
    std::vector<Ref<GUIScreen>> _vectScreens;
    // The slot of the current screen, and the screen's class.
    int _nCurrentScreen = -1;
    ScreenClass _classScreen;
    QString _sIdentifier;
};
