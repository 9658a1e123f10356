#include "core/Game.h"

#include "core/remoteservice/RequestQueue.h"
#include "core/style/Style.h"
#include "core/timer/FrameTimer.h"
#include "core/timer/GameTimer.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/controls/GUIComboSearch.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/MathUtils.h"
#include "runtime/display/KeptPicture.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Fingertip.h"
#include "runtime/window/Application.h"

namespace {

constexpr double ActiveFrameRate = 30, InactiveFrameRate = 0.01;

// Returns the window, bubble or search in which a node lies, or nullptr: a tap in it is for nothing outside. A search
// that shows what the player has chosen answers no taps itself.
const Sprite* frameOf(const Node* node)
{
    while (node && !as<const GUIWindow>(node) && !as<const GUISimpleContextContainer>(node) &&
           !as<const GUIComboSearch>(node))
        node = node->parent();
    return as<const Sprite>(node);
}

// Returns the share of a finger's reach within which a tap counts for a target. It is small for buttons, which may cost
// something, and for scroll bars, since a tap there makes the list jump.
double shareOfReach(const Sprite* target)
{
    constexpr double Full = 1, Small = 1 / 3.0, None = 0;
    if (as<const GUIWindowCloseButton>(target))
        return Full;
    if (const auto* button = as<const GUIButton>(target)) {
        // A button that ends something has a negative rim: the finger must hit the button itself.
        const bool mustBeHit = button->styleGUIButton()->nMobileHitareaExtra < 0;
        return mustBeHit ? None : Small;
    }
    return as<const GUIScrollBar>(target->parent()) ? Small : Full;
}

template <class F>
void forBothTimers(F function)
{
    function(*GameTimer::getInstance());
    function(*FrameTimer::getInstance());
}

} // namespace

void Game::constructed()
{
    KQSprite::constructed();
    Fingertip::init({.frameOf = &frameOf, .shareOfReach = &shareOfReach});
    Stage* stage = Stage::getInstance();
    stage->frameRate(ActiveFrameRate);
    stage->color(0x000000);
    stage->addChild(this);
    stage->addEventListener(DisplayEvent::RESIZE, {this, &Game::scaleToScreen});
    Controller::root(this);

    Application* application = Application::getInstance();
    application->addEventListener(OrientationEvent::ORIENTATION_CHANGING, {this, &Game::onOrientationChanging});
    application->addEventListener(Application::ACTIVATE, {this, &Game::onActivate});
    application->addEventListener(Application::DEACTIVATE, {this, &Game::onDeactivate});
    application->addEventListener(Application::SUSPEND, {this, &Game::onSuspend});
    if (!stage->size().isEmpty())
        scaleToScreen();
}

// Scales the game to the screen. A screen that is wider than the design stage shows more of the background at both
// sides, a higher one below.
void Game::scaleToScreen()
{
    const Stage* stage = Stage::getInstance();
    QSizeF screen = stage->size();
    // A phone that is held upright is about to turn, so the game is laid out for that. On a desktop fullScreenSize() is
    // empty: a window that is higher than wide stays so.
    const bool bFillsPhone = stage->size() == stage->fullScreenSize();
    if (bFillsPhone && screen.height() > screen.width())
        screen.transpose();
    const double nScale = std::min(screen.width() / Style::STAGE_WIDTH(), screen.height() / Style::STAGE_HEIGHT());
    scaleX(nScale);
    scaleY(nScale);
    x(MathUtils::round((screen.width() - Style::STAGE_WIDTH() * nScale) / 2));
}

// Refuses turns into portrait.
void Game::onOrientationChanging(const OrientationEvent& event)
{
    const auto isTurned = [](int degrees) { return degrees % 180 != 0; };
    const QSize size = Stage::getInstance()->size();
    // The degrees count from how the device is usually held. A phone, which is held upright, has to be turned by a
    // quarter to show landscape. A tablet that is held across has not.
    const bool bIsTurnedInLandscape = size.width() > size.height() && isTurned(event.before());
    const bool bIsLandscapeAfter = isTurned(event.after()) == bIsTurnedInLandscape;
    if (!bIsLandscapeAfter)
        event.preventDefault();
}

void Game::onActivate()
{
    forBothTimers([](ZoltTimer& timer) { timer.resume(); });
    Stage::getInstance()->frameRate(ActiveFrameRate);
}

void Game::onDeactivate()
{
    // Pauses the timers: if they only slept, they would wake for the next callback, such as that of a text that runs
    // on.
    forBothTimers([](ZoltTimer& timer) { timer.pause(); });
    Stage::getInstance()->frameRate(InactiveFrameRate);
    // Sends what waits at once: a player who taps SAVE and goes home may never come back.
    RequestQueue::getInstance()->sendWaiting();
}

void Game::onSuspend()
{
    onDeactivate();
    // Gives memory back, because the phone first ends the apps that hold most of it.
    KeptPicture::dropAll();
}
