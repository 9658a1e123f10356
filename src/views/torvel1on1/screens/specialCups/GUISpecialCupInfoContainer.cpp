#include "views/torvel1on1/screens/specialCups/GUISpecialCupInfoContainer.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIComboBox.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/HTML.h"
#include "elements/booster/GUIBoosterPack.h"
#include "elements/booster/GUIBoosterpackFactory.h"
#include "elements/trophy/GUITrophy.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/records/DataCard.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/SecondsLeft.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/media/Movie.h"
#include "runtime/text/Language.h"
#include "views/torvel1on1/screens/specialCups/SpecialCup.h"

static constexpr double Edge = 18, TextWidth = 190;

Value GUISpecialCupInfoContainer::strong(const QString& sCcode)
{
    return sCcode.isEmpty() ? Value() : markup(HTML::strong(SpecialCup::team(sCcode)));
}

void GUISpecialCupInfoContainer::build()
{
    constexpr double Gap = 20, FromBottom = 16, RewardWidth = 182;
    GUITorvel1on1InfoContainer::build();
    setLocaTitle(u"label_em_2016_cup_caps"_s);
    const double x = _btnBack->x() + _btnBack->width() + Gap;
    _txtRewardInfo = makeText(getContainer(), {x, 0, _width - x - Edge}, colorText(0x70777C).small().wrapped(3),
                              u"text_reward_em_info"_s);
    _txtRewardInfo->fitInto(_btnBack->height() + FromBottom);
    _txtRewardInfo->move(x, getContainerHeight() - FromBottom - _txtRewardInfo->textHeight(), Rounded);
    _txtRewardDescription = makeText<GUITextHtml>(_containerReward->getContainer(), {12, 0, RewardWidth},
                                                  colorText(0x676767).small().wrapped(5).lineSpacing(5));
    _txtRewardDescription->bIsVisible(false);
    // Description and headline stand in the same place. showPick() decides which of them is seen.
    _txtDescription->move(Edge, _txtHeadline->y());
    _txtHeadline->setLocaText(u"label_your_tip"_s);
    _txtHeadline->bIsVisible(false);
    _imgTrophy->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUISpecialCupInfoContainer::putTeamFlag});
}

void GUISpecialCupInfoContainer::showWayOut(Way way)
{
    // The button that cancels is as wide as the panel, and needs the place of the text.
    _txtRewardInfo->bIsVisible(way != Cancel);
    GUITorvel1on1InfoContainer::showWayOut(way);
}

void GUISpecialCupInfoContainer::showTrophy(int nCup)
{
    _nCup = nCup;
    GUITorvel1on1InfoContainer::showTrophy(nCup);
    if (_pack)
        showPack();
}

void GUISpecialCupInfoContainer::showTeam()
{
    putTeamFlag();
    showPack();
}

void GUISpecialCupInfoContainer::showFlag()
{
    _bHasFlag = true;
    putTeamFlag();
}

void GUISpecialCupInfoContainer::putTeamFlag()
{
    if (const Ref<GUIFlag> old = std::exchange(_flag, nullptr))
        old->destroy();
    if (_bHasFlag && _imgTrophy->getMovieClip())
        _flag = putFlag(_imgTrophy->getMovieClip(), pick()[u"country"_s].toText());
}

void GUISpecialCupInfoContainer::showPack()
{
    constexpr double TextEnd = 210, Margins = 16, Narrower = 32;
    if (const Ref<GUIBoosterPack> old = std::exchange(_pack, nullptr))
        old->destroy();
    const Ref<Data_boosterpack> pack = SpecialCup::reward(_nCup, pick()[SpecialCup::MATCH_ID].toUInt());
    if (!pack)
        return;
    const double w = _containerReward->width(), h = _containerReward->getContainerHeight();
    _pack = GUIBoosterpackFactory::createByData(pack, _containerReward->getContainer());
    _pack->setSize(h - Margins - Narrower, h - Margins);
    _pack->move(TextEnd + (w - TextEnd - _pack->width()) / 2, Margins / 2, Rounded);
    _pack->setData(pack);
    // The pack and its text are seen together, from showBonus() on.
    _pack->bIsVisible(_txtRewardDescription->bIsVisible());
}

void GUISpecialCupInfoContainer::showPick(bool bShow)
{
    _txtDescription->bIsVisible(!bShow);
    _txtHeadline->bIsVisible(bShow);
    if (bShow)
        showBonus();
}

void GUISpecialCupInfoContainer::showBonus()
{
    constexpr bool WithLines = true;
    showReward(u"label_reward_em"_s, u"images/bg_special_cup_reward.swf"_s, !WithLines);
    _txtRewardDescription->bIsVisible(true);
    if (_pack)
        _pack->bIsVisible(true);
    setDescription(u"text_cup_em2016_info"_s);
    showFlag();
}

void GUISpecialCupInfoContainer::showRewardText(const QString& sOpponent, bool bCanWin)
{
    const QString sTeam = pick()[u"country"_s].toText();
    _txtRewardDescription->setLocaText(!bCanWin              ? u"text_reward_em_none"_s
                                       : sOpponent.isEmpty() ? u"text_reward_em_solo"_s
                                                             : u"text_reward_em"_s,
                                       Value::record({{u"fav"_s, strong(sTeam)}, {u"opp"_s, strong(sOpponent)}}));
    const double h = _containerReward->getContainerHeight();
    _txtRewardDescription->fitInto(h - 8);
    _txtRewardDescription->move(12, (h - _txtRewardDescription->textHeight()) / 2 - 3, Rounded);
}

// A new cup

void GUISpecialCupNewCupInfoContainer::build()
{
    constexpr double Top = 18, RowHeight = 30, Below = 40;
    constexpr int Shown = 6;
    GUISpecialCupInfoContainer::build();
    const double y = _txtHeadline->y() + _txtHeadline->textHeight() + Top;
    _txtNextGame = makeText(getContainer(), {Edge, y + Below, TextWidth}, noteText());
    _cbCountry = make<GUIComboBox>(getContainer());
    _cbCountry->name(u"country"_s);
    StyleGUIComboBox& style = *_cbCountry->styleGUIComboBox();
    style.classElement = classOf<GUIComboBoxTextFlagElement>();
    style.nHeightElement = style.styleButton->nArrowBackgroundWidth = RowHeight;
    style.nMaxVisibleElements = Shown;
    _cbCountry->setSize(TextWidth, RowHeight);
    _cbCountry->move(Edge, y);

    _countries = SpecialCup::countries();
    Language::sort(_countries, [](const Value& country) { return SpecialCup::team(country[u"country"_s].toText()); });
    int nFirst = -1;
    for (const Value& country : std::as_const(_countries)) {
        const QString sCcode = country[u"country"_s].toText();
        const bool bAvailable = country[u"is_available"_s].toBool();
        if (bAvailable && nFirst < 0)
            nFirst = _cbCountry->getNumOfItems();
        _cbCountry->addItem(
            make<ItemData>(Value::record({{u"displayingData"_s, Value::record({{u"sText"_s, SpecialCup::team(sCcode)},
                                                                               {u"sFlag"_s, sCcode},
                                                                               {u"bAvailable"_s, bAvailable}})},
                                          {u"bDrawSeparator"_s, true}})));
    }
    _cbCountry->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISpecialCupNewCupInfoContainer::onCountry});
    if (!_countries.isEmpty())
        _cbCountry->selectItemAt(std::max(0, nFirst));
    showPick(false);
}

void GUISpecialCupNewCupInfoContainer::onCountry()
{
    const Value country = _countries.value(_cbCountry->getSelectedIndex());
    // A team that has no match left can't be backed: the one before stays chosen.
    if (!country[u"is_available"_s].toBool() && _nPick >= 0)
        return _cbCountry->selectItemAt(_nPick, !AGUIItemControl::TellChange);
    _nPick = _cbCountry->getSelectedIndex();
    const auto rival = std::ranges::find_if(_countries, [&](const Value& other) {
        return other[SpecialCup::MATCH_ID].toUInt() == country[SpecialCup::MATCH_ID].toUInt() &&
               other[u"country"_s].toText() != country[u"country"_s].toText();
    });
    showTeam();
    showRewardText(rival == _countries.end() ? QString() : (*rival)[u"country"_s].toText());
    _txtNextGame->setLocaText(
        u"label_next_game_date"_s,
        Value::record({{u"date"_s, Conversion::stampToDateTimeStringSpaced(country[u"next_match_ts"_s].toUInt())}}));
    screenBus().dispatchMessage({Torvel1on1Message::FAVORITE_PICK, country});
}

void GUISpecialCupNewCupInfoContainer::showPick(bool bShow)
{
    GUISpecialCupInfoContainer::showPick(bShow);
    _cbCountry->bIsVisible(bShow);
    _txtNextGame->bIsVisible(bShow);
}

// A cup that has begun

void GUISpecialCupFavCupInfoContainer::build()
{
    GUISpecialCupInfoContainer::build();
    showTeam();
    showFlag();
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    showRewardText(chain->v_scOpponent, chain->v_scIsBettingValid);
}

Value GUISpecialCupFavCupInfoContainer::pick() const
{
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    return chain
               ? Value::record({{u"country"_s, chain->v_scFavTeam}, {SpecialCup::MATCH_ID, chain->v_scMatchScheduleId}})
               : Value();
}

void GUISpecialCupFavCupInfoContainer::showOutcome()
{
    const Ref<Data_torvel_1on1_chain> chain = Torvel1on1State().chain();
    if (!chain)
        return;
    showBonus();
    setDescription(sOutcome(*chain),
                   Value::record({{u"fav"_s, strong(chain->v_scFavTeam)},
                                  {u"opp"_s, strong(chain->v_scOpponent)},
                                  {u"date"_s, Conversion::stampToDateString(chain->v_scMatchStartStamp)},
                                  {u"time"_s, Conversion::stampTo_HOUR_MIN(double(chain->v_scMatchStartStamp))}}));
}

// Returns the key of a text about the cup and the match of the player's team. Those that end with 1 are for a match
// that is still to be played or decided. The team has won it with "won_2", and not with "won_3".
QString GUISpecialCupFavCupInfoContainer::sOutcome(const Data_torvel_1on1_chain& chain)
{
    const bool bIsWon = chain.status == u"won", bIsLost = chain.status == u"lost";
    const bool bHasBegun = secondsLeft(chain.v_scMatchStartStamp) <= 0;
    if (!chain.v_scMatchEnded && !bHasBegun)
        return bIsWon ? u"text_em_cup_won_1"_s : bIsLost ? u"text_em_cup_lost_1"_s : u"text_em_cup_running_1"_s;
    if (bIsLost)
        return u"text_em_cup_lost_2"_s;
    // The cup had to be won before the team's match began.
    if (!bIsWon || !chain.v_scIsBettingValid)
        return u"text_reward_em_none"_s;
    // The player has won the cup, but his team still plays.
    if (!chain.v_scMatchEnded)
        return u"text_em_cup_won_1"_s;
    return chain.v_scFavTeam == chain.v_scWinner ? u"text_em_cup_won_2"_s : u"text_em_cup_won_3"_s;
}
