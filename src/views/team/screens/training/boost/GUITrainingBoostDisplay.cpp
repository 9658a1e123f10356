#include "views/team/screens/training/boost/GUITrainingBoostDisplay.h"

#include "core/events/ElementMouseEvent.h"
#include "core/events/ElementToolTipEvent.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/stores/DataStorage.h"

static constexpr double Icon = 14;

void GUITrainingBoostDisplay::build()
{
    _text = makeText(getContent(), {.w = _width}, greyBoldText().right());
    _text->move(0, GUIText::calcTextCenteredY(_height, StyleGUIText::STD) + 1);
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->tint(UtilsColor::COLOR_TRAINING_BOOSTER_RED);
    _icon->setSize(Icon, Icon);
    _icon->loadImage(u"icons/training_booster.swf"_s);
    _tooltip = make<GUIClickTooltip>(this, GUI_Enum_Alignment::BOTTOM);
    const auto layer = make<GUIClickLayer>(getContent());
    layer->name(u"trainingBoost"_s);
    layer->setSize(_width, _height);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITrainingBoostDisplay::onTap});
    for (const Literal& sNews : {GameNotificationEventClub::TYPE, GameNotificationEventAccount::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews, {this, &GUITrainingBoostDisplay::update});
    update();
}

void GUITrainingBoostDisplay::update()
{
    constexpr double Gap = 4;
    const qint64 nBoost = DataStorage::dataClub()->v_training_boost;
    bIsVisible(nBoost > 0);
    _text->setLocaText(u"label_training_boost_amount"_s, Value::record({{u"0"_s, nBoost}}));
    _icon->move(_width - _text->textWidth() - Icon - Gap, (_height - Icon) / 2, Rounded);
    QString sReasons = GLocale::getLang(u"text_boost_reason_1"_s);
    if (DataStorage::dataAccount()->v_is_premium)
        sReasons += u'\n' + GLocale::getLang(u"text_boost_reason_2"_s);
    _tooltip->setLocaText(u"text_training_boost_hint"_s,
                          Value::record({{u"1"_s, nBoost}, {u"reasons"_s, markup(sReasons)}}));
}

void GUITrainingBoostDisplay::onTap()
{
    // Opens _tooltip.
    dispatchEvent(ElementToolTipEvent(ElementToolTipEvent::TOOLTIP_SHOW_EVENT, this));
}
