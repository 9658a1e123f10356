#include "screens/Hand.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "core/ui/window/GUIWindow.h"
#include "frame/news/GUIUserEventsIconBarIcon.h"
#include "game/records/DataNews.h"
#include "runtime/display/Stage.h"
#include "runtime/input/PointerEvent.h"
#include "views/login/GUIWindowLogin.h"

#include <QRegularExpression>

namespace {

bool answersTaps(const Node* node)
{
    return node->hasEventListener(PointerEvent::CLICK) || node->hasEventListener(PointerEvent::MOUSE_DOWN);
}

// Returns the node that hears first of a tap there; nullptr for the stage itself.
const Node* touchedAt(const QPointF& place)
{
    const Node* node = Stage::getInstance()->nodeAt(place);
    while (node && !answersTaps(node))
        node = node->parent();
    return node && node->parent() ? node : nullptr;
}

// Returns the button's words without numbers, such as a price.
QString wordsOn(const GUIButton* button)
{
    static const QRegularExpression number(u"[\\d.,]+"_s);
    return button && button->txtLabel() ? QString(button->txtLabel()->sText()).remove(number) : QString();
}

// Returns the name of the news behind an icon; all icons look alike.
QString newsOf(const GUIUserEventsIconBarIcon* icon)
{
    return icon && icon->event() ? icon->event()->data_user_event->name : QString();
}

// Returns a number for what a thing is, such as the third button in a window of that class. Two windows of one class
// have the same kinds of things. Buttons also differ by what they say, and icons by their news. The rows of a
// long list are all one kind from the ninth on.
std::size_t kindOf(const Node* thing)
{
    constexpr int MostNeighbours = 8;
    std::size_t kind = std::size_t(std::min(thing->parent()->childIndex(thing), MostNeighbours));
    for (const Node* node = thing; node; node = node->parent())
        kind = qHashMulti(kind, typeid(*node).hash_code(), wordsOn(as<const GUIButton>(node)),
                          newsOf(as<const GUIUserEventsIconBarIcon>(node)));
    return kind;
}

} // namespace

QPointF Hand::anywhere()
{
    const QSize size = Stage::getInstance()->size();
    return {double(below(size.width())), double(below(size.height()))};
}

QPointF Hand::somethingToTap()
{
    const QRectF stage({}, Stage::getInstance()->size());
    int fewest = std::numeric_limits<int>::max();
    std::vector<std::pair<QPointF, std::size_t>> places;
    for (const Ref<Node>& node : _driver.parts<Node>()) {
        if (!node->parent() || !answersTaps(node))
            continue;
        const QPointF place = (node->bounds(nullptr) & stage).center();
        // Something else may lie in front.
        if (touchedAt(place) != node)
            continue;
        const std::size_t kind = kindOf(node);
        const int touches = _touches.value(kind);
        if (touches > fewest)
            continue;
        if (touches < fewest)
            places.clear();
        fewest = touches;
        places.emplace_back(place, kind);
    }
    if (places.empty())
        return anywhere();
    const auto [place, kind] = oneOf(places);
    ++_touches[kind];
    return place;
}

std::vector<Ref<GUIWindow>> Hand::windowsToClose() const
{
    std::vector<Ref<GUIWindow>> windows = _driver.parts<GUIWindow>();
    // The login window stays: there is nothing else before the game.
    std::erase_if(windows, [](const Ref<GUIWindow>& window) { return as<GUIWindowLogin>(window); });
    return windows;
}

bool Hand::closeWindows()
{
    constexpr int MostTries = 30;
    for (int nTries = 0; nTries < MostTries; ++nTries)
        if (!closeFrontWindow(nTries))
            return true;
    return windowsToClose().empty();
}

// Tries to close the front window, each time in another way. Returns false if there is none.
bool Hand::closeFrontWindow(int nTries)
{
    const auto windows = windowsToClose();
    if (windows.empty())
        return false;
    const Ref<GUIWindow>& front = windows.back();
    std::vector<Ref<GUIButton>> buttons = _driver.parts<GUIButton>(front);
    std::erase_if(buttons, [](const Ref<GUIButton>& button) { return !button->bEnabled(); });
    // The cross comes first, but not always: it may ask back, or lead into the same window again.
    if (as<GUIWindowMobileInput>(front))
        // Escape ends the typing, where Enter might only begin another line.
        _driver.type(u"\x1b"_s);
    else if (front->btnClose() && nTries % 3 != 2)
        _driver.tap(front->btnClose().get());
    else if (!buttons.empty() && nTries % 4 != 3)
        _driver.tap(oneOf(buttons).get());
    else
        // A tile or a row may have to be chosen first.
        _driver.tap(somethingToTap());
    _driver.wait(1);
    return true;
}
