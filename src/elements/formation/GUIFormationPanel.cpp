#include "elements/formation/GUIFormationPanel.h"

#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"

void GUIFormationPanel::build()
{
    constexpr double Strength = 60, Edge = 6;
    GUI_KQ_Container::build();
    _txtStrength = makeText(getTitleBar(), {_width - Strength - Edge, txtTitle()->y(), Strength}, greyText().right());
    if (!bExplainsStrength)
        return;
    const auto layer = make<GUIClickLayer>(getTitleBar());
    layer->setSize(Strength + 4, styleGUIContainer()->nHeightTitleBar);
    layer->move(_txtStrength->x() - 4, 0);
    // A tap on a disabled layer shows the text, here what the figure means.
    layer->disable(GLocale::getLang(u"text_teamstrength"_s));
}

void GUIFormationPanel::showFormation(const QString& sName, double nStrength)
{
    setTitle(GLocale::getLang(u"label_playfield"_s, Value::record({{u"selected_formation"_s, sName}})));
    if (!std::isnan(nStrength))
        showStrength(Conversion::numberDec(nStrength, 1));
}

void GUIFormationPanel::showStrength(const QString& sStrength)
{
    _txtStrength->setText(GLocale::getLang(u"label_sum_short"_s) + u' ' + sStrength);
}
