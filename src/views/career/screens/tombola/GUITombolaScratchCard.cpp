/*
 * Puts a scratch field on a tinted card and ties both to one ticket. setData() fixes the ticket
 * and its colour on the first call and afterwards only takes over the status, opening the field
 * once the ticket counts as scratched. The field's completion is passed on as the card's own
 * event, and the owner decides with enableScratching() whether rubbing is possible.
 */
#include "views/career/screens/tombola/GUITombolaScratchCard.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIImage.h"
#include "game/records/DataLottery.h"
#include "views/career/screens/tombola/GUIScratchCardField.h"

void GUITombolaScratchCard::init()
{
    _width = WIDTH;
    _height = HEIGHT;
}

void GUITombolaScratchCard::build()
{
    constexpr double FieldWidth = 172, FieldHeight = 60, Bottom = 10;
    const auto background = make<GUIImage>(this);
    background->styleGUIImage()->nTimeFadeIn = 0.2;
    background->setSize(WIDTH, HEIGHT);
    background->loadImage(u"lottery/grey_card_bg.swf"_s);
    _field = make<GUIScratchCardField>(this);
    _field->setSize(FieldWidth, FieldHeight);
    _field->move((WIDTH - FieldWidth) / 2, HEIGHT - Bottom - FieldHeight);
    _field->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITombolaScratchCard::onComplete});
}

void GUITombolaScratchCard::setData(const Data_lottery_booth_ticket& ticket)
{
    // The last colour is for sparks only.
    constexpr std::size_t Colors = GUIScratchCardField::SPARK_COLORS.size() - 1;
    constexpr double Inset = 4, Radius = 27;
    // Any status other than STATUS_CREATED counts as scratched.
    _bIsScratched = ticket.status != Data_lottery_booth_ticket::STATUS_CREATED;
    // A card is made for one ticket. Later only its status changes.
    if (_nTicket == 0) {
        // From here on the number is no longer 0, which keeps later calls from adding a second
        // tint or setting the field again.
        _nTicket = ticket.lottery_booth_ticket_id;
        const Ref<Shape> tint = ShapePool::getShape(this);
        // Lays the tint over the background and under the field.
        childIndex(tint, childIndex(_field));
        tint->blendMode(BlendMode::Overlay);
        // The remainder gives a ticket the same colour each time: with five colours ticket 12 gets
        // index 2, which is 0x49149F.
        Pen(tint).drawRoundRect(Inset, Inset, WIDTH - 2 * Inset, HEIGHT - 2 * Inset,
                                Rounding(Radius, Radius, Radius, Radius),
                                {GUIScratchCardField::SPARK_COLORS.at(_nTicket % Colors), 0.5});
        _field->setData(ticket);
    }
    if (_bIsScratched)
        _field->open();
}

void GUITombolaScratchCard::enableScratching(bool bEnable)
{
    // Only setData() changes _bIsScratched. So the new status must be set before enabling, or a
    // card just rubbed open would be covered again.
    if (bEnable && !_bIsScratched && _field->bIsOpen())
        _field->cover();
    _field->mouseEnabled(bEnable && !_bIsScratched);
}

void GUITombolaScratchCard::onComplete() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }
