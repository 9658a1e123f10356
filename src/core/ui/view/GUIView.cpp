/*
 * Keeps screens in numbered slots and swaps the one that is shown. showScreen() and returnTo()
 * both leave the old slot through changeSlot(), fill the new one if need be, and end in
 * showCurrentScreen(). Building, showing, hiding and destroying run under a guard, since they call
 * the screen's own code. A destroyed screen counts as none, even while its slot still holds it.
 */
#include "core/ui/view/GUIView.h"

#include "core/datas/Data.h"
#include "core/remoteservice/FrontendLog.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUITextInputMobile.h"
#include "core/ui/view/GUIScreen.h"
#include "runtime/base/Error.h"

namespace {

// Runs a step of a screen. If it fails, the player is told the first time, and can go on in the other screens.
template <class F>
void guardScreen(const F& step)
{
    guard([&] {
        try {
            step();
        } catch (const Error& error) {
            constexpr bool ShowPopup = true;
            FrontendLog::getInstance()->log(error, ShowPopup);
            // Hands the error on to the guard() around this, once it is logged.
            throw;
        }
    });
}

} // namespace

void GUIView::constructed()
{
    constexpr double TitleFromTop = 8;
    GUIContainer::constructed();
    move(Style::VIEW_POS_X(), Style::VIEW_POS_Y());
    setSize(Style::VIEW_WIDTH(), Style::VIEW_HEIGHT());
    if (txtTitle())
        txtTitle()->move(Unset, TitleFromTop);
}

GUIScreen* GUIView::liveScreen(int nIndex) const
{
    // Before the first screen _nCurrentScreen is -1, so getCurrentScreen() ends here with nullptr.
    if (nIndex < 0 || std::size_t(nIndex) >= _vectScreens.size())
        return nullptr;
    GUIScreen* screen = _vectScreens[nIndex];
    return screen && !screen->bIsDestroyed() ? screen : nullptr;
}

ClassId GUIView::getCurrentScreenClass() const { return classIdOf(getCurrentScreen()); }

void GUIView::showScreen(const QString& sScreenIdentifier, const ScreenClass& classScreen, int nIndex,
                         const Value& arguments)
{
    // Must come first: it makes room for nIndex, and destroyScreen() indexes the slots unchecked.
    changeSlot(classScreen, nIndex);
    if (arguments.size() > 0)
        destroyScreen(nIndex);
    // A screen that was only hidden is still in its slot and is shown again as it is.
    if (!getCurrentScreen())
        buildScreen(sScreenIdentifier);
    showCurrentScreen(arguments);
}

// Leaves the current screen, and makes another slot the current one.
void GUIView::changeSlot(const ScreenClass& classScreen, int nIndex)
{
    if (getCurrentScreen()) {
        hideScreen(_nCurrentScreen);
        if (DESTROY_SCREENS_IMMEDIATE)
            destroyScreen(_nCurrentScreen);
    }
    // Only grows: slot 4 in a view with two slots makes five, the new ones empty.
    if (std::size_t(nIndex) >= _vectScreens.size())
        _vectScreens.resize(nIndex + 1);
    _nCurrentScreen = nIndex;
    _classScreen = classScreen;
}

Ref<GUIScreen> GUIView::keepScreen()
{
    const Ref<GUIScreen> screen = getCurrentScreen();
    if (!screen)
        return nullptr;
    hideScreen(_nCurrentScreen);
    // Empties the slot without destroying the screen, so the next changeSlot() finds none there to
    // end.
    _vectScreens[_nCurrentScreen] = nullptr;
    return screen;
}

void GUIView::returnTo(const Ref<GUIScreen>& screen, const ScreenClass& classScreen, int nIndex)
{
    changeSlot(classScreen, nIndex);
    // Another screen may have taken the slot since keepScreen().
    destroyScreen(nIndex);
    _vectScreens[nIndex] = screen;
    showCurrentScreen();
}

void GUIView::reloadScreen()
{
    // This reference keeps the old screen alive, as its name and arguments are read after it is
    // destroyed.
    const Ref<GUIScreen> screen = getCurrentScreen();
    if (!screen)
        return;
    // Must be fetched before the screen is destroyed, and is given back only after the new one's
    // arrive().
    const Ref<Object> entered = unsaved();
    destroyScreen(_nCurrentScreen);
    buildScreen(screen->sIdentifier());
    showCurrentScreen(screen->aScreenArgs());
    takeUnsaved(entered);
}

Ref<Object> GUIView::unsaved() const
{
    const GUIScreen* screen = getCurrentScreen();
    return screen ? screen->unsaved() : nullptr;
}

void GUIView::takeUnsaved(const Ref<Object>& unsaved)
{
    const Ref<GUIScreen> screen = getCurrentScreen();
    if (screen && unsaved)
        guardScreen([&] { screen->takeUnsaved(unsaved); });
}

void GUIView::buildScreen(const QString& sScreenIdentifier)
{
    const int nSlot = _nCurrentScreen;
    // Also the index of the child that is added next: with 3 children before, the screen is child
    // 3.
    const int nBefore = getContainer()->numChildren();
    guardScreen([&] {
        const Ref<GUIScreen> screen = _classScreen.make(getContainer());
        // Fills the slot before the size is set, because that builds the screen. If building
        // fails, destroyScreen() can still find it.
        _vectScreens[nSlot] = screen;
        screen->sIdentifier(sScreenIdentifier);
        applyDefaultScreenPosition(screen);
        applyDefaultScreenSize(screen);
    });
    // If the screen's init() has failed, it hangs in the view already, but is in no slot.
    if (!_vectScreens[nSlot] && getContainer()->numChildren() > nBefore)
        getContainer()->removeChildAt(nBefore);
}

void GUIView::showCurrentScreen(const Value& arguments)
{
    const Ref<GUIScreen> screen = getCurrentScreen();
    if (!screen)
        return;
    guardScreen([&] {
        if (arguments.size() > 0)
            screen->showWithParams(arguments);
        else
            screen->show();
    });
}

void GUIView::hideScreen(int nIndex)
{
    const Ref<GUIScreen> screen = liveScreen(nIndex);
    // Spares a hidden screen a second leave message, as changeSlot() and destroyScreen() may both
    // ask for this.
    if (!screen || !screen->bIsVisible())
        return;
    GUITextInputMobile::endTyping(screen);
    guard([&] { screen->hide(); });
}

void GUIView::show()
{
    GUIContainer::show();
    // hide() has hidden the screen too, so it enters again here, without arguments.
    if (const GUIScreen* screen = getCurrentScreen(); screen && !screen->bIsVisible())
        showCurrentScreen();
}

void GUIView::hide()
{
    hideScreen(_nCurrentScreen);
    GUIContainer::hide();
}

void GUIView::destroyScreen(int nIndex)
{
    // The screen leaves before it ends, so its bus can still tell of it.
    hideScreen(nIndex);
    // The slot is empty before destroy() runs, so code called from there no longer finds the
    // screen in the view.
    if (const Ref<GUIScreen> screen = std::exchange(_vectScreens[nIndex], nullptr))
        guard([&] { screen->destroy(); });
}

void GUIView::destroyScreens(const GUIScreen* skipScreen)
{
    for (std::size_t i = 0; i < _vectScreens.size(); ++i) {
        if (!skipScreen || _vectScreens[i] != skipScreen)
            destroyScreen(int(i));
    }
}

void GUIView::onDestroy()
{
    // Screens go first, so that they can still use their records while they leave.
    destroyScreens();
    // Forgets all records but matches, so that the next view asks for them anew.
    Data::freeInstances();
    GUIContainer::onDestroy();
}
