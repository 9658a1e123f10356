#include "views/games/screens/cup/GUIScreenCup.h"

#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsCups.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"
#include "views/games/screens/cup/GUICupLeagueCont.h"
#include "views/games/screens/cup/GUICupScheduleCont.h"
#include "views/games/screens/cup/GUIScreenCupCtr.h"

static constexpr double Gap = 5;

Ref<GUICupsBasicCont> GUIScreenCup::createLeagueCont(Sprite* spParent) { return make<GUICupLeagueCont>(spParent); }
Ref<GUICupsBasicCont> GUIScreenCup::createScheduleCont(Sprite* spParent) { return make<GUICupScheduleCont>(spParent); }

Ref<GUIScreenCupsBasicCtr> GUIScreenCup::createController()
{
    // The context button, and the stripes that end the title's dark ground before it.
    constexpr double FlagY = 6, RightOfTitle = 99;
    GUICupsBasicCont& cont = *contLeague();
    _flag = make<GUIFlag>(cont.getTitleBar());
    _flag->styleGUIImage()->nTimeFadeIn = 0;
    _flag->setSize(Unset, cont.styleGUIContainer()->nHeightTitleBar - 10);
    _flag->move(cont.txtTitle()->x(), FlagY);
    cont.txtTitle()->setSize(cont.width() - _flag->x() - _flag->width() - Gap - RightOfTitle);
    setCup({});
    return make<GUIScreenCupCtr>(this);
}

void GUIScreenCup::setCup(const QString& sCcode, qint64 nMaxLayer)
{
    GUICupsBasicCont& cont = *contLeague();
    const bool bIsNamed = !sCcode.isEmpty();
    _flag->bIsVisible(bIsNamed);
    cont.txtTitle()->move(bIsNamed ? _flag->x() + _flag->width() + Gap : _flag->x());
    if (!bIsNamed)
        return cont.setLocaTitle(u"label_overview_caps"_s);
    _flag->setFlag(sCcode);
    const QString sTitle =
        GLocale::getLang(u"label_cup_of_country"_s,
                         Value::record({{u"country"_s, UtilsLoca::getFullCountryName(sCcode.toUpper(), true)},
                                        {u"cup"_s, GLocale::getLang(UtilsCups::getCupNameKey(nMaxLayer))}}));
    // Small enough before the bar is drawn to its length.
    cont.txtTitle()->setText(sTitle.toUpper());
    cont.txtTitle()->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    cont.setTitle(sTitle);
}
