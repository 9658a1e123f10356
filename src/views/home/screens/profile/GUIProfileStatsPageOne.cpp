#include "views/home/screens/profile/GUIProfileStatsPageOne.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/GLocale.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"

#include <numbers>

namespace {

QString nicknameOf(const Data_account* account)
{
    const bool bHasOne = account && !account->v_nickname.isEmpty();
    return GLocale::getLang(u"label_nick_"_s + (bHasOne ? account->v_nickname : u"no_nick"_s));
}

} // namespace

void GUIProfileStatsPageOne::build()
{
    constexpr double Edge = 6, IconSize = 15, FlagEdge = 4, CaptionShare = 0.45;
    // The logo stands in a square at the left of the table.
    const double nSquare = _height;
    buildTable(nSquare, ROWS, CaptionShare);
    Pen(this).drawRect(0, 0, nSquare, nSquare,
                       ColorGradientDescriptor{{0xFAFAFA, 0xDDDDDD}, {1, 1}, {0, 255}, std::numbers::pi / 2});
    _avatar = make<GUIAvatar>(this);
    _avatar->setSize(nSquare - 2 * Edge, nSquare - 2 * Edge);
    _avatar->move(Edge, Edge);
    // The captions, in the order of the enum. The country has none, since it stands below the league.
    for (const QString& sCaption : {u"label_league_colon"_s, QString(), u"label_strength_colon"_s,
                                    u"label_manager_colon"_s, u"label_nickname_colon"_s, u"label_level_colon"_s})
        addRow(sCaption);

    _flag = make<GUIFlag>(this);
    _flag->setSize(GUIElement::Unset, dataGrid()->getRowAt(COUNTRY)->height() - FlagEdge);
    putBeforeValue(COUNTRY, _flag);
    // Pictures pass no taps on to what they hold. This one holds the layer with the tooltip.
    _flag->mouseChildren(true);
    _flagTip = make<GUIClickLayer>(_flag);
    _flagTip->setSize(_flag->width(), _flag->height());
    const auto strength = make<GUIIconTextElement>(this);
    strength->style()->nIconSize = IconSize;
    strength->setSize(IconSize, IconSize);
    strength->setData(u"icons/strength_best11.swf"_s);
    putBeforeValue(STRENGTH, strength);

    NotificationSystem::getInstance()->addEventListener(GameNotificationEventAccount::TYPE,
                                                        {this, &GUIProfileStatsPageOne::onAccount});
    dataGrid()->startWaiting();
}

void GUIProfileStatsPageOne::setData(const Ref<Data_club>& dataClub, const Ref<Data_account>& dataAccount,
                                     const Ref<Data_league>& dataLeague)
{
    _dataAccount = dataAccount;
    _avatar->setData(dataClub->dataAvatar);
    _flag->setFlag(dataClub->club_db);
    // Tells the league's code, since a country may have several leagues.
    _flagTip->sTooltip(dataClub->club_db);
    if (dataLeague) {
        setValue(LEAGUE,
                 GLocale::getLang(u"label_layerdivision"_s, Value::record({{u"leaguelayer"_s, dataLeague->layer},
                                                                           {u"rank"_s, dataLeague->pos},
                                                                           {u"division"_s, dataLeague->division}})));
        setValue(COUNTRY, UtilsLoca::getLeagueString(dataLeague->db()));
    } else {
        setValue(LEAGUE, GLocale::getLang(u"text_no_league"_s));
    }
    // Beside it stands the league's region.
    _flag->bIsVisible(dataLeague != nullptr);
    setValue(STRENGTH, dataClub->strength11Text() + u' ' + GLocale::getLang(u"label_best11appendix"_s));
    showManager(dataAccount);
    setValue(LEVEL, QString::number(dataClub->v_career_level));
    dataGrid()->stopWaiting();
}

void GUIProfileStatsPageOne::setValue(Row nRow, const QString& sValue)
{
    dataGrid()->setValue(u"value"_s, nRow, sValue);
}

void GUIProfileStatsPageOne::onAccount(const GameNotificationEventAccount& event)
{
    if (_dataAccount && _dataAccount->account_id == event.dataAccount()->account_id)
        showManager(event.dataAccount());
}

void GUIProfileStatsPageOne::showManager(const Data_account* account)
{
    setValue(MANAGER, account ? account->alias : u"-"_s);
    setValue(NICKNAME, nicknameOf(account));
}
