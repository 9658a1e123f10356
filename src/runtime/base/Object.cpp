/*
 * Ends counted objects and tells the Weaks about it through a link that they share. The link is
 * made for the first Weak, and whichever goes last, the object or the final Weak, deletes it.
 */
#include "runtime/base/Object.h"

#include "runtime/base/ClassId.h"
#include "runtime/base/Error.h"
#include "runtime/base/Literal.h"

Object::~Object() { forgetWeakly(); }

void Object::forgetWeakly() const
{
    // The object is left without a link, so a Weak made after this call gets a new one and sees
    // the object again.
    detail::WeakLink* link = std::exchange(_weakLink, nullptr);
    if (!link)
        return;
    link->object = nullptr;
    if (link->holders == 0)
        delete link;
}

void Object::unheld() const
{
    // A destructor may pass its object around once more; the count stays positive so that nobody deletes it twice.
    _holders = 1 << 30;
    delete this;
}

detail::WeakLink* Object::weakLink() const
{
    if (!_weakLink)
        _weakLink = new detail::WeakLink{const_cast<Object*>(this), 0};
    return _weakLink;
}

WeakBase::WeakBase(const Object* object) : _link(object ? object->weakLink() : nullptr)
{
    if (_link)
        ++_link->holders;
}

WeakBase::WeakBase(const WeakBase& other) : _link(other._link)
{
    if (_link)
        ++_link->holders;
}

WeakBase::~WeakBase()
{
    // While the object lives, an unused link stays for its next Weak, and forgetWeakly() deletes
    // it in the end.
    if (_link && --_link->holders == 0 && !_link->object)
        delete _link;
}

void detail::throwEmpty(const char* typeName)
{
    throw Error(u"No object of class "_s + demangled(typeName) + u" here!"_s);
}

void detail::throwNotFirstBase(const char* typeName)
{
    throw Error(u"Object must be the first base of "_s + demangled(typeName) + u"!"_s);
}
