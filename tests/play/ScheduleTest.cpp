#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "datas/DataMatch.h"
#include "gamehost/Rows.h"
#include "gamehost/world/World.h"
#include "play/Play.h"
#include "views/games/screens/schedule/GUIScreenSchedule.h"

namespace {

class ScheduleTest : public Play {
protected:
    explicit ScheduleTest(const QSize& size = {1024, 768}) : Play(size) {}

    void openAt(const QString& row)
    {
        open<GUIScreenSchedule>(Value::record({{u"match_id"_s, host.rows().row(row)[u"match_id"_s]}}));
        driver->wait(2);
    }
    void tap(const QString& text)
    {
        driver->tap(text);
        driver->wait(1);
    }
};

class WideScheduleTest : public ScheduleTest {
protected:
    WideScheduleTest() : ScheduleTest({2400, 1080}) {}
};

} // namespace

TEST_F(ScheduleTest, ReportsAMatch)
{
    openAt(u"match.last"_s);
    shot(u"schedule"_s);
    tap(u"LINE-UP"_s);
    shot(u"schedule-lineup"_s);
    tap(u"Grades"_s);
    tap(u"Control"_s);
    shot(u"schedule-lineup-figures"_s);
}

TEST_F(WideScheduleTest, Opens)
{
    openAt(u"match.next"_s);
    shot(u"schedule-2400"_s);
    tap(u"LINE-UP"_s);
    tap(u"Coach"_s);
    shot(u"schedule-lineup-2400"_s);
}
