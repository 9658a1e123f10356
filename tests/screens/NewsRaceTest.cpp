// News come while the player does something. On each screen he picks the last of everything; then the server tells all
// that it can tell, first as it is and then with one number changed in each row. What he has picked, typed, opened and
// scrolled to must stay, and a tap must not mean something else than a moment before.

#include "core/events/ElementMouseEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/container/GUISlideShow.h"
#include "core/ui/context/GUITooltip.h"
#include "core/ui/controls/AGUIItemControl.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/GUIInteractiveScrollList.h"
#include "core/ui/controls/GUITabSheetBehavior.h"
#include "core/ui/popup/GUIPopUp.h"
#include "core/ui/window/GUIWindow.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataNews.h"
#include "game/stores/DataStorage.h"
#include "gamehost/Rows.h"
#include "look/controls/GUIAccordionGroup.h"
#include "look/controls/GUITileList.h"
#include "look/controls/GUI_KQ_ScrollableSelector.h"
#include "play/Play.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"

#include <QRegularExpression>

namespace {

// What the player's taps have changed, as texts, by the place in the screen.
using State = std::map<QString, QString>;

// The tables of all rows of which the client wants news. "outdated" is the order to read everything anew.
const QStringList kinds =
    (u"account club v_club_resources league employee trophy_item v_user_event_list v_quest_list player "
     u"youthplayer transferplayer formation_base v_trainingplan_preset_info match booked_match v_torvel1on1 "
     u"building_memory club_building club_building_upgrades arena_building arena_theme v_arena_features "
     u"v_card_stack v_card_deck_booster_amount global_shop_offer v_shop_offer_states mdse_job mdse_rack "
     u"mdse_selling_price lottery_booth_ticket tombola friend_invitation v_config_account v_config_club "
     u"v_config_player v_config_employee v_config_match v_config_torvel v_config_torvel1on1 "
     u"v_config_lottery_booth v_config_youth v_config_mdse outdated"_s)
        .split(u' ');

// Returns where a node is: its class and those of the elements around it.
QString placeIn(const Node* node)
{
    constexpr int Levels = 4;
    QStringList names;
    for (; node && names.size() < Levels; node = node->parent())
        if (as<const GUIElement>(node))
            names.prepend(classIdOf(node).name());
    return names.join(u'>');
}

// What the news bring, in the order in which they come.
enum class Round {
    // The rows as they stand, of which the client may not have all.
    Present,
    // The same rows once more. Not even a tap that has begun is lost by that.
    Repeated,
    // The rows with one number changed in each.
    Changed,
};

struct NewsRaceTest : Play, testing::WithParamInterface<int> {
    // The number of tests that share the screens.
    static constexpr int Parts = 4;

    void SetUp() override
    {
        // From the second day on the header opens an invitation by itself.
        host.rows().row(u"v_config_club"_s).set(u"second_day"_s, false);
        // The host's world stands still: a tick brings nothing but what tell() has chosen.
        host.gateway().on(u"processData tick"_s, [this](const Call&, Answer& answer) {
            for (const auto& [table, row] : std::exchange(_told, {}))
                answer.notify(table, row);
        });
        ASSERT_TRUE(startAndLogIn());
        driver->wait(5);
    }

    // Returns all that the player's taps have changed.
    State look() const
    {
        // The contents of a list may end between two pixels, so a move by less than this is none.
        constexpr double Pixels = 4;
        State state;
        std::map<QString, int> counts;
        const auto note = [&](const Node* node, const QString& what, const QString& value) {
            const QString key = placeIn(node) + u' ' + what;
            state[key + u" #%1"_s.arg(counts[key]++)] = value;
        };
        for (const Ref<Node>& node : parts<Node>()) {
            if (const auto* items = as<AGUIItemControl>(node.get()))
                note(node, u"item"_s, QString::number(items->getSelectedIndex()));
            if (const auto* box = as<GUICheckBox>(node.get()))
                note(node, u"tick"_s, QString::number(box->bIsSelected()));
            if (const auto* grid = as<GUIDataGrid>(node.get()); grid && showsChoice(*grid)) {
                GUIDataGridRow* const row = grid->getSelectedRow();
                note(node, u"row"_s, row ? words(row) : u"none"_s);
                note(node, u"order"_s, u"%1 %2"_s.arg(grid->nSortIndex()).arg(grid->sSortDir()));
            }
            if (const auto* pane = as<GUIBlittedScrollPane>(node.get()))
                note(node, u"scrolled"_s, QString::number(std::lround(pane->getScrollContentY() / Pixels)));
            if (const auto* tabs = as<GUITabSheetBehavior>(node.get()))
                note(node, u"tab"_s, QString::number(tabs->nCurrentTabIndex()));
            if (const auto* slides = as<GUISlideShow>(node.get()))
                note(node, u"slide"_s, QString::number(slides->nCurrentIndex()));
            if (const auto* field = as<GUIInputField>(node.get()))
                note(node, u"typed"_s, field->sText());
            if (const auto* list = as<GUIInteractiveScrollList>(node.get()))
                note(node, u"chosen"_s, QString::number(list->getSelectedIndex()));
            if (const auto* tiles = as<GUITileList>(node.get()))
                note(node, u"tile"_s, QString::number(tiles->getSelectedIndex()));
            if (const auto* list = as<GUI_KQ_ScrollableSelector>(node.get()))
                note(node, u"selected"_s, QString::number(list->nSelectedIndex()));
            if (const auto* group = as<GUIAccordionGroup>(node.get()))
                note(node, u"open"_s, QString::number(group->bIsOpen()));
            if (as<GUIWindow>(node.get()) || as<GUIPopUp>(node.get()) ||
                (as<GUISimpleContextContainer>(node.get()) && !as<GUITooltip>(node.get())))
                note(node, u"window"_s, u"open"_s);
        }
        return state;
    }
    // Whether the list shows which row is chosen. In others a tap leads away, or nowhere.
    static bool showsChoice(const GUIDataGrid& grid)
    {
        const StyleGUIDataGrid& style = *grid.styleGUIDataGrid();
        return style.bIsSelectable && style.styleGUIDataGridRow->colorDescrHighlight.nAlpha > 0;
    }
    // Returns the node's words without numbers, which may change.
    QString words(Node* node) const
    {
        static const QRegularExpression number(u"[\\d.,:%€+-]+"_s);
        constexpr int Most = 4;
        QStringList found;
        for (const Ref<Node>& part : parts<Node>(node))
            if (const QString text = QString(part->shownText()).remove(number).trimmed(); !text.isEmpty())
                found.append(text);
        return found.mid(0, Most).join(u'/');
    }

    // Returns the node that a tap there means.
    static Node* touchedAt(const QPointF& place)
    {
        Node* node = Stage::getInstance()->nodeAt(place);
        while (node && !answersTaps(node))
            node = node->parent();
        // The stage hears all taps, and means none.
        return node && node->parent() ? node : nullptr;
    }
    static bool answersTaps(const Node* node)
    {
        return node->hasEventListener(PointerEvent::CLICK) || node->hasEventListener(PointerEvent::MOUSE_DOWN);
    }
    // Names what a tap there does; a null string where the finger can only move something.
    QString meaningAt(const QPointF& place) const
    {
        Node* const node = touchedAt(place);
        return as<GUIButtonBehavior>(node) || as<GUIDataGridRow>(node) ? placeIn(node) + u' ' + words(node) : QString();
    }
    struct Target {
        QPointF place;
        QString meaning;
        // The innermost node there: a tap that has begun must end on the same one, or it is lost.
        Weak<Node> innermost;
    };
    std::vector<Target> targets() const
    {
        std::vector<Target> found;
        const QRectF stage({}, Stage::getInstance()->size());
        for (const Ref<Node>& node : parts<Node>()) {
            if (!answersTaps(node))
                continue;
            const QPointF place = (node->bounds(nullptr) & stage).center();
            if (touchedAt(place) == node.get())
                found.push_back({place, meaningAt(place), Stage::getInstance()->nodeAt(place)});
        }
        return found;
    }

    // Opens a tab of the screen, if it has any. Returns how many it has.
    int openTab(int nTab)
    {
        const auto sheets = parts<GUITabSheetBehavior>(currentScreen());
        if (sheets.empty())
            return 0;
        const int nTabs = sheets.front()->getNumTabs();
        if (sheets.front()->getTabButton(nTab)->bEnabled())
            sheets.front()->select(nTab);
        driver->wait(1);
        return nTabs;
    }
    // Chooses the last entry of everything on the screen.
    void pick()
    {
        // Chooses in all parts of a class, and gives the screen time to follow.
        const auto each = [this]<class Part>(ClassToken<Part>, const auto& choose) {
            for (const Ref<Part>& part : parts<Part>(currentScreen()))
                if (!part->bIsDestroyed() && part->stage())
                    choose(*part);
            driver->wait(0.3);
        };
        each(classOf<GUISlideShow>(), [](GUISlideShow& slides) { slides.selectSlide(slides.getNumOfSlides() - 1); });
        each(classOf<AGUIItemControl>(), [](AGUIItemControl& items) {
            if (items.getNumOfItems() > 1)
                items.selectItemAt(items.getNumOfItems() - 1);
        });
        each(classOf<GUIInteractiveScrollList>(), [](GUIInteractiveScrollList& list) {
            if (list.getNumTabs() > 1)
                list.select(list.getNumTabs() - 1);
        });
        each(classOf<GUIBlittedScrollPane>(), [](GUIBlittedScrollPane& pane) {
            if (pane.getScrollHeight() > pane.getVisibleHeight())
                pane.scrollVertically(pane.getVisibleHeight() - pane.getScrollHeight());
        });
        each(classOf<GUIDataGrid>(), [](GUIDataGrid& grid) {
            int nLast = grid.getNumOfRows() - 1;
            // The last row may be hidden below the bar that leads to the next page.
            while (nLast > 0 && !grid.getRowAt(nLast)->bIsVisible())
                --nLast;
            if (!showsChoice(grid) || nLast < 1 || grid.getRowAt(nLast)->bRowIsDisabled)
                return;
            grid.selectRow(nLast);
            grid.dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, &grid));
        });
        each(classOf<GUIInputField>(), [](GUIInputField& field) {
            if (field.bEnabled())
                field.setText(u"77"_s);
        });
        driver->wait(1);
    }

    // Returns the rows of a table that belong to the player. Forty of them are enough.
    QList<Value> ownRows(const QString& table)
    {
        constexpr int Most = 40;
        const qint64 club = DataStorage::dataClub()->club_id;
        // The events change as time passes, so those are told that the client has.
        QList<Value> rows =
            table == u"v_user_event_list" ? QList{DataStorage::UserEventList()->oData()} : host.rows().table(table);
        rows.removeIf([&](const Value& row) {
            // A row without the column belongs to everybody.
            const auto is = [&](const QString& column, const Value& value) {
                return !row.has(column) || looselyEqual(row[column], value);
            };
            if (table == u"match")
                return !is(u"club_1_id"_s, club) && !is(u"club_2_id"_s, club);
            if (table == u"league")
                return !is(u"league_id"_s, host.rows().row(u"club.own"_s)[u"league_id"_s]);
            if (table == u"account")
                return !is(u"account_id"_s, DataStorage::dataAccount()->account_id);
            return !is(u"club_id"_s, club);
        });
        return rows.mid(0, Most);
    }
    // Returns the row with one number higher by 1, and another number with each turn.
    Value changed(const Value& row) const
    {
        // These numbers stay: they are ids, times and states. A released youth player, for example, leaves the lists.
        static const QRegularExpression fixed(
            u"(id|_db|stamp|status|^dt_|_dt|type|season|layer|division|_time|counter|avg_strength|released|recruited|"
            "promoted)$|^host_"_s);
        Value changed = row.copyOfMembers();
        QStringList numbers;
        for (const auto& [name, value] : row.members())
            if (value.isNumber() && !name.contains(fixed))
                numbers.append(name);
        if (!numbers.isEmpty()) {
            const QString name = numbers[_nTurn % numbers.size()];
            changed.set(name, row[name].toNumber() + 1);
        }
        return changed;
    }
    // Has the next tick bring the player's rows of a table.
    void tell(const QString& kind, Round news)
    {
        if (kind == u"outdated")
            return host.gateway().outdateAll();
        for (const Value& row : ownRows(kind))
            _told.emplace_back(kind, news == Round::Changed ? changed(row) : row.copyOfMembers());
    }

    // Watches the places while the news arrive. Lists the taps that come to mean something else.
    QStringList changedMeanings(std::vector<Target> targets)
    {
        QStringList faults;
        for (int i = 0; i < 12; ++i) {
            driver->wait(0.1);
            for (Target& target : targets) {
                const QString meaning = meaningAt(target.place);
                if (meaning.isEmpty() || meaning == target.meaning)
                    continue;
                // The client ignores taps on what has come up just now. Only one that it would obey is a fault.
                if (Pointer::getInstance()->reaches(target.place))
                    faults.append(u"a tap on "_s + target.meaning + u" means "_s + meaning);
                target.meaning = meaning;
            }
        }
        return faults;
    }
    // Has news of these tables told. Lists what they take from the player: taps that mean something else then or are
    // lost, and what he had chosen, typed or opened.
    QStringList race(const QStringList& tables, Round news)
    {
        const GUIScreen* const screen = currentScreen();
        const QStringList events = DataStorage::UserEventList()->oData().keys();
        const State before = look();
        const std::vector<Target> taps = targets();
        for (const QString& table : tables)
            tell(table, news);
        NotificationSystem::getInstance()->forceTick();
        QStringList faults = changedMeanings(taps);
        if (currentScreen() != screen)
            return {u"another screen"_s};
        // An event has come by itself meanwhile, which may have changed the screen, too. So this race does not count.
        if (DataStorage::UserEventList()->oData().keys() != events)
            return race(tables, news);
        for (const Target& tap : taps)
            if (news == Round::Repeated && Stage::getInstance()->nodeAt(tap.place) != tap.innermost.get())
                faults.append(u"lost is a tap on "_s + tap.meaning);
        const State after = look();
        for (const auto& [key, value] : before)
            if (const auto now = after.find(key); now == after.end() || now->second != value)
                faults.append(key + u": "_s + value + u" -> "_s + (now == after.end() ? u"gone"_s : now->second));
        return faults;
    }

    // Names the tables whose news alone do harm, too.
    QString guiltyTables(int nTab, Round news)
    {
        QStringList guilty;
        for (const QString& kind : kinds) {
            openTab(nTab);
            pick();
            if (!race({kind}, news).isEmpty())
                guilty.append(kind);
        }
        return guilty.join(u", "_s);
    }

    // Chooses the number that is changed in each row.
    int _nTurn = 0;
    // What the next tick tells: rows and their tables.
    std::vector<std::pair<QString, Value>> _told;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, NewsRaceTest, testing::Range(0, NewsRaceTest::Parts));

TEST_P(NewsRaceTest, LeavesAllAsThePlayerHasIt)
{
    int nScreen = 0;
    for (const ScreenClass& screen : screensOfTheGame()) {
        if (nScreen++ % Parts != GetParam())
            continue;
        SCOPED_TRACE(UtilsViewScreen::getContext(screen).toStdString());
        open(screen);
        // A screen without tabs is looked at once.
        int nTabs = 1;
        for (int nTab = 0; nTab < nTabs; ++nTab) {
            for (const Round news : {Round::Present, Round::Repeated, Round::Changed}) {
                ++_nTurn;
                nTabs = std::max(nTabs, openTab(nTab));
                pick();
                const QStringList faults = race(kinds, news);
                if (!faults.isEmpty())
                    ADD_FAILURE() << "tab " << nTab << ", after news of " << qPrintable(guiltyTables(nTab, news))
                                  << (news == Round::Changed ? " with other numbers:\n" : ":\n")
                                  << qPrintable(faults.join(u'\n'));
            }
        }
    }
}
