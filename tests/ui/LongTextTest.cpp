/*
 * Fills the game's buttons, tabs, panels, grid and spinner with the texts of one language and
 * takes a picture of them all. It holds no expectations: the picture is the result, and a person
 * has to look whether texts are cut off or run the wrong way. The fixture sets look and text
 * direction before the test makes its controls, and the language comes in as the test's parameter.
 */
#include "core/ui/controls/datagrid/GUIDataGridCell_IconText.h"
#include "look/controls/GUIAccordionTabSheet.h"
#include "look/controls/GUIScrollableTabSheet.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/GameLook.h"
#include "look/panels/GUISlideShowContainer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_TabSheet.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

// One parameter of the suite. The test reads the first three texts by index and the last one as
// the long one, so a list needs at least three. The name goes into both the picture's name and the
// test's name, so it has to differ between languages.
struct Language {
    const char* name;
    const char* direction;
    // The last text is longer than most places.
    QStringList texts;
};

} // namespace

// Shows the controls of the game with texts of a language that needs more room than English, and of one that runs the
// other way.
class LongTextTest : public testing::TestWithParam<Language> {
protected:
    // The direction is static, so each language sets its own, left to right included. Otherwise
    // one run would inherit it from the run before. It has to be set here, before the test body
    // makes controls that lay out their texts by it.
    LongTextTest()
    {
        initGameLook();
        Style::TEXT_DIRECTION(QString::fromLatin1(GetParam().direction));
    }

    // A reference is enough, since googletest keeps the parameter alive for longer than the
    // fixture.
    const QStringList& texts = GetParam().texts;
    Gallery gallery{0xF0F0F0};
};

TEST_P(LongTextTest, Pictures)
{
    const QString& sLong = texts.back();
    // Controls made with BuildAtOnce can take their label straight away, without a setSize() here.
    // Those made without it, like the value bar below, first get their style and then their size.
    for (const QString& sText : texts)
        make<GUI_KQ_Button>(gallery.place(u"button"_s, 140, 32), BuildAtOnce)->setLabel(sText);
    const auto iconed = make<GUI_KQ_Button>(gallery.place(u"with an icon"_s, 140, 32), BuildAtOnce);
    iconed->setLabel(texts[1]);
    iconed->addIcon(u"icons/feet.swf"_s, GUI_Enum_Alignment::CENTER);
    for (const QString& sText : {texts[1], sLong})
        make<GUI_KQ_CheckBox>(gallery.place(u"check box"_s, 200, 20), BuildAtOnce)->setLabel(sText);
    for (const QString& sText : {texts[1], sLong})
        make<GUI_KQ_Stepper>(gallery.place(u"stepper"_s, 140, 20), BuildAtOnce)->addItem(make<ItemDataLabel>(sText));
    const auto bar = make<GUI_KQ_ValueBar>(gallery.place(u"value"_s, 200, 14));
    bar->styleGUIValueBar()->bShowPercentLabel = true;
    bar->setSize();
    bar->setValue(62);

    const auto tabs = make<GUI_KQ_TabSheet>(gallery.place(u"tabs"_s, 400, 40));
    const auto paged = make<GUIScrollableTabSheet>(gallery.place(u"tabs on pages"_s, 300, 40));
    const auto steps = make<GUIAccordionTabSheet>(gallery.place(u"steps"_s, 400, 40));
    // The three sheets are of different classes, so the list names their common base; it could not
    // be deduced from the braces.
    for (GUITabSheet* const sheet : std::initializer_list<GUITabSheet*>{tabs, paged, steps}) {
        // The number of tabs is given before the size and the tabs themselves. With the four texts
        // of either language it is 4.
        sheet->styleGUITabSheetBehavior()->numTabs = int(texts.size());
        sheet->setSize(sheet == paged ? 300 : 400, 40);
        for (const QString& sText : texts)
            sheet->addTab(sText);
        // Selects the last tab, here index 3, so the longest text is shown in its selected state.
        // AtOnce spares the picture a change that is still going on.
        sheet->select(int(texts.size()) - 1, GUITabSheet::AtOnce);
    }

    for (const QString& sText : texts) {
        const auto panel = make<GUI_KQ_Container>(gallery.place(u"panel"_s, 200, 50));
        panel->setSize(200, 50);
        panel->setTitle(sText);
    }
    const auto slides = make<GUISlideShowContainer>(gallery.place(u"slides"_s, 200, 100));
    slides->setSize(200, 100);
    slides->setTitle(texts[1]);

    const auto grid = make<GUI_KQ_DataGrid>(gallery.place(u"list"_s, 460, 140));
    grid->styleGUIDataGrid()->bHeaderShown = grid->styleGUIDataGrid()->bHasScrollPane = true;
    grid->setSize(460, 140);
    // The shares of the four columns add up to 1: 0.3 + 0.3 + 0.25 + 0.15. The longest text is the
    // header of a column with less than a third of the width.
    grid->addColumn(u"name"_s, 0.3, classOf<GUIDataGridCell_TextBold>(), {.sLabel = texts[0]});
    grid->addColumn(u"text"_s, 0.3, classOf<GUIDataGridCell_Text>(), {.sLabel = sLong});
    grid->addColumn(u"icon"_s, 0.25, classOf<GUIDataGridCell_IconText>(), {.sLabel = texts[1]});
    grid->addColumn(u"money"_s, 0.15, classOf<GUIDataGridCell_Currency>(), {.sLabel = texts[2]});
    // Eight rows go through the four texts twice. The money runs from -2,469,134 in the first row
    // through 0 in the third to 6,172,835 in the last, so negative, empty and long amounts are all
    // in the picture.
    for (int i = 0; i < 8; ++i) {
        const QString& sText = texts[i % texts.size()];
        grid->addRow(Value::record({{u"name"_s, sText},
                                    {u"text"_s, sText},
                                    {u"icon"_s, CellIconText{.sText = sText, .sUrl = u"icons/feet.swf"_s}},
                                    {u"money"_s, 1'234'567 * (i - 2)}}));
    }
    grid->selectRow(1);
    const auto spinner = make<GUI_KQ_Spinner>(gallery.place(u"spinner"_s, 200, 130));
    spinner->setSize(200, 130);
    spinner->addItemColumn(u"name"_s);
    for (const QString& sText : texts)
        spinner->addItem(make<ItemData>(Value::record({{u"name"_s, sText}})));

    // Lets the controls come to rest before the picture is taken.
    gallery.driver.wait(1);
    gallery.shot(u"texts, "_s + QString::fromLatin1(GetParam().name));
}

INSTANTIATE_TEST_SUITE_P(Languages, LongTextTest,
                         testing::Values(Language{"long",
                                                  "ltr",
                                                  {u"Verträge"_s, u"Aufstellung speichern"_s, u"Gehalt"_s,
                                                   u"Spielerverpflichtungen dieser Saison zurücksetzen"_s}},
                                         Language{"right to left",
                                                  "rtl",
                                                  {u"العقود"_s, u"حفظ التشكيلة"_s, u"الراتب"_s,
                                                   u"إعادة تعيين جميع تعاقدات اللاعبين في هذا الموسم"_s}}),
                         [](const auto& info) {
                             // Googletest allows no blanks in the name of a test, so "right to
                             // left" becomes "righttoleft".
                             return QString::fromLatin1(info.param.name).remove(u' ').toStdString();
                         });
