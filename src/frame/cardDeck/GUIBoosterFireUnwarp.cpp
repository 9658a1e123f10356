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

// The pack burns over the book's left page, where its cards can be seen as they come out.
constexpr QPointF Near = {158, 130};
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
    constexpr double Seconds = 0.6;
    _page = page;
    if (!pack || !_fire->getMovieClip())
        return dealCards();
    // Takes the pack out of its list, and leaves it where it was on the screen.
    _pack = pack;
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
          {.ease = Ease::Linear, .onComplete = {this, &GUIBoosterFireUnwarp::dealCards}});
}

Ref<GUICard> GUIBoosterFireUnwarp::copyOf(const GUICard& card)
{
    const auto copy = make<GUICard>(this, GUICard::STANDARD);
    copy->setData(card.dataCard());
    return copy;
}

// Deals the cards from one stack, on which the first one lies on top.
void GUIBoosterFireUnwarp::dealCards()
{
    constexpr double Seconds = 0.5, Pause = 0.25;
    // unpack() comes here at once if nothing can burn.
    if (_pack)
        std::exchange(_pack, nullptr)->destroy();
    _fire->hide();
    const QList<Ref<GUICard>> cards = _page->cardsInView();
    for (const Ref<GUICard>& card : cards) {
        const Ref<GUICard> copy = copyOf(*card);
        childIndex(copy, 0);
        copy->move(Near.x(), Near.y());
        copy->scaleX(NearScale);
        copy->scaleY(NearScale);
        const QPointF place = card->pointTo(this, {0, 0});
        const int nCard = int(_flying.size());
        tween(copy, Seconds, {TweenTo::x(place.x()), TweenTo::y(place.y()), TweenTo::scaleX(1), TweenTo::scaleY(1)},
              {.delay = nCard * Pause, .onComplete = {this, [this, nCard] { onCardArrived(nCard); }}});
        _flying.append(copy);
    }
    if (cards.isEmpty())
        finish();
}

void GUIBoosterFireUnwarp::onCardArrived(int nCard)
{
    // finish() may have cut the opening short.
    if (!_page)
        return;
    _page->showCard(nCard);
    _flying[nCard]->destroy();
    if (nCard == _flying.size() - 1)
        finish();
}

void GUIBoosterFireUnwarp::finish()
{
    const Ref<GUIBoosterCardsPage> page = std::exchange(_page, nullptr);
    if (!page)
        return;
    if (_pack)
        std::exchange(_pack, nullptr)->destroy();
    _fire->hide();
    for (const Ref<GUICard>& card : std::exchange(_flying, {}))
        card->destroy();
    for (int i = 0; i < page->cards().size(); ++i)
        page->showCard(i);
    CardDeckBoosterController::getInstance()->endUnpacking();
}

void GUIBoosterFireUnwarp::flyToCategories(const GUIBoosterCardsPage& page, const GUICardDeckPageControl& control)
{
    constexpr double Seconds = 0.6, Pause = 0.08, Small = 0.3;
    int nCard = 0;
    for (const Ref<GUICard>& card : page.cardsInView()) {
        const Ref<GUICardDeckCategoryButton> button = buttonOf(card->dataCard()->category, control);
        if (!button || !card->bIsVisible() || !card->stage())
            continue;
        const QPointF from = card->pointTo(this, {0, 0}), to = button->getContent()->pointTo(this, {0, 0});
        const Ref<GUICard> copy = copyOf(*card);
        copy->move(from.x(), from.y());
        tween(copy, Seconds, {TweenTo::x(to.x()), TweenTo::y(to.y()), TweenTo::scaleX(Small), TweenTo::scaleY(Small)},
              {.delay = Pause * nCard++, .onComplete = {copy.get(), [copy = copy.get(), button] {
                                                            copy->destroy();
                                                            button->flash();
                                                        }}});
    }
}
