#include "views/youth/screens/youthScouting/GUIYouthScoutingExchangeContainer.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/text/MakeText.h"
#include "elements/player/info/GUIPlayerInfo.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "game/calls/YouthScouting.h"
#include "game/records/DataYouth.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Pointer.h"

static constexpr double Margin = 12, ButtonWidth = 130, ButtonHeight = 30, ButtonSide = 24;
// The width of the strip at the right of both boxes, in which the arrow and the place for the jersey stand.
static constexpr double StripWidth = 58;
// Shows a footballer anew even if he is on view already: the scouts may have found out more about him.
static constexpr bool ForceUpdate = true;

GUIYouthScoutingExchangeContainer::GUIYouthScoutingExchangeContainer(Sprite* spParent,
                                                                     const Ref<GUIDragManagerClick>& dragManager)
    : GUI_KQ_Container(spParent),
      _dragManager(dragManager)
{}

void GUIYouthScoutingExchangeContainer::build()
{
    constexpr double Text = 40, Arrow = 32, Slot = 42;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_exchangeplayer_caps"_s);
    makeText(getContainer(), {Margin, 6, getContainerWidth() - 2 * Margin, Text}, noteText(),
             u"text_scoutingexchange"_s);
    const double y = Text + Margin, h = (getContainerHeight() - y - ButtonHeight - 3 * Margin) / 2;
    _incoming = buildBox(y, h, UtilsColor::COLOR_KQ_GREEN);
    _outgoing = buildBox(y + h + Margin, h, UtilsColor::COLOR_RED);

    const auto arrow = make<GUIImage>(_incoming.panel->getContainer());
    arrow->styleGUIImage()->bImageCentered = true;
    arrow->styleGUIImage()->tint(UtilsColor::COLOR_KQ_GREEN);
    arrow->setSize(Arrow, Arrow);
    const double x = _incoming.panel->getContainerWidth() - StripWidth;
    arrow->move(x + (StripWidth - Arrow) / 2, (_incoming.panel->getContainerHeight() - Arrow) / 2, Rounded);
    arrow->loadImage(u"icons/ys_arrowleft.swf"_s);

    _slot = make<GUIDragTargetSlotJersey>(_outgoing.panel->getContainer());
    _slot->name(u"released"_s);
    _slot->bGlowsAsTarget = false;
    _slot->setSize(Slot);
    _slot->move(x + (StripWidth - Slot) / 2, (_outgoing.panel->getContainerHeight() - _slot->height()) / 2, Rounded);
    _slot->extendReach(Margin);
    _dragManager->addTargetSlot(_slot);
    _slot->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIYouthScoutingExchangeContainer::onJersey});

    const double yButtons = getContainerHeight() - ButtonHeight - Margin;
    _btnCancel = make<GUI_KQ_Button>(getContainer());
    _btnCancel->styleGUI_KQ_Button()->colorGradDescrBG.aColor = {UtilsColor::COLOR_WHITE, UtilsColor::COLOR_GRAY_LIGHT};
    _btnCancel->styleGUI_KQ_Button()->lineStyleDescrOutline.nColor = UtilsColor::COLOR_GRAY_LIGHT;
    _btnCancel->styleGUIButton()->styleGUITextLabel->nColor = UtilsColor::COLOR_GRAY_DARK;
    setUpButton(*_btnCancel, {ButtonSide, yButtons, ButtonWidth, ButtonHeight}, u"label_back_caps"_s,
                {this, &GUIYouthScoutingExchangeContainer::onCancel});
    const double xAccept = getContainerWidth() - ButtonSide - ButtonWidth;
    _btnAccept =
        makeButton<GUIOrderButton<>>(getContainer(), {xAccept, yButtons, ButtonWidth, ButtonHeight}, u"label_ok_caps"_s,
                                     {this, &GUIYouthScoutingExchangeContainer::onAccept}, u"acceptExchange"_s);
    onJersey();
    for (const Literal& sNews : {YouthScouting::LOADED, YouthScouting::CHANGED})
        YouthScouting::getInstance()->addEventListener(sNews, {this, &GUIYouthScoutingExchangeContainer::onNews});
}

GUIYouthScoutingExchangeContainer::Box GUIYouthScoutingExchangeContainer::buildBox(double y, double h, Rgb nColor)
{
    Box box;
    box.panel = make<GUIInfoContainer>(getContainer());
    StyleGUIInfoContainer& style = *box.panel->styleGUIInfoContainer();
    style.colorDescrTitleBarBG = {{nColor}, {1}, {0}};
    style.lineStyleDescrTitleBarOutline = {1, nColor};
    box.panel->setSize(getContainerWidth() - 2 * Margin, h);
    box.panel->move(Margin, y);
    box.info = make<GUIPlayerInfoBase>(box.panel->getContainer());
    box.info->setSize(box.panel->getContainerWidth() - StripWidth, box.panel->getContainerHeight());
    return box;
}

void GUIYouthScoutingExchangeContainer::setData(const Ref<Data_youthplayer>& player)
{
    _player = player;
    letCancel(false);
    _incoming.panel->setTitle(UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname));
    _incoming.info->setData(player, ForceUpdate);
    _slot->setPosition(player->position);
}

Ref<Data_youthplayer> GUIYouthScoutingExchangeContainer::released() const
{
    return as<Data_youthplayer>(_slot->itemData());
}

// Lets the left button take back the player's choice, or else lead back.
void GUIYouthScoutingExchangeContainer::letCancel(bool bCancels)
{
    if (std::exchange(_bCancels, bCancels) == bCancels)
        return;
    _btnCancel->setLocaLabel(bCancels ? u"label_cancel_caps"_s : u"label_back_caps"_s);
    Pointer::getInstance()->cameUp(_btnCancel);
}

void GUIYouthScoutingExchangeContainer::onJersey()
{
    const Ref<Data_youthplayer> player = released();
    // An emptied place does not change the button back: onCancel() and setData() do.
    if (player)
        letCancel(true);
    _outgoing.info->bIsVisible(player);
    _outgoing.panel->setTitle(player ? UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname) : u""_s);
    if (!player)
        return _btnAccept->disable();
    _btnAccept->enable();
    _outgoing.info->setData(player, ForceUpdate);
}

// Empties the place if its footballer has left the squad meanwhile, and ends the exchange if the suggested one is gone.
void GUIYouthScoutingExchangeContainer::onNews()
{
    if (!bIsVisible())
        return;
    const auto isAmong = [](const QList<Ref<Data_youthplayer>>& players, const Data_youthplayer& player) {
        return std::ranges::find(players, player.youthplayer_id, &Data_youthplayer::youthplayer_id) != players.end();
    };
    const YouthScouting& scouting = *YouthScouting::getInstance();
    if (const Ref<Data_youthplayer> released = this->released(); released && !isAmong(scouting.squad(), *released))
        clear();
    if (!isAmong(scouting.suggested(_player->position), *_player))
        close();
}

void GUIYouthScoutingExchangeContainer::clear()
{
    if (released())
        _dragManager->clearSlot(_slot);
}

void GUIYouthScoutingExchangeContainer::onCancel()
{
    if (!_bCancels)
        return close();
    clear();
    letCancel(false);
}

void GUIYouthScoutingExchangeContainer::onAccept()
{
    const Ref<Data_youthplayer> released = this->released();
    YouthScouting& scouting = *YouthScouting::getInstance();
    if (!released || scouting.bIsWriting())
        return;
    clear();
    close();
    scouting.recruit(_player, *released);
}

void GUIYouthScoutingExchangeContainer::close() { dispatchEvent(ElementEvent(ElementEvent::CLOSE_EVENT, this)); }
