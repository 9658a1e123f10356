#pragma once

#include <QApplication>
#include <QFileDialog>
#include <QLineEdit>

// Chooses a file in the device's dialog, which is open.
inline void chooseInDialog(const QString& path)
{
    for (QWidget* widget : QApplication::topLevelWidgets()) {
        if (auto* dialog = qobject_cast<QFileDialog*>(widget); dialog && dialog->isVisible()) {
            dialog->findChild<QLineEdit*>()->setText(path);
            // QFileDialog itself has made accept() protected.
            static_cast<QDialog*>(dialog)->accept();
        }
    }
}
