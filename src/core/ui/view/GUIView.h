#pragma once

#include "core/ui/container/GUIContainer.h"
#include "runtime/base/ClassId.h"

class Command;
class GUIScreen;

// An area of the game, such as the club. It fills the space between header and menu and shows one of its screens at a time.
class GUIView : public GUIContainer {
public:
    using ScreenClass = Class<GUIScreen(KQSprite*)>;

    // Whether a screen ends when it is left. Otherwise it is only hidden, and shown again later.
    static inline bool DESTROY_SCREENS_IMMEDIATE = true;

    explicit GUIView(Sprite* spParent, const Value& oParams = {}) : GUIContainer(spParent), _oParams(oParams) {}

    // Each screen has a slot of its own. With arguments, a list, it is always built anew.
    void showScreen(const QString& sScreenIdentifier, const ScreenClass& classScreen, int nIndex,
                    const Value& arguments = {});
    // Builds the current screen anew and shows it as it was shown.
    void reloadScreen();
    // None before the first one, and when it could not be made.
    GUIScreen* getCurrentScreen() const { return liveScreen(_nCurrentScreen); }
    ClassId getCurrentScreenClass() const;
    void destroyScreens(const GUIScreen* skipScreen = nullptr);

    // They may take their time. The view is shown, and hears of it, when the first is complete.
    virtual Ref<Command> createShowCommand();
    virtual Ref<Command> createDestroyCommand();
    virtual void onViewShown() {}

    const Value& oParams() const { return _oParams; }
    const QString& sIdentifier() const { return _sIdentifier; }
    void sIdentifier(const QString& sIdentifier) { _sIdentifier = sIdentifier; }

protected:
    void constructed() override;
    void onDestroy() override;

    virtual void applyDefaultScreenPosition(GUIScreen* screen) = 0;
    // Builds it.
    virtual void applyDefaultScreenSize(GUIScreen* screen) = 0;

private:
    GUIScreen* liveScreen(int nIndex) const;
    void buildScreen(const QString& sScreenIdentifier, int nIndex);
    void showCurrentScreen(const Value& arguments);
    void destroyScreen(int nIndex);

    std::vector<Ref<GUIScreen>> _vectScreens;
    int _nCurrentScreen = -1;
    ScreenClass _classScreen;
    Value _oParams;
    QString _sIdentifier;
};
