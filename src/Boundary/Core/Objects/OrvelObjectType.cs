namespace Velmor.Boundary.Core;

/// <summary>The kind of an object: the high byte of its core object number.</summary>
public enum OrvelObjectType
{
    PUBLIC_BASEOBJ,
    PUBLIC_QUADOBJ,
    PUBLIC_OBJ,
    PUBLIC_PARTYOBJ,
    PUBLIC_MONOBJ,
    PUBLIC_ITEMOBJ,
    OBJECT_TYPE_MAX,
}
