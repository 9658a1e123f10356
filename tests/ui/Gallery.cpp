/*
 * Sets up the stage, styles, component factories and texts that a user interface test needs, and
 * then hands out places on a sheet from left to right and row by row. The constructor must have
 * run before elements are made, as they rely on what it registers. A running position, shared by
 * place() and shot(), says where the next element goes and how much of the sheet is used. Single
 * colours can be read back without writing a picture.
 */
#include "ui/Gallery.h"

#include "core/drawing/Pen.h"
#include "core/style/ComponentFactory.h"
#include "core/style/GameStyle.h"
#include "core/style/StyleFactory.h"
#include "core/ui/container/GUIContainer.h"
#include "core/ui/container/GUIContent.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUICheckBox.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIValueBar.h"
#include "core/ui/window/GUIWindow.h"
#include "core/util/GLocale.h"
#include "gamehost/Texts.h"
#include "look/controls/GUIStepper.h"
#include "look/controls/GUI_KQ_ScrollBar.h"
#include "runtime/display/Bitmap.h"
#include "runtime/display/Stage.h"
#include "runtime/text/TextBlock.h"
#include "runtime/text/TextLine.h"

#include <QCoreApplication>

#include <gtest/gtest.h>

namespace {

// A caption's baseline is 14 - 6 = 8 below the top of its row, which leaves 6 above the element
// for letters that reach below the line.
constexpr double Gap = 24, CaptionHeight = 14, BelowBaseline = 6;

// Whether the ground needs light captions. All grounds are nearly grey, so one of their colours tells.
bool isDark(Rgb ground) { return (ground & 0xFF) < 0xA0; }

// A container with a background; GUIContainer draws nothing by itself.
struct Panel : GUIContainer {
    using GUIContainer::GUIContainer;
    void drawBackground() override { Pen(shBG()).drawRoundRect(0, 0, _width, _height, Rounding(4, 4, 4, 4), 0xE8E8E8); }
    void drawTitleBar(KQSprite* spTitle) override
    {
        Pen(spTitle).drawRect(0, 0, _width, styleGUIContainer()->nHeightTitleBar, 0x595959);
    }
};

} // namespace

// The default ground 0x6B7275 has a blue part of 0x75, below the limit 0xA0, and gets the light
// captions; a ground such as 0xD8DADB gets the dark ones.
Gallery::Gallery(Rgb ground)
    : driver({}, {1024, 768}),
      root(make<KQSprite>()),
      _captionColor(isDark(ground) ? 0xFFE9A0 : 0x704000)
{
    Style::init(GameStyle::metrics());
    Style::TEXT_DIRECTION(u"ltr"_s);
    // Components ask for their parts by role. The container role goes to Panel, so that containers
    // made this way can be seen on the sheet.
    ComponentFactory::init({.button = classOf<GUIButton>(),
                            .checkBox = classOf<GUICheckBox>(),
                            .container = classOf<Panel>(),
                            .content = classOf<GUIContent>(),
                            .datagrid = classOf<GUIDataGrid>(),
                            .scrollBar = classOf<GUI_KQ_ScrollBar>(),
                            .stepper = classOf<GUIStepper>(),
                            .valueBar = classOf<GUIValueBar>(),
                            .window = classOf<GUIWindow>()});
    StyleFactory::init({.dataGrid = &GUIDataGrid::createStyle, .stepper = &GUIStepper::createStyle});
    // Static, so the texts are read once per process, although every test makes its own gallery.
    // They are still entered anew each time, so a test that wants other words must set them after
    // the gallery is made.
    static const Texts texts(QCoreApplication::applicationDirPath() + u"/gamehost.files/texts"_s);
    for (const auto& [key, text] : texts.all().asKeyValueRange())
        GLocale::setLangString(key, text);
    Stage::getInstance()->color(ground);
    Stage::getInstance()->addChild(root);
}

// The first call finds _x at 0 and opens a row at (24, 24), with its sprite at y = 38. With a room
// of 140 by 28 the next place starts at x = 24 + 140 + 24 = 188, and the next row at y = 24 + 42 +
// 24 = 90.
KQSprite* Gallery::place(const QString& caption, double width, double height)
{
    const auto line = make<TextBlock>(caption, TextFormat{.size = 10, .color = _captionColor})->nextLine();
    // A caption wider than its element widens the place, so that neighbouring captions do not
    // overlap. An empty caption may give no line.
    width = std::max(width, line ? line->width() : 0);
    if (_x == 0 || _x + width + Gap > Stage::getInstance()->size().width()) {
        _x = Gap;
        _y += _rowHeight + Gap;
        _rowHeight = 0;
    }
    if (line) {
        line->x(_x);
        line->y(_y + CaptionHeight - BelowBaseline);
        root->addChild(line);
    }
    const auto sprite = make<KQSprite>();
    sprite->x(_x);
    sprite->y(_y + CaptionHeight);
    root->addChild(sprite);
    _x += width + Gap;
    // The tallest place decides where the next row starts, so a low element after a high one must
    // not shrink the row.
    _rowHeight = std::max(_rowHeight, height + CaptionHeight);
    return sprite;
}

void Gallery::shot(const QString& name)
{
    // The driver's picture covers the whole stage. It is read back from disk, cut below the last
    // row and saved under the same name.
    driver.shot(name);
    const QString path = qEnvironmentVariable("KQ_SHOTS") + u'/' + name + u".png"_s;
    const QImage sheet(path);
    const QSize used(sheet.width(), std::min(sheet.height(), int(_y + _rowHeight + Gap)));
    sheet.copy({{}, used}).save(path);

    // The pixels that a point has on a phone which is 1080 pixels high.
    constexpr double Phone = 1080.0 / 768;
    // The stage is drawn again at 1080 / 768 = 1.40625 times its size, because enlarging the
    // finished picture would only blur it. A width of 1024 becomes 1440.
    const auto phone = make<Bitmap>(int(used.width() * Phone), int(used.height() * Phone));
    // The ground has to be filled in first, with full opacity added to the stage's colour, or the
    // elements would stand on nothing.
    phone->fill({0, 0, phone->width(), phone->height()}, 0xFF000000 | Stage::getInstance()->color());
    phone->draw(Stage::getInstance(), QTransform::fromScale(Phone, Phone));
    // replace() changes the string it is called on, hence the copy of path. "bars.png" becomes
    // "bars, phone.png".
    EXPECT_TRUE(phone->image().save(QString(path).replace(u".png"_s, u", phone.png"_s)));
}

QRgb Gallery::pixel(const Node* node, double x, double y)
{
    // The node's point is turned into a stage point and rounded to the nearest whole pixel. This
    // needs the stage at one pixel per point.
    return driver.picture().pixel(node->localToGlobal({x, y}).toPoint());
}
