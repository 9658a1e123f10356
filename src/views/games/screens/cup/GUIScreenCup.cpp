#include "views/games/screens/cup/GUIScreenCup.h"

#include "controls/GUIFlag.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "utils/UtilsCups.h"
#include "utils/UtilsLoca.h"
#include "views/games/screens/cup/GUICupLeagueCont.h"
#include "views/games/screens/cup/GUICupScheduleCont.h"
#include "views/games/screens/cup/GUIScreenCupCtr.h"

Ref<GUICupsBasicCont> GUIScreenCup::createLeagueCont(Sprite* spParent) { return make<GUICupLeagueCont>(spParent); }
Ref<GUICupsBasicCont> GUIScreenCup::createScheduleCont(Sprite* spParent) { return make<GUICupScheduleCont>(spParent); }

Ref<GUIScreenCupsBasicCtr> GUIScreenCup::createController()
{
    constexpr double FlagY = 6, RightOfTitle = 31;
    GUICupsBasicCont& cont = *contLeague();
    _flag = make<GUIFlag>(cont.getTitleBar());
    _flag->styleGUIImage()->nTimeFadeIn = 0;
    _flag->setSize(Unset, cont.styleGUIContainer()->nHeightTitleBar - 10);
    _flag->move(cont.txtTitle()->x(), FlagY);
    cont.txtTitle()->setSize(cont.width() - _flag->x() - _flag->width() - RightOfTitle - _flag->x());
    setCup({});
    return make<GUIScreenCupCtr>(this);
}

void GUIScreenCup::setCup(const QString& sCcode, qint64 nMaxLayer)
{
    constexpr double Gap = 5;
    GUICupsBasicCont& cont = *contLeague();
    const bool bIsNamed = !sCcode.isEmpty();
    _flag->bIsVisible(bIsNamed);
    cont.txtTitle()->move(bIsNamed ? _flag->x() + _flag->width() + Gap : _flag->x());
    if (!bIsNamed)
        return cont.setLocaTitle(u"label_overview_caps"_s);
    _flag->setFlag(sCcode);
    cont.setTitle(UtilsLoca::getFullCountryName(sCcode.toUpper(), true) + u' ' +
                  GLocale::getLang(UtilsCups::getCupNameKey(nMaxLayer)));
}
