#include "elements/league/GUIContextLeagueSelectorMaster.h"

#include "container/GUI_KQ_Content.h"
#include "controls/datagrid/GUIDataGridCell_Flag.h"
#include "core/ComponentFactory.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUISpinner.h"
#include "datas/DataConfig.h"
#include "elements/league/GUI_KQ_LeagueViewStepper.h"
#include "storage/DataStorage.h"
#include "utils/Navigation.h"
#include "utils/UtilsLoca.h"

static constexpr Rgb Quiet = 0x707070;

void GUIContextLeagueSelectorMaster::init()
{
    GUIContextContainer::init();
    _width = 290;
    _height = 370;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    styleGUISimpleContextContainer()->nContextOffsetX = 8;
}

void GUIContextLeagueSelectorMaster::build()
{
    constexpr double Gap = 24, Wheel = 126, Inner = 8;
    GUIContextContainer::build();
    setLocaTitle(u"label_navigation_caps"_s);
    const double nInlay = _width - 2 * INLAY_POS_X, w = std::floor(0.7 * nInlay + 0.5);
    const double x = INLAY_POS_X + std::floor(nInlay / 2 - w / 2 + 0.5);
    double y = styleGUIContextContainer()->nHeightTitleBar + Gap;

    const auto back = make<GUI_KQ_Content>(getContainer());
    back->styleGUI_KQ_Content()->colorGradDescrBG = {{0xF6F6F6}, {1}, {0}};
    back->styleGUI_KQ_Content()->lineStyleDescrOutline = {1, 0xCCCCCC};
    back->setSize(w, Wheel);
    back->move(x, y);
    _spinnerCountry = ComponentFactory::createSpinner(back->getContainer());
    _spinnerCountry->setSize(w - 2 * Inner, Wheel - 2 * Inner);
    _spinnerCountry->move(Inner, Inner);
    _spinnerCountry->addItemColumn(u"name"_s, 0.75, classOf<GUIDataGridCell_TextBold>());
    _spinnerCountry->addItemColumn(u"flag"_s, 0.25, classOf<GUIDataGridCell_Flag>());
    y += Wheel + Gap;

    _stpLayer = buildStepper(x, y, w, u"label_leaguelayer"_s);
    y += _stpLayer->height() + Gap;
    _stpDivision = buildStepper(x, y, w, u"label_divisionnumber"_s);
    y += _stpDivision->height() + Gap;
    buildButton(x, y, w / 2 - 2, u"label_back_caps"_s, &GUIContextLeagueSelectorMaster::onBack);
    buildButton(x + w / 2 + 2, y, w / 2 - 2, u"label_show_caps"_s, &GUIContextLeagueSelectorMaster::onShow);

    _spinnerCountry->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextLeagueSelectorMaster::onCountry});
    _stpLayer->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextLeagueSelectorMaster::onLayer});
    for (const Value::Member& country : DataStorage::dataConfigGame()->valid_ccodes.members())
        _spinnerCountry->addItem(
            make<ItemData>(Value::record(
                {{u"name"_s,
                  Value::record({{u"sLocaId"_s, UtilsLoca::getFullCountryName(country.first)}, {u"nColor"_s, Quiet}})},
                 {u"flag"_s, Value::record({{u"country"_s, country.first.toLower()}})}})),
            false);
}

Ref<GUI_KQ_LeagueViewStepper> GUIContextLeagueSelectorMaster::buildStepper(double x, double y, double w,
                                                                           const QString& sLocaKey)
{
    Ref<GUI_KQ_LeagueViewStepper> stepper = make<GUI_KQ_LeagueViewStepper>(getContainer());
    stepper->sLocaKey = sLocaKey;
    stepper->setSize(w, Style::BUTTON_HEIGHT());
    stepper->move(x, y);
    return stepper;
}

void GUIContextLeagueSelectorMaster::buildButton(double x, double y, double w, const QString& sLocaLabel,
                                                 void (GUIContextLeagueSelectorMaster::*onClick)())
{
    const Ref<GUIButton> button = ComponentFactory::createButton(getContainer());
    button->setSize(w, Style::BUTTON_HEIGHT() + 2);
    button->setLocaLabel(sLocaLabel);
    button->move(x, y);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, onClick});
}

QString GUIContextLeagueSelectorMaster::countryAt(int nIndex) const
{
    const Ref<ItemData> item = nIndex < 0 ? nullptr : _spinnerCountry->getItemAt(nIndex);
    return item ? item->oItemData()[u"flag"_s][u"country"_s].toText().toUpper() : QString();
}

void GUIContextLeagueSelectorMaster::setData(const LeagueId& league)
{
    for (int i = 0; i < _spinnerCountry->getNumOfItems(); ++i)
        if (countryAt(i) == league.sCcode && _spinnerCountry->getSelectedIndex() != i)
            _spinnerCountry->selectItemAt(i);
    onCountry();
    _stpLayer->number(league.nLayer);
    onLayer();
    _stpDivision->number(league.nDivision);
}

void GUIContextLeagueSelectorMaster::onCountry()
{
    const QString sCcode = countryAt(_spinnerCountry->getSelectedIndex());
    _stpLayer->count(DataStorage::dataConfigGame()->valid_ccodes[sCcode][u"max_layer"_s].toInt());
}

void GUIContextLeagueSelectorMaster::onLayer()
{
    _stpDivision->count(DataStorage::dataConfigGame()->divisions_per_layer.at(_stpLayer->number() - 1).toInt());
}

void GUIContextLeagueSelectorMaster::onBack() { goTo(LeagueId::own()); }

void GUIContextLeagueSelectorMaster::onShow()
{
    _stpLayer->takeInput();
    _stpDivision->takeInput();
    const QString sCcode = countryAt(_spinnerCountry->getSelectedIndex());
    if (!sCcode.isEmpty())
        goTo({sCcode, int(DataStorage::dataConfigGame()->season_current), _stpLayer->number(), _stpDivision->number()});
}

// The screen, and this bubble with it, is gone afterwards.
void GUIContextLeagueSelectorMaster::goTo(const LeagueId& league)
{
    Navigation::current().changeTo({}, getScreenClass(), false, false,
                                   {league.sCcode, league.nSeason, league.nLayer, league.nDivision});
}
