#include "frame/shop/GUIShopItemDetails.h"

#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/shop/GUIShopItemPrice.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/MakeButton.h"
#include "look/controls/PanelRead.h"

constexpr int HeadlineSize = 20;

void GUIShopItemDetails::build()
{
    constexpr double HeadlineY = 20, RowHeight = 33, Gap = 8, ScrollBarGap = 6;
    styleGUIContent()->rounding.setAll(0);
    styleGUI_KQ_Content()->colorGradDescrBG = {{0xFAFAFA}, {1}, {0}};
    GUI_KQ_Content::build();
    _txtHeadline = makeText(getContainer(), {MARGIN, HeadlineY, AREA_WIDTH}, greyBoldText().pixels(HeadlineSize));

    _pane = make<GUIBlittedScrollPane>(getContainer());
    _pane->setSize(AREA_WIDTH, nTextHeight());
    _pane->move(MARGIN, TEXT_Y);
    _txtText = makeText<GUITextHtml>(_pane->getContainer(), {.w = _pane->getContainerWidth() - ScrollBarGap},
                                     colorText(UtilsColor::COLOR_TEXT_LIGHTGREY).wrapped().lineSpacing(3));

    const double w = (AREA_WIDTH - Gap) / 2, y = TEXT_BOTTOM + (HEIGHT - TEXT_BOTTOM - RowHeight) / 2;
    _price = make<GUIShopItemPrice>(getContainer());
    _price->setSize(w, RowHeight);
    _price->move(MARGIN, y, Rounded);
    _btnBuy = makeButton(getContainer());
    setUpButton(*_btnBuy, {MARGIN + w + Gap, y, w, RowHeight}, u"label_buy_caps"_s, {}, u"shopBuy"_s);
    _btnBuy->disable();
}

bool GUIShopItemDetails::isPriceUnsure() const { return _items && (_items->isLoading() || _items->hasFailed()); }

void GUIShopItemDetails::setHeadline(const QString& sHeadline)
{
    _txtHeadline->setText(sHeadline);
    _txtHeadline->fitTextSize(HeadlineSize);
}

void GUIShopItemDetails::setText(const QString& sText)
{
    _txtText->setText(sText);
    _pane->update();
    _pane->scrollVertically(0);
}
