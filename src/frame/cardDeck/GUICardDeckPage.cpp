#include "frame/cardDeck/GUICardDeckPage.h"

#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"

void GUICardDeckPage::init()
{
    GUIElement::init();
    _width = WIDTH;
    _height = HEIGHT;
}

void GUICardDeckPage::build()
{
    constexpr double FromBottom = 20;
    _txtPageNum = make<GUIText>(this);
    _txtPageNum->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    _txtPageNum->styleGUIText()->nIdFormat = StyleGUIText::STD_S;
    _txtPageNum->move(0, HEIGHT - FromBottom);
}

QString GUICardDeckPage::getPageName() const { return GLocale::getLang(u"label_"_s + _sContext + u"cards_caps"_s); }

void GUICardDeckPage::setPageNumber(int nPageNumber)
{
    _txtPageNum->setText(nPageNumber > 0 ? QString::number(nPageNumber) : QString());
}

void GUICardDeckPage::place(double x, double y, bool bIsLeft)
{
    move(x, y);
    _txtPageNum->move(bIsLeft ? WIDTH - _txtPageNum->width() : 0);
}
