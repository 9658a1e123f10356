#include "elements/league/GUIContextLeagueSelectorMaster.h"

#include "core/events/ElementEvent.h"
#include "elements/league/GUICountryWheel.h"
#include "elements/league/GUI_KQ_LeagueViewStepper.h"
#include "game/records/DataConfig.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"

void GUIContextLeagueSelectorMaster::init()
{
    GUISelectorContext::init();
    _width = 290;
    _height = 370;
    styleGUISimpleContextContainer()->nContextOffsetX = 8;
}

void GUIContextLeagueSelectorMaster::build()
{
    constexpr double Gap = 24;
    GUISelectorContext::build();
    setLocaTitle(u"label_navigation_caps"_s);
    const double nInlay = _width - 2 * INLAY_POS_X, w = std::floor(0.7 * nInlay + 0.5);
    const double x = INLAY_POS_X + std::floor(nInlay / 2 - w / 2 + 0.5);
    double y = inlayContainer()->y() + Gap;

    _countries = make<GUICountryWheel>(getContainer());
    _countries->setSize(w, GUICountryWheel::HEIGHT);
    _countries->move(x, y);
    y += GUICountryWheel::HEIGHT + Gap;

    _stpLayer = buildStepper(x, y, w, u"label_leaguelayer"_s);
    y += _stpLayer->height() + Gap;
    _stpDivision = buildStepper(x, y, w, u"label_divisionnumber"_s);
    y += _stpDivision->height() + Gap;
    buildBackAndShow(x, y, w, Style::BUTTON_HEIGHT() + 2);

    _stpLayer->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextLeagueSelectorMaster::onLayer});
    _countries->setCountries(DataStorage::dataConfigGame()->valid_ccodes.keys());
    _countries->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIContextLeagueSelectorMaster::onCountry});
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

void GUIContextLeagueSelectorMaster::setData(const LeagueId& league)
{
    // The selectors tell only of changes. So the counts are set here too, in case nothing changes.
    _countries->select(league.sCcode);
    onCountry();
    _stpLayer->number(league.nLayer);
    onLayer();
    _stpDivision->number(league.nDivision);
}

// Sets how many layers there are. If another one is selected by that, onLayer() follows by itself.
void GUIContextLeagueSelectorMaster::onCountry()
{
    _stpLayer->count(DataStorage::dataConfigGame()->valid_ccodes[_countries->sCcode()][u"max_layer"_s].toInt());
}

void GUIContextLeagueSelectorMaster::onLayer()
{
    _stpDivision->count(
        DataStorage::dataConfigGame()->divisions_per_layer.values().value(_stpLayer->number() - 1).toInt());
}

void GUIContextLeagueSelectorMaster::onBack() { goTo(LeagueId::own()); }

void GUIContextLeagueSelectorMaster::onShow()
{
    // The player may have typed a number and not confirmed it.
    _stpLayer->takeInput();
    _stpDivision->takeInput();
    const QString sCcode = _countries->sCcode();
    if (!sCcode.isEmpty())
        goTo({sCcode, int(DataStorage::dataConfigGame()->season_current), _stpLayer->number(), _stpDivision->number()});
}

// Opens the league. That ends the present screen, and this bubble with it.
void GUIContextLeagueSelectorMaster::goTo(const LeagueId& league)
{
    Navigation::current().changeScreen(getScreenClass(),
                                       {league.sCcode, league.nSeason, league.nLayer, league.nDivision});
}
