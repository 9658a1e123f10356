#include "views/career/screens/tombola/GUITombolaTombolaRightContainer.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataLottery.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/time/Tween.h"
#include "views/career/screens/tombola/GUITombolaPrevDrawElement.h"
#include "views/career/screens/tombola/TombolaDrawings.h"

static constexpr double Margin = 12, PlateWidth = 100, PlateHeight = 88;

void GUITombolaTombolaRightContainer::build()
{
    constexpr double BOTTOM_CONTAINER_HEIGHT = 208;
    _winners = make<GUI_KQ_Container>(this);
    _winners->setSize(_width, _height - BOTTOM_CONTAINER_HEIGHT - Margin);
    _winners->setLocaTitle(u"label_former_winners"_s);
    const auto tickets = make<GUI_KQ_Container>(this);
    tickets->setSize(_width, BOTTOM_CONTAINER_HEIGHT);
    tickets->move(0, _height - BOTTOM_CONTAINER_HEIGHT);
    tickets->setLocaTitle(u"label_next_tombola"_s);
    buildTickets(tickets);
    // The winners' panel shows that the draws are being read, or why they could not be.
    _drawings->reading().panel(_winners);
    _drawings->addEventListener(TombolaDrawings::CHANGED, {this, &GUITombolaTombolaRightContainer::update});
    _drawings->addEventListener(TombolaDrawings::HANDED_OVER, {this, &GUITombolaTombolaRightContainer::handOver});
}

void GUITombolaTombolaRightContainer::buildTickets(GUI_KQ_Container* panel)
{
    constexpr double Left = 16, Gap = 20, Radius = 5;
    KQSprite* const parent = panel->getContainer();
    const double w = panel->getContainerWidth(), h = panel->getContainerHeight();
    const auto picture = make<GUIImage>(parent);
    picture->setSize(w, h);
    picture->loadImage(u"lottery/tombola_play_container_bg.swf"_s);
    const Ref<Shape> mask = ShapePool::getShape(parent);
    Pen(mask).drawRoundRect(0, 0, w, h, Rounding(0, 0, Radius, Radius), 0x000000);
    picture->mask(mask);

    const double y = std::round((h - PlateHeight) / 2);
    const auto plate = make<GUI_KQ_Content>(parent);
    plate->styleGUI_KQ_Content()->colorGradDescrBG = StyleGUI_KQ_Content::colorGradDescrLightDark();
    plate->styleGUIContent()->rounding.setAll(Radius);
    plate->setSize(PlateWidth, PlateHeight);
    plate->move(Left, y);
    if (Settings::FILTER_ON())
        plate->filters({DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.4, .blurX = 8, .blurY = 8}});
    _txtTickets = makeText(plate->getContainer(), {0, 0, PlateWidth}, greyBoldText().center());
    const double x = Left + PlateWidth + Gap;
    _txtExplanation = makeText(parent, {x, y, w - x - Gap, PlateHeight},
                               greyBoldText().wrapped(5).lineSpacing(4).vAlign(GUI_Enum_Alignment::MIDDLE));
}

void GUITombolaTombolaRightContainer::update()
{
    if (const auto& nTickets = _drawings->nTickets()) {
        _txtTickets->setText(QString::number(*nTickets));
        // A number with more digits is written smaller, to fit the plate.
        _txtTickets->setTextSize(*nTickets < 1000 ? 44 : *nTickets < 10000 ? 36 : 28);
        _txtTickets->move(0, (PlateHeight - _txtTickets->textHeight()) / 2 - 1, Rounded);
        _txtExplanation->setLocaText(u"text_tombola_explanation_draw"_s, Value::record({{u"tickets"_s, *nTickets}}));
        _txtExplanation->fitInto(PlateHeight);
    }
    if (const auto gone = std::exchange(_leaving, nullptr))
        gone->destroy();
    for (const Ref<GUITombolaPrevDrawElement>& card : std::exchange(_formerDraws, {}))
        card->destroy();
    const double h = std::round((_winners->getContainerHeight() - 3 * Margin) / 2);
    double y = Margin;
    for (const TombolaDrawings::Former& former : _drawings->former()) {
        const auto card = make<GUITombolaPrevDrawElement>(_winners->getContainer());
        card->setSize(_winners->getContainerWidth() - 2 * Margin, h);
        card->move(Margin, y);
        card->setData(*former.drawing, former.bIsCovered);
        card->addEventListener(GUITombolaPrevDrawElement::WINNER_WANTED,
                               {this, [this, drawing = former.drawing] { _drawings->uncover(*drawing); }});
        _formerDraws.push_back(card);
        y += h + Margin;
    }
}

// Makes room for a new draw: the lower of the two cards fades, the upper one moves down into its place, and the new
// card appears above, still closed. Whatever changes meanwhile ends the movement, since update() makes the cards anew.
void GUITombolaTombolaRightContainer::handOver()
{
    constexpr double FadeSeconds = 0.4, MoveSeconds = 0.5;
    if (!Settings::ANIMATIONS_ON() || _formerDraws.size() != 2)
        return update();
    // Takes the lower card away from update(), which destroys all that it knows.
    const Ref<GUITombolaPrevDrawElement> leaving = _formerDraws.back();
    _formerDraws.pop_back();
    update();
    _leaving = leaving;
    tween(_leaving, FadeSeconds, {TweenTo::alpha(0)});
    const Ref<GUITombolaPrevDrawElement> closed = _formerDraws.front(), before = _formerDraws.back();
    closed->alpha(0);
    tween(closed, MoveSeconds, {TweenTo::alpha(1)}, {.delay = FadeSeconds + MoveSeconds});
    const double yBelow = before->y();
    before->move(Unset, closed->y());
    tween(before, MoveSeconds, {TweenTo::y(yBelow)}, {.delay = FadeSeconds, .ease = Ease::CircInOut});
}
