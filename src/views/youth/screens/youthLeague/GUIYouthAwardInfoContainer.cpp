#include "views/youth/screens/youthLeague/GUIYouthAwardInfoContainer.h"

#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"

void GUIYouthAwardInfoContainer::setData(int nRank)
{
    constexpr double Picture = 120;
    const bool bChampion = nRank == 1;
    setTitle(GLocale::getLang(u"label_rank"_s, Value::record({{u"0"_s, nRank}})).toUpper());

    const auto table = bareTable(getContainer(), getContainerHeight());
    table->setSize(getContainerWidth() - Picture, getContainerHeight());
    for (const QString& sColumn : {u"sBonus"_s, u"sValue"_s})
        table->addColumn(sColumn, 0.5, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::LEFT));
    const Value awards = DataStorage::dataConfigGame()->champ_awards[bChampion ? u"youthchampion"_s : u"youth_vice"_s];
    const double nMoney = awards[QString::number(DataStorage::dataLeague()->layer)].toNumber();
    table->addRow(
        Value::record({{u"sBonus"_s, GLocale::getLang(bChampion ? u"label_seasonbonus"_s : u"label_reward"_s)},
                       {u"sValue"_s, Conversion::currency(nMoney)}}));

    const auto picture = make<GUILeagueAwardImage>(getContainer());
    picture->style()->bHasGreyOverlay = false;
    picture->setSize(Picture, getContainerHeight());
    picture->move(getContainerWidth() - Picture, 0);
    picture->setAwardImageToLoad(bChampion ? u"images/league_award_money_top.swf"_s
                                           : u"images/league_award_money_bottom.swf"_s);
}
