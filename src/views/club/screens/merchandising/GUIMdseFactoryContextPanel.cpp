#include "views/club/screens/merchandising/GUIMdseFactoryContextPanel.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static constexpr int Hour = 60 * 60;

void GUIMdseFactoryContextPanel::buildChoice(KQSprite* parent, double y)
{
    constexpr double LabelHeight = 20;
    const double w = getContainerWidth() - 2 * Margin;
    makeText(parent, {Margin, y, w}, greyBoldText().small(), u"label_mdse_duration"_s);
    _stpDuration = make<GUI_KQ_TextStepper>(parent);
    _stpDuration->name(u"productionTime"_s);
    _stpDuration->setSize(w, RowHeight);
    _stpDuration->move(Margin, y + LabelHeight);
    _stpDuration->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMdseFactoryContextPanel::refresh});
    _txtResult = makeText(parent, {Margin, _stpDuration->y() + RowHeight + Margin, w}, noteText());
    _btnProduce = makeButton<GUISpendMoneyButton<>>(parent, {.w = w}, u"label_produce_caps"_s,
                                                    {this, &GUIMdseFactoryContextPanel::onProduce}, u"produce"_s);
    _btnProduce->move(Margin, getContainerHeight() - _btnProduce->height() - Margin);
    _btnProduce->sells([this] {
        if (_durations.isEmpty())
            return Deal();
        const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
        const MdseProduct product = handler.product(handler.nSelected());
        // With each machine it is another deal, so that a quick series of taps starts only one.
        return Deal{.sWhat = product.sName + QString::number(handler.nFreeSlot()), .nMoney = costOf(product)};
    });
    // The button sends CHANGE_EVENT when the price has changed.
    _btnProduce->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMdseFactoryContextPanel::refresh});
}

qint64 GUIMdseFactoryContextPanel::nDuration() const { return _durations.value(_stpDuration->getSelectedIndex()); }

qint64 GUIMdseFactoryContextPanel::amountOf(const MdseProduct& product) const
{
    return product.nPerHour * nDuration() / Hour;
}

qint64 GUIMdseFactoryContextPanel::costOf(const MdseProduct& product) const
{
    return amountOf(product) * product.nCost;
}

void GUIMdseFactoryContextPanel::offerDurations()
{
    QList<qint64> durations;
    for (const Value& nSeconds : GUIMdseDataHandler::getInstance()->config().factory_prod_dur_steps.values())
        durations.append(qint64(nSeconds.toUInt()));
    // Filling the stepper would undo the player's choice.
    if (durations == _durations)
        return;
    _durations = durations;
    QStringList labels;
    for (const qint64 nSeconds : durations)
        labels.append(GLocale::getLang(u"label_mdse_hours"_s,
                                       Value::record({{u"hours"_s, Conversion::number(double(nSeconds) / Hour)}})));
    _stpDuration->addItems(labels);
}

void GUIMdseFactoryContextPanel::showChoice(const MdseProduct& product)
{
    offerDurations();
    _btnProduce->updatePrice();
    const qint64 nAmount = amountOf(product), nCost = costOf(product);
    _txtResult->setLocaText(u"text_mdse_production"_s,
                            Value::record({{u"amount"_s, Conversion::number(double(nAmount))},
                                           {u"cost"_s, Conversion::currency(double(nCost))}}));
    if (GUIMdseDataHandler::getInstance()->nFreeSlot() < 0)
        _btnProduce->disable(GLocale::getLang(u"text_mdse_noslot"_s));
    else if (DataStorage::dataClub()->money < nCost)
        _btnProduce->disable(GLocale::getLang(u"text_nomoney_short"_s));
    else if (nAmount > 0)
        _btnProduce->enable();
    else
        _btnProduce->disable();
}

void GUIMdseFactoryContextPanel::onProduce()
{
    GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    handler.produce(handler.nSelected(), nDuration());
}
