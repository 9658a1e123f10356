#include "look/controls/datagrid/GUIDataGridCell_Button.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/Controller.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Given.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/GUI_KQ_CheckBox.h"

#include <numbers>

namespace {

// Makes a button that looks like a part of the row, and not like a thing that lies on it.
Ref<GUI_KQ_Button> makeFlatButton(GUIDataGridCell* cell)
{
    const auto button = make<GUI_KQ_Button>(cell);
    button->styleGUIButton()->rounding.setAll(0);
    button->styleGUIButton()->nMobileHitareaExtra = 0;
    button->styleGUIButton()->styleGUITextLabel->nColor = Style::TEXT_COLOR_DATAGRID();
    button->styleGUIButtonBehavior()->nScalePressed = 1;
    StyleGUI_KQ_Button& style = *button->styleGUI_KQ_Button();
    style.colorGradDescrBG = {{0xEEEEEE, 0xCFCFCF}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    style.lineStyleDescrOutline.nAlpha = style.lineStyleDescrEdge.nAlpha = 0;
    button->setSize(std::ceil(cell->width()), cell->height());
    return button;
}

// Carries the bubble's class in a Value.
struct ContextClass : Object {
    explicit ContextClass(const CellContextButton::Bubble& bubble) : bubble(bubble) {}
    const CellContextButton::Bubble bubble;
};

} // namespace

// A button

CellButton::operator Value() const
{
    return recordOfGiven({{u"sIcon"_s, sIcon},
                          {u"sText"_s, sText},
                          {u"sLocaId"_s, sLocaId},
                          {u"nColor"_s, nColor},
                          {u"nIconMargin"_s, nIconMargin},
                          {u"bEnable"_s, bEnable},
                          {u"sTooltip"_s, sTooltip}});
}

void GUIDataGridCell_Button::build()
{
    _btn = makeFlatButton(this);
    _btn->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDataGridCell_Button::onButton});
}

void GUIDataGridCell_Button::onButton()
{
    _screenBus.dispatchEvent(ElementMouseEvent(ElementMouseEvent::CLICK_EVENT, this));
}

void GUIDataGridCell_Button::setValue(const Value& oValue)
{
    if (oValue.has(u"nIconMargin"_s))
        _btn->styleGUIButton()->nIconMargin = oValue[u"nIconMargin"_s].toNumber();
    if (oValue.has(u"nColor"_s)) {
        StyleGUIImage& icon = *_btn->styleGUIButton()->styleGUIImage;
        icon.tint(oValue[u"nColor"_s].toUInt());
        if (_btn->imgIcon())
            _btn->imgIcon()->tintImage();
        _btn->txtLabel()->setColor(icon.nTintColor);
    }
    const Value sIcon = oValue[u"sIcon"_s], sText = oValue[u"sText"_s], sLocaId = oValue[u"sLocaId"_s];
    const int nGiven = !sIcon.isNone() + !sText.isNone() + !sLocaId.isNone();
    if (nGiven == 1) {
        if (!sIcon.isNone())
            setIcon(sIcon.toText());
        else if (!sText.isNone())
            _btn->setLabel(sText.toText());
        else
            _btn->setLocaLabel(sLocaId.toText());
    }
    enableIf(_btn, isOn(oValue, u"bEnable", true), oValue[u"sTooltip"_s].toText());
}

void GUIDataGridCell_Button::setIcon(const QString& sIcon) { _btn->addIcon(sIcon, GUI_Enum_Alignment::CENTER); }

// A button with a bubble

CellContextButton::operator Value() const
{
    return recordOfGiven({{u"classContext"_s, classContext ? make<ContextClass>(classContext) : nullptr},
                          {u"data"_s, data},
                          {u"scopeElement"_s, scopeElement}});
}

void GUIDataGridCell_ContextButton::build()
{
    _btn = makeFlatButton(this);
    _btn->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIDataGridCell_ContextButton::onButton});
    const Ref<Shape> shDots = ShapePool::getShape(_btn->getContent());
    Pen(shDots).drawThreeDots(_btn);
    if (Settings::FILTER_ON())
        shDots->filters(
            {DropShadowFilter{.distance = 1, .angle = 90, .alpha = 0.5, .blurX = 2, .blurY = 2, .inner = true}});
}

void GUIDataGridCell_ContextButton::setValue(const Value& oValue)
{
    _scopeElement = oValue[u"scopeElement"_s].toObject<KQSprite>();
    const auto* const context = oValue[u"classContext"_s].toObject<ContextClass>();
    _classContext = context ? context->bubble : CellContextButton::Bubble();
    _oData = oValue[u"data"_s];
    enableIf(_btn, bool(_classContext));
}

void GUIDataGridCell_ContextButton::onButton()
{
    // The bubble is held: onBubbleClosed() lets go of it while it closes.
    if (const Ref<GUISimpleContextContainer> bubble = _bubble) {
        bubble->close();
        dispatchEvent(ElementEvent(ElementEvent::ABORT_EVENT, this));
        return;
    }
    if (_oData.isNone() || !_classContext)
        return;
    // Closes the bubble of another cell: only one is open at a time.
    const Ref<KQSprite> layer = _scopeElement ? _scopeElement : Ref<KQSprite>(Controller::spContextBubbles());
    for (int i = layer->numChildren() - 1; i >= 0; --i) {
        if (auto* const other = as<GUISimpleContextContainer>(layer->childAt(i)))
            other->closeAtOnce();
    }
    _bubble = _classContext.make(_btn, layer, _oData);
    _bubble->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUIDataGridCell_ContextButton::onBubbleClosed});
}

void GUIDataGridCell_ContextButton::onBubbleClosed() { _bubble = nullptr; }

// A check box

CellCheckbox::operator Value() const
{
    return recordOfGiven({{u"bSelect"_s, bSelect},
                          {u"sLabel"_s, sLabel},
                          {u"bBold"_s, bBold},
                          {u"styleText"_s, styleText},
                          {u"sort"_s, sort},
                          {u"nMarginCheckbox"_s, nMarginCheckbox}});
}

void GUIDataGridCell_Checkbox::build()
{
    _checkbox = make<GUI_KQ_CheckBox>(this);
    if (auto* shared = style<StyleGUICheckBox>())
        _checkbox->styleGUICheckBox(shared);
    // The row may do something else than the box: a tap on the label is for the row.
    _checkbox->styleGUICheckBox()->bTakesTapsOnLabel = false;
    _checkbox->setSize();
    _checkbox->move((_width - _checkbox->width()) / 2, (_height - _checkbox->height()) / 2);
    // The label gets a copy of the style, so that what a value says about it does not reach the other rows.
    _checkbox->txtLabel()->styleGUIText(_checkbox->styleGUICheckBox()->styleGUITextLabel->copy());
}

void GUIDataGridCell_Checkbox::setValue(const Value& oValue)
{
    if (oValue.type() == Value::Type::Boolean)
        return _checkbox->select(oValue.toBool());
    if (!oValue.isRecord())
        return;
    if (oValue.has(u"sort"_s))
        _oSort = oValue[u"sort"_s];
    if (oValue.has(u"nMarginCheckbox"_s))
        _checkbox->move(oValue[u"nMarginCheckbox"_s].toNumber());
    if (oValue.has(u"bSelect"_s))
        _checkbox->select(oValue[u"bSelect"_s].toBool());
    if (const auto* text = oValue[u"styleText"_s].toObject<StyleGUIText>())
        _checkbox->txtLabel()->styleGUIText(text->copy());
    if (oValue.has(u"bBold"_s))
        _checkbox->txtLabel()->setBold(oValue[u"bBold"_s].toBool());
    if (oValue.has(u"sLabel"_s))
        _checkbox->setLabel(oValue[u"sLabel"_s].toText());
}

bool GUIDataGridCell_Checkbox::getValue() const { return _checkbox->bIsSelected(); }
