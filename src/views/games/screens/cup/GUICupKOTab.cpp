#include "views/games/screens/cup/GUICupKOTab.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/util/GLocale.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/KnockOutTree.h"
#include "game/rules/UtilsCups.h"
#include "game/rules/UtilsTrophies.h"
#include "views/games/screens/cup/CupTrophies.h"
#include "views/games/screens/cup/GUICupDataModel.h"
#include "views/games/screens/cups/GUICupsBasicTabFooter.h"
#include "views/games/screens/cups/GUICupsKOTabList.h"

void GUICupKOTab::build()
{
    constexpr double Margin = 10, CellInset = 6;
    GUICupsBasicTab::build();
    _txtListTitle->move(Margin + CellInset, yBelowTrophy());
    const double y = yBelowTrophy() + _txtListTitle->height();
    _list = make<GUICupsKOTabList>(getContent());
    _list->setSize(_width - 2 * Margin, _height - y - Margin);
    _list->move(Margin, y);
    _list->hide();
}

void GUICupKOTab::setData(const Ref<GUICupDataModel>& dataModel)
{
    _dataModel = dataModel;
    if (const auto trophy = cupTrophyOf(*dataModel->config, UtilsTrophies::getCurrentNationalCupLayer()))
        showTrophy(trophy);
}

void GUICupKOTab::showClubState()
{
    const QString sCup = UtilsCups::bOwnClubPlaysInLowerCup() ? u"label_cupselector2"_s : u"label_cupselector1"_s;
    _txtRoundInfo->setLocaText(u"text_cupinfo_1"_s, Value::record({{u"0"_s, _dataModel->config->num_opponents},
                                                                   {u"1"_s, GLocale::getLang(sCup)}}));
    showCupState();
    switch (_dataModel->club_cup_state) {
    case GUI_Enum_Cup::CUP_CLUB_STATE_1A:
    case GUI_Enum_Cup::CUP_CLUB_STATE_1B:
        _footer->setData(
            {}, GLocale::getLang(_dataModel->club_cup_state == GUI_Enum_Cup::CUP_CLUB_STATE_1A ? u"text_nocup"_s
                                                                                               : u"text_nocup2"_s));
        return _footer->show();
    case GUI_Enum_Cup::CUP_CLUB_STATE_2:
        return showList(u"label_kotable"_s);
    case GUI_Enum_Cup::CUP_CLUB_STATE_3:
        return showList(u"label_terminated_dashed"_s);
    }
}

void GUICupKOTab::showList(const QString& sLocaTitle)
{
    _txtListTitle->setLocaText(sLocaTitle);
    _txtListTitle->show();
    const auto& cup = _dataModel->dataClubCup;
    _list->updateData(_dataModel->vectKOMatchesOfClub, {.nLastRound = cup ? int(cup->v_max_rounds) : 0});
    _list->show();
}

void GUICupKOTab::showCupState()
{
    _footer->hide();
    _txtListTitle->hide();
    _list->hide();
}
