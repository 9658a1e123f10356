#include "views/youth/screens/youthScouting/GUIYouthScoutingExploreContainer.h"

#include "core/events/ElementEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/cardMask/CardPlay.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/calls/YouthScouting.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataConfig.h"
#include "game/records/DataYouth.h"
#include "game/rules/Mapping.h"
#include "game/rules/Rules.h"
#include "look/controls/GUI_KQ_ViewStepper.h"
#include "look/panels/GUIInfoContainer.h"
#include "views/youth/screens/youthScouting/GUIYouthScoutingPlayerWidget.h"

#include <ranges>
#include <span>

namespace {

constexpr double Margin = 12;
constexpr bool Settled = true;

// Whether the scouts' suggestions have been read, and the rules of the academy.
bool isLoaded() { return bool(YouthScouting::getInstance()->config()); }

// A position beside the colour of its jerseys.
class GUIYouthScoutingPositionSelectorElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const QString& sPosition)
    {
        constexpr double Gap = 6, PanelHeight = 26;
        const auto player = make<Data_youthplayer>();
        player->position = sPosition;
        const auto jersey = make<GUIJersey>(this);
        jersey->setSize(Unset, _height - 2 * Gap);
        jersey->move(4 * Gap, Gap);
        jersey->setData(player);
        jersey->txtNumber()->setText();
        const auto panel = make<GUI_KQ_Content>(this);
        panel->styleGUIContent()->rounding.setAll(1);
        panel->setSize(std::floor(_width * 2 / 3) - 36, PanelHeight);
        panel->move(std::floor(_width / 3) + 12, (_height - PanelHeight) / 2, Rounded);
        makeText(panel->getContainer(), {0, 0, panel->width(), PanelHeight}, greyText().center())
            ->setText(Mapping::mapPlayerPositionToPositionLabel(sPosition));
    }

protected:
    // There is nothing to build before setData() knows the position.
    void build() override {}
};

// Brings back scouted youth players who have lost their places: the player wanted to send them away, and the server has
// refused. They get the places of those who are not scouted yet, from the last place on.
void bringBackScouted(QList<Ref<Data_youthplayer>>& waiting, std::span<Ref<Data_youthplayer>> places)
{
    const auto isScouted = [](const Ref<Data_youthplayer>& player) { return player->scouted > 0; };
    for (auto place = places.rbegin(); place != places.rend(); ++place) {
        const auto back = std::ranges::find_if(waiting, isScouted);
        if (back == waiting.end())
            return;
        if (!*place || isScouted(*place))
            continue;
        *place = *back;
        waiting.erase(back);
    }
}

} // namespace

void GUIYouthScoutingExploreContainer::build()
{
    constexpr double Text = 27, BelowText = 10;
    GUI_KQ_Container::build();
    setTitle(GLocale::getLang(u"label_scouting"_s));
    makeText(getContainer(), {Margin, Margin, getContainerWidth() - 2 * Margin, Text}, noteText(),
             u"text_scoutinginfo"_s)
        ->fitInto(Text);
    buildPositions(Margin + Text + BelowText);
    buildSuggestions(_position->y() + _position->height() + Margin);
    YouthScouting& scouting = *YouthScouting::getInstance();
    scouting.addEventListener(YouthScouting::LOADED, {this, &GUIYouthScoutingExploreContainer::onLoaded});
    scouting.addEventListener(YouthScouting::CHANGED, {this, &GUIYouthScoutingExploreContainer::onChanged});
    // Scouting may be switched off meanwhile, and the club may change its shirts.
    for (const Literal& sNews : {GameNotificationEventDisabledViews::TYPE, GameNotificationEventClub::TYPE})
        NotificationSystem::getInstance()->addEventListener(sNews,
                                                            {this, &GUIYouthScoutingExploreContainer::onChanged});
    for (const Literal& sPlay : {CardPlay::BEGUN, CardPlay::ENDED})
        CardPlay::all()->addEventListener(sPlay, {this, &GUIYouthScoutingExploreContainer::onCardPlay});
}

GUIElement* GUIYouthScoutingExploreContainer::positions() const { return _position; }
GUIElement* GUIYouthScoutingExploreContainer::suggestions() const { return _suggestions; }

void GUIYouthScoutingExploreContainer::buildPositions(double y)
{
    constexpr double Side = 10, Height = 110, StepperHeight = 70;
    _position = make<GUIInfoContainer>(getContainer());
    _position->setSize(getContainerWidth() - 2 * Margin, Height);
    _position->move(Margin, y);
    _position->setLocaTitle(u"label_positionselect"_s);
    _positions = make<GUI_KQ_ViewStepper>(_position->getContainer());
    _positions->setSize(_position->getContainerWidth() - 2 * Side, StepperHeight);
    _positions->move(Side, 8);
    for (const Literal& sPosition :
         {Rules::POSITION_DEF, Rules::POSITION_MID, Rules::POSITION_WNG, Rules::POSITION_OFF, Rules::POSITION_KEP}) {
        _positions->addItem(make<ItemDataView>(classOf<GUIYouthScoutingPositionSelectorElement>(), sPosition));
        as<GUIYouthScoutingPositionSelectorElement>(_positions->getViewAt(_positions->getNumOfItems() - 1))
            ->setData(sPosition);
    }
    _positions->selectItemAt(0);
    _positions->hide();
    _positions->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIYouthScoutingExploreContainer::onPosition});
}

void GUIYouthScoutingExploreContainer::buildSuggestions(double y)
{
    constexpr double Gap = 6, TitleHeight = 24, Height = 328;
    _suggestions = make<GUIInfoContainer>(getContainer());
    _suggestions->setSize(getContainerWidth() - 2 * Margin, Height);
    _suggestions->move(Margin, y);
    _suggestions->setLocaTitle(u"label_scoutplayer"_s);
    _txtCounter =
        makeText(_suggestions, {Gap, 0, _suggestions->width() - 2 * Gap, TitleHeight}, whiteText().small().right());
    const double w = _suggestions->getContainerWidth() - 2 * Gap;
    const double h = std::floor((_suggestions->getContainerHeight() - Gap) / NUMBER_OF_WIDGETS) - Gap;
    for (int i = 0; i < NUMBER_OF_WIDGETS; ++i) {
        const auto widget = make<GUIYouthScoutingPlayerWidget>(_suggestions->getContainer());
        widget->setSize(w, h);
        widget->move(Gap, Gap + i * (h + Gap));
        widget->hide();
        widget->addEventListener(
            GUIYouthScoutingPlayerWidget::PROMOTE,
            {this, [this, widget = widget.get()] { dispatchEvent(GameDataEvent(PROMOTE, widget->dataPlayer())); }});
        _widgets[i] = widget;
    }
    _txtNobody = makePageText(_suggestions->getContainer(), _suggestions->getContainerWidth(),
                              _suggestions->getContainerHeight());
    _txtNobody->hide();
}

QString GUIYouthScoutingExploreContainer::sPosition() const
{
    return _positions->getSelectedItem()->oItemData().toText();
}

void GUIYouthScoutingExploreContainer::onPosition()
{
    if (isLoaded())
        showFirst();
    dispatchEvent(Event(POSITION));
}

void GUIYouthScoutingExploreContainer::showFirst()
{
    const QList<Ref<Data_youthplayer>> players = YouthScouting::getInstance()->suggested(sPosition());
    for (int i = 0; i < NUMBER_OF_WIDGETS; ++i)
        _widgets[i]->setData(players.value(i), Settled);
    showCounter();
}

void GUIYouthScoutingExploreContainer::onLoaded()
{
    _positions->show();
    update(Settled);
}

void GUIYouthScoutingExploreContainer::onChanged()
{
    if (isLoaded())
        update(!Settled);
}

void GUIYouthScoutingExploreContainer::update(bool bIsSettled)
{
    QList<Ref<Data_youthplayer>> players = YouthScouting::getInstance()->suggested(sPosition());
    std::array<Ref<Data_youthplayer>, NUMBER_OF_WIDGETS> shown;
    for (int i = 0; i < NUMBER_OF_WIDGETS; ++i) {
        const Ref<Data_youthplayer>& before = _widgets[i]->dataPlayer();
        const auto now =
            std::ranges::find(players, before ? before->youthplayer_id : 0, &Data_youthplayer::youthplayer_id);
        if (now == players.end())
            continue;
        shown[i] = *now;
        players.erase(now);
    }
    const bool bHasRoomForAll = players.size() <= std::ranges::count(shown, Ref<Data_youthplayer>());
    if (!bHasRoomForAll)
        bringBackScouted(players, shown);
    for (int i = 0; i < NUMBER_OF_WIDGETS; ++i) {
        if (!shown[i] && !players.isEmpty())
            shown[i] = players.takeFirst();
        _widgets[i]->setData(shown[i], bIsSettled);
    }
    showCounter();
}

// Shows how often the scouts have looked at somebody today. A card that is being played for them counts already, and
// nothing else can be done until its answer comes.
void GUIYouthScoutingExploreContainer::showCounter()
{
    const YouthScouting& scouting = *YouthScouting::getInstance();
    const Data_v_config_youth& rules = *scouting.config();
    const Value oPlay = CardPlay::onItsWay(u"youthplayer"_s);
    // The news of the footballer may come before the answer to the card.
    const bool bIsCardOnItsWay = !oPlay.isNone() && !scouting.bIsScouted(oPlay[u"youthplayerId"_s].toUInt());
    for (const Ref<GUIYouthScoutingPlayerWidget>& widget : _widgets)
        widget->bIsCardOnItsWay(bIsCardOnItsWay);
    _txtCounter->setLocaText(u"label_scouted"_s,
                             Value::record({{u"0"_s, rules.youth_scoutings_today + int(bIsCardOnItsWay)},
                                            {u"1"_s, rules.youth_scoutings_max}}));
    _txtNobody->setLocaText(rules.youth_scoutings_max > 0 ? u"text_info_nodata"_s : u"text_scouting_noacademy"_s);
    _txtNobody->bIsVisible(std::ranges::none_of(_widgets, [](const auto& widget) { return widget->dataPlayer(); }));
}

void GUIYouthScoutingExploreContainer::onCardPlay()
{
    if (isLoaded())
        showCounter();
}
