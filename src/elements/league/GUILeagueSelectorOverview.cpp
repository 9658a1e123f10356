#include "elements/league/GUILeagueSelectorOverview.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/Controller.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/text/MakeText.h"
#include "elements/contextContainer/GUIInfoContextContainer.h"
#include "elements/league/GUIContextCountrySelector.h"
#include "elements/pushButton/GUIPushButton.h"
#include "elements/registration/GUIWindowQuestManagerClubName.h"
#include "game/gateway/LeagueGateway.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"

namespace {

constexpr double Left = 16, Top = 20, Gap = 12;
constexpr double MAIN_WIDTH = 176, MAIN_HEIGHT = 252, SUB_WIDTH = 134, SUB_HEIGHT = 120;
constexpr int MAX_SUB_TILES = 4;
constexpr double CaptionY = Top + MAIN_HEIGHT + 26, CaptionHeight = 16;

} // namespace

void GUILeagueSelectorOverview::build()
{
    GUI_KQ_Container::build();
    setLocaTitle(u"label_leagueselect_caps"_s);
}

void GUILeagueSelectorOverview::requestLeagueData()
{
    if (!_tileMain && !_offerRead.isRunning())
        _offerRead.start(&LeagueGateway::offers, {this, &GUILeagueSelectorOverview::onOffer}, {}, u"getLeagues"_s);
}

void GUILeagueSelectorOverview::onOffer(const Ref<DataVect>& records)
{
    const Ref<Data_v_league_allocation> offer = records->getElement<Data_v_league_allocation>();
    if (!offer || !offer->suggestedLeague)
        return _offerRead.showFailure([this] { requestLeagueData(); });
    buildParts();
    _league = offer->suggestedLeague;
    const Ref<Data_v_league_delayed_allocation_data>& delayed = offer->delayedAllocation;
    if (!delayed)
        return showOffer(*offer);
    // The club waits for a league already. That one must be in _league, whose languages buildLanguages() shows.
    for (const League& other : std::as_const(offer->aOtherLeagues))
        if (GUICountryTile::countryOf(other) == delayed->ccode)
            _league = other;
    showDelayed(delayed);
    // There is room in the league now, so the club joins without a tap.
    if (delayed->status == u"ready")
        join(delayed->ccode, delayed->lcode);
}

void GUILeagueSelectorOverview::buildParts()
{
    _tileMain = make<GUICountryTile>(getContainer());
    _tileMain->setSize(MAIN_WIDTH, MAIN_HEIGHT);
    _tileMain->move(Left, Top);
    _tileMain->setState(GUITile::NORMAL);

    makeText(getContainer(), {Left, CaptionY, MAIN_WIDTH}, greyText().center(), u"label_recommended_lang"_s);

    // The languages can be scrolled: some countries have more of them than there is room for.
    constexpr double LanguagesY = CaptionY + CaptionHeight;
    _paneLanguages = make<GUIBlittedScrollPane>(getContainer());
    _paneLanguages->setSize(MAIN_WIDTH, getContainerHeight() - LanguagesY);
    _paneLanguages->move(Left, LanguagesY);

    _btnJoin = makeButton<GUIOrderButton<>>(getContainer(), {}, u"label_join_caps"_s,
                                            {this, &GUILeagueSelectorOverview::onJoin});
    _btnJoin->move(getContainerWidth() - Left - _btnJoin->width(), getContainerHeight() - Left - _btnJoin->height());
}

void GUILeagueSelectorOverview::showOffer(const Data_v_league_allocation& offer)
{
    const QList<League>& others = offer.aOtherLeagues;
    // The server says how many of the other leagues get a tile of their own.
    qsizetype nTiles =
        std::clamp<qsizetype>(offer.num_extraLeagues, 0, std::min<qsizetype>(others.size(), MAX_SUB_TILES));
    // If there are more leagues than tiles, the last tile leads to the rest.
    if (nTiles < others.size())
        nTiles = std::min<qsizetype>(nTiles, MAX_SUB_TILES - 1);
    for (int i = 0; i < nTiles; ++i) {
        const auto tile = make<GUICountryTile>(getContainer());
        placeInSlot(tile, i);
        tile->setData(others[i]);
        tile->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILeagueSelectorOverview::onTile});
    }
    if (nTiles < others.size())
        buildMoreTile(others.mid(nTiles), int(nTiles));
    select(_league);
}

void GUILeagueSelectorOverview::placeInSlot(GUITile* tile, int nSlot)
{
    tile->setSize(SUB_WIDTH, SUB_HEIGHT);
    tile->move(Left + MAIN_WIDTH + Gap + nSlot % 2 * (SUB_WIDTH + Gap), Top + nSlot / 2 * (SUB_HEIGHT + Gap));
    tile->setState(GUITile::SELECTABLE);
    _tiles.append(tile);
}

void GUILeagueSelectorOverview::buildMoreTile(const QList<League>& leagues, int nSlot)
{
    _tileMulti = make<GUICountryTileMulti>(getContainer());
    placeInSlot(_tileMulti, nSlot);
    _tileMulti->setData(leagues);
    _tileMulti->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUILeagueSelectorOverview::onMore});
    _contextCountry = make<GUIContextCountrySelector>(_tileMulti);
    _contextCountry->setData(leagues);
    _contextCountry->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueSelectorOverview::onCountry});
}

void GUILeagueSelectorOverview::showDelayed(const Delayed& delayed)
{
    constexpr double X = Left + MAIN_WIDTH + 20, Y = Top + 30, Right = 20;
    _delayed = delayed;
    _btnJoin->hide();
    for (const Ref<GUITile>& tile : std::as_const(_tiles))
        tile->hide();
    _tileMain->setCountry(delayed->ccode);
    buildLanguages(delayed->lcode);
    if (!_txtDelayed)
        _txtDelayed = makeText(getContainer(), {X, Y, getContainerWidth() - X - Right}, greyText().wrapped(),
                               u"text_league_joinerror"_s);
}

// Choosing the league

void GUILeagueSelectorOverview::select(const League& league)
{
    _league = league;
    _tileMain->setData(league);
    buildLanguages(league->bestLcode);
}

void GUILeagueSelectorOverview::onTile(const ElementMouseEvent& event)
{
    const Ref<GUICountryTile> tile = as<GUICountryTile>(event.element());
    const League chosen = tile->dataLeague();
    tile->setData(_league);
    select(chosen);
}

void GUILeagueSelectorOverview::onMore() { _contextCountry->open(); }

void GUILeagueSelectorOverview::onCountry()
{
    select(_contextCountry->exchange(_league));
    _tileMulti->setData(_contextCountry->leagues());
}

// Choosing its language

void GUILeagueSelectorOverview::buildLanguages(const QString& sBest)
{
    constexpr int Few = 4;
    constexpr double LowHeight = 30;
    for (const Ref<GUIPushButton>& language : std::exchange(_languages, {}))
        language->destroy();
    const QList<Value> codes = _league->lcode.values();
    const bool bAreFew = codes.size() <= Few;
    const double nGap = bAreFew ? 8 : 6, nHeight = bAreFew ? GUIPushButton::DEFAULT_PUSH_BTN_HEIGHT : LowHeight;
    const auto found = std::ranges::find_if(codes, [&](const Value& code) { return code.toText() == sBest; });
    const qsizetype nBest = found == codes.end() ? 0 : found - codes.begin();
    double y = 2 * nGap;
    for (qsizetype i = 0; i < codes.size(); ++i) {
        const Ref<GUIPushButton> language = makeLanguage(codes[i].toText(), y, nHeight);
        language->select(i == nBest);
        const bool bIsWaiting = bool(_delayed);
        if (bIsWaiting || i == nBest)
            language->disable();
        language->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUILeagueSelectorOverview::onLanguage});
        _languages.append(language);
        y += nHeight + nGap;
    }
    _paneLanguages->update();
    _paneLanguages->scrollVertically(0);
    // The hint points at the first language, so it is placed while the pane stands at its top.
    showHint();
    // The recommended language stands second in the pane: the one above it shows that there are others.
    _paneLanguages->scrollVertically(std::min(0.0, (1 - nBest) * (nHeight + nGap)));
}

Ref<GUIPushButton> GUILeagueSelectorOverview::makeLanguage(const QString& sLcode, double y, double nHeight)
{
    constexpr double Indent = 24;
    const QString sRegion = UtilsLoca::splitLcode(sLcode), sFlag = AssetsFlags.path(sRegion);
    const auto language = make<GUIPushButton>(_paneLanguages->getContainer());
    // The selected language has a disabled button, which should not look so.
    language->stylePushButton()->nAlphaDisabled = 1;
    language->stylePushButton()->bDisableWithFilter = false;
    language->stylePushButton()->styleGUITextLabel->bBold = true;
    language->stylePushButton()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    language->stylePushButton()->styleGUITextLabel->nIdFormat = StyleGUIText::STD_L;
    language->setSize(GUIPushButton::DEFAULT_PUSH_BTN_WIDTH, nHeight);
    language->move(Indent, y);
    language->addContent(GUIPushButton::FlagLayer{sFlag}, GUIPushButton::FlagLayer{sFlag, 0.5});
    language->setOuterTextLabels({}, sRegion);
    return language;
}

// Selects the language that was tapped, and disables its button, so that one language is always selected.
void GUILeagueSelectorOverview::onLanguage(const ElementEvent& event)
{
    for (const Ref<GUIPushButton>& language : std::as_const(_languages)) {
        const bool bIsChosen = language == event.element();
        language->select(bIsChosen);
        bIsChosen ? language->disable() : language->enable();
    }
}

QString GUILeagueSelectorOverview::selectedLanguage() const
{
    const auto selected = std::ranges::find_if(_languages, &GUIPushButton::bIsSelected, &Ref<GUIPushButton>::get);
    return selected == _languages.end() ? u""_s : _league->lcode.values().at(selected - _languages.begin()).toText();
}

void GUILeagueSelectorOverview::showHint()
{
    constexpr double Width = 296, Height = 80, HeightIfFar = 100;
    // From this difference on, in hours, the player is warned that the league lies in another time zone.
    constexpr double Far = 3;
    if (_hint)
        std::exchange(_hint, nullptr)->destroy();
    if (_languages.isEmpty())
        return;
    // Tells how much the clocks differ, or else whether there are other languages.
    const bool bIsFar = std::abs(_league->leagueDiff) >= Far;
    _hint = make<GUIInfoContextContainer>(_languages.first(), getContainer());
    _hint->setSize(Width, bIsFar ? HeightIfFar : Height);
    if (bIsFar)
        _hint->setData({.sIcon = u"icons/countdown_clock.swf"_s,
                        .sLocaId = u"text_timezone"_s,
                        .oReplace = Value::record({{u"0"_s, Value(_league->leagueDiff).toText()}})});
    else
        _hint->setData({.sIcon = u"icons/info.swf"_s,
                        .sLocaId = _languages.size() == 1 ? u"text_languageerror"_s : u"text_languageselector"_s});
}

// Joining

void GUILeagueSelectorOverview::onJoin()
{
    if (_delayed)
        join(_delayed->ccode, _delayed->lcode);
    else if (DataStorage::dataAccount()->v_allocation_ready)
        join(GUICountryTile::countryOf(_league), selectedLanguage());
    else
        // Before he can join, the player must name his manager and his club.
        GUIWindowQuestManagerClubName::openOnce();
}

void GUILeagueSelectorOverview::join(const QString& sCcode, const QString& sLcode)
{
    // Covers the screen until the order is answered and this panel uncovers it. The panel can't end before that: only
    // news could end it, and they come with answers to other calls, which wait for this one.
    Controller::startWaiting();
    _btnJoin->disable();
    _joinCall.start(LeagueGateway::join(sCcode, sLcode), {this, &GUILeagueSelectorOverview::onJoined},
                    {this, &GUILeagueSelectorOverview::onNotJoined}, u"selectLeague"_s);
}

void GUILeagueSelectorOverview::onJoined(const Ref<DataVect>& records)
{
    Controller::stopWaiting();
    // An answer with a result says that the club joins later, and which league it has been promised.
    if (const auto* delayed = records->getElement<Data_result>())
        showDelayed(newRecord<Data_v_league_delayed_allocation_data>(delayed->value));
    else
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
}

void GUILeagueSelectorOverview::onNotJoined()
{
    Controller::stopWaiting();
    // The button is hidden if the club was to join without a tap. Now the player needs it to try again.
    _btnJoin->show();
    _btnJoin->enable();
}
