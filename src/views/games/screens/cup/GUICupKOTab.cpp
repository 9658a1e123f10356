/*
 * Fills the tab that tells the rules of the national cup and how the own club stands in it.
 * build() places the list's title below the trophy and the list below that title. setData() writes
 * the rules, asks the model for the own club's matches if they are missing, and hides footer,
 * title and list. showStanding() then shows either the footer with the reason why the club doesn't
 * play, or the title with the list.
 */
#include "views/games/screens/cup/GUICupKOTab.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/util/GLocale.h"
#include "game/records/DataCareer.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "game/rules/UtilsTrophies.h"
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"
#include "views/games/elements/cups/GUICupsKOTabList.h"
#include "views/games/screens/cup/GUICupDataModel.h"

void GUICupKOTab::build()
{
    constexpr double Margin = 10;
    // Must run first, since the title that is moved next is not made in this class.
    GUICupsBasicTab::build();
    _txtListTitle->move(Margin, yBelowTrophy());
    const double y = yBelowTrophy() + _txtListTitle->height();
    _list = make<GUICupsKOTabList>(getContent());
    _list->setSize(_width - 2 * Margin, _height - y - Margin);
    _list->move(Margin, y);
    _list->hide();
}

void GUICupKOTab::setData(GUICupDataModel& model)
{
    // The trophy is left as it was if the season has none for this layer.
    if (const auto trophy = model.trophyOf(UtilsTrophies::getCurrentNationalCupLayer()))
        showTrophy(trophy);
    // The text names the cup in which the own club plays, even while another cup is on view.
    const QString sCup = UtilsCups::bOwnClubPlaysInLowerCup() ? u"label_cupselector2"_s : u"label_cupselector1"_s;
    _txtRoundInfo->setLocaText(
        u"text_cupinfo_1"_s, Value::record({{u"0"_s, model.config->num_opponents}, {u"1"_s, GLocale::getLang(sCup)}}));
    // The model's current cup is the one that the player looks at.
    const bool bIsOwnCup = model.bCurrentCupIsOwn, bIsDrawn = model.nCurrentCupState != GUI_Enum_Cup::CUP_STATUS_NONE;
    // The own club's matches come with its page of the tree.
    if (bIsOwnCup && bIsDrawn && model.bClubIsInTree() && !model.vectKOMatchesOfClub)
        model.readOwnClubsPage();
    // All three are hidden first, because showStanding() shows only what it needs and is not
    // called in every case.
    _footer->hide();
    _txtListTitle->hide();
    _list->hide();
    // Beside another cup that is being played, the tab says nothing of the own club.
    if (bIsOwnCup || model.nCurrentCupState != GUI_Enum_Cup::CUP_STATUS_STARTED)
        showStanding(model);
}

void GUICupKOTab::showStanding(const GUICupDataModel& model)
{
    // Two states lead here: the club had no league when the season began, or it came too late for
    // this cup. Each has its own text.
    if (!model.bClubIsInTree()) {
        const bool bWithoutLeague = model.club_cup_state == GUI_Enum_Cup::CUP_CLUB_STATE_1A;
        const QString sNoHeading;
        _footer->setData(sNoHeading, GLocale::getLang(bWithoutLeague ? u"text_nocup"_s : u"text_nocup2"_s));
        return _footer->show();
    }
    // A club that was knocked out keeps its list, only under another title.
    const bool bIsOut = model.club_cup_state == GUI_Enum_Cup::CUP_CLUB_STATE_3;
    _txtListTitle->setLocaText(bIsOut ? u"label_terminated_dashed"_s : u"label_kotable"_s);
    _txtListTitle->show();
    // The matches may still be null here, for instance before the draw, when setData() doesn't ask
    // for them. Without an own cup the last round is given as 0.
    _list->updateData(model.vectKOMatchesOfClub,
                      {.nLastRound = model.dataClubCup ? int(model.dataClubCup->v_max_rounds) : 0});
    _list->show();
}
