/*
 * Shows a talent bar in a grid cell and, if the value asks for it, the talent's name on one of its
 * four sides. CellTalentBar turns into a record, which setValue() reads by the same keys. build()
 * makes both elements once. setValue() then fills them, centres the bar again and leaves the rest
 * to placeName(), which measures the text and the bar as they are at that moment.
 */
#include "look/controls/datagrid/GUIDataGridCell_TalentBar.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUITalentBar.h"

CellTalentBar::operator Value() const
{
    return recordOfGiven({{u"dataPlayer"_s, dataPlayer},
                          {u"showTalentName"_s, showTalentName},
                          {u"sTalentNameAlign"_s, sTalentNameAlign}});
}

void GUIDataGridCell_TalentBar::build()
{
    _txtTalent = makeText(this, {}, colorText(Style::TEXT_COLOR_DATAGRID()).small());
    _txtTalent->hide();
    _talentBar = make<GUITalentBar>(this);
    _talentBar->setSize();
    _talentBar->move(nMargin(), (_height - _talentBar->height()) / 2, Rounded);
}

void GUIDataGridCell_TalentBar::setValue(const Value& oValue)
{
    // Without a player the reference is empty: the bar hides its talent, and the name, if it is
    // wanted, becomes a question mark.
    const Ref<Data_v_player_base> player = oValue[u"dataPlayer"_s].toObject<Data_v_player_base>();
    if (player)
        _talentBar->setData(player);
    else
        _talentBar->hideTalent();
    // placeName() may have moved the bar for the value before.
    _talentBar->move(nMargin(), (_height - _talentBar->height()) / 2, Rounded);
    const bool bShowName = isOn(oValue, u"showTalentName", false);
    _txtTalent->bIsVisible(bShowName);
    if (!bShowName)
        return;
    // The talent's name is shown only when the bar shows the talent, too.
    if (player && UtilsPlayer::isTalentUncovered(*player) && !player->talent.isEmpty())
        _txtTalent->setLocaText(u"label_talent%1"_s.arg(player->talent));
    else
        _txtTalent->setText(u"?"_s);
    // Comes after the text is set, because a name on the left pushes the bar aside by its own
    // width.
    placeName(oValue[u"sTalentNameAlign"_s].toText());
}

void GUIDataGridCell_TalentBar::placeName(const QString& sAlign)
{
    constexpr double Gap = 6;
    const double nLeft = nMargin(), nName = _txtTalent->height(), nBar = _talentBar->height();
    // In a cell 40 high, with a name of 14 and a bar of 10, yBlock is 8. A name on top then starts
    // at 8 and the bar at 8 + 14 + 6 = 28.
    const double yBlock = (_height - nName - nBar) / 2;
    const double yLine = GUIText::calcTextCenteredY(_height, StyleGUIText::STD_S);
    if (sAlign == GUI_Enum_Alignment::TOP) {
        _txtTalent->move(nLeft, yBlock, Rounded);
        _talentBar->move(nLeft, yBlock + nName + Gap, Rounded);
    } else if (sAlign == GUI_Enum_Alignment::BOTTOM) {
        _talentBar->move(nLeft, yBlock, Rounded);
        _txtTalent->move(nLeft, yBlock + nBar + Gap, Rounded);
    } else if (sAlign == GUI_Enum_Alignment::LEFT) {
        _txtTalent->move(nLeft, yLine, Rounded);
        // x() has the margin already. Once more it widens the gap between name and bar, here and below.
        _talentBar->move(nLeft + _txtTalent->x() + _txtTalent->width() + Gap, Unset, Rounded);
    } else {
        // An empty or unknown side ends up here. The bar keeps the place that setValue() gave it.
        _txtTalent->move(nLeft + _talentBar->x() + _talentBar->width() + Gap, yLine, Rounded);
    }
}
