namespace Velmor.Boundary.Core;

/// <summary>
/// How a callback is called: the result, then the arguments. V nothing, I int32, L int64, F float, P address of a record,
/// O object handle, T zero-terminated UTF-8 string.
/// </summary>
public enum SignatureCode
{
    VP,
    VPI,
    II,
    IL,
    IO,
    IV,
    IOP,
    IP,
    LOIII,
    LOP,
    LOOOIII,
    LP,
    V,
    VF,
    VFF,
    VI,
    VIF,
    VII,
    VIII,
    VIIII,
    VO,
    VOF,
    VOI,
    VOII,
    VOP,
    VT,
    FOP,
}
