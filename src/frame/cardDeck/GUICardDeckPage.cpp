#include "frame/cardDeck/GUICardDeckPage.h"

#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"

void GUICardDeckPage::init()
{
    GUIElement::init();
    _width = WIDTH;
    _height = HEIGHT;
}

void GUICardDeckPage::build()
{
    constexpr double FromBottom = 20;
    _txtPageNum = makeText(this, {0, HEIGHT - FromBottom}, greyText().small());
}

QString GUICardDeckPage::getPageName() const { return GLocale::getLang(u"label_"_s + _sContext + u"cards_caps"_s); }

void GUICardDeckPage::setPageNumber(int nPageNumber)
{
    _txtPageNum->setText(nPageNumber > 0 ? QString::number(nPageNumber) : QString());
}

void GUICardDeckPage::place(double x, double y, PageSide side)
{
    _side = side;
    move(x, y);
    _txtPageNum->move(side == PageSide::Left ? WIDTH - _txtPageNum->width() : 0);
}
