#include "views/home/screens/profile/GUIProfileReputationDisplay.h"

#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"

void GUIProfileReputationDisplay::build()
{
    _txtReputation = makeText(this, {}, greyText());
    _tipArea = make<GUIClickLayer>(this);
    _tipArea->styleGUIButtonBehavior()->sTooltipAlign = GUI_Enum_Alignment::RIGHT;
    _tipArea->sTooltip(GLocale::getLang(u"text_reputation"_s));
    _tipArea->setSize(_width, _height);
    bIsVisible(false);
}

void GUIProfileReputationDisplay::setReputation(qint64 nReputation)
{
    constexpr double Edge = 8;
    bIsVisible(nReputation > 0);
    if (nReputation <= 0)
        return;
    _txtReputation->setLocaText(u"label_reputation_colon_value"_s, Value::record({{u"reputation"_s, nReputation}}));
    const double x = _width - _txtReputation->textWidth() - Edge;
    _txtReputation->move(x, GUIText::calcTextCenteredY(_height, StyleGUIText::STD) + 1);
    // The tooltip belongs to the text, and not to the whole element.
    _tipArea->resize(_txtReputation->textWidth(), _height);
    _tipArea->move(x, 0);
}
