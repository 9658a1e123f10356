/*
 * Insets a second panel into the body of a titled one and sends all content there. Once build()
 * has stored the inner panel, the three container getters answer for it, so callers add and
 * measure content without knowing of the two layers. Code in this class that means the outer body
 * must therefore name the base class.
 */
#include "look/panels/GUIContentContainer.h"

#include "core/storage/Settings.h"
#include "look/panels/GUI_KQ_Content.h"

constexpr double Inset = 8;

QSizeF GUIContentContainer::innerSize() const
{
    // The virtual getContainerHeight() would give the inner panel's own height once that exists,
    // and each resize would start from the wrong size. An outer width of 300 leaves 300 - 2 * 8 =
    // 284.
    return {_width - 2 * Inset, GUI_KQ_Container::getContainerHeight() - 2 * Inset};
}

void GUIContentContainer::build()
{
    GUI_KQ_Container::build();
    const StyleGUIContentContainer& style = *_styleGUIContentContainer;
    const auto contInner = make<GUI_KQ_Content>(GUI_KQ_Container::getContainer());
    // The style is handed over before setSize(), so that the inner panel has it when it gets its
    // size.
    contInner->styleGUIContent()->rounding = style.rounding;
    contInner->styleGUI_KQ_Content()->colorGradDescrBG = style.colorGradDescrBG;
    contInner->styleGUI_KQ_Content()->lineStyleDescrOutline = style.lineStyleDescrOutline;
    contInner->move(Inset, Inset);
    contInner->setSize(innerSize().width(), innerSize().height());
    if (style.bInnerGlow && Settings::FILTER_ON())
        contInner->getBGContainer()->filters({style.glowFilterBG});
    _contInner = contInner;
}

void GUIContentContainer::doResize()
{
    GUI_KQ_Container::doResize();
    _contInner->resize(innerSize().width(), innerSize().height());
}

// Until the inner panel is there, these functions answer for the outer one.

KQSprite* GUIContentContainer::getContainer() const
{
    return _contInner ? _contInner->getContainer() : GUI_KQ_Container::getContainer();
}

double GUIContentContainer::getContainerWidth() const
{
    return _contInner ? _contInner->getContainerWidth() : GUI_KQ_Container::getContainerWidth();
}

double GUIContentContainer::getContainerHeight() const
{
    return _contInner ? _contInner->getContainerHeight() : GUI_KQ_Container::getContainerHeight();
}
