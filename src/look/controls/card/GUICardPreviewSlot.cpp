/*
 * Shows a card in a frame, or an icon or a card's back when there is none to show. Every state
 * goes through updateSlot(), which sets card, label, icon, background and mouse together;
 * setEmpty() and setUnknown() call it first and then add their own label or picture. The double
 * slot lays two such slots partly over each other, switches off their own mouse handling and puts
 * two click layers on top, which it maps back to the slots.
 */
#include "look/controls/card/GUICardPreviewSlot.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"

// The distance from the slot's edge to the card in it.
static constexpr double SLOT_BACKGROUND_GAP = 2;
// The card of an empty slot.
static constexpr qint64 NoCard = 0;

// The slot is the card plus a gap on both sides: a card of 45 by 65 makes a slot of 49 by 69.
void GUICardPreviewSlot::init()
{
    GUIElement::init();
    const QSizeF size = GUICard::sizeOf(_sType);
    _width = size.width() + 2 * SLOT_BACKGROUND_GAP;
    _height = size.height() + 2 * SLOT_BACKGROUND_GAP;
}

void GUICardPreviewSlot::build()
{
    constexpr double MAX_ICON_SIZE = 60, IconMargins = 20, BelowSlot = 10;
    _shBackground = ShapePool::getShape(this);
    // The icon keeps a margin within small cards and is capped on larger ones: a card 45 wide
    // gives 25, while one 84 wide gives 60 instead of 64.
    const double nCard = _width - 2 * SLOT_BACKGROUND_GAP, nIcon = std::min(MAX_ICON_SIZE, nCard - IconMargins);
    _imgSlotIcon = make<GUIImage>(this);
    _imgSlotIcon->styleGUIImage()->bImageCentered = _imgSlotIcon->styleGUIImage()->bImageTinted = true;
    _imgSlotIcon->styleGUIImage()->nTimeFadeIn = 0;
    _imgSlotIcon->setSize(nIcon, nIcon);
    _imgSlotIcon->move((_width - nIcon) / 2, (_height - nIcon) / 2, Rounded);
    _card = make<GUICard>(this, _sType);
    _card->move(SLOT_BACKGROUND_GAP, SLOT_BACKGROUND_GAP);
    // Made after the card and of the same size, so the back covers the card's whole place when it
    // is shown.
    _imgHiddenCard = make<GUIImage>(this);
    _imgHiddenCard->styleGUIImage()->nTimeFadeIn = 0;
    _imgHiddenCard->setSize(nCard, _height - 2 * SLOT_BACKGROUND_GAP);
    _imgHiddenCard->move(SLOT_BACKGROUND_GAP, SLOT_BACKGROUND_GAP);
    _imgHiddenCard->loadImage(u"icons/match_backside_card_kq.swf"_s);
    if (_style->bEnableMouse) {
        _layer = make<GUIClickLayer>(this);
        _layer->styleGUIButtonBehavior()->bPlaySounds = false;
        _layer->setSize(_width, _height);
        _layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardPreviewSlot::onClick});
    }
    // The label is twice as wide as the card and shares its middle: with a card 45 wide it runs
    // from -20.5 to 69.5, around 24.5. It starts 6 below the slot's lower edge.
    if (_bHasLabel)
        _txtLabel =
            makeText(this, {SLOT_BACKGROUND_GAP - nCard / 2, _height + BelowSlot - 2 * SLOT_BACKGROUND_GAP, 2 * nCard},
                     colorText(UtilsColor::COLOR_GRAY_DARK).small().center());
    // This has to come after the parts are made, since updateSlot() uses the card, the icon, the
    // back and the background without checking them.
    updateSlot(NoCard, Enabled);
}

void GUICardPreviewSlot::updateSlot(qint64 nCardId, bool bEnabled, const QString& sSlotIcon)
{
    constexpr double Faint = 0.5;
    // An id of 0 or less means no card, and a null result from getCard() is treated the same way.
    const Ref<Data_card> card = nCardId > 0 ? UtilsCard::getCard(nCardId) : nullptr;
    // Only an empty slot turns grey when disabled; a disabled one with a card keeps its normal
    // background and shows the card faintly.
    const bool bIsGrey = !bEnabled && !card;
    if (card)
        _card->setData(card);
    _card->bIsVisible(bool(card));
    _card->alpha(bEnabled ? 1 : Faint);
    setLabel(card ? GLocale::getLang(u"label_card_"_s + card->name + u"_short"_s) : QString());
    _imgHiddenCard->hide();
    // Without a path the icon keeps its picture and colour from before.
    if (!sSlotIcon.isEmpty()) {
        _imgSlotIcon->styleGUIImage()->nTintColor =
            bIsGrey ? UtilsColor::COLOR_CARD_SLOT_DARK : UtilsColor::COLOR_CARD_SLOT_LIGHT;
        _imgSlotIcon->loadImage(sSlotIcon);
        // An icon that was there before is not loaded again, and needs the new colour all the same.
        _imgSlotIcon->tintImage();
    }
    _imgSlotIcon->bIsVisible(!card);
    drawBackground(bIsGrey);
    // A grey slot still takes clicks unless the style says otherwise, and any other state enables
    // the layer again.
    if (_layer && bIsGrey && _style->bDisableMouseOnDisable)
        _layer->disable();
    else if (_layer)
        _layer->enable();
}

void GUICardPreviewSlot::drawBackground(bool bIsGrey)
{
    const Rounding corners(4, 4, 4, 4);
    Pen pen(_shBackground);
    pen.clear();
    // The list stays empty for a grey slot, so setting it below also takes away the inner shadow
    // of an earlier state.
    std::vector<Filter> filters;
    if (bIsGrey)
        pen.lineStyle(1, UtilsColor::COLOR_CARD_SLOT_DARK);
    else
        filters = {DropShadowFilter{
            .distance = 2, .angle = 90, .color = 0, .alpha = 0.8, .blurX = 2, .blurY = 2, .quality = 2, .inner = true}};
    pen.drawRoundRect(0, 0, _width, _height, corners,
                      bIsGrey ? UtilsColor::COLOR_CARD_SLOT_LIGHT : UtilsColor::COLOR_CARD_SLOT_DARK);
    _shBackground->filters(filters);
}

void GUICardPreviewSlot::setLabel(const QString& sText)
{
    if (_txtLabel)
        _txtLabel->setText(sText);
}

void GUICardPreviewSlot::setEmpty()
{
    // updateSlot() clears the label when there is no card, so the label has to be set after it.
    updateSlot(NoCard, !Enabled, u"icons/checkmark_off.swf"_s);
    setLabel(GLocale::getLang(u"text_nocardinfo"_s));
}

void GUICardPreviewSlot::setUnknown()
{
    // updateSlot() also hides the card's back, so it can be shown only afterwards.
    updateSlot(NoCard, !Enabled);
    setLabel(GLocale::getLang(u"label_hidden"_s));
    _imgHiddenCard->show();
}

void GUICardPreviewSlot::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }

// The order of making is the order of layers: back slot, plate, front slot, click layers.
// addClickLayer() takes its height from the front slot, so that has to exist first.
void GUICardDoublePreviewSlot::build()
{
    constexpr double Margin = 8, FrontShare = 0.6;
    _cardSlotBack = addSlot(0);
    _cardSlotBack->move(_width - _cardSlotBack->width() - Margin, 0);
    // A plate behind the front slot lets it stand out from the other one.
    const Ref<Shape> plate = ShapePool::getShape(this);
    // One unit further right than the front slot, so that a thin strip of the plate shows along
    // that slot's right edge.
    plate->x(Margin + 1);
    Pen(plate.get())
        .drawRoundRect(0, 0, _cardSlotBack->width(), _cardSlotBack->height(), Rounding(4, 4, 4, 4),
                       UtilsColor::COLOR_CONTAINER_BG_GRAY_VERYLIGHT);
    _cardSlotFront = addSlot(Margin);
    // The front slot's click area takes 60 percent of the width and the other the rest: a width of
    // 80 is split into 48 and 32. slotBelow() relies on the front layer being added first.
    const double nFront = std::round(FrontShare * _width);
    addClickLayer(0, nFront);
    addClickLayer(nFront, _width - nFront);
}

Ref<GUICardPreviewSlot> GUICardDoublePreviewSlot::addSlot(double x)
{
    const auto slot = make<GUICardPreviewSlot>(this);
    // The slot's build() reads this flag, so it must be set before the slot is built; otherwise
    // the slot would get a click layer of its own.
    slot->styleGUICardPreviewSlot()->bEnableMouse = false;
    slot->setSize();
    slot->move(x, 0);
    return slot;
}

void GUICardDoublePreviewSlot::addClickLayer(double x, double w)
{
    const auto layer = make<GUIClickLayer>(this);
    layer->setSize(w, _cardSlotFront->height());
    layer->move(x, 0);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardDoublePreviewSlot::onLayer});
    layer->addEventListener(ElementMouseEvent::PRESS_EVENT, {this, &GUICardDoublePreviewSlot::onPress});
    // Rolling out counts as a release, so a slot does not go on looking pressed when the pointer
    // leaves it while held down.
    for (const Literal& sEnd : {ElementMouseEvent::RELEASE_EVENT, ElementMouseEvent::ROLL_OUT_EVENT})
        layer->addEventListener(sEnd, {this, &GUICardDoublePreviewSlot::onRelease});
    _clickLayers.append(layer);
}

// Only the front slot is given an icon; an empty back slot shows just its background.
void GUICardDoublePreviewSlot::updateSlot(bool bFront, qint64 nCardId, bool bEnabled)
{
    if (bFront)
        _cardSlotFront->updateSlot(nCardId, bEnabled, u"icons/cardslot.swf"_s);
    else
        _cardSlotBack->updateSlot(nCardId, bEnabled);
}

GUICardPreviewSlot* GUICardDoublePreviewSlot::slotBelow(const GUIElement* layer) const
{
    return layer == _clickLayers.first() ? _cardSlotFront : _cardSlotBack;
}

// The layers are invisible: the slot below shows that it is pressed.
void GUICardDoublePreviewSlot::onPress(const ElementEvent& event)
{
    slotBelow(event.element())->colorTransform(Style::COLORTRANSFORM_PRESSED());
}

void GUICardDoublePreviewSlot::onRelease(const ElementEvent& event) { slotBelow(event.element())->colorTransform({}); }

void GUICardDoublePreviewSlot::onLayer(const ElementEvent& event)
{
    GUICardPreviewSlot* const slot = slotBelow(event.element());
    // The index, 0 for the front and 1 for the back, is stored before the event goes out, so that
    // a listener finds the new choice. The event carries the slot as its element, not this double
    // slot.
    _nSelectedSlotIndex = slot == _cardSlotFront ? 0 : 1;
    dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, slot));
}
