#include "elements/player/portrait/GUIPlayerPortraitAndName.h"

#include "core/ui/text/MakeText.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/Ownership.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"

void GUIPlayerPortraitAndName::init()
{
    GUI_KQ_Content::init();
    _width = 127;
    _height = 145;
}

void GUIPlayerPortraitAndName::build()
{
    constexpr double InnerWidth = 104, InnerHeight = 97, Top = 12;
    GUI_KQ_Content::build();
    _portrait = GUIPlayerPortrait::framed(getContainer(), {(_width - InnerWidth) / 2, Top, InnerWidth, InnerHeight},
                                          styleGUIContent()->rounding.nTL);
    const double yName = Top + InnerHeight;
    _txtName = makeText(getContainer(), {2, yName, _width - 4, _height - yName}, greyText().large().center());
    showShirt();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClub::TYPE,
                                                        {this, &GUIPlayerPortraitAndName::onClub});
}

void GUIPlayerPortraitAndName::setData(const Ref<Data_v_player_base>& dataPlayer, bool bInHisShirt)
{
    _dataPlayer = dataPlayer;
    _bWearsHisShirt = dataPlayer && bInHisShirt;
    setName(dataPlayer ? UtilsPlayer::getName(*dataPlayer, UtilsPlayer::WithoutNickname) : QString());
    _portrait->setFace(dataPlayer ? dataPlayer->v_pic_url : QString());
    showShirt();
}

void GUIPlayerPortraitAndName::setName(const QString& sPlayerName)
{
    _txtName->setText(sPlayerName);
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_L));
}

void GUIPlayerPortraitAndName::showShirt()
{
    if (_bWearsHisShirt)
        _portrait->setShirtData(UtilsPlayer::getJerseyColorByPlayer(*_dataPlayer));
    else if (const Ref<Data_club>& club = DataStorage::dataClub())
        _portrait->setShirtData(UtilsPlayer::getJerseyColorByClub(*club));
}

void GUIPlayerPortraitAndName::onClub(const GameNotificationEventClub& event)
{
    if (isOwnClub(event.dataClub()->club_id, event.dataClub()->club_db))
        showShirt();
}
