#include "elements/formation/GUILayoutTile.h"

#include "core/ui/text/GUIText.h"
#include "look/controls/GUIField.h"

void GUILayoutTile::build()
{
    GUIImageLabelTile::build();
    _field = make<GUIField>(getContent());
    _field->setSize(FieldWidth, FieldHeight);
    placeField();
}

void GUILayoutTile::placeField()
{
    _field->move(int((_width - FieldWidth) / 2), int(0.8 * (txtLabel()->y() - FieldHeight)));
}

void GUILayoutTile::setLayout(const Ref<Data>& layout, const QString& sName)
{
    setData({}, sName, layout);
    _field->setFormationDots(layout);
}
