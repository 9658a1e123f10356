#include "frame/cardDeck/GUICardDeckTurn.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/Utils.h"
#include "frame/cardDeck/GUICardDeckPage.h"
#include "game/records/CardEnums.h"
#include "runtime/display/BitmapNode.h"
#include "runtime/time/Tween.h"

GUICardDeckTurn::GUICardDeckTurn(Sprite* spParent, const Ref<GUIImage>& background)
    : GUIElement(spParent),
      _background(background)
{}

void GUICardDeckTurn::build()
{
    // Whoever taps means the book below.
    mouseEnabled(false);
    mouseChildren(false);
}

void GUICardDeckTurn::turn(const Pages& from, const Pages& to, bool bForwards)
{
    _from = from;
    _to = to;
    _bForwards = bForwards;
    // Bubbles close and new cards are filed at once.
    for (const Ref<GUICardDeckPage>& page : _from)
        page->onCardDeckHide();
    _steps = make<Timeline>();
    if (_to.size() > 1)
        turnLeaf();
    else
        turnSinglePage();
    _steps->call({this, &GUICardDeckTurn::finish});
    _steps->restart();
}

void GUICardDeckTurn::turnLeaf()
{
    // While the book rests, the new pages load their pictures.
    constexpr double Rest = 0.1, Seconds = 0.15, Upright = 90;
    for (const Ref<GUICardDeckPage>& page : _to)
        page->alpha(0);
    _steps->pause(Rest)
        ->call({this, &GUICardDeckTurn::liftOff})
        ->add(this, Seconds, {TweenTo::rotationY(_bForwards ? Upright : -Upright)})
        ->call({this, &GUICardDeckTurn::comeDown})
        ->add(this, Seconds, {TweenTo::rotationY(0)});
}

void GUICardDeckTurn::liftOff()
{
    const Ref<GUICardDeckPage> page = _bForwards ? _from.last() : _from.first();
    showPicture(*page, !_bForwards);
    page->hide();
}

void GUICardDeckTurn::comeDown()
{
    showPicture(*(_bForwards ? _to.first() : _to.last()), _bForwards);
    rotationY(-rotationY());
    // The packs and their cards only appear at the end.
    const Ref<GUICardDeckPage> uncovered = _bForwards ? _to.last() : _to.first();
    if (uncovered->sContext() != KQ_Enum_CardDeckContext::BOOSTER)
        uncovered->alpha(1);
}

void GUICardDeckTurn::turnSinglePage()
{
    constexpr double Seconds = 0.25, Over = 180;
    constexpr bool Left = true;
    const Ref<GUICardDeckPage> page = _bForwards ? _from.last() : _to.first();
    showPicture(*page, !Left);
    if (_bForwards)
        page->hide();
    else
        page->alpha(0);
    rotationY(_bForwards ? 0 : Over);
    _steps->add(this, Seconds, {TweenTo::rotationY(_bForwards ? Over : 0)},
                {.ease = _bForwards ? Ease::CircIn : Ease::CircOut});
}

void GUICardDeckTurn::showPicture(const GUICardDeckPage& page, bool bLeft)
{
    // A half of the open book: where its picture stands beside the axis, begins in the background, and has its page.
    struct Half {
        double x, nBackground, nPage;
    };
    constexpr double Width = 403, Height = 533, PageY = 50;
    const Half half = bLeft ? Half{-341, 21, 57} : Half{62, 423, 85};
    const auto add = [&](const Node& node, double x, double y) {
        // As many pixels as on the device keep the picture sharp.
        const Ref<BitmapNode> picture = Utils::createBitmapFromDisplObj(
            &node, Utils::root(this)->scaleX(), QTransform::fromTranslate(x, y), QRectF(0, 0, Width, Height));
        picture->x(half.x);
        addChild(picture);
    };
    removeChildren();
    add(*_background, -half.nBackground, 0);
    add(page, half.nPage, PageY);
}

void GUICardDeckTurn::finish()
{
    if (!std::exchange(_steps, nullptr))
        return;
    removeChildren();
    rotationY(0);
    for (const Ref<GUICardDeckPage>& page : std::exchange(_from, {}))
        page->hide();
    for (const Ref<GUICardDeckPage>& page : std::exchange(_to, {}))
        page->alpha(1);
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}
