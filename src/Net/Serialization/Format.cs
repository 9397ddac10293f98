namespace Velmor.Net.Serialization;

/// <summary>The kinds of value on the wire. The number is also the type code of the header that announces the kind.</summary>
public enum Format
{
    Invalid = -1,
    Null = 0,
    Boolean = 1,
    Byte = 2,
    Short = 3,
    Int = 4,
    Long = 5,
    Ubyte = 6,
    Ushort = 7,
    Uint = 8,
    Ulong = 9,
    Float = 10,
    Double = 11,
    Char = 12,
    String = 13,
    Binary = 14,
    Object = 15,
    Array = 16,
    List = 17,
    Set = 18,
    Map = 19,
    Date = 20,
    GenericObject = 21,
}
