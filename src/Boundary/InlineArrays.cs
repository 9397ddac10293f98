using System.Runtime.CompilerServices;

namespace Velmor.Boundary;

// Arrays that lie inside a record, one type for each length that the records use.

/// <summary>2 elements in place.</summary>
[InlineArray(2)]
public struct Array2<T>
{
    T first;
}

/// <summary>3 elements in place.</summary>
[InlineArray(3)]
public struct Array3<T>
{
    T first;
}

/// <summary>4 elements in place.</summary>
[InlineArray(4)]
public struct Array4<T>
{
    T first;
}

/// <summary>5 elements in place.</summary>
[InlineArray(5)]
public struct Array5<T>
{
    T first;
}

/// <summary>6 elements in place.</summary>
[InlineArray(6)]
public struct Array6<T>
{
    T first;
}

/// <summary>8 elements in place.</summary>
[InlineArray(8)]
public struct Array8<T>
{
    T first;
}

/// <summary>9 elements in place.</summary>
[InlineArray(9)]
public struct Array9<T>
{
    T first;
}

/// <summary>11 elements in place.</summary>
[InlineArray(11)]
public struct Array11<T>
{
    T first;
}

/// <summary>12 elements in place.</summary>
[InlineArray(12)]
public struct Array12<T>
{
    T first;
}

/// <summary>16 elements in place.</summary>
[InlineArray(16)]
public struct Array16<T>
{
    T first;
}

/// <summary>17 elements in place.</summary>
[InlineArray(17)]
public struct Array17<T>
{
    T first;
}

/// <summary>32 elements in place.</summary>
[InlineArray(32)]
public struct Array32<T>
{
    T first;
}

/// <summary>39 elements in place.</summary>
[InlineArray(39)]
public struct Array39<T>
{
    T first;
}

/// <summary>64 elements in place.</summary>
[InlineArray(64)]
public struct Array64<T>
{
    T first;
}

/// <summary>128 elements in place.</summary>
[InlineArray(128)]
public struct Array128<T>
{
    T first;
}

/// <summary>256 elements in place.</summary>
[InlineArray(256)]
public struct Array256<T>
{
    T first;
}

/// <summary>550 elements in place.</summary>
[InlineArray(550)]
public struct Array550<T>
{
    T first;
}

/// <summary>999 elements in place.</summary>
[InlineArray(999)]
public struct Array999<T>
{
    T first;
}

/// <summary>1000 elements in place.</summary>
[InlineArray(1000)]
public struct Array1000<T>
{
    T first;
}

/// <summary>1100 elements in place.</summary>
[InlineArray(1100)]
public struct Array1100<T>
{
    T first;
}

/// <summary>4096 elements in place.</summary>
[InlineArray(4096)]
public struct Array4096<T>
{
    T first;
}
