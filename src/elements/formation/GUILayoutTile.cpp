#include "elements/formation/GUILayoutTile.h"

#include "core/ui/text/GUIText.h"
#include "look/controls/GUIField.h"

// The height of a pitch on which the dots have their usual size.
static constexpr double UsualHeight = 90;

void GUILayoutTile::build()
{
    GUIImageLabelTile::build();
    _field = make<GUIField>(getContent());
    _field->setSize(std::round(GUIField::getWidthByHeight(fieldHeight())), fieldHeight());
    placeField();
}

double GUILayoutTile::fieldHeight() const
{
    constexpr double NameHeight = 34;
    return _height - NameHeight;
}

void GUILayoutTile::placeField()
{
    // Most of the free height is left above the pitch, so that it stands near the name.
    _field->move(int((_width - _field->width()) / 2), int(0.8 * (txtLabel()->y() - _field->height())));
}

void GUILayoutTile::setLayout(const Ref<Data>& layout, const QString& sName)
{
    setData({}, sName, layout);
    _field->FORMATION_DOT_SIZE *= _field->height() / UsualHeight;
    _field->setFormationDots(layout);
}
