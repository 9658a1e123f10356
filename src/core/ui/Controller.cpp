/*
 * Keeps the layer sprites, the loading circle, the debug lines and the tap listeners in one shared
 * object, from which the static methods take what they need. The sprites start on the stage, and
 * root() moves them into the game's root sprite. The circle doubles as the sign that the player is
 * waiting: startWaiting() sets it and stopWaiting() clears it. Tap listeners are registered at the
 * stage, and the list kept here decides whether the background takes taps.
 */
#include "core/ui/Controller.h"

#include "core/config/Config.h"
#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/style/Style.h"
#include "core/timer/RemoteServiceTime.h"
#include "core/ui/loading/GUILoadingCircle.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "runtime/base/Single.h"
#include "runtime/display/Stage.h"

namespace {

// The order is the stacking order, since root() adds the sprites as they are listed here. The
// values are also indices into the array of sprites, so Tooltips has to stay last for NumLayers to
// be right.
enum Layer { Background, Views, Hud, Windows, DebugTexts, ContextBubbles, LoaderOverlays, Loading, Popup, Tooltips };
constexpr int NumLayers = Tooltips + 1;

struct Layers : Object {
    void constructed() override
    {
        for (Ref<KQSprite>& layer : layers)
            layer = SpritePool::getSprite(Stage::getInstance());
    }

    std::array<Ref<KQSprite>, NumLayers> layers;
    Ref<GUILoadingCircle> circle;
    // The lines of showDebugText(), by their index. An index that is not used has nullptr.
    std::vector<Ref<GUIText>> debugTexts;
    // The listeners for taps anywhere, each with its event type.
    std::vector<std::pair<QString, Listener>> backgroundClicks;
};

KQSprite* layer(Layer which) { return single<Layers>()->layers[which]; }

// Lets the background take taps only while somebody listens for them.
void updateBackgroundTaps() { layer(Background)->mouseEnabled(!single<Layers>()->backgroundClicks.empty()); }

// Returns where a new line starts. With a margin of 10, a last line at 10 that is 20 high gives
// 40; with no lines, the result is 10.
double yBelow(const std::vector<Ref<GUIText>>& texts)
{
    double y = Style::MARGIN_S();
    for (const Ref<GUIText>& text : texts) {
        if (text)
            y = text->y() + text->height() + Style::MARGIN_S();
    }
    return y;
}

} // namespace

void Controller::root(Sprite* spRoot)
{
    for (const Ref<KQSprite>& layer : single<Layers>()->layers)
        spRoot->addChild(layer);
}

KQSprite* Controller::spBackground() { return layer(Background); }
KQSprite* Controller::spViews() { return layer(Views); }
KQSprite* Controller::spHUD() { return layer(Hud); }
KQSprite* Controller::spWindows() { return layer(Windows); }
KQSprite* Controller::spContextBubbles() { return layer(ContextBubbles); }
KQSprite* Controller::spLoaderOverlays() { return layer(LoaderOverlays); }
KQSprite* Controller::spLoading() { return layer(Loading); }
KQSprite* Controller::spPopup() { return layer(Popup); }
KQSprite* Controller::spTooltips() { return layer(Tooltips); }

void Controller::startWaiting(double nCircleSize, const QString& sTextId, Rgb nBackgroundColor, double nBackgroundAlpha)
{
    Ref<GUILoadingCircle>& circle = single<Layers>()->circle;
    if (circle)
        return;
    const double xBeyondStage = Style::BG_OFFSET_X(), yBeyondStage = Style::BG_OFFSET_Y();
    // The veil begins one offset before the stage and ends one after it, hence twice the offset in
    // its size.
    Pen(spLoading())
        .drawRect(-xBeyondStage, -yBeyondStage, Style::STAGE_WIDTH() + 2 * xBeyondStage,
                  Style::STAGE_HEIGHT() + 2 * yBeyondStage, {nBackgroundColor, nBackgroundAlpha});
    // The veil takes the taps that would reach the game.
    spLoading()->mouseEnabled(true);
    circle = make<GUILoadingCircle>(spLoading());
    circle->styleGUILoadingCircle()->bShowLoadingText = !sTextId.isEmpty();
    circle->styleGUILoadingCircle()->sLoadingTextId = sTextId;
    circle->setSize(nCircleSize, nCircleSize);
    // Centres the circle in the view: one of 60 in a view 600 wide starts 270 from the view's left
    // edge.
    circle->move(Style::VIEW_POS_X() + (Style::VIEW_WIDTH() - nCircleSize) / 2,
                 Style::VIEW_POS_Y() + (Style::VIEW_HEIGHT() - nCircleSize) / 2);
    circle->start();
}

void Controller::stopWaiting()
{
    // Empties the shared reference first, so that a second call finds nothing to stop, while the
    // local one keeps the circle alive until destroy().
    const Ref<GUILoadingCircle> circle = std::exchange(single<Layers>()->circle, nullptr);
    if (!circle)
        return;
    Pen(spLoading()).clear();
    spLoading()->mouseEnabled(false);
    circle->destroy();
}

void Controller::showDebugText(const QString& sText, int nIndex)
{
    if (!Config::DISPLAY_ERRORS())
        return;
    std::vector<Ref<GUIText>>& texts = single<Layers>()->debugTexts;
    double y = yBelow(texts);
    // When the stage is full, the lines begin at the top again.
    if (y > Style::STAGE_HEIGHT()) {
        for (const Ref<GUIText>& text : std::exchange(texts, {})) {
            if (text)
                text->destroy();
        }
        nIndex = 0;
        y = Style::MARGIN_S();
    }
    // Without an index the line goes to the end: with three entries, -1 gives place 3. An index of
    // 5 makes the list six long and leaves the places between as nullptr.
    const std::size_t nPlace = nIndex < 0 ? texts.size() : nIndex;
    texts.resize(std::max(texts.size(), nPlace + 1));
    Ref<GUIText>& text = texts[nPlace];
    // A line that exists keeps its place and only gets a new text; y matters for new ones alone.
    if (!text)
        text = makeText(layer(DebugTexts), {0, y, Style::STAGE_WIDTH() - Style::MARGIN_S()},
                        colorText(0xFF0000).right().wrapped());
    text->setText(sText + u"  "_s + Conversion::stampTo_HOUR_MIN_SEC(RemoteServiceTime::getInstance()->getTime()));
}

void Controller::addBackgroundClickListener(const QString& sEventType, const Listener& func)
{
    // Keeps a listener that is added twice from being listed twice.
    removeBackgroundClickListener(sEventType, func);
    single<Layers>()->backgroundClicks.emplace_back(sEventType, func);
    updateBackgroundTaps();
    Stage::getInstance()->addEventListener(sEventType, func);
}

void Controller::removeBackgroundClickListener(const QString& sEventType, const Listener& func)
{
    // Drops only the pair of this event type and this function; the function stays listed for
    // other events.
    std::erase(single<Layers>()->backgroundClicks, std::pair(sEventType, func));
    updateBackgroundTaps();
    Stage::getInstance()->removeEventListener(sEventType, func);
}

bool Controller::hasBackgroundClickListener(const QString& sEventType)
{
    return Stage::getInstance()->hasEventListener(sEventType);
}
