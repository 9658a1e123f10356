#include "core/ui/controls/GUIImage.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "elements/player/portrait/GUIPlayerPortrait.h"
#include "gamehost/Rows.h"
#include "play/Play.h"
#include "support/LargeIds.h"
#include "views/club/screens/employees/GUIScreenEmployees.h"

// A club of ten years. It has hundreds or thousands of everything, ids beyond 2^31, and many of those it has known are
// gone.
namespace {

// Returns the number of nodes that have been made within this one, seen or not.
int countNodes(const Node* node)
{
    const auto* parent = as<const Sprite>(node);
    int nodes = 1;
    for (int i = 0; parent && i < parent->numChildren(); ++i)
        nodes += countNodes(parent->childAt(i));
    return nodes;
}

// Takes their names and crests from those who are gone: every third of those whom a list names.
void loseSome(Value rows)
{
    static const QStringList columns{u"dataAvatar"_s,         u"buddy_alias"_s,     u"buddy_clubname"_s,
                                     u"club_1_name"_s,        u"club_2_name"_s,     u"v_club_1_name_full"_s,
                                     u"v_club_2_name_full"_s, u"account_2_alias"_s, u"v_player"_s,
                                     u"v_pic_url"_s,          u"v_fa_alias"_s,      u"bidder_clubname"_s};
    int place = 0;
    for (const auto& [name, row] : rows.members())
        if (row.isRecord() && ++place % 3 == 0)
            for (const QString& column : columns)
                if (row.has(column))
                    Value(row).set(column, nullptr);
}

// Gives all people this picture.
void setPortraits(Value rows, const Value& picture)
{
    for (const Value& item : rows.items())
        setPortraits(item, picture);
    for (const auto& [column, value] : rows.members()) {
        if (value.isRecord() || value.isList())
            setPortraits(value, picture);
        else if (column == u"v_pic_url")
            rows.set(column, picture);
    }
}

struct OldClubTest : Play {
    // Adds copies of a table's rows until it has that many, each a few hours older than the one before.
    void age(const QString& table, int rows)
    {
        const QList<Value> known = host.rows().table(table);
        for (int i = int(known.size()); !known.isEmpty() && i < rows; ++i) {
            Value row = known[i % known.size()].copyOfMembers();
            row.remove(table + u"_id"_s);
            for (const QString& time : {u"stamp"_s, u"timestamp"_s, u"creation_stamp"_s, u"active_stamp"_s})
                if (row.has(time))
                    row.set(time, row[time].toNumber() - i * 6 * 3600.0);
            host.rows().add(table, row);
        }
    }
    void ageClub()
    {
        for (const QString& table :
             {u"trophy_item"_s, u"buddylist"_s, u"friend_invitation"_s, u"v_card_deck_booster"_s})
            age(table, 400);
        for (const QString& table : {u"private_message"_s, u"transfer_history"_s, u"income_cashbook"_s,
                                     u"v_shop_orderings"_s, u"club_user_event_history"_s, u"press_release"_s})
            age(table, 3000);
        serveLargeIds(host);
        host.alter([account = host.rows().row(u"account.own"_s)[u"account_id"_s]](const QString&, Value& answer) {
            loseSome(answer[u"payload"_s]);
            enlargeIds(answer[u"payload"_s], account);
        });
    }
    // Returns how many portraits of a class are shown, and how many of them have a picture with such a name.
    template <class Portrait>
    std::pair<int, int> count(const QString& picture) const
    {
        const auto portraits = parts<Portrait>();
        return {int(portraits.size()), int(std::ranges::count_if(portraits, [&](const auto& portrait) {
                    return std::ranges::any_of(parts<GUIImage>(portrait), [&](const auto& image) {
                        return image->sImage().contains(picture) && image->spImage();
                    });
                }))};
    }
    // Opens every screen, and returns how many nodes each has made.
    std::map<QString, int> openAll(const QString& club)
    {
        std::map<QString, int> nodes;
        for (const ScreenClass& screen : screensOfTheGame()) {
            const QString name = UtilsViewScreen::getContext(screen);
            SCOPED_TRACE(name.toStdString());
            open(screen);
            nodes[name] = countNodes(currentScreen());
            driver->shot(club + u'-' + name);
        }
        return nodes;
    }
};

} // namespace

TEST_F(OldClubTest, OpensEachScreenWithNoMoreWorkThanAYoungOne)
{
    ASSERT_TRUE(startAndLogIn());
    const std::map<QString, int> young = openAll(u"young"_s);
    ageClub();
    restart();
    ASSERT_TRUE(isIn());
    // A list that was empty may have its first rows by now, and while nothing moves it makes some more of them ready. A new
    // screen with many cells in a row may need a higher number than this.
    constexpr double More = 1.5, FirstRows = 400;
    for (const auto& [screen, nodes] : openAll(u"old"_s))
        EXPECT_LT(nodes, young.at(screen) * More + FirstRows) << qPrintable(screen);
}

TEST_F(OldClubTest, NobodyIsWithoutAHeadBecauseHisPictureIsGone)
{
    Value picture = nullptr;
    host.alter([&](const QString&, Value& answer) { setPortraits(answer[u"payload"_s], picture); });
    ASSERT_TRUE(startAndLogIn());
    const auto expectFaces = [&] {
        const auto [footballers, faces] = count<GUIPlayerPortrait>(u"players_face"_s);
        EXPECT_GT(footballers, 0);
        EXPECT_EQ(faces, footballers);
    };
    expectFaces();
    open<GUIScreenEmployees>();
    const auto [staff, pictures] = count<GUIEmployeePortrait>(u"staff_"_s);
    EXPECT_GT(staff, 0);
    EXPECT_EQ(pictures, staff);
    // The row names a picture that the server has no longer.
    picture = QString(host.address() + u"game/gfx/players/small/gone.svg"_s);
    restart();
    ASSERT_TRUE(isIn());
    driver->wait(1);
    driver->shot(u"old-portraits"_s);
    expectFaces();
}
