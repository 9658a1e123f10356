#include "elements/league/GUILeagueAllocation.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/GUILeagueSelectorOverview.h"

void GUILeagueAllocation::build()
{
    constexpr double SelectorWidth = 502;
    _leagueSelector = make<GUILeagueSelectorOverview>(this);
    _leagueSelector->setSize(SelectorWidth, _height);
    _leagueSelector->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUILeagueAllocation::onJoined});
    buildInformation();
}

void GUILeagueAllocation::buildInformation()
{
    constexpr double Width = 374, Margin = 16;
    const auto box = make<GUI_KQ_Container>(this);
    box->setSize(Width, _height);
    box->move(_width - Width);
    box->setLocaTitle(u"label_infos_caps"_s);

    const auto text = makeText(box->getContainer(), {Margin, Margin, Width - 2 * Margin},
                               greyText().wrapped().lineSpacing(4), u"text_league_info"_s);

    const double y = Margin + text->textHeight() + Margin;
    const auto picture = make<GUIImage>(box->getContainer());
    picture->styleGUIImage()->bImageCentered = true;
    picture->setSize(Width - 2 * Margin, box->getContainerHeight() - y - Margin);
    picture->move(Margin, y);
    picture->loadImage(u"images/league_mood.swf"_s);
}

void GUILeagueAllocation::show()
{
    GUIElement::show();
    _leagueSelector->requestLeagueData();
}

void GUILeagueAllocation::onJoined() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }
