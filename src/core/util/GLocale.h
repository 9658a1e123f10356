#pragma once

#include "core/loader/FileLoader.h"
#include "runtime/base/Literal.h"

#include <QHash>

// The texts of the game in the player's language. No text stands in code: each has a key, under which the language file
// of the game host brings it.
//
//     GLocale::getLang(u"text_bid_sent"_s, Value::record({{u"player"_s, name}}))
class GLocale : public FileLoader {
public:
    // The markers in texts, see getLang().
    static constexpr Literal REPLACE_SEPARATOR = u"##";
    static constexpr Literal REPLACE_SEPARATOR_NESTED = u"$$";
    static constexpr Literal SEPARATOR_NOT_FOUND = u"!!";
    static constexpr Literal FOR_ONE = u"_one";
    // How deep texts may be nested.
    static constexpr int MAX_LOOP_DEPTH = 16;

    GLocale() : FileLoader(Format::Variables) {}
    static GLocale* getInstance();

    // Returns the text of a key. What stands in it between markers is replaced:
    //
    //     ##name##   the variable of that name, which shows as written. Only the value of a markup() may have tags, and
    //                may name another text by "##key##".
    //     $$key$$    another text
    //
    // If one of its variables is 1, the text of "key_one" takes its place: "1 day". A key without a text comes back as
    // "!!key!!". With !ReplaceNested the markers "$$" stay in the text, and with !ReplaceVars the markers "##".
    static constexpr bool ReplaceNested = true, ReplaceVars = true;
    static QString getLang(const QString& sId, const Value& oReplace = {}, bool bReplaceNested = true,
                           bool bReplaceVars = true);
    // Sets the text of a key. Only tests do so, which have no language file.
    static void setLangString(const QString& sKey, const QString& sValue);

    // Loads a language file. Without an address it is the one for the language that the player used last, or else for
    // that of the gateway.
    void load(const QString& sUrl = {}, const Callback<>& functionCallBack = {},
              const Callback<>& functionFailure = {}) override;
    // Loads another language. Its code, such as "de_DE", is called a ccode here. Returns false, and does nothing, if
    // that is the present language, or on its way. The hash names the version of its texts. After a failure the texts
    // of the former language stay.
    bool loadCcode(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                   const Callback<>& funcFailure = {});

protected:
    void parse(const Value& data) override;
    void onFailure() override;

private:
    void loadLanguage(const QString& sCcode, const QString& sHash, const Callback<>& funcComplete,
                      const Callback<>& funcFailure);

    // The texts by their keys. A text of an earlier language stays where a later one has none.
    QHash<QString, QString> _texts;
    // The code of the language that is here or on its way.
    QString _sCcode;
};
