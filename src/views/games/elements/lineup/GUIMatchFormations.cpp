/*
 * Shows the line-ups of a match's two sides behind two tabs, home at index 0 and away at index 1.
 * build() makes the first-team pages at once, while setYouthFormation() makes the youth pages when
 * they are first needed. Both kinds lie in the same tab contents, so each setter shows its own
 * kind and hides the other. _match keeps the match last shown, and from it setFormation() decides
 * whether to open a tab by itself. A change of the boxes in one tab comes to onTick(), which
 * carries it to the other tab.
 */
#include "views/games/elements/lineup/GUIMatchFormations.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/ui/text/GUIText.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "views/games/elements/lineup/GUIMatchFormationTab.h"
#include "views/games/elements/lineup/GUIMatchFormationYouthTab.h"
#include "views/games/elements/lineup/GUIMatchInfluences.h"

void GUIMatchFormations::build()
{
    constexpr int TabButtons = 25;
    _tabSheet = make<GUI_KQ_TabSheet>(getContent());
    // The array has a fixed size of two, so its size is right even here, before any page is made.
    _tabSheet->styleGUITabSheetBehavior()->numTabs = int(_tabs.size());
    _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection = TabButtons;
    _tabSheet->setSize(_width, _height);
    for (int nTab = 0; nTab < int(_tabs.size()); ++nTab) {
        // The tab gets no name yet, because the club names come only with a match, in setLabels().
        // It must be added before makeTab() asks for its content.
        _tabSheet->addTab({});
        _tabs[nTab] = makeTab<GUIMatchFormationTab>(nTab);
        _tabs[nTab]->influences()->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIMatchFormations::onTick});
    }
    _tabSheet->select(0, GUITabSheet::AtOnce);
}

template <class Tab>
Ref<Tab> GUIMatchFormations::makeTab(int nTab) const
{
    constexpr double Top = 6;
    const auto tab = make<Tab>(_tabSheet->getTabContent(nTab));
    // The height leaves room for the row of tab buttons and for Top above and below the page: of
    // 400, 400 - 25 - 12 = 363 remain.
    tab->setSize(_tabSheet->getContainerWidth() - 2,
                 _height - _tabSheet->styleGUITabSheetBehavior()->nHeightTabSheetButtonSection - 2 * Top);
    tab->move(1, Top);
    return tab;
}

void GUIMatchFormations::setLabels(const Data_v_match_master& match)
{
    for (int nTab = 0; nTab < int(_tabs.size()); ++nTab) {
        const Ref<GUIText>& label = as<GUITabSheetButton>(_tabSheet->getTabButton(nTab))->txtLabel();
        label->setText(nTab == 0 ? match.club_1_name : match.club_2_name);
        label->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    }
}

void GUIMatchFormations::setFormation(const MatchSide& home, const MatchSide& away,
                                      const QList<Ref<Data_keyevent>>& aKeyEvents, bool bIsLiveTicker)
{
    // Both names come from the home side's match, which must not be null here.
    setLabels(*home.match);
    _tabs[0]->setData(home, aKeyEvents, bIsLiveTicker);
    _tabs[1]->setData(away, aKeyEvents, bIsLiveTicker);
    for (int nTab = 0; nTab < int(_tabs.size()); ++nTab) {
        _tabs[nTab]->show();
        if (_youthTabs[nTab])
            _youthTabs[nTab]->hide();
    }
    // News of the same match must not take the player from the side that he reads.
    if (std::exchange(_match, home.match) != home.match)
        _tabSheet->select(away.bIsUser ? 1 : 0, GUITabSheet::AtOnce);
}

void GUIMatchFormations::setYouthFormation(const YouthSide& home, const YouthSide& away)
{
    setLabels(*home.match);
    // setFormation() compares with this, so a first-team match that follows a youth match opens
    // the tab of the player's side anew.
    _match = home.match;
    for (int nTab = 0; nTab < int(_tabs.size()); ++nTab) {
        // The page is made once and then kept for later youth matches.
        if (!_youthTabs[nTab])
            _youthTabs[nTab] = makeTab<GUIMatchFormationYouthTab>(nTab);
        _youthTabs[nTab]->setData(nTab == 0 ? home : away);
        _youthTabs[nTab]->show();
        _tabs[nTab]->hide();
    }
}

// Ticks the same boxes behind the other tab: they choose what the pitch shows beside the footballers.
void GUIMatchFormations::onTick(const ElementEvent& event)
{
    const auto* ticked = as<GUIMatchInfluences>(event.element().get());
    for (const Ref<GUIMatchFormationTab>& tab : _tabs)
        if (tab->influences() != ticked)
            tab->influences()->synchCheckboxes(ticked->bRatingSelected(), ticked->bStrengthConditionsSelected());
}
