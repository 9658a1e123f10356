#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/tabsheet/GUITabSheetButton.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "elements/cards/CardMasks.h"
#include "frame/ViewScreenController.h"
#include "look/panels/GUIRegisterContainer.h"
#include "play/Play.h"
#include "screens/Legibility.h"
#include "screens/Rarities.h"

#include <QDir>
#include <QPainter>
#include <QSet>

// Takes pictures of every screen and of the windows that its buttons open, on one sheet for each view: one look shows
// what is cut, overlaps or lacks its text.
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

// How the screens are looked at.
struct Reading {
    QString name;
    QSize screen;
    bool hasLongTexts = false;
    QString language = u"en_US"_s;
};

struct PictureSheetsTest : Play, testing::WithParamInterface<Reading> {
    PictureSheetsTest() : Play(GetParam().screen)
    {
        host.rows().row(u"account.own"_s).set(u"lcode"_s, GetParam().language);
    }

    // Adds the picture of what is on view. Fails for each text that is not meant for players, such as a key, or that is
    // cut or covered.
    void add(const QString& caption, Sheet& sheet)
    {
        for (const QString& fault : rawTexts(*driver))
            ADD_FAILURE() << qPrintable(caption) << ": " << qPrintable(fault);
        sheet.add(caption, driver->picture());
        // The screens are laid out for the English texts, so only longer ones may lack room.
        if (!GetParam().hasLongTexts && GetParam().language == u"en_US")
            return;
        for (const QString& fault : illegibleTexts(*driver))
            ADD_FAILURE() << qPrintable(caption) << ": " << qPrintable(fault);
    }
    // Returns the window or bubble that lies in front; nullptr if there is none.
    Ref<GUIElement> inFront() const
    {
        if (const auto bubbles = parts<GUISimpleContextContainer>(); !bubbles.empty())
            return bubbles.back();
        const auto windows = parts<GUIWindow>();
        return windows.empty() ? nullptr : Ref<GUIElement>(windows.back());
    }
    void closeAll()
    {
        for (const Ref<GUIWindow>& window : parts<GUIWindow>())
            window->destroy();
        for (const auto& bubble : parts<GUISimpleContextContainer>())
            bubble->destroy();
    }
    // Expects an element of this class, and takes a picture of it.
    void take(const QString& name, Sheet& sheet)
    {
        driver->wait(1);
        EXPECT_TRUE(std::ranges::any_of(parts<GUIElement>(), [&](const Ref<GUIElement>& element) {
            return classIdOf(element.get()).name() == name;
        })) << qPrintable(name);
        add(name, sheet);
        closeAll();
    }
    // Takes a picture of each tab but the first one, whose picture is that of the screen.
    void takeTabs(const ScreenClass& screen, Sheet& sheet)
    {
        for (std::size_t i = 1; i < parts<GUITabSheetButton>(currentScreen()).size(); ++i) {
            driver->tap(parts<GUITabSheetButton>(currentScreen())[i].get());
            driver->wait(0.5);
            add(u"%1, tab %2"_s.arg(UtilsViewScreen::getScreenIdentifier(screen)).arg(i + 1), sheet);
            closeAll();
        }
    }
    // Taps all buttons of the screen, and takes a picture of each window or bubble that no other button has opened.
    void takeWhatOpens(const ScreenClass& screen, Sheet& sheet)
    {
        const std::size_t buttons = parts<GUIButton>(open(screen)).size();
        for (std::size_t i = 0; i < buttons; ++i) {
            const auto shown = parts<GUIButton>(currentScreen());
            if (i >= shown.size())
                break;
            driver->tap(shown[i].get());
            driver->wait(0.5);
            const Ref<GUIElement> front = inFront();
            if (const QString name = classIdOf(front.get()).name(); !name.isEmpty() && !_known.contains(name)) {
                _known.insert(name);
                add(UtilsViewScreen::getScreenIdentifier(screen) + u": "_s + name, sheet);
            }
            closeAll();
            if (front || classIdOf(currentScreen()) != screen)
                open(screen);
        }
    }

private:
    // The classes of the windows and bubbles that have their picture.
    QSet<QString> _known;
};

} // namespace

INSTANTIATE_TEST_SUITE_P(Screens, PictureSheetsTest,
                         testing::Values(Reading{.name = u"1024"_s, .screen = {1024, 768}},
                                         Reading{.name = u"2400"_s, .screen = {2400, 1080}},
                                         Reading{.name = u"long"_s, .screen = {1280, 720}, .hasLongTexts = true},
                                         Reading{.name = u"german"_s, .screen = {1280, 720}, .language = u"de_DE"_s}),
                         [](const auto& test) { return test.param.name.toStdString(); });

TEST_P(PictureSheetsTest, ShowEveryScreen)
{
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    if (GetParam().hasLongTexts)
        lengthenTexts();
    for (const UtilsViewScreen::Entry& view : UtilsViewScreen::getViews()) {
        Sheet sheet;
        for (const ScreenClass& screen : view.screens) {
            const QString name = UtilsViewScreen::getContext(screen);
            SCOPED_TRACE(name.toStdString());
            EXPECT_EQ(classIdOf(open(screen)), screen);
            add(name, sheet);
            takeTabs(screen, sheet);
            takeWhatOpens(screen, sheet);
        }
        if (!view.screens.isEmpty())
            sheet.save(u"sheet-%1-%2"_s.arg(UtilsViewScreen::getViewIdentifier(view.view), GetParam().name));
    }
}

TEST_P(PictureSheetsTest, ShowWhatFewPlayersMeet)
{
    addRarities(host);
    start();
    ASSERT_TRUE(arrivesAt(u"login"_s));
    if (GetParam().hasLongTexts)
        lengthenTexts();
    ASSERT_TRUE(logIn());
    Sheet sheet;
    take(u"GUIWindowDailyLoginReward"_s, sheet);

    // A quest of the tutorial, the button in its window, and the window to which that leads.
    struct Step {
        QString quest, button, window;
    };
    for (const auto& [quest, button, window] :
         {Step{u"tutorial_email"_s, u"label_enter_caps"_s, u"GUIWindowEmailRegistration"_s},
          Step{u"tutorial_email_check"_s, u"label_ack_caps"_s, u"GUIWindowEmailValidation"_s},
          Step{u"tutorial_managername"_s, u"label_entername_caps"_s, u"GUIWindowQuestManagerName"_s}}) {
        tap(quest);
        tap(GLocale::getLang(button));
        take(window, sheet);
    }

    for (const QString& mask : {u"scouting"_s, u"halftime"_s, u"training"_s, u"squad"_s, u"condition"_s, u"talent"_s,
                                u"nickname"_s, u"contract"_s, u"training_focus"_s}) {
        CardMasks::current().triggerMask(mask);
        driver->wait(1);
        const Ref<GUIRegisterContainer> tabs = parts<GUIRegisterContainer>(parts<GUIWindow>().back()).front();
        for (int i = 0; i < tabs->getNumTabs(); ++i) {
            tabs->select(i);
            driver->wait(0.5);
            add(u"%1, tab %2"_s.arg(mask).arg(i + 1), sheet);
        }
        closeAll();
    }

    open(UtilsViewScreen::getScreenClass(u"career"_s, u"tombola"_s));
    for (const QString& window : {u"GUIWindowTombolaPrizeUpvaluation"_s, u"GUIWindowTombolaPrizeLoanPlayer"_s}) {
        tap(GLocale::getLang(u"label_collect_caps"_s));
        take(window, sheet);
    }

    open(UtilsViewScreen::getScreenClass(u"torvel1on1"_s, u"challenges"_s));
    tap(u"choose_cup"_s);
    tap(u"round1"_s);
    take(u"GUIContext1on1PreviousMatch"_s, sheet);

    visit(clubOfTopManager(host), UtilsViewScreen::getScreenClass(u"opponent"_s, u"opponentSocial"_s));
    driver->wait(2);
    tap(u"oneOnOne"_s);
    take(u"GUIContextTopmanagerClubSelector"_s, sheet);
    sheet.save(u"sheet-rarities-"_s + GetParam().name);
}
