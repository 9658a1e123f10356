#include "views/club/screens/arena/details/GUIStadiumDetailsPrice.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/stadium/HomeMatches.h"
#include "elements/thermometer/GUIMarkedRangeThermometer.h"
#include "game/records/DataMatch.h"
#include "game/rules/Navigation.h"
#include "game/rules/Quests.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/time/Tween.h"

static constexpr double Margin = 12;

void GUIStadiumDetailsPrice::init()
{
    // The second function is called when the server has other prices than before.
    _prices = make<TicketPrices>(Callback<>(this, &GUIStadiumDetailsPrice::onSaved),
                                 Callback<>(this, &GUIStadiumDetailsPrice::showKind));
    _matches = make<HomeMatches>();
}

void GUIStadiumDetailsPrice::build()
{
    constexpr double PricesShare = 0.55, Gap = 10;
    const double nPrices = std::round(PricesShare * _height);
    buildPrices(nPrices);
    buildLastMatch(nPrices + Gap);
    showKind();
    constexpr int OnlyTheLast = 1;
    _matches->load(OnlyTheLast, {this, &GUIStadiumDetailsPrice::showLastMatch});
    // A lesson of the tutorial asks the player to look at the prices, and then to change one.
    Quests::tellDone(u"tutorial_set_price_task2"_s, this);
}

void GUIStadiumDetailsPrice::buildPrices(double nHeight)
{
    // How far the label of the highest price reaches beyond the slider.
    constexpr double StepperHeight = 26, Gap = 8, MaxLabel = 16;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->styleGUIContainer()->bHasTitleBar = false;
    panel->setSize(_width, nHeight);
    KQSprite* spPanel = panel->getContainer();
    const double w = panel->getContainerWidth() - 2 * Margin;

    QStringList aLabels;
    for (const TicketPrices::MatchType& type : TicketPrices::MATCH_TYPES)
        aLabels.append(GLocale::getLang(type.sLocaId));
    _stepper = make<GUI_KQ_TextStepper>(spPanel);
    _stepper->move(Margin, Margin);
    _stepper->setSize(w, StepperHeight);
    _stepper->addItems(aLabels);
    _stepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIStadiumDetailsPrice::onKind});

    _slider = make<GUIMarkedRangeThermometer>(spPanel);
    _slider->styleGUIBaseThermometer()->showCurrency = true;
    _slider->styleGUIBaseThermometer()->bMaxBelowBulb = true;
    _slider->setSize(w - MaxLabel);
    _slider->setRange(0, TicketPrices::MAX_TICKET_PRICE);
    _slider->move(Margin, Margin + StepperHeight + Gap);
    _slider->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIStadiumDetailsPrice::onSlider});
}

void GUIStadiumDetailsPrice::buildLastMatch(double y)
{
    constexpr double ButtonHeight = 26, Gap = 6;
    _contLastMatch = make<GUIInfoContainer>(getContent());
    _contLastMatch->move(0, y);
    _contLastMatch->setSize(_width, _height - y);
    KQSprite* spPanel = _contLastMatch->getContainer();
    const double w = _contLastMatch->getContainerWidth() - 2 * Margin;

    makeButton(spPanel, {Margin, _contLastMatch->getContainerHeight() - ButtonHeight - Gap, w, ButtonHeight},
               u"label_finances_caps"_s, {this, &GUIStadiumDetailsPrice::onFinances});

    _txtLastMatch = makeText(spPanel, {Margin, Gap, w}, noteText().center());
    _txtDate = makeText(_contLastMatch->getTitleBar(),
                        {Margin, 0, w, _contLastMatch->styleGUIContainer()->nHeightTitleBar}, whiteText().right());
}

// The prices

int GUIStadiumDetailsPrice::nKind() const { return _stepper->getSelectedIndex(); }

void GUIStadiumDetailsPrice::onKind()
{
    _bHasChosenKind = true;
    showKind();
}

void GUIStadiumDetailsPrice::showKind()
{
    const qint64 nPrice = _prices->price(nKind()), nStored = _prices->storedPrice(nKind());
    _bMovesSlider = true;
    _slider->setBothValues(double(nPrice), double(nStored));
    _bMovesSlider = false;
    _slider->markLabel()->bIsVisible(nPrice != nStored);
    showLastMatch();
}

void GUIStadiumDetailsPrice::onSlider()
{
    if (_bMovesSlider)
        return;
    _prices->price(nKind(), qint64(_slider->currentValue()));
    // The saved price stays on view, also when the player comes back to it.
    _slider->markLabel()->show();
}

void GUIStadiumDetailsPrice::saveTicketPrice()
{
    _bAsksToSave = true;
    const bool bIsAnyChanged = _prices->save();
    _bAsksToSave = false;
    if (bIsAnyChanged)
        Quests::tellDone(u"tutorial_set_price_task3"_s, this);
}

void GUIStadiumDetailsPrice::onSaved()
{
    constexpr double SecondsAfterAnswer = 0.1;
    // If no price has changed, TicketPrices::save() calls this itself: no answer comes, and the page is done at once.
    if (_bAsksToSave)
        complete();
    else
        delayedCall(SecondsAfterAnswer, {this, &GUIStadiumDetailsPrice::complete});
}

// The player may have changed a price while the others were being saved. Then the window must not close over it, and
// the slider marks the price that is saved now.
void GUIStadiumDetailsPrice::complete()
{
    if (_prices->bIsEdited())
        return showKind();
    dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

// The last match

void GUIStadiumDetailsPrice::showLastMatch()
{
    // Unless the player has chosen a kind himself, the last match shows only once those of all kinds are there.
    if (!_matches->bIsLoaded() && !_bHasChosenKind)
        return;
    const TicketPrices::MatchType& type = TicketPrices::MATCH_TYPES[nKind()];
    const auto& matches = _matches->matches(nKind());
    _contLastMatch->setLocaTitle(
        u"label_lastmatch"_s,
        Value::record({{u"match_type_short"_s, UtilsLoca::getMatchTypeLocaString(type.sMatchType)}}));
    _txtDate->setText();
    _txtLastMatch->setText();
    if (!matches)
        return;
    if (matches->isEmpty())
        return _txtLastMatch->setLocaText(u"text_nolastmatch"_s);
    const Data_match& match = *matches->first();
    _txtDate->setText(Conversion::stampToDateString(match.gmt_time));
    _txtLastMatch->setLocaText(
        u"label_stadiumload"_s,
        Value::record({{u"visitors"_s, Conversion::number(double(match.visitor_seating))},
                       {u"0"_s, HomeMatches::occupancy(match)},
                       {u"price"_s, Conversion::currency(double(match.ticketprice))},
                       {u"income"_s, Conversion::currency(double(match.ticketprice * match.visitor_seating))}}));
}

void GUIStadiumDetailsPrice::onFinances()
{
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"finances"_s));
}
