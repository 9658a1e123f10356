#include "pending/GUIHeader.h"

#include "controller/GameController.h"
#include "controls/GUI_KQ_Button.h"
#include "core/GameStyle.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "datas/DataClub.h"
#include "enums/Core_Enum_PreloaderSteps.h"
#include "observer/PreloadObserver.h"

constexpr double Margin = 16, LogoutWidth = 110;

void GUIHeader::init()
{
    _width = GameStyle::HEADER_WIDTH;
    _height = GameStyle::HEADER_HEIGHT;
}

void GUIHeader::build()
{
    // Also over the edges of screens that are wider than the stage.
    const double nBeyond = Style::BG_OFFSET_X();
    Pen(this).drawRect(-nBeyond, 0, _width + 2 * nBeyond, _height / 2, {0x2E3235, 0.9});
    const auto text = [&](quint32 nIdFormat, double y, Rgb nColor) {
        const auto made = make<GUIText>(this);
        made->styleGUIText()->nIdFormat = nIdFormat;
        made->styleGUIText()->bBold = true;
        made->styleGUIText()->nColor = nColor;
        made->move(Margin, y);
        made->setSize(_width / 2);
        return made;
    };
    _txtClub = text(StyleGUIText::STD_XL, 10, 0xFFFFFF);
    _txtResources = text(StyleGUIText::STD, 36, 0xE2FA91);

    const auto btnLogout = make<GUI_KQ_Button>(this);
    btnLogout->setSize(LogoutWidth);
    btnLogout->move(_width - LogoutWidth - Margin, (_height / 2 - btnLogout->height()) / 2);
    btnLogout->bGreyColored(true);
    btnLogout->setLocaLabel(u"label_logout"_s);
    btnLogout->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIHeader::onLogout});
    PreloadObserver::passStep(Core_Enum_PreloaderSteps::STEP_HEADER_BUILT);
}

void GUIHeader::getData(const Data_club* dataClub, const Data_account* dataAccount)
{
    _txtClub->setText(dataClub->v_name_full);
    _txtResources->setText(dataAccount->alias + u"   "_s + Conversion::currency(dataClub->money) + u"   "_s +
                           Conversion::number(dataAccount->coins) + u' ' + GLocale::getLang(u"label_stars_caps"_s));
}

void GUIHeader::onLogout() { GameController::getInstance()->logout(true); }
