#include "views/games/screens/schedule/GUIContextMatchFilter.h"

#include "core/events/ElementEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUICheckBoxList.h"
#include "core/util/GLocale.h"
#include "game/rules/UtilsLoca.h"
#include "game/rules/UtilsSettings.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"

namespace {

// Returns the kinds of matches, each with its label and the server's types. Four of them stand in each group of boxes.
// The device keeps the choice as one bit for each kind, in this order.
const std::array<std::pair<Literal, QStringList>, 8>& kinds()
{
    static const std::array<std::pair<Literal, QStringList>, 8> Kinds = {{
        {u"label_league", {u"league"_s}},
        {u"label_masters_short", {u"masters"_s}},
        {u"label_cup_short", {u"cup"_s}},
        {u"label_playoff", {u"relegation"_s}},
        {u"label_friendly_short", {u"friendly"_s}},
        {u"label_1on1",
         {u"torvel-1on1"_s, u"torvel-tournament"_s, u"torvel-friendly"_s, u"torvel-special"_s,
          u"tutorial-1on1-adhoc"_s}},
        {u"label_topteams_short", {u"torvel-1on1-adhoc"_s}},
        {u"label_youth", {u"youth"_s}},
    }};
    return Kinds;
}

constexpr int GroupSize = 4;
// A bubble without a parent lies in the layer of the bubbles.
constexpr Sprite* InBubbleLayer = nullptr;

} // namespace

GUIContextMatchFilter::GUIContextMatchFilter(GUIElement* element, qint64 nFirstSeason)
    : GUIContextContainer(element, InBubbleLayer, BuildLater),
      // A new club may begin with the next season, which is not in the list yet.
      _nFirstSeason(std::clamp<qint64>(nFirstSeason, 1, std::max<qint64>(1, UtilsLoca::getSeasonLocaStrings().size())))
{}

void GUIContextMatchFilter::constructed()
{
    constexpr double Size = 320;
    GUIContextContainer::constructed();
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
    // The bubble is made with its screen, and only hidden when it closes: it opens again as the player has left it.
    styleGUISimpleContextContainer()->bOpeningOnBuild = styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    setSize(Size, Size);
    setLocaTitle(u"label_filter_caps"_s);
}

void GUIContextMatchFilter::build()
{
    constexpr double Edge = 10, StepperHeight = 30, ButtonWidth = 112, ButtonHeight = 32;
    GUIContextContainer::build();
    const double w = inlayContainer()->width(), h = inlayContainer()->height();
    _mainMatches = makeList(0, Edge);
    _mainMatches->setMainChbLabel(GLocale::getLang(u"label_mainmatches"_s));
    _otherMatches = makeList(GroupSize, w / 2 + Edge / 2);
    _otherMatches->setMainChbLabel(GLocale::getLang(u"label_additional"_s));

    QStringList seasons = UtilsLoca::getSeasonLocaStrings().mid(_nFirstSeason - 1);
    _stpSeason = make<GUI_KQ_TextStepper>(inlayContainer());
    _stpSeason->setSize(w - 2 * Edge, StepperHeight);
    _stpSeason->move(Edge, h - ButtonHeight - StepperHeight - 3 * Edge);
    // A gateway that names no seasons leaves the stepper empty.
    if (!seasons.isEmpty()) {
        seasons.last() += u' ' + GLocale::getLang(u"label_actual_bracket"_s);
        _stpSeason->addItems(seasons, int(seasons.size()) - 1);
    }

    const double yButtons = h - Edge - ButtonHeight;
    makeButton(inlayContainer(), {w / 2 - Edge - ButtonWidth, yButtons, ButtonWidth, ButtonHeight},
               u"label_reset_caps"_s, {this, &GUIContextMatchFilter::onReset});
    makeButton(inlayContainer(), {w / 2 + Edge, yButtons, ButtonWidth, ButtonHeight}, u"label_show_caps"_s,
               {this, &GUIContextMatchFilter::onShow});
}

Ref<GUICheckBoxList> GUIContextMatchFilter::makeList(int nFirst, double x)
{
    constexpr double Edge = 10, Height = 138;
    constexpr bool UpdatesMainBox = true;
    const auto list = make<GUICheckBoxList>(inlayContainer());
    list->setSize((inlayContainer()->width() - 3 * Edge) / 2, Height);
    list->move(x, Edge);
    QStringList labels;
    for (int i = nFirst; i < nFirst + GroupSize; ++i)
        labels.append(GLocale::getLang(kinds()[i].first));
    list->setChildChbLabels(labels);
    for (int i = 0; i < GroupSize; ++i)
        list->setCheckedByIndex(i, KQSettings::isScheduleMatchTypeActive(KQSettings::SCHEDULE, nFirst + i),
                                UpdatesMainBox);
    return list;
}

QList<bool> GUIContextMatchFilter::selection() const
{
    QList<bool> all;
    for (const Ref<GUICheckBoxList>& list : {_mainMatches, _otherMatches})
        for (const bool bIsChosen : list->getSelection())
            all.append(bIsChosen);
    return all;
}

QStringList GUIContextMatchFilter::getSelectedMatchTypes() const
{
    QStringList types;
    const QList<bool> chosen = selection();
    for (int i = 0; i < chosen.size(); ++i)
        if (chosen[i])
            types += kinds()[i].second;
    return types;
}

qint64 GUIContextMatchFilter::nSeason() const { return _nFirstSeason + std::max(0, _stpSeason->getSelectedIndex()); }

void GUIContextMatchFilter::nSeason(qint64 nSeason)
{
    const auto nLast = qint64(_stpSeason->getNumOfItems()) - 1;
    if (nLast >= 0)
        _stpSeason->selectItemAt(int(std::clamp<qint64>(nSeason - _nFirstSeason, 0, nLast)),
                                 !AGUIItemControl::TellChange);
}

// Chooses the present season and all kinds of matches, also the youth's, which a new player's filter leaves out.
void GUIContextMatchFilter::onReset()
{
    nSeason(std::numeric_limits<int>::max());
    _mainMatches->setChecked(true);
    _otherMatches->setChecked(true);
}

void GUIContextMatchFilter::onShow()
{
    // The owner may drop the bubble when it closes, and there is still an event to send.
    const Ref<GUIContextMatchFilter> held = this;
    KQSettings::setScheduleMatchTypeSelection(KQSettings::SCHEDULE,
                                              UtilsSettings::createListColSelectionCode(selection()));
    close();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
