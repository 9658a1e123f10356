#include "elements/player/slides/GUIPlayerTrainingNumberNickname.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/UtilsColor.h"
#include "elements/cards/CardMasks.h"
#include "elements/player/shirt/GUIIconJersey.h"
#include "game/gateway/PlayerGateway.h"
#include "game/records/DataPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double Side = 20, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;

void GUIPlayerTrainingNumberNickname::init()
{
    GUIPlayerDecisionSlide::init();
    nRatioTopBottom(0.66);
}

void GUIPlayerTrainingNumberNickname::build()
{
    GUIPlayerDecisionSlide::build();
    buildNumber();
    buildNickname();
}

void GUIPlayerTrainingNumberNickname::buildNumber()
{
    constexpr double Wheel = 90, Jersey = 56, Button = 110;
    infoContTop()->setLocaTitle(u"label_shirtnumber"_s);
    KQSprite* box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth(), h = infoContTop()->getContainerHeight();
    _spinner = make<GUI_KQ_Spinner>(box);
    _spinner->setSize(Wheel, h - 20);
    _spinner->move(Side, 10);
    _spinner->addItemColumn(u"number"_s);
    _spinner->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIPlayerTrainingNumberNickname::onNumber});

    _jersey = make<GUIIconJersey>(box);
    // Without an icon beside it the jersey takes the whole size.
    _jersey->styleGUIIconJersey()->nIconWidth = _jersey->styleGUIIconJersey()->nIconHeight = 0;
    _jersey->setSize(Jersey, Jersey);
    _jersey->move(Side + Wheel + Side, (h - Jersey) / 2, Rounded);
    _btnSave = makeButton<GUIOrderButton<>>(box, {w - Side - Button, (h - ButtonHeight) / 2, Button, ButtonHeight},
                                            u"label_save_caps"_s, {this, &GUIPlayerTrainingNumberNickname::onSave});
}

void GUIPlayerTrainingNumberNickname::buildNickname()
{
    infoContBottom()->setLocaTitle(u"label_nickname"_s);
    KQSprite* box = infoContBottom()->getContainer();
    const double w = infoContBottom()->getContainerWidth(), h = infoContBottom()->getContainerHeight();
    _txtNickname =
        makeText(box, {Side, 0, w - 3 * Side - ButtonHeight, h}, colorText(UtilsColor::COLOR_GRAY_DARK).bold());
    makeButton<GUIPlayCardButton>(box, {w - Side - ButtonHeight, (h - ButtonHeight) / 2}, {},
                                  {this, &GUIPlayerTrainingNumberNickname::onPlayCard});
}

// Returns the footballer's own number, and those that nobody has.
QList<int> GUIPlayerTrainingNumberNickname::freeNumbers() const
{
    constexpr int Highest = 99;
    QList<int> numbers;
    for (int i = 1; i <= Highest; ++i)
        numbers.append(i);
    for (const Ref<Data_player>& other : DataStorage::dataVectPlayer()->getElements<Data_player>())
        if (other->player_id != player().player_id)
            numbers.removeOne(int(other->trikot_number));
    return numbers;
}

void GUIPlayerTrainingNumberNickname::fillWheel()
{
    const int nOwn = int(player().trikot_number);
    // A number that the player has chosen for this footballer, but not saved, stays chosen.
    const bool bHasChosen = _nPlayerOnWheel == player().player_id && nChosenNumber() != _nOwnOnWheel;
    const int nWanted = bHasChosen ? nChosenNumber() : nOwn;
    _nPlayerOnWheel = player().player_id;
    _nOwnOnWheel = nOwn;
    const QList<int> numbers = freeNumbers();
    if (numbers == _numbers && nWanted == nChosenNumber())
        return;
    _numbers = numbers;
    _spinner->deleteAllItems();
    // Only the last number makes the wheel draw itself.
    for (const int nNumber : numbers)
        _spinner->addItem(make<ItemData>(Value::record({{u"number"_s, QString::number(nNumber)}})),
                          nNumber == numbers.last());
    // Another footballer may have got the chosen number meanwhile.
    const qsizetype nIndex = numbers.indexOf(numbers.contains(nWanted) ? nWanted : nOwn);
    _spinner->selectItemAt(int(std::max<qsizetype>(0, nIndex)), !AGUIItemControl::TellChange);
}

int GUIPlayerTrainingNumberNickname::nChosenNumber() const { return _numbers.value(_spinner->getSelectedIndex()); }

void GUIPlayerTrainingNumberNickname::update()
{
    fillWheel();
    onNumber();
    if (player().nickname.isEmpty())
        _txtNickname->setLocaText(u"label_nonickname"_s);
    else
        _txtNickname->setText(player().nickname);
}

void GUIPlayerTrainingNumberNickname::onNumber()
{
    _jersey->setData({.sPosition = player().position, .nTrikotNumber = nChosenNumber()});
    enableIf(_btnSave, nChosenNumber() != player().trikot_number && !bAwaitsAnswer());
}

void GUIPlayerTrainingNumberNickname::onSave()
{
    sendOrder([n = nChosenNumber()](const Data_player& player) { return PlayerGateway::setNumber(player, n); });
}

void GUIPlayerTrainingNumberNickname::onPlayCard()
{
    CardMasks::current().triggerMask(u"nickname"_s, player().player_id);
}
