#include "views/team/screens/transfers/GUITransferFilter.h"

#include "core/ComponentFactory.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIDataGrid.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "game/records/DataConfig.h"
#include "game/rules/Mapping.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"
#include "look/panels/GUI_KQ_Content.h"

static constexpr double ButtonWidth = 24;

// What there is

// Whole numbers lie 1 apart. Others leave no gap, and belong to both ranges where these meet.
static QList<TransferFilter::Choice> ranges(double nMin, double nMax, double nStep, double nApart)
{
    QList<TransferFilter::Choice> choices;
    for (double n = nMin; n < nMax + nApart; n += nStep) {
        const double nLast = std::min(n + nStep - nApart, nMax);
        choices.append({n < nLast ? u"%1 - %2"_s.arg(n).arg(nLast) : QString::number(n),
                        Value::record({{u"min"_s, n}, {u"max"_s, nLast}})});
    }
    return choices;
}

QList<TransferFilter> TransferFilter::all()
{
    constexpr double AgeStep = 4, StrengthStep = 2;
    const Data_v_config_player& rules = *DataStorage::dataConfigPlayer();
    const auto words = [](const QString& sPrefix, const Value& codes) {
        QList<Choice> choices;
        for (const Value& code : codes.values())
            choices.append({GLocale::getLang(sPrefix + code.toText()), code});
        return choices;
    };
    QList<Choice> positions;
    for (const Value& code : rules.positions.values())
        positions.append(
            {Mapping::mapPlayerPositionToPositionLabel(code.toText()), Value::record({{u"position"_s, code}})});
    QList<Choice> countries;
    for (const Value& code : DataStorage::dataConfigGame()->nationalities.values())
        countries.append({UtilsLoca::getFullCountryName(code.toText(), true), code, code.toText().toLower()});
    std::ranges::sort(countries, {}, &Choice::sLabel);
    return {{u"ccode"_s, GLocale::getLang(u"label_nationality"_s), countries},
            {u"talent"_s, GLocale::getLang(u"label_talent"_s), words(u"label_talent"_s, rules.talents)},
            {u"age"_s, GLocale::getLang(u"label_age"_s), ranges(rules.min_age, rules.max_age, AgeStep, 1)},
            {u"type"_s, GLocale::getLang(u"label_position"_s), positions},
            {u"nature"_s, GLocale::getLang(u"label_personality"_s), words(u"label_"_s, rules.natures)},
            {u"strength"_s, GLocale::getLang(u"label_strength"_s),
             ranges(rules.min_strength, rules.max_strength, StrengthStep, 0)}};
}

// The bubble

GUIContextTransferFilter::GUIContextTransferFilter(GUIElement* field, const TransferFilter& filter)
    : GUIContextContainer(field, nullptr, false),
      _filter(filter)
{}

void GUIContextTransferFilter::init()
{
    constexpr double Row = 28, Most = 9;
    GUIContextContainer::init();
    _width = 220;
    _height = styleGUIContextContainer()->nHeightTitleBar + 2 * INLAY_POS_Y + 16 +
              Row * std::min(double(_filter.choices.size()) + 1, Most);
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUISimpleContextContainer()->bOpeningOnBuild = false;
    styleGUISimpleContextContainer()->bDestroyOnClose = false;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::BOTTOM;
}

void GUIContextTransferFilter::build()
{
    constexpr double Row = 28, Margin = 12;
    GUIContextContainer::build();
    setTitle(_filter.sCaption);
    _choices = ComponentFactory::createDatagrid(getContainer());
    StyleGUIDataGrid& style = *_choices->styleGUIDataGrid();
    style.bHeaderShown = false;
    style.bHasScrollPane = true;
    style.nCellHeight = Row;
    const double y = styleGUIContextContainer()->nHeightTitleBar + Margin;
    _choices->setSize(_width - 2 * Margin, _height - y - Margin);
    _choices->move(Margin, y);
    const bool bFlags = !_filter.choices.isEmpty() && !_filter.choices.first().sCcode.isEmpty();
    _choices->addColumn(u"label"_s, bFlags ? 0.8 : 1, classOf<GUIDataGridCell_TextBold>());
    if (bFlags)
        _choices->addColumn(u"flag"_s, 0.2, classOf<GUIDataGridCell_Flag>());
    const auto addRow = [&](const QString& sLabel, const QString& sCcode) {
        Value row = Value::record({{u"label"_s, sLabel}});
        if (bFlags)
            row.set(u"flag"_s, Value::record({{u"country"_s, sCcode}}));
        _choices->addRow(row, false);
    };
    addRow(GLocale::getLang(u"label_all"_s), {});
    for (const TransferFilter::Choice& choice : _filter.choices)
        addRow(choice.sLabel, choice.sCcode);
    _choices->updateScrollPane();
    _choices->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIContextTransferFilter::onRow});
}

void GUIContextTransferFilter::open(int nSelected)
{
    _nSelected = nSelected;
    _choices->selectRow(nSelected + 1);
    GUIContextContainer::open();
}

void GUIContextTransferFilter::onRow()
{
    _nSelected = _choices->nCurrentSelectedRow() - 1;
    close();
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

// The field

GUITransferFilterElement::GUITransferFilterElement(Sprite* spParent, const TransferFilter& filter)
    : GUIElement(spParent),
      _filter(filter)
{}

void GUITransferFilterElement::build()
{
    constexpr double Margin = 6, Icon = 12;
    const auto box = make<GUI_KQ_Content>(getContent());
    box->styleGUI_KQ_Content()->colorGradDescrBG = {{0xFFFFFF}, {1}, {0}};
    box->setSize(_width, _height);
    _txtValue = makeText(getContent(), {Margin, 0, _width - ButtonWidth - 2 * Margin, _height}, whiteText().small());
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->styleGUIImage()->bImageTinted = true;
    _icon->styleGUIImage()->nTintColor = 0x707070;
    _icon->setSize(Icon, Icon);
    _icon->move(_width - (ButtonWidth + Icon) / 2, (_height - Icon) / 2, true);

    const auto field = make<GUIClickLayer>(getContent());
    field->setSize(_width - ButtonWidth, _height);
    field->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITransferFilterElement::onField});
    const auto button = make<GUIClickLayer>(getContent());
    button->setSize(ButtonWidth, _height);
    button->move(_width - ButtonWidth, 0);
    button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUITransferFilterElement::onButton});
    select(_nChoice);
}

Value GUITransferFilterElement::value() const { return _nChoice < 0 ? Value() : _filter.choices[_nChoice].value; }

void GUITransferFilterElement::value(const Value& value)
{
    // Ranges are records, of which equal ones need not be the same.
    const auto text = [](const Value& value) {
        return value.isRecord() ? value[u"position"_s].toText() + value[u"min"_s].toText() : value.toText();
    };
    for (int i = 0; !value.isNone() && i < _filter.choices.size(); ++i)
        if (text(_filter.choices[i].value) == text(value))
            select(i);
}

void GUITransferFilterElement::select(int nChoice)
{
    _nChoice = nChoice;
    const bool bChosen = nChoice >= 0;
    _txtValue->setBold(bChosen);
    _txtValue->setColor(bChosen ? 0x575757 : 0x8A8A8A);
    _txtValue->setText(bChosen ? _filter.choices[nChoice].sLabel : _filter.sCaption);
    _txtValue->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD_S));
    _icon->loadImage(bChosen ? u"icons/checkmark_off.swf"_s : u"icons/add_filter.swf"_s);
}

void GUITransferFilterElement::onField()
{
    if (!_bubble) {
        _bubble = make<GUIContextTransferFilter>(this, _filter);
        _bubble->setSize();
        _bubble->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUITransferFilterElement::onChoice});
    }
    if (_bubble->bOpen())
        _bubble->close();
    else
        _bubble->open(_nChoice);
}

void GUITransferFilterElement::onButton()
{
    if (_nChoice < 0)
        return onField();
    select(GUIContextTransferFilter::NO_FILTER_SELECTED);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

void GUITransferFilterElement::onChoice()
{
    select(_bubble->nSelected());
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
