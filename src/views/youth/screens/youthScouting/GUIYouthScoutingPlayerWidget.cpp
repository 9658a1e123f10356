#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerWidget.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/cards/CardMasks.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "elements/youth/GUIYouthPlayerScoutingSlotMachineContainer.h"
#include "game/calls/YouthScouting.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/Quests.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsViewScreen.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "runtime/input/Pointer.h"

static constexpr double ButtonWidth = 120, ButtonHeight = 25;

void GUIYouthScoutingPlayerWidget::build()
{
    constexpr double Side = 12, Top = 6, NameHeight = 20, yBelowName = NameHeight + 2, Gap = 4;
    GUI_KQ_Content::build();
    const double w = std::floor(_width / 4 - 16), x = w + 2 * Side;
    _portrait = GUIPlayerPortrait::framed(getContainer(), {Side, Top, w, _height - 2 * Top}, 2);
    _txtName = makeText(getContainer(), {x, 2, _width - x - Side, NameHeight}, greyBoldText());
    const double xButtons = _width - ButtonWidth - Side;
    _slotMachine = make<GUIYouthPlayerScoutingSlotMachineContainer>(getContainer());
    _slotMachine->setSize(xButtons - x - Gap, _height - NameHeight);
    _slotMachine->move(x, yBelowName);
    _slotMachine->setLabelsAlign(GUI_Enum_Alignment::RIGHT);
    _slotMachine->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUIYouthScoutingPlayerWidget::onRevealed});
    _btnCard = buildButton(xButtons, yBelowName, &GUIYouthScoutingPlayerWidget::onCard, u"cardOrDelete"_s);
    _btnMain =
        buildButton(xButtons, yBelowName + ButtonHeight + Gap, &GUIYouthScoutingPlayerWidget::onMain, u"scoutOrTake"_s);
}

Ref<GUI_KQ_Button> GUIYouthScoutingPlayerWidget::buildButton(double x, double y,
                                                             void (GUIYouthScoutingPlayerWidget::*onClick)(),
                                                             const QString& sName)
{
    const auto button = make<GUIOrderButton<>>(getContainer());
    button->styleGUIButtonBehavior()->nAlphaDisabled = 0.6;
    setUpButton(*button, {x, y, ButtonWidth, ButtonHeight}, {}, {this, onClick}, sName);
    return button;
}

void GUIYouthScoutingPlayerWidget::setData(const Ref<Data_youthplayer>& player, bool bIsSettled)
{
    const bool bIsNew = !player || !_dataPlayer || player->youthplayer_id != _dataPlayer->youthplayer_id;
    _dataPlayer = player;
    bIsVisible(player);
    if (bIsNew) {
        _bAsksForRemoval = false;
        _slotMachine->reset();
        // A tap that comes at once was not meant for the footballer who comes now.
        Pointer::getInstance()->cameUp(this);
    }
    if (!player)
        return;
    _portrait->setData(player->v_pic_url, UtilsPlayer::getJerseyColorByClub(*DataStorage::dataClub(),
                                                                            player->position == Rules::POSITION_KEP));
    _txtName->setText(UtilsPlayer::getName(*player, UtilsPlayer::WithoutNickname));
    _txtName->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    // The reels show the strength and the age. As long as these are unknown, they turn or are covered.
    if (player->strength >= 0) {
        if (_slotMachine->bIsRunning())
            _slotMachine->stopSlotMachine(player->strength, int(player->age));
        else
            _slotMachine->setValuesStatic(player->strength, int(player->age));
    } else if (bIsSettled || !_slotMachine->bIsRunning()) {
        _slotMachine->reset();
        _slotMachine->setCovered();
    }
    updateButtons();
}

// Called when the reels have come to rest. Shows the footballer anew, so that the buttons can be used again.
void GUIYouthScoutingPlayerWidget::onRevealed()
{
    if (_dataPlayer) {
        constexpr bool Settled = true;
        setData(_dataPlayer, Settled);
    }
}

GUIYouthScoutingPlayerWidget::Mode GUIYouthScoutingPlayerWidget::mode() const
{
    // While the reels turn, the footballer is being scouted, and the buttons show already what they will do then.
    if (!bIsScouted() && !_slotMachine->bIsRunning())
        return Mode::Unscouted;
    return _bAsksForRemoval ? Mode::Removal : Mode::Scouted;
}

// Whether the gateway says that the footballer was scouted, or has told his strength. A strength of 0 does not count,
// though the reels show it.
bool GUIYouthScoutingPlayerWidget::bIsScouted() const { return _dataPlayer->scouted > 0 || _dataPlayer->strength > 0; }

void GUIYouthScoutingPlayerWidget::bIsCardOnItsWay(bool bIsOnItsWay)
{
    if (std::exchange(_bIsCardOnItsWay, bIsOnItsWay) != bIsOnItsWay && _dataPlayer)
        updateButtons();
}

void GUIYouthScoutingPlayerWidget::updateButtons()
{
    const Mode mode = this->mode();
    // A tap that comes at once was not meant for what now stands there.
    if (std::exchange(_shownMode, mode) != mode)
        for (GUI_KQ_Button* const button : {_btnCard.get(), _btnMain.get()})
            Pointer::getInstance()->cameUp(button);
    showWhatButtonsDo(mode);
    enableButtons(mode);
}

void GUIYouthScoutingPlayerWidget::showWhatButtonsDo(Mode mode)
{
    struct Face {
        Literal sCard;
        Literal sCardIcon;
        Literal sMain;
    };
    // One for each Mode, in their order.
    static constexpr Face Faces[] = {{u"label_card_caps", u"icons/cardslot.swf", u"label_scout"},
                                     {u"label_delete_caps", u"icons/waste_bin.swf", u"label_toteam_caps"},
                                     {u"label_yes_caps", u"icons/checkmark_on.swf", u"label_no_caps"}};
    const Face& face = Faces[int(mode)];
    _btnCard->bRedColored(mode == Mode::Scouted);
    _btnCard->redraw();
    _btnCard->setLocaLabel(face.sCard);
    _btnCard->addIcon(face.sCardIcon, GUI_Enum_Alignment::CENTER);
    _btnMain->setLocaLabel(face.sMain);
    _btnMain->addIcon(mode == Mode::Removal ? u"icons/checkmark_off.swf"_s : QString(), GUI_Enum_Alignment::CENTER);
}

void GUIYouthScoutingPlayerWidget::enableButtons(Mode mode)
{
    const YouthScouting& scouting = *YouthScouting::getInstance();
    const Data_v_config_youth& rules = *scouting.config();
    const bool bIsBeingScouted = _slotMachine->bIsRunning() && !bIsScouted();
    const bool bIsReady = !scouting.bIsWriting() && !bIsBeingScouted && !_bIsCardOnItsWay;
    // The server can switch scouting off. Footballers who were scouted before can still be deleted.
    const QString sWhyDisabled = UtilsViewScreen::whyDisabled(u"youth_youthScouting"_s);
    const bool bCanScout = bIsReady && sWhyDisabled.isNull();
    const bool bHasScoutingsLeft = rules.youth_scoutings_today < rules.youth_scoutings_max;
    const bool bHasFreeOnesLeft = rules.youth_scoutings_free < rules.youth_scoutings_free_max;
    const bool bCanRecruitToday = rules.youth_recruited_today < rules.youth_recruited_max;
    // Says why there is no more of something today, unless all is switched off.
    const auto why = [&](bool bHasSome, const QString& sLocaId) {
        return sWhyDisabled.isNull() && !bHasSome ? GLocale::getLang(sLocaId) : sWhyDisabled;
    };
    const QString sNoScouting = why(bHasScoutingsLeft, u"text_scouting_done"_s);
    switch (mode) {
    case Mode::Unscouted:
        enableIf(_btnCard, bCanScout && bHasScoutingsLeft, sNoScouting);
        return enableIf(_btnMain, bCanScout && bHasScoutingsLeft && bHasFreeOnesLeft,
                        bHasScoutingsLeft ? why(bHasFreeOnesLeft, u"text_scouting_needscard"_s) : sNoScouting);
    case Mode::Scouted:
        enableIf(_btnCard, bIsReady);
        return enableIf(_btnMain, bCanScout && bCanRecruitToday, why(bCanRecruitToday, u"text_scouting_done"_s));
    case Mode::Removal:
        enableIf(_btnCard, bIsReady);
        enableIf(_btnMain, bIsReady);
    }
}

// What the player does

void GUIYouthScoutingPlayerWidget::onCard()
{
    switch (mode()) {
    case Mode::Unscouted:
        Quests::tellDone(u"tutorial_youth_2_task3"_s, this);
        return CardMasks::current().triggerMask(u"scouting"_s, _dataPlayer);
    case Mode::Scouted:
        _bAsksForRemoval = true;
        return updateButtons();
    case Mode::Removal:
        YouthScouting::getInstance()->remove(_dataPlayer);
    }
}

void GUIYouthScoutingPlayerWidget::onMain()
{
    switch (mode()) {
    case Mode::Unscouted:
        _slotMachine->startSlotMachine();
        YouthScouting::getInstance()->scout(*_dataPlayer);
        return Quests::tellDone(u"tutorial_youth_2_task2"_s, this);
    case Mode::Scouted:
        dispatchEvent(Event(PROMOTE));
        return Quests::tellDone(u"tutorial_youth_3_task1"_s, this);
    case Mode::Removal:
        _bAsksForRemoval = false;
        updateButtons();
    }
}
