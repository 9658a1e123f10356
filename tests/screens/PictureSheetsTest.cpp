#include "core/ui/controls/GUIButton.h"
#include "core/ui/window/GUIWindow.h"
#include "frame/ViewScreenController.h"
#include "play/Play.h"

#include <QDir>
#include <QPainter>
#include <QSet>

// Every screen with the windows that its buttons open, one sheet a view: one look shows what is cut, overlaps or lacks its text.
namespace {

class Sheet {
public:
    void add(const QString& caption, const QImage& picture)
    {
        constexpr int Widest = 1200;
        _pictures.append({caption, picture.scaledToWidth(std::min(Widest, picture.width()), Qt::SmoothTransformation)});
    }
    void save(const QString& name) const
    {
        constexpr int Columns = 2, Caption = 20, Gap = 8;
        const QSize cell = _pictures.first().second.size() + QSize(Gap, Caption + Gap);
        const int rows = (int(_pictures.size()) + Columns - 1) / Columns;
        QImage sheet(cell.width() * Columns, cell.height() * rows, QImage::Format_RGB32);
        sheet.fill(Qt::white);
        QPainter painter(&sheet);
        for (int i = 0; i < int(_pictures.size()); ++i) {
            const QPoint place(i % Columns * cell.width(), i / Columns * cell.height());
            painter.drawText(place + QPoint(0, Caption - 5), _pictures[i].first);
            painter.drawImage(place + QPoint(0, Caption), _pictures[i].second);
        }
        const QDir shots(qEnvironmentVariable("KQ_SHOTS"));
        shots.mkpath(u"."_s);
        EXPECT_TRUE(sheet.save(shots.filePath(name + u".png"_s)));
    }

private:
    QList<std::pair<QString, QImage>> _pictures;
};

struct PictureSheetsTest : Play, testing::WithParamInterface<QSize> {
    PictureSheetsTest() : Play(GetParam()) {}

    void takeWindows(const ScreenClass& screen, Sheet& sheet)
    {
        QSet<QString> known;
        const std::size_t buttons = driver->parts<GUIButton>(open(screen)).size();
        for (std::size_t i = 0; i < buttons; ++i) {
            const auto shown = driver->parts<GUIButton>(currentScreen());
            if (i >= shown.size())
                break;
            driver->tap(shown[i].get());
            driver->wait(0.5);
            const auto windows = driver->parts<GUIWindow>();
            if (!windows.empty() && !known.contains(classIdOf(windows.back()).name())) {
                known.insert(classIdOf(windows.back()).name());
                sheet.add(UtilsViewScreen::getScreenIdentifier(screen) + u": "_s + classIdOf(windows.back()).name(),
                          driver->picture());
            }
            for (const Ref<GUIWindow>& window : windows)
                window->destroy();
            if (!windows.empty() || classIdOf(currentScreen()) != screen)
                open(screen);
        }
    }
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, PictureSheetsTest, testing::Values(QSize(1024, 768), QSize(2400, 1080)),
                         [](const auto& test) { return std::to_string(test.param.width()); });

TEST_P(PictureSheetsTest, ShowEveryScreen)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    for (const UtilsViewScreen::Entry& view : UtilsViewScreen::getViews()) {
        Sheet sheet;
        for (const ScreenClass& screen : view.screens) {
            const QString name = UtilsViewScreen::getContext(screen);
            SCOPED_TRACE(name.toStdString());
            EXPECT_EQ(classIdOf(open(screen)), screen);
            EXPECT_FALSE(driver->sees(u"!!"_s));
            sheet.add(name, driver->picture());
            takeWindows(screen, sheet);
        }
        if (!view.screens.isEmpty())
            sheet.save(u"sheet-%1-%2"_s.arg(UtilsViewScreen::getViewIdentifier(view.view)).arg(GetParam().width()));
    }
}
