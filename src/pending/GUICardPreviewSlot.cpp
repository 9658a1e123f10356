#include "pending/GUICardPreviewSlot.h"

#include "controls/card/GUICard.h"
#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "datas/DataCard.h"
#include "storage/ConstantDataStorage.h"

void GUICardPreviewSlot::init()
{
    _width = 45;
    _height = 65;
}

void GUICardPreviewSlot::build()
{
    constexpr double Icon = 32;
    Pen(this).drawRoundRect(0, 0, _width, _height, Rounding(4, 4, 4, 4), {0xD0D0D0, 1});
    _imgEmpty = make<GUIImage>(this);
    _imgEmpty->styleGUIImage()->nTimeFadeIn = 0;
    _imgEmpty->styleGUIImage()->bImageTinted = true;
    _imgEmpty->setSize(Icon, Icon);
    _imgEmpty->move((_width - Icon) / 2, (_height - Icon) / 2, true);
    _card = make<GUICard>(this);
    _card->hide();
    _layer = make<GUIClickLayer>(this);
    _layer->setSize(_width, _height);
    _layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICardPreviewSlot::onClick});
}

void GUICardPreviewSlot::updateSlot(qint32 nCardId, bool bEnabled, const QString& sEmptyIcon)
{
    constexpr double Faint = 0.5;
    const Ref<Data_card> card =
        nCardId > 0 ? ConstantDataStorage::dataVectCards()->getElementById<Data_card>(nCardId) : nullptr;
    if (card)
        _card->setData(card);
    _card->bIsVisible(bool(card));
    _card->alpha(bEnabled ? 1 : Faint);
    if (!sEmptyIcon.isEmpty())
        _imgEmpty->loadImage(sEmptyIcon);
    _imgEmpty->bIsVisible(!card);
    if (bEnabled || card)
        _layer->enable();
    else
        _layer->disable();
}

void GUICardPreviewSlot::onClick() { dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this)); }
