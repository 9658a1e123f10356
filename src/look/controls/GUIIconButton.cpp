#include "look/controls/GUIIconButton.h"

#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/GUIUtils.h"

void GUIIconButton::constructed()
{
    GUI_KQ_Button::constructed();
    hide();
}

void GUIIconButton::init()
{
    constexpr double Size = 32;
    GUI_KQ_Button::init();
    _width = _height = Size;
}

void GUIIconButton::setIcon(const QString& sIcon)
{
    if (sIcon == ICON_ARROW_LEFT) {
        drawArrow(GUI_Enum_Alignment::LEFT);
    } else if (sIcon == ICON_ARROW_RIGHT) {
        drawArrow(GUI_Enum_Alignment::RIGHT);
    } else {
        constexpr bool HideBackground = true;
        addIcon(sIcon, GUI_Enum_Alignment::CENTER, HideBackground);
        if (Settings::FILTER_ON())
            imgIcon()->filters({_styleGUIIconButton->glowFilterIcon});
    }
    show();
}

void GUIIconButton::drawArrow(const QString& sDirection)
{
    if (!_shArrow)
        _shArrow = ShapePool::getShape(getContent());
    // Only the arrow's proportions matter: it is then scaled to the button.
    GUIUtils::createArrow(8, 14, sDirection, _shArrow, _styleGUIIconButton->lineStyleDescrIcon);
    if (Settings::FILTER_ON())
        _shArrow->filters({_styleGUIIconButton->glowFilterIcon});
    const QSizeF drawn = _shArrow->bounds().size();
    const double nScale = (std::min(_width, _height) - Style::MARGIN_S()) / std::max(drawn.width(), drawn.height());
    _shArrow->scaleX(nScale);
    _shArrow->scaleY(nScale);
    const int nOffset = _styleGUIIconButton->nArrowOffset;
    _shArrow->x((_width - drawn.width() * nScale) / 2 + (sDirection == GUI_Enum_Alignment::LEFT ? -nOffset : nOffset));
    _shArrow->y((_height - drawn.height() * nScale) / 2);
}
