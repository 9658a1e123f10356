#include "elements/league/GUILeaguePrizes.h"

#include "core/ui/controls/GUIDataGrid.h"
#include "core/util/GLocale.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "runtime/text/Language.h"

double GUILeaguePrizes::amountOf(const QString& sAward, qint64 nLayer)
{
    return DataStorage::dataConfigGame()->champ_awards[sAward][QString::number(nLayer)].toNumber();
}

void GUILeaguePrizes::setData(int nRank, const QList<Prize>& prizes, bool bStandsOut)
{
    constexpr double Picture = 120;
    const QString sTitle = GLocale::getLang(u"label_rank"_s, Value::record({{u"0"_s, nRank}}));
    setTitle(bStandsOut ? Language::capitals(sTitle) : sTitle);

    // The prizes may be others than before.
    if (const Ref<GUIElement> old = std::exchange(_prizes, nullptr))
        old->destroy();
    _prizes = make<GUIElement>(getContainer());
    const auto table = bareTable(_prizes, getContainerHeight() / prizes.size());
    table->setSize(getContainerWidth() - Picture, getContainerHeight());
    const ClassCell text =
        bStandsOut ? ClassCell(classOf<GUIDataGridCell_TextBold>()) : ClassCell(classOf<GUIDataGridCell_Text>());
    table->addColumn(u"sBonus"_s, 0.56, text, aligned(GUI_Enum_Alignment::LEFT));
    table->addColumn(u"sValue"_s, 0.44, text, aligned(GUI_Enum_Alignment::LEFT));
    for (const Prize& prize : prizes)
        table->addRow(Value::record({{u"sBonus"_s, prize.sName}, {u"sValue"_s, prize.sValue}}));

    const auto picture = make<GUILeagueAwardImage>(_prizes);
    picture->style()->bHasGreyOverlay = false;
    picture->setSize(Picture, getContainerHeight());
    picture->move(getContainerWidth() - Picture, 0);
    picture->setAwardImageToLoad(nRank == 1 ? u"images/league_award_money_top.swf"_s
                                            : u"images/league_award_money_bottom.swf"_s);
}
