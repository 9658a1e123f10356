#include "elements/player/selector/GUIPlayerSelectorItem.h"

#include "core/ui/text/MakeText.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Ownership.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"

void GUIPlayerSelectorItem::setData(const Ref<Data_v_player_master>& dataPlayer)
{
    _dataPlayer = dataPlayer;
    if (bIsVisible())
        fill();
}

void GUIPlayerSelectorItem::show()
{
    GUIElement::show();
    if (_dataPlayer && !_portrait)
        fill();
}

void GUIPlayerSelectorItem::buildPage()
{
    constexpr QRectF Portrait(12, 8, 98, 88);
    constexpr double NameHeight = 30, RowHeight = 18;
    _portrait = GUIPlayerPortrait::framed(this, Portrait, Style::ROUNDING());

    const double xName = Portrait.right() + 10;
    _txtName = makeText(this, {xName, Portrait.top(), _width - xName, NameHeight},
                        greyText().large().vAlign(GUI_Enum_Alignment::MIDDLE));

    _dgStats = bareTable(this, RowHeight);
    drawRows(*_dgStats->styleGUIDataGrid());
    _dgStats->setSize(_width - Portrait.right());
    _dgStats->move(Portrait.right(), Portrait.top() + NameHeight);
    for (const QString& sColumn : {u"key"_s, u"value"_s})
        _dgStats->addColumn(sColumn, 0.5, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::LEFT));
    for (const Literal& sKey : std::initializer_list<Literal>{u"label_birthday", u"label_strength", u"label_position"})
        _dgStats->addRow(Value::record({{u"key"_s, CellText{.sLocaId = sKey}}}));

    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIPlayerSelectorItem::onClub});
}

void GUIPlayerSelectorItem::fill()
{
    if (!_portrait)
        buildPage();
    const Data_v_player_master& player = *_dataPlayer;
    _txtName->setText(UtilsPlayer::getName(player, UtilsPlayer::WithNickname));
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_L));
    constexpr bool WithAge = true;
    int nRow = 0;
    for (const QString& sValue : {UtilsPlayer::getBirthday(player, WithAge), UtilsPlayer::getStrength(player),
                                  UtilsPlayer::getPosition(player)})
        _dgStats->setValue(u"value"_s, nRow++, sValue);
    _portrait->setFace(player.v_pic_url);
    showShirt();
}

void GUIPlayerSelectorItem::showShirt()
{
    const bool bKeeper = _dataPlayer->position.toLower() == Rules::POSITION_KEP;
    if (const Ref<Data_club>& club = DataStorage::dataClub())
        _portrait->setShirtData(UtilsPlayer::getJerseyColorByClub(*club, bKeeper));
}

void GUIPlayerSelectorItem::onClub(const GameNotificationEventClub& event)
{
    if (isOwnClub(event.dataClub()->club_id, event.dataClub()->club_db))
        showShirt();
}
