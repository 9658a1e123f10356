#include "views/team/screens/formation/GUIFormationSelection.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/calls/PlayerSales.h"
#include "game/rules/Quests.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/input/Pointer.h"
#include "views/team/screens/formation/FormationEditor.h"
#include "views/team/screens/formation/GUIFormationTile.h"

static constexpr double Footer = 45, Side = 14, ViewButton = 24;
static constexpr double OverviewTile = 124, DetailsTile = 182;

GUIFormationSelection::GUIFormationSelection(Sprite* spParent, const Ref<FormationEditor>& editor)
    : GUIInfoContainer(spParent),
      _editor(editor)
{}

void GUIFormationSelection::build()
{
    constexpr double Margin = 8;
    GUIInfoContainer::build();
    _btnDetails = buildViewButton(_width - ViewButton - Margin, u"details"_s, u"icons/list_lines.swf"_s);
    _btnOverview = buildViewButton(_btnDetails->x() - ViewButton - 2, u"overview"_s, u"icons/list_squares.swf"_s);
    _btnDetails->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationSelection::showDetails});
    _btnOverview->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationSelection::showOverview});

    _panel = make<GUI_KQ_Content>(getContainer());
    _panel->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - Margin - Footer);
    _panel->move(Margin, Margin);
    _overview = buildList<GUIFormationTile>(4, OverviewTile);
    buildFooter();
    onLineUpChanged();
    showOverview();
    _editor->addEventListener(FormationEditor::CHANGED, {this, &GUIFormationSelection::onLineUpChanged});
    PlayerSales::getInstance()->addEventListener(PlayerSales::CHANGED,
                                                 {this, &GUIFormationSelection::showWhetherFills});
}

Ref<GUI_KQ_Button> GUIFormationSelection::buildViewButton(double x, const QString& sName, const QString& sIcon)
{
    Ref<GUI_KQ_Button> button = make<GUI_KQ_Button>(getTitleBar());
    button->styleGUIButton()->bDrawBG = false;
    button->styleGUIButton()->nIconMargin = 4;
    // Takes no taps beside the button, where the one for the other view stands: while that is disabled, a tap on it
    // would count here.
    button->styleGUIButton()->nMobileHitareaExtra = 0;
    button->styleGUIButton()->styleGUIImage->tint(0xE9E9E9);
    setUpButton(*button, {x, (styleGUIContainer()->nHeightTitleBar - ViewButton) / 2, ViewButton, ViewButton}, {}, {},
                sName);
    button->addIcon(sIcon, GUI_Enum_Alignment::CENTER);
    return button;
}

template <class Tile>
Ref<GUITileList> GUIFormationSelection::buildList(int nColumns, double nTileHeight)
{
    const Ref<GUITileList> list = make<GUITileList>(_panel);
    StyleGUITileList& style = *list->styleGUITileList();
    style.numColumns = quint32(nColumns);
    style.nSpace = 8;
    style.bHasScrollPane = style.bIgnoresClosingTap = true;
    style.nDefaultTileHeight = nTileHeight;
    list->setSize(_panel->width(), _panel->height());
    for (const Ref<Data_formation_type>& type : _editor->types())
        // Only the last tile has to tell the scroll pane how high the list is.
        list->addTile<Tile>(type == _editor->types().last())->setFormationData(*type);
    list->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFormationSelection::onChoice});
    return list;
}

void GUIFormationSelection::buildFooter()
{
    constexpr double FillWidth = 60, FillHeight = 26;
    const double yMiddle = getContainerHeight() - Footer / 2;
    _chkShowPlayers = make<GUI_KQ_CheckBox>(getContainer());
    _chkShowPlayers->styleGUICheckBox()->styleGUITextLabel->bBold = true;
    _chkShowPlayers->setSize();
    _chkShowPlayers->setLocaLabel(u"unique_showplayers"_s);
    _chkShowPlayers->move(Side, yMiddle - _chkShowPlayers->height() / 2);
    _chkShowPlayers->select(_editor->view().bPlayers);
    _chkShowPlayers->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFormationSelection::onShowPlayers});

    _btnFill = make<GUI_KQ_Button>(getContainer());
    _btnFill->styleGUIButton()->nIconMargin = 0;
    setUpButton(*_btnFill, {getContainerWidth() - Side - FillWidth, yMiddle - FillHeight / 2, FillWidth, FillHeight},
                {}, {this, &GUIFormationSelection::onFill}, u"fill"_s);
    _btnFill->addIcon(u"icons/jersey_fill.swf"_s, GUI_Enum_Alignment::CENTER);

    const auto caption = makeText(getContainer(), {}, greyText().small(), u"text_fill"_s);
    caption->move(_btnFill->x() - 12 - caption->textWidth(),
                  yMiddle - Footer / 2 + GUIText::calcTextCenteredY(Footer, StyleGUIText::STD_S));
}

void GUIFormationSelection::onLineUpChanged()
{
    const QList<Ref<Data_formation_type>>& types = _editor->types();
    const auto chosen = std::ranges::find_if(types, [this](const Ref<Data_formation_type>& type) {
        return qint64(type->formation_type_id) == _editor->formation().formation_type_id;
    });
    // While the tutorial waits for the player's first choice, no tile is selected.
    if (chosen != types.end() && !_editor->bAwaitsType()) {
        const int nChosen = int(chosen - types.begin());
        for (const Ref<GUITileList>& list : {_overview, _details}) {
            if (!list || list->getSelectedIndex() == nChosen)
                continue;
            list->selectTile(nChosen, GUITileList::Silent);
            list->scrollToSelection();
        }
    }
    showWhetherFills();
    _chkShowPlayers->select(_editor->view().bPlayers);
    // The tutorial lets the player do nothing here but choose a formation.
    if (_editor->bIsGuided())
        _chkShowPlayers->disable();
    else if (!_chkShowPlayers->bEnabled())
        _chkShowPlayers->enable();
}

// Enables the button that fills the line-up, once a formation is chosen. But nobody may be put into the line-up while
// one of the footballers is being sold.
void GUIFormationSelection::showWhetherFills()
{
    const bool bIsSelling = PlayerSales::getInstance()->isSellingAnybody();
    enableIf(_btnFill, !bIsSelling && _overview->getSelectedIndex() >= 0,
             bIsSelling ? GLocale::getLang(u"text_temp_locked"_s) : QString());
}

void GUIFormationSelection::showDetails()
{
    // The tiles with the descriptions are made only now, so that the screen opens sooner.
    if (!_details) {
        _details = buildList<GUIFormationDetailsTile>(2, DetailsTile);
        onLineUpChanged();
    }
    switchView(true);
}

void GUIFormationSelection::switchView(bool bDetails)
{
    const auto show = [](GUITileList* list, GUI_KQ_Button* button, bool bShown) {
        enableIf(button, !bShown);
        if (!list)
            return;
        list->bIsVisible(bShown);
        if (bShown)
            list->scrollToSelection();
    };
    show(_details, _btnDetails, bDetails);
    show(_overview, _btnOverview, !bDetails);
    setTitle(GLocale::getLang(bDetails ? u"label_detailsview"_s : u"label_overview_caps"_s));
}

void GUIFormationSelection::onChoice(const ElementEvent& event)
{
    const auto* list = static_cast<const GUITileList*>(event.element().get());
    const int nIndex = list->getSelectedIndex();
    if (nIndex < 0)
        return;
    // A listener may close this page and let go of it. This reference keeps the object until the function ends.
    const Ref<GUIFormationSelection> held = this;
    _editor->choose(*_editor->types()[nIndex]);
    if (bIsDestroyed())
        return;
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
    Quests::tellDone(u"tutorial_formation_1_task2"_s, this);
}

void GUIFormationSelection::onShowPlayers()
{
    _editor->changeView([&](FormationEditor::View& view) { view.bPlayers = _chkShowPlayers->bIsSelected(); });
}

void GUIFormationSelection::onFill()
{
    // A tap that has only closed a bubble must not change the line-up.
    if (!Pointer::getInstance()->hasClosedBubble())
        dispatchEvent(ElementEvent(FILL, this));
}
