#include "gamehost/world/Host.h"

#include "gamehost/Rows.h"

Value Host::manager() const { return rows.byId(u"account"_s, rows.row(u"club.own"_s)[u"account_id"_s]); }
