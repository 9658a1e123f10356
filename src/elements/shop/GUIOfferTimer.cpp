#include "elements/shop/GUIOfferTimer.h"

#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"
#include "look/controls/GUITextCounter.h"
#include "look/panels/GUI_KQ_Content.h"

StyleGUIOfferTime::StyleGUIOfferTime()
{
    styleGUIText->sVAlign = GUI_Enum_Alignment::MIDDLE;
    styleGUIText->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
}

void GUIOfferTimer::build()
{
    constexpr double BoxWidth = 94, Gap = 8, Inset = 4;
    const auto label = make<GUIText>(this);
    label->styleGUIText(_styleGUIOfferTime->styleGUIText);
    label->setSize(_width - BoxWidth - Gap, _height);
    label->setLocaText(u"label_remaining_offer"_s);

    const auto box = make<GUI_KQ_Content>(this);
    box->setSize(BoxWidth, _height);
    box->move(_width - BoxWidth, 0);
    _txtCounter = make<GUITextCounter>(box->getContainer());
    StyleGUIText& style = *_txtCounter->styleGUIText();
    style.nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    style.sAlign = GUI_Enum_Alignment::CENTER;
    style.sVAlign = GUI_Enum_Alignment::MIDDLE;
    _txtCounter->styleGUITextCounter()->bResizeText = false;
    _txtCounter->styleGUITextCounter()->sDayVisualizationType = StyleGUITextCounter::FULL_TIME;
    _txtCounter->setSize(BoxWidth - 2 * Inset, _height);
    _txtCounter->move(Inset, 0);
}

void GUIOfferTimer::startTimer(qint32 nSeconds)
{
    if (_txtCounter)
        _txtCounter->startCounter(nSeconds);
}
