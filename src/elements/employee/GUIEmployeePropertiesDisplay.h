#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class Data_employee;
class GUIImage;
class GUIText;

class StyleGUIEmployeePropertiesDisplay : public Object {
public:
    // Whether words stand between the icons and the figures.
    bool bWithLabels = true;
    bool bWithContractDuration = true;
    // Whether colours tell in which figures the employee is better or worse than the one who has the job now. Then no
    // arrow shows how the motivation changes.
    bool bWithPropertyComparedWithAppData = false;
    Rgb nTxtColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    Rgb nBetterPropertyValueColor = UtilsColor::COLOR_TEXT_GREEN;
    Rgb nWorsePropertyValueColor = UtilsColor::COLOR_RED;
};

// Shows an employee in figures: skill, motivation, the length of the contract, and the pay.
class GUIEmployeePropertiesDisplay : public GUIElement {
public:
    static constexpr double ROW_HEIGHT = 21;

    using GUIElement::GUIElement;

    void setData(const Data_employee& employee);

    const Ref<StyleGUIEmployeePropertiesDisplay>& styleGUIEmployeePropertiesDisplay() const
    {
        return _styleGUIEmployeePropertiesDisplay;
    }

protected:
    void build() override;

private:
    struct Row {
        Ref<GUIImage> icon;
        Ref<GUIText> value;
    };
    Row addRow(const QString& sIcon, const QString& sLocaId);
    // Sets the value of a row. A row that the style leaves out is skipped.
    static void show(const Row& row, const QString& sText, Rgb nColor);
    // Shows how long the employee stays, and his pay with the icon of money or stars.
    void showContract(const QString& sDuration, const QString& sPay, const QString& sPayIcon);
    // Shows by an arrow whether the motivation rises or falls, unless it can't get any higher or lower.
    void showTendency(const Data_employee& employee);

    Ref<StyleGUIEmployeePropertiesDisplay> _styleGUIEmployeePropertiesDisplay =
        make<StyleGUIEmployeePropertiesDisplay>();
    int _nRows = 0;
    Row _skill;
    Row _motivation;
    // Empty unless the style asks for it.
    Row _contract;
    Row _pay;
    Ref<GUIImage> _imgTendency;
};
