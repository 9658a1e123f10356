#include "frame/cardDeck/GUIBoosterFireUnwarp.h"

#include "core/ui/controls/GUIMovie.h"
#include "core/util/KQSound.h"
#include "elements/booster/GUIBoosterPack.h"
#include "frame/cardDeck/CardDeckBoosterController.h"
#include "frame/cardDeck/GUIBoosterCardsPage.h"
#include "frame/cardDeck/GUICardDeck.h"
#include "frame/cardDeck/GUICardDeckCategoryButton.h"
#include "frame/cardDeck/GUICardDeckPageControl.h"
#include "game/records/DataCard.h"
#include "look/controls/card/GUICard.h"
#include "runtime/media/Movie.h"
#include "runtime/time/Tween.h"

namespace {

// Where the pack burns, over the book's left page, and where its cards lie beneath it.
constexpr QPointF Near = {168, 143}, Stack = {180, 162};
constexpr double NearScale = 1.5;

// Returns the button of a category of cards; nullptr if it has none.
Ref<GUICardDeckCategoryButton> buttonOf(const QString& sCategory, const GUICardDeckPageControl& control)
{
    // The buttons have the order of the book's pages.
    const auto& categories = GUICardDeck::PAGE_CONTEXT;
    const auto nButton = std::ranges::find(categories, sCategory, &Literal::text) - std::begin(categories);
    return nButton < std::ssize(categories) ? control.getTabButton(int(nButton)) : nullptr;
}

} // namespace

void GUIBoosterFireUnwarp::build()
{
    constexpr double FireWidth = 330, FireHeight = 390, Beside = 90, Above = 75;
    mouseEnabled(false);
    mouseChildren(false);
    _fire = make<GUIMovie>(this);
    _fire->styleGUIMovie()->nTimeFadeIn = 0;
    _fire->setSize(FireWidth, FireHeight);
    _fire->move(Near.x() - Beside, Near.y() - Above);
    _fire->loadMovie(u"booster/Boosterpack_fire_animation.swf"_s);
    _fire->hide();
}

void GUIBoosterFireUnwarp::unpack(GUIBoosterPack* pack, GUIBoosterCardsPage* page)
{
    constexpr double Seconds = 1, AtOnce = 0;
    _page = page;
    _pack = pack;
    // Without a pack, or as long as the flames are not loaded, only the cards fly.
    if (!pack || !_fire->getMovieClip()) {
        removePack();
        return dealCards(AtOnce);
    }
    // Takes the pack out of its list, and leaves it where it was on the screen.
    const QPointF place = pack->pointTo(this, {0, 0});
    addChild(_pack);
    _pack->move(place.x(), place.y());
    tween(_pack, Seconds,
          {TweenTo::x(Near.x()), TweenTo::y(Near.y()), TweenTo::scaleX(NearScale), TweenTo::scaleY(NearScale)},
          {.onComplete = {this, &GUIBoosterFireUnwarp::burn}});
}

void GUIBoosterFireUnwarp::burn()
{
    // The pack is gone after 25 frames of the flames.
    constexpr double Seconds = 25 / Movie::FramesPerSecond;
    _fire->show();
    childIndex(_fire, numChildren() - 1);
    if (const Ref<Movie> flames = as<Movie>(_fire->getMovieClip()->descendantByName(u"fire"_s))) {
        flames->frame(1);
        flames->play();
    }
    KQSound::getInstance()->play(u"sounds/sfx_burn.mp3"_s);
    tween(_pack, Seconds, {TweenTo::alpha(0)},
          {.ease = Ease::Linear, .onComplete = {this, &GUIBoosterFireUnwarp::removePack}});
    dealCards(Seconds);
}

void GUIBoosterFireUnwarp::removePack()
{
    if (_pack)
        std::exchange(_pack, nullptr)->destroy();
    _fire->hide();
}

Ref<GUICard> GUIBoosterFireUnwarp::copyOf(const GUICard& card, Sprite* spParent)
{
    const auto copy = make<GUICard>(spParent, GUICard::STANDARD);
    copy->setData(card.dataCard());
    copy->filters(card.filters());
    copy->mouseEnabled(false);
    copy->mouseChildren(false);
    return copy;
}

void GUIBoosterFireUnwarp::dealCards(double nDelay)
{
    constexpr double Seconds = 0.5, Pause = 0.25;
    const QList<Ref<GUICard>> cards = _page->cardsInView();
    for (const Ref<GUICard>& card : cards) {
        const Ref<GUICard> copy = copyOf(*card, this);
        // The first card lies on top of the others, and all of them beneath the pack.
        childIndex(copy, 0);
        copy->move(Stack.x(), Stack.y());
        copy->scaleX(NearScale);
        copy->scaleY(NearScale);
        const QPointF place = card->pointTo(this, {0, 0});
        const int nCard = int(_flying.size());
        tween(copy, Seconds, {TweenTo::x(place.x()), TweenTo::y(place.y()), TweenTo::scaleX(1), TweenTo::scaleY(1)},
              {.delay = nDelay + nCard * Pause, .onComplete = {this, [this, nCard] { onCardArrived(nCard); }}});
        _flying.append(copy);
    }
    if (cards.isEmpty())
        end();
}

void GUIBoosterFireUnwarp::onCardArrived(int nCard)
{
    // finish() may have cut the opening short.
    if (!_page)
        return;
    _page->showCard(nCard);
    _flying[nCard]->destroy();
    if (nCard == _flying.size() - 1)
        end();
}

void GUIBoosterFireUnwarp::finish()
{
    for (const Ref<GUICard>& card : std::exchange(_filed, {}))
        card->destroy();
    if (!_page)
        return;
    // The player leaves before he has seen all cards, so they wait for him on the page.
    _page->waitForPlayer();
    end();
}

void GUIBoosterFireUnwarp::end()
{
    const Ref<GUIBoosterCardsPage> page = std::exchange(_page, nullptr);
    removePack();
    for (const Ref<GUICard>& card : std::exchange(_flying, {}))
        card->destroy();
    for (int i = 0; i < page->cards().size(); ++i)
        page->showCard(i);
    CardDeckBoosterController::getInstance()->endUnpacking();
}

void GUIBoosterFireUnwarp::flyToCategories(const GUIBoosterCardsPage& page, GUICardDeckPageControl& control)
{
    // Each card flies faster than the one before, so that they land soon after each other.
    constexpr double Seconds = 1, Faster = 0.1, Pause = 0.23, Small = 0.3;
    QList<Ref<GUICard>> cards = page.cardsInView();
    // The card in the last place leaves first.
    std::ranges::reverse(cards);
    int nCard = 0;
    for (const Ref<GUICard>& card : cards) {
        const Ref<GUICardDeckCategoryButton> button = buttonOf(card->dataCard()->category, control);
        if (!button || !card->bIsVisible() || !card->stage())
            continue;
        // The buttons lie above the book, and the card lands on them.
        const Ref<GUICard> copy = copyOf(*card, &control);
        const QPointF from = card->pointTo(&control, {0, 0}), middle(button->width() / 2, button->height() / 2),
                      to = button->pointTo(&control, middle) - QPointF(copy->width(), copy->height()) * Small / 2;
        copy->move(from.x(), from.y());
        const auto onArrived = [this, copy, button] {
            _filed.removeOne(copy);
            copy->destroy();
            button->flash();
        };
        tween(copy, Seconds - Faster * nCard,
              {TweenTo::x(to.x()), TweenTo::y(to.y()), TweenTo::scaleX(Small), TweenTo::scaleY(Small)},
              {.delay = Pause * nCard, .onComplete = {this, onArrived}});
        _filed.append(copy);
        ++nCard;
    }
}
