/*
 * Draws a table cell with a portrait at the left and the place, name and club beside it.
 * CellTopScorer packs these values into a record, and setValue() reads them back by the same keys,
 * so the two must change together. build() creates the elements that setValue() fills. The player
 * is kept so that club news can recolour the shirt without a new value.
 */
#include "views/games/screens/league/GUIDataGridCell_TopScorer.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

CellTopScorer::operator Value() const
{
    return recordOfGiven({{u"dataPlayer"_s, dataPlayer},
                          {u"nPosition"_s, nPosition},
                          {u"bShowFullName"_s, bShowFullName},
                          {u"sClubName"_s, sClubName}});
}

void GUIDataGridCell_TopScorer::build()
{
    constexpr double Margin = 8, Radius = 4, Gap = 10, BelowClub = 10, LineGap = 2;
    // The portrait is a square that fills the height between the margins. In a cell 72 high it
    // measures 72 - 16 = 56, and the texts begin at 8 + 56 + 10 = 74.
    const double nFace = std::round(_height - 2 * Margin), x = Margin + nFace + Gap;
    const int nLine = StyleGUIText::getTextSize(StyleGUIText::STD_S);
    _portrait = GUIPlayerPortrait::framed(this, {Margin, Margin, nFace, nFace}, Radius);
    constexpr bool Bold = true;
    const auto addText = [&](double y, quint32 nIdFormat, Rgb nColor, bool bBold) {
        return makeText(this, {x, y, _width - x - Gap}, colorText(nColor).size(nIdFormat).bold(bBold));
    };
    // The two lower lines are placed from the bottom up. With a height of 72 and a text size of 12
    // the club would stand at 50 and the name at 36.
    const double yClub = _height - BelowClub - nLine;
    _txtPosition = addText(nMargin() + 2, StyleGUIText::STD_L, 0x707070, Bold);
    _txtPlayerName = addText(yClub - LineGap - nLine, StyleGUIText::STD_S, 0x707070, Bold);
    _txtClubName = addText(yClub, StyleGUIText::STD_S, 0x676767, !Bold);
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIDataGridCell_TopScorer::onClub});
}

void GUIDataGridCell_TopScorer::setValue(const Value& oValue)
{
    // The record must hold a player, since it is used at once.
    _playerData = oValue[u"dataPlayer"_s].toObject<Data_player>();
    const Data_player& player = *_playerData;
    _portrait->setData(player.v_pic_url, UtilsPlayer::getJerseyColorByPlayer(player));
    // The place is also the sort value, kept as a number so that 10 does not come before 2.
    _oSort = oValue[u"nPosition"_s].toInt();
    _txtPosition->setText(_oSort.toText());
    const bool bShowFullName = isOn(oValue, u"bShowFullName", false);
    const QString sShortName = player.nickname.isEmpty() ? player.surname : player.nickname;
    _txtPlayerName->setText(bShowFullName ? u"%1 %2"_s.arg(player.firstname, player.surname) : sShortName);
    _txtClubName->setText(oValue[u"sClubName"_s].toText());
    for (const Ref<GUIText>& text : {_txtPlayerName, _txtClubName})
        text->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
}

// Shows the footballer's shirt anew, since the own club may have changed its shirts.
void GUIDataGridCell_TopScorer::onClub()
{
    // Club news can arrive before the cell has received its first value.
    if (_playerData)
        _portrait->setShirtData(UtilsPlayer::getJerseyColorByPlayer(*_playerData));
}
