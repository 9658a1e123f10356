/*
 * Centres a window on the stage, with a content container of the same size on top of its
 * background. The modal flag and its colour are read in build(), so they must be set before it
 * runs.
 */
#include "pending/GUIWindow.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "pending/Controller.h"

GUIWindow::GUIWindow(Sprite* spParent) : GUIElement(spParent ? spParent : Controller::spWindows()) {}

void GUIWindow::build()
{
    move((Style::STAGE_WIDTH() - _width) / 2, (Style::STAGE_HEIGHT() - _height) / 2, true);
    if (_styleGUIWindow->bIsModal) {
        _spModal = SpritePool::getSprite(parent());
        _spModal->mouseEnabled(true);
        const int x = Style::BG_OFFSET_X(), y = Style::BG_OFFSET_Y();
        // Reaches beyond the stage by the offset on all sides: across, from -x to STAGE_WIDTH + x.
        Pen(_spModal).drawRect(-x, -y, Style::STAGE_WIDTH() + 2 * x, Style::STAGE_HEIGHT() + 2 * y,
                               _styleGUIWindow->colorDescrModal);
        // The sheet joined the parent after the window, so the swap puts it beneath.
        parent()->swapChildren(this, _spModal);
    }
    Pen(this).drawRect(0, 0, _width, _height, 0x404448);
    _container = make<GUIContainer>(this);
    _container->styleGUIContainer(_styleGUIWindow->styleGUIContainer);
    _container->setSize(_width, _height);
}

void GUIWindow::onDestroy()
{
    // The sheet is a child of the parent, not of the window, so it has to be returned separately.
    if (_spModal)
        giveBack(_spModal);
}
