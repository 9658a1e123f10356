#include "views/torvel1on1/screens/challenges/GUITorvel1on1MatchTypeSelection.h"

#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/messages/QuestMessage.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/rules/Quests.h"
#include "game/rules/Torvel1on1State.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/text/Language.h"
#include "views/torvel1on1/screens/challenges/OneOnOneLesson.h"

static constexpr double Edge = 18, AreaHeight = 252, Arrow = 76;

void GUITorvel1on1MatchTypeSelection::build()
{
    constexpr double ArrowY = 90;
    constexpr bool Auto = true;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_opponent_select_caps"_s);
    // The panel also asks for the next opponent in a cup. That round must wait while a single match is on.
    const QString sBusy = Torvel1on1State().isBusy() ? u"text_error_1on1_running"_s : QString();
    const auto text = makeText(getContainer(), {Edge, Edge, _width - 2 * Edge}, greyText().wrapped().center(),
                               sBusy.isEmpty() ? u"text_1on1_info3"_s : sBusy);
    const auto area = make<GUIInfoContainer>(getContainer());
    area->styleGUIContainer()->bHasTitleBar = false;
    area->setSize(_width - 2 * Edge, AreaHeight);
    area->move(Edge, text->textHeight() + 2 * Edge, Rounded);
    const auto search = addChoice(*area, Auto), direct = addChoice(*area, !Auto);
    // The tutorial shows the search first.
    if (isOneOnOneLesson())
        direct->disable(GLocale::getLang(u"text_1on1_auto_first"_s));
    for (const Ref<GUI_KQ_Button>& button : {search, direct})
        if (!sBusy.isEmpty())
            button->disable(GLocale::getLang(sBusy));

    const auto arrow = make<GUIImage>(area->getContainer());
    arrow->styleGUIImage()->bImageCentered = true;
    arrow->setSize(Arrow, Arrow);
    arrow->move((area->width() - Arrow) / 2, ArrowY, Rounded);
    arrow->loadImage(u"images/torvel1on1_arrow.swf"_s);
    if (Settings::FILTER_ON())
        arrow->filters(
            {DropShadowFilter{.distance = 3, .angle = 90, .color = 0, .alpha = 0.4, .blurX = 8, .blurY = 8}});
}

Ref<GUI_KQ_Button> GUITorvel1on1MatchTypeSelection::addChoice(const GUIInfoContainer& area, bool bAuto)
{
    constexpr double Gap = 12, ButtonHeight = 48, IconMargin = 24;
    const double w = (area.width() - 2 * Edge - Gap) / 2;
    const auto box = make<GUI_KQ_Content>(area.getContainer());
    box->setSize(w, AreaHeight - 2 * Edge);
    box->move(bAuto ? Edge : Edge + w + Gap, Edge, Rounded);
    Ref<GUI_KQ_Button> button = make<GUI_KQ_Button>(box->getContainer());
    button->styleGUIButton()->nIconMargin = IconMargin;
    setUpButton(*button, {.w = w, .h = ButtonHeight}, {},
                {this, bAuto ? &GUITorvel1on1MatchTypeSelection::onAuto : &GUITorvel1on1MatchTypeSelection::onDirect},
                bAuto ? u"auto"_s : u"direct"_s);
    // Only one of the two texts comes in capitals.
    button->setLabel(Language::capitals(GLocale::getLang(bAuto ? u"label_1on1_auto"_s : u"label_1on1_direct_caps"_s)));
    button->addIcon(u"icons/icon_1on1_cup.swf"_s, GUI_Enum_Alignment::CENTER);
    // The arrow covers the inner edge of the text.
    const double y = ButtonHeight + Edge, x = bAuto ? Gap : Arrow / 2;
    const auto text = makeText(box->getContainer(), {x, y, w - Gap - Arrow / 2}, greyText().wrapped().center(),
                               bAuto ? u"text_1on1_auto"_s : u"text_1on1_direct"_s);
    text->fitInto(box->height() - y - Gap);
    return button;
}

void GUITorvel1on1MatchTypeSelection::onAuto()
{
    // The first message destroys this panel, since the next step takes its place. The second one still names it.
    const Ref<GUITorvel1on1MatchTypeSelection> held = this;
    _screenBus.dispatchMessage({Torvel1on1Message::SELECT_AUTO, Value::record()});
    Quests::tellDone(QuestMessage::OPPONENT_SEARCHED, held);
}

void GUITorvel1on1MatchTypeSelection::onDirect()
{
    _screenBus.dispatchMessage({Torvel1on1Message::SELECT_DIRECT, Value::record()});
}
