#include "views/games/screens/cup/GUICupLeagueSelectorContext.h"

#include "core/events/ElementEvent.h"
#include "core/ui/text/GUIText.h"
#include "core/util/GLocale.h"
#include "elements/league/GUICountryWheel.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLeague.h"
#include "game/rules/UtilsCups.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "views/games/screens/cup/GUICupDataModel.h"

void GUICupLeagueSelectorContext::init()
{
    GUISelectorContext::init();
    _width = 290;
    _height = 318;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
}

void GUICupLeagueSelectorContext::build()
{
    constexpr double Gap = 24;
    GUISelectorContext::build();
    setLocaTitle(u"label_navigation_caps"_s);
    const double w = std::round(0.7 * (_width - 2 * INLAY_POS_X)), x = std::round((_width - w) / 2);
    double y = inlayContainer()->y() + Gap;
    _countries = make<GUICountryWheel>(getContainer());
    _countries->bMarksOwnCountry = true;
    _countries->setSize(w, GUICountryWheel::HEIGHT);
    _countries->move(x, y);
    y += GUICountryWheel::HEIGHT + Gap;
    _stpLevel = make<GUI_KQ_Stepper>(getContainer());
    _stpLevel->setSize(w, Style::BUTTON_HEIGHT());
    _stpLevel->move(x, y);
    y += Style::BUTTON_HEIGHT() + Gap;
    buildResetAndShow(x, y, w, Style::BUTTON_HEIGHT() + 2);
}

void GUICupLeagueSelectorContext::setData(const Ref<GUICupDataModel>& model)
{
    _model = model;
    // One of the keys is no country: under it stands how many cups there are.
    QStringList aCcodes = model->config->cups_of_season.keys();
    aCcodes.removeAll(u"nCupsCount"_s);
    _countries->setCountries(aCcodes);
    _countries->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICupLeagueSelectorContext::onCountry});
    _stpLevel->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICupLeagueSelectorContext::onLevel});
    select(model->dataCurrentCup->ccode, model->dataCurrentCup->national_cup_id);
}

void GUICupLeagueSelectorContext::select(const QString& sCcode, qint64 nCupId)
{
    _countries->select(sCcode);
    // The wheel sends no event if it shows that country already.
    onCountry();
    const int nLevel = _stpLevel->getIndexOf(nCupId);
    if (nLevel < 0)
        return;
    _nWantedLevel = _nPresetLevel = nLevel;
    _stpLevel->selectItemAt(nLevel);
}

void GUICupLeagueSelectorContext::onCountry()
{
    const Value levels = _model->config->cups_of_season[_countries->sCcode()];
    QStringList aLevels = levels.keys();
    std::ranges::sort(aLevels, {}, [](const QString& sLevel) { return sLevel.toInt(); });
    // The level that the player has chosen is kept from country to country, even if one between them has fewer levels.
    const bool bPlayerHasChosen = _stpLevel->getSelectedIndex() != _nPresetLevel;
    if (bPlayerHasChosen)
        _nWantedLevel = _stpLevel->getSelectedIndex();
    _stpLevel->deleteAllItems();
    for (const QString& sLevel : std::as_const(aLevels))
        _stpLevel->addItem(
            make<ItemDataLabel>(GLocale::getLang(UtilsCups::getCupNameKey(sLevel.toInt())), levels[sLevel]),
            !AGUIItemControl::UpdateNow);
    if (aLevels.size() > 1)
        _stpLevel->enable();
    else
        _stpLevel->disable();
    _nPresetLevel = std::min(_nWantedLevel, int(aLevels.size()) - 1);
    if (_nPresetLevel >= 0)
        _stpLevel->selectItemAt(_nPresetLevel);
}

// Writes the names of the own club's cup and of its country in blue.
void GUICupLeagueSelectorContext::onLevel()
{
    const bool bIsOwn = nSelectedCupID() == _model->club_cup_id;
    _stpLevel->txtLabel()->setColor(bIsOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    _countries->markSelected(bIsOwn);
}

qint64 GUICupLeagueSelectorContext::nSelectedCupID() const
{
    const Ref<ItemData> item = _stpLevel->getSelectedItem();
    return item ? qint64(item->oItemData().toUInt()) : 0;
}

void GUICupLeagueSelectorContext::onBack()
{
    if (const auto& own = _model->dataClubCup)
        select(own->ccode, own->national_cup_id);
}

void GUICupLeagueSelectorContext::onShow()
{
    const qint64 nCupId = nSelectedCupID();
    // The bubble stays open until the player has chosen another cup than the one on view.
    if (nCupId == 0 || nCupId == _model->dataCurrentCup->national_cup_id)
        return;
    // For the own cup the tree shows the page with the own club, for others one that the gateway chooses.
    const KnockOutPage anyPage = CupView().page;
    const bool bOwn = nCupId == _model->club_cup_id;
    _model->show({.nCupId = nCupId, .page = bOwn ? _model->ownPage() : anyPage});
    close();
}
