/*
 * Puts one widget at a time on a bench, where it can be sized, given texts, inspected and saved as
 * a PNG. build() makes the styles panel, then the fields, then the list. The order matters,
 * because the first choice in the list already runs makeWidget(), which reads the fields and fills
 * the styles. A new choice or a new size replaces the widget, while a new text only goes through a
 * setter to the present one. The index of the chosen list item is also the index into widgets(),
 * and that links a widget to its setters.
 */
#include "views/tools/WidgetGenerator.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIFormField.h"
#include "core/ui/text/MakeText.h"
#include "elements/notifier/GUIBadge.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIStarsButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/GUI_KQ_PageScrollBar.h"
#include "look/controls/GUI_KQ_ScrollBar.h"
#include "look/controls/GUI_KQ_Stepper.h"
#include "look/controls/GUI_KQ_TabSheetButton.h"
#include "look/controls/GUI_KQ_ValueBar.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIDarkContent.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "look/panels/GUI_KQ_Window.h"
#include "runtime/display/Bitmap.h"
#include "runtime/time/Tween.h"
#include "runtime/window/Device.h"
#include "views/tools/GUIComboBoxOBSOLETE.h"
#include "views/tools/GUIDataGridCell_Style.h"

namespace {

// ColumnWidth is shared by the list, the metrics and the fields, which all end at the right edge.
constexpr double ColumnWidth = 240, StylesHeight = 200;
// The height of the lowest line, which names the widget's classes.
constexpr double ClassesHeight = 22;
// Gives the argument of makeWidget() a name, so that !OwnSize reads as the size from the fields.
constexpr bool OwnSize = true;

// Gives a widget the typed text; nullptr where it has no use for it.
using Setter = void (*)(GUIElement*, const QString&);

// A class of widgets, and what takes the typed texts.
struct Widget {
    // Makes the widget inside the sprite that it is given; its name is what the list shows.
    Class<GUIElement(KQSprite*)> classWidget;
    // Where a setter stays nullptr, applyText() hides the field that belongs to it.
    Setter amount = nullptr;
    Setter value = nullptr;
    Setter label = nullptr;
    Setter title = nullptr;
};

// The fields for texts, from the top.
struct Text {
    // Which of a widget's setters gets the text.
    Setter Widget::*setter;
    // The label of the field, and then the text that it starts with, which the first widget gets
    // too.
    Literal sLabel;
    Literal sFirst;
};
// The position here is the index in _texts, so both need the same number of entries. From top to
// bottom on the page the order is the same.
constexpr Text Texts[] = {{&Widget::amount, u"Amount:", u"3"},
                          {&Widget::value, u"Value:", u"50"},
                          {&Widget::label, u"Label:", u"Label"},
                          {&Widget::title, u"Title:", u"Title"}};

// Returns the entry of a class, with a setter for each text that the class has a function for.
template <class T>
Widget widget()
{
    // The tests below are made at compile time, so a class that gains one of these functions gets
    // its field without a change here.
    Widget widget{.classWidget = classOf<T>()};
    // The lambdas capture nothing and therefore fit the plain function pointer. Their cast is
    // unchecked: a setter may only get a widget that was made by the class in the same entry.
    if constexpr (requires(T & t) { t.setLabel(QString()); })
        widget.label = [](GUIElement* t, const QString& sText) { static_cast<T*>(t)->setLabel(sText); };
    // A text that is no number, or an empty one, arrives as 0.
    if constexpr (requires(T & t) { t.setValue(0); })
        widget.value = [](GUIElement* t, const QString& sText) { static_cast<T*>(t)->setValue(sText.toInt()); };
    if constexpr (requires(T & t) { t.setAmount(0); })
        widget.amount = [](GUIElement* t, const QString& sText) { static_cast<T*>(t)->setAmount(sText.toUInt()); };
    if constexpr (requires(T & t) { t.setTitle(QString()); })
        widget.title = [](GUIElement* t, const QString& sText) { static_cast<T*>(t)->setTitle(sText); };
    return widget;
}

// The order here is the order in the list, and the selected index is looked up in it.
const std::vector<Widget>& widgets()
{
    static const std::vector<Widget> all = {
        widget<GUI_KQ_Button>(),    widget<GUI_KQ_Container>(),      widget<GUI_KQ_Content>(),
        widget<GUIDarkContent>(),   widget<GUIInfoContainer>(),      widget<GUI_KQ_CheckBox>(),
        widget<GUI_KQ_DataGrid>(),  widget<GUI_KQ_Window>(),         widget<GUI_KQ_PageScrollBar>(),
        widget<GUI_KQ_ScrollBar>(), widget<GUI_KQ_TabSheetButton>(), widget<GUIFormField>(),
        widget<GUI_KQ_ValueBar>(),  widget<GUI_KQ_Stepper>(),        widget<GUIStarsButton>(),
        widget<GUIBadge>(),
    };
    return all;
}

// Limits a size field to digits, at most three of them, so 999 is the largest size that can be
// typed.
void onlyDigits(const GUIFormField& field)
{
    // The number of digits in a size, since larger widgets have no place in a picture.
    constexpr int Digits = 3;
    StyleGUITextInput& style = *field.styleGUIFormField()->styleGUIInputField->styleGUITextInput;
    style.bNumbersOnly(true);
    style.nMaxChars = Digits;
}

// Reads a size with its lower limit: an empty field counts as 0 and gives 20, "7" gives 20 too,
// and "350" gives 350. The text in the field is left as it is.
double sizeIn(const GUIFormField& field)
{
    constexpr int Least = 20;
    return std::max(Least, field.sText().toInt());
}

} // namespace

void WidgetGenerator::build()
{
    // This node stays for good; makeWidget() only exchanges the widget in it.
    _spWidget = SpritePool::getSprite(this);
    buildStyles();
    buildFields();
    buildList();
}

void WidgetGenerator::buildStyles()
{
    // The button stands between the panel and the right column with a margin on either side, so
    // the panel gives up its size and two margins.
    const double nSize = Style::BUTTON_HEIGHT(), nWidth = _width - ColumnWidth - 2 * Style::MARGIN_STD() - nSize;
    _contStyles = make<GUI_KQ_Container>(this);
    _contStyles->setSize(nWidth, StylesHeight);
    _contStyles->setTitle(u"Styles"_s);
    // The panel waits unseen below the others, until toggleStyles() moves it up.
    _contStyles->move(0, _height);
    // These values equal the end of the tween that hides the panel, so the first toggle starts
    // from the same state as later ones.
    _contStyles->alpha(0);
    _contStyles->hide();

    _dgStyles = make<GUI_KQ_DataGrid>(_contStyles->getContainer());
    StyleGUIDataGrid& style = *_dgStyles->styleGUIDataGrid();
    // Sorting has to stay off, because the order of the rows carries meaning: showStyles() puts
    // each field below the heading of its class.
    style.bHasScrollPane = style.bHeaderShown = true;
    style.bIsSelectable = style.bIsSortable = false;
    _dgStyles->setSize(nWidth, _contStyles->getContainerHeight());
    // The column names must match the keys of the records that showStyles() adds.
    _dgStyles->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_Text>(), {.sLabel = u"Style"_s});
    _dgStyles->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_Style>(), {.sLabel = u"Value"_s});

    _btnStyles =
        makeButton<GUIButton>(this, {nWidth + Style::MARGIN_STD(), _height - ClassesHeight - nSize, nSize, nSize}, {},
                              {this, &WidgetGenerator::toggleStyles}, u"styles"_s);
    _shStylesArrow = ShapePool::getShape(_btnStyles->getContent());
    if (Settings::FILTER_ON())
        _shStylesArrow->filters({GlowFilter{.color = 0xFFFFFF, .alpha = 0.8, .blurX = 4, .blurY = 4, .strength = 1}});
    // Needs the button for the size and the shape to draw in, so both are made before.
    drawStylesArrow();

    _txtClasses = makeText(this, {0, _height - ClassesHeight, _width, ClassesHeight}, greyText().small());
}

// Stacks the fields from the bottom up, starting above the export button. With rows of 30 and the
// button at 400, the height stands at 370, the width at 340, and the texts from title to amount at
// 310, 280, 250 and 220.
void WidgetGenerator::buildFields()
{
    const double nRow = Style::BUTTON_HEIGHT() + Style::MARGIN_S();
    double y = _height - ClassesHeight - Style::BUTTON_HEIGHT();
    const auto btnExport = makeButton<GUIButton>(this, {}, {}, {this, &WidgetGenerator::savePicture});
    btnExport->move(_width - btnExport->width(), y);
    btnExport->setLabel(u"export"_s);

    // A typed size makes the widget anew instead of stretching the present one.
    const Callback<> resized(this, [this] { makeWidget(!OwnSize); });
    _fieldHeight = addField(y -= nRow, u"Height: (min 20)"_s, u"200"_s, resized);
    _fieldWidth = addField(y -= nRow, u"Width (min 20):"_s, u"200"_s, resized);
    for (const Ref<GUIFormField>& field : {_fieldHeight, _fieldWidth})
        onlyDigits(*field);
    // The test comes before the decrement, so the unsigned index runs 3, 2, 1, 0 and ends there.
    // Each lambda keeps its own copy of i.
    for (std::size_t i = _texts.size(); i-- > 0;)
        _texts[i] = addField(y -= nRow, Texts[i].sLabel, Texts[i].sFirst, {this, [this, i] { applyText(i); }});
}

Ref<GUIFormField> WidgetGenerator::addField(double y, const QString& sLabel, const QString& sText,
                                            const Callback<>& onChange)
{
    const auto field = make<GUIFormField>(this);
    field->styleGUIFormField()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    field->setSize(ColumnWidth, Style::BUTTON_HEIGHT());
    field->move(_width - ColumnWidth, y);
    field->setLabel(sLabel);
    field->setText(sText);
    // The listener follows the first text, so that setting this text can't call onChange while
    // there is no list and no widget yet. onChange is copied into the lambda, since the reference
    // may be to a temporary that is gone when the event comes.
    field->addEventListener(ElementEvent::CHANGE_EVENT, {this, [onChange] { onChange(); }});
    return field;
}

void WidgetGenerator::buildList()
{
    constexpr double ListHeight = 30, OpenHeight = 235, RowHeight = 22;
    const std::pair<Literal, int> metrics[] = {{u"MARGIN_S: ", Style::MARGIN_S()},
                                               {u"MARGIN_STD: ", Style::MARGIN_STD()},
                                               {u"VIEW_WIDTH :", Style::VIEW_WIDTH()},
                                               {u"VIEW_HEIGHT :", Style::VIEW_HEIGHT()}};
    const Ref<GUIDataGrid> table = bareTable(this, RowHeight);
    // As high as its rows: four metrics of 22 make 88.
    table->setSize(ColumnWidth, RowHeight * double(std::size(metrics)));
    table->move(_width - ColumnWidth, ListHeight + Style::MARGIN_S());
    table->addColumn(u"key"_s, 0.75);
    table->addColumn(u"value"_s, 0.25);
    for (const auto& [sName, nValue] : metrics)
        table->addRow(Value::record({{u"key"_s, sName}, {u"value"_s, nValue}}));

    // The open list covers what stands below.
    _list = make<GUIComboBoxOBSOLETE>(this);
    _list->styleGUIComboBox()->nHeightItemsSection = OpenHeight;
    _list->styleGUIComboBox()->styleItemsDatagrid->bHasScrollPane = true;
    _list->setSize(ColumnWidth, ListHeight);
    _list->move(_width - ColumnWidth, 0);
    _list->addItemColumn(u"widget"_s);
    for (const Widget& widget : widgets())
        _list->addItem(make<ItemData>(Value::record({{u"widget"_s, widget.classWidget.name()}})));
    // Has to be in place before the first item is selected, or no widget would be made at the
    // start.
    _list->addEventListener(ElementEvent::CHANGE_EVENT, {this, [this] { makeWidget(OwnSize); }});
    // The event of this choice makes the first widget.
    _list->selectItemAt(0);
}

void WidgetGenerator::makeWidget(bool bOwnSize)
{
    // The member is emptied first, so it no longer points to the old widget while that is being
    // destroyed.
    if (_widget)
        std::exchange(_widget, nullptr)->destroy();
    _widget = widgets()[std::size_t(_list->getSelectedIndex())].classWidget.make(_spWidget);
    QSizeF size(sizeIn(*_fieldWidth), sizeIn(*_fieldHeight));
    // A widget without a size of its own has NaN as width or height. One of 120 x 40 writes 120
    // and 40 into the fields; one of 120 x NaN takes both sizes from the fields.
    if (bOwnSize && !std::isnan(_widget->width()) && !std::isnan(_widget->height())) {
        size = {_widget->width(), _widget->height()};
        _fieldWidth->setText(QString::number(size.width()));
        _fieldHeight->setText(QString::number(size.height()));
    }
    // A badge is built as soon as it is made, and keeps its own size.
    if (!_widget->bIsBuilt())
        _widget->setSize(size.width(), size.height());
    // Windows go to the middle of the stage, so the widget is moved back.
    _widget->move(0, 0);
    // The new widget knows none of the typed texts, so it gets them all again.
    for (std::size_t i = 0; i < _texts.size(); ++i)
        applyText(i);
    showStyles();
}

void WidgetGenerator::applyText(std::size_t nText)
{
    // Texts[nText].setter picks a member of the entry: index 2 reads its label setter.
    const Setter setter = widgets()[std::size_t(_list->getSelectedIndex())].*Texts[nText].setter;
    _texts[nText]->bIsVisible(setter);
    // A window may have been closed by a tap.
    if (setter && !_widget->bIsDestroyed())
        setter(_widget, _texts[nText]->sText());
}

void WidgetGenerator::showStyles()
{
    static const QString sLine(60, u'-');
    // Without arguments it adds an empty row as a gap.
    const auto addRow = [this](const Value& key = {}, const Value& value = {}) {
        _dgStyles->addRow(Value::record({{u"key"_s, key}, {u"value"_s, value}}));
    };
    QStringList names;
    _dgStyles->removeAllRows();
    // The classes come with the widget's own first. Prepending turns them round, so a class A with
    // the base B reads "GUIElement >> B >> A".
    for (const WidgetClass& widgetClass : classesOf(_widget)) {
        if (!names.isEmpty()) {
            addRow();
            addRow(sLine, sLine);
        }
        names.prepend(widgetClass.sName);
        addRow(widgetClass.sName, sLine);
        addRow();
        for (const Ref<StyleField>& field : widgetClass.fields)
            addRow(field->sName + u": "_s, field);
    }
    names.prepend(u"GUIElement"_s);
    _txtClasses->setText(names.join(u" >> "_s));
}

void WidgetGenerator::toggleStyles()
{
    constexpr double Seconds = 0.5;
    _bStylesShown = !_bStylesShown;
    drawStylesArrow();
    // The panel then rests on the line of classes: in a height of 600 its top is at 600 - 22 - 200
    // = 378.
    const double yShown = _height - ClassesHeight - StylesHeight;
    tween(_contStyles, Seconds, {TweenTo::y(_bStylesShown ? yShown : _height), TweenTo::autoAlpha(_bStylesShown)});
}

// Draws the arrow up while the styles are hidden, and down while they are shown.
void WidgetGenerator::drawStylesArrow()
{
    constexpr double Margin = 8;
    // The margin is taken off on both sides, so a button of 30 leaves 14 for the arrow.
    const double nSize = _btnStyles->width() - 2 * Margin;
    Pen pen(_shStylesArrow);
    pen.clear();
    pen.drawOpeningArrow(Margin, Margin, nSize, nSize, _bStylesShown ? 180 : 0);
}

void WidgetGenerator::savePicture()
{
    constexpr double Scale = 2, Margin = 5;
    if (_widget->bIsDestroyed())
        return;
    // The margin is scaled as well: a widget of 200 x 200 gives a picture of (200 + 10) * 2 = 420
    // pixels each way.
    const QSizeF size = QSizeF(_widget->width() + 2 * Margin, _widget->height() + 2 * Margin) * Scale;
    const auto picture = make<Bitmap>(int(size.width()), int(size.height()));
    // Qt applies the left transform first, so the origin moves to 5 and is then doubled to 10.
    picture->draw(_widget->getContent(),
                  QTransform::fromTranslate(Margin, Margin) * QTransform::fromScale(Scale, Scale));
    // Developers know the button's picture by this longer name.
    const QString sName = classIdOf(_widget).name(), sRoom = sName == u"GUI_KQ_Button" ? u"controls_"_s : QString();
    saveFile(sRoom + sName + u".png"_s, pngOf(picture->image()));
}
