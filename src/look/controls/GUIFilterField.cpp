#include "look/controls/GUIFilterField.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIFlag.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"

// The height of the bubble's rows and the margin around them, and the width of the button in the field.
static constexpr double RowHeight = 28, BubbleMargin = 12, ButtonWidth = 24;

// The bubbles

void AGUIContextFilter::init()
{
    GUIContextContainer::init();
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
}

void AGUIContextFilter::openAt(int nSelected)
{
    _nSelected = nSelected;
    mark(nSelected);
    open();
}

void AGUIContextFilter::choose(int nSelected)
{
    _nSelected = nSelected;
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIContextFilter::init()
{
    constexpr double MostRows = 9, Spare = 4;
    AGUIContextFilter::init();
    _width = 220;
    _height = styleGUIContextContainer()->nHeightTitleBar + 2 * BubbleMargin + Spare +
              RowHeight * std::min(double(filter().choices.size()) + 1, MostRows);
}

void GUIContextFilter::build()
{
    AGUIContextFilter::build();
    setTitle(filter().sCaption);
    _choices = make<GUI_KQ_DataGrid>(getContainer());
    StyleGUIDataGrid& style = *_choices->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    const double y = styleGUIContextContainer()->nHeightTitleBar + BubbleMargin;
    _choices->setSize(_width - 2 * BubbleMargin, _height - y - BubbleMargin);
    _choices->move(BubbleMargin, y);
    const QList<ListFilter::Choice>& choices = filter().choices;
    const bool bFlags = !choices.isEmpty() && !choices.first().sCcode.isEmpty();
    _choices->addColumn(u"label"_s, bFlags ? 0.8 : 1, classOf<GUIDataGridCell_TextBold>());
    if (bFlags)
        _choices->addColumn(u"flag"_s, 0.2, classOf<GUIDataGridCell_Flag>());
    const auto addRow = [&](const QString& sLabel, const QString& sCcode) {
        Value row = Value::record({{u"label"_s, sLabel}});
        if (bFlags)
            row.set(u"flag"_s, CellFlag{.country = sCcode});
        _choices->addRow(row);
    };
    addRow(GLocale::getLang(u"label_all"_s), {});
    for (const ListFilter::Choice& choice : choices)
        addRow(choice.sLabel, choice.sCcode);
    _choices->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextFilter::onRow});
}

void GUIContextFilter::mark(int nSelected)
{
    // The first row takes the filter away, so the choices begin with the second.
    _choices->selectRow(nSelected + 1);
}

void GUIContextFilter::onRow()
{
    const int nSelected = _choices->nCurrentSelectedRow() - 1;
    close();
    choose(nSelected);
}

// The field

GUIFilterField::GUIFilterField(Sprite* spParent, const ListFilter& filter) : GUIElement(spParent), _filter(filter) {}

// Returns the shadow in the white box and in the icon, which are there only while the player has filters on.
static std::vector<Filter> sunkLook()
{
    if (!Settings::FILTER_ON())
        return {};
    return {DropShadowFilter{.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 3, .blurY = 3, .inner = true}};
}

// Draws the white box with the value, and the grey button beside it.
void GUIFilterField::drawGround()
{
    constexpr double Round = 3;
    constexpr Rgb Outline = 0x9A9A9A, Button = 0xD4D4D4;
    const double x = _width - ButtonWidth;
    const Ref<Shape> box = ShapePool::getShape(getContent());
    Pen(box).drawRoundRect(0, 0, x, _height, Rounding(Round, 0, Round, 0), UtilsColor::COLOR_WHITE);
    box->filters(sunkLook());
    Pen pen(ShapePool::getShape(getContent()));
    pen.drawRoundRect(x, 0, ButtonWidth, _height, Rounding(0, Round, 0, Round), Button);
    pen.lineStyle(1, Outline);
    pen.drawRoundRect(0.5, 0.5, _width - 1, _height - 1, Rounding(Round, Round, Round, Round));
    pen.drawLine(x + 0.5, 0, x + 0.5, _height);
}

void GUIFilterField::build()
{
    constexpr double Margin = 6, Icon = 12;
    drawGround();
    double xText = Margin;
    if (!_filter.sCcodeOfAll.isEmpty()) {
        constexpr double FlagMargin = 4;
        _flag = make<GUIFlag>(getContent());
        _flag->setSize(Unset, _height - 2 * FlagMargin);
        _flag->move(FlagMargin, FlagMargin);
        xText += FlagMargin + _flag->width();
    }
    _txtValue = makeText(getContent(), {xText, 0, _width - ButtonWidth - Margin - xText, _height}, whiteText().small());
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->styleGUIImage()->tint(0x707070);
    _icon->setSize(Icon, Icon);
    _icon->move(_width - (ButtonWidth + Icon) / 2, (_height - Icon) / 2, Rounded);
    _icon->filters(sunkLook());

    const auto field = make<GUIClickLayer>(getContent());
    field->setSize(_width - ButtonWidth, _height);
    field->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFilterField::onField});
    const auto button = make<GUIClickLayer>(getContent());
    button->setSize(ButtonWidth, _height);
    button->move(_width - ButtonWidth, 0);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFilterField::onButton});
    select(_nChoice);
}

Value GUIFilterField::value() const { return _nChoice < 0 ? Value() : _filter.choices[_nChoice].value; }

void GUIFilterField::value(const Value& value)
{
    for (int i = 0; !value.isNone() && i < _filter.choices.size(); ++i)
        if (deeplyEqual(_filter.choices[i].value, value))
            select(i);
}

void GUIFilterField::select(int nChoice)
{
    _nChoice = nChoice;
    const bool bChosen = nChoice >= 0;
    _txtValue->setBold(bChosen);
    _txtValue->setColor(bChosen ? 0x575757 : 0x8A8A8A);
    _txtValue->setText(bChosen ? _filter.choices[nChoice].sLabel : _filter.sCaption);
    _txtValue->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    if (_flag)
        _flag->setFlag(bChosen ? _filter.choices[nChoice].sCcode : _filter.sCcodeOfAll);
    // "checkmark_off" is a cross: the button takes the filter away.
    _icon->loadImage(bChosen ? u"icons/checkmark_off.swf"_s : u"icons/add_filter.swf"_s);
}

void GUIFilterField::onField()
{
    if (!_bubble) {
        _bubble = makeBubble();
        _bubble->setSize();
        _bubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIFilterField::onChoice});
    }
    if (_bubble->bOpen())
        _bubble->close();
    else
        _bubble->openAt(_nChoice);
}

void GUIFilterField::onButton()
{
    // While nothing is chosen, the button does the same as the field.
    if (_nChoice < 0)
        return onField();
    // An open bubble would go on marking the value that is gone. When it opens again, it begins anew.
    if (_bubble && _bubble->bOpen())
        _bubble->close();
    select(AGUIContextFilter::NO_FILTER_SELECTED);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUIFilterField::onChoice()
{
    select(_bubble->nSelected());
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
