/*
 * Provides fixed-length arrays whose elements lie directly in the enclosing record, not behind a
 * reference as with an ordinary C# array. The attribute makes the runtime repeat the single field
 * as often as it says, so the size is the length times the size of T. Elements are reached by
 * index or through a span.
 */
using System.Runtime.CompilerServices;

namespace Velmor.Boundary;

// Arrays that lie inside a record, one type for each length that the records use.

[InlineArray(2)]
public struct Array2<T>
{
    /// <summary>
    /// An inline array must have exactly one instance field; a second one would keep the type from
    /// loading.
    /// </summary>
    T first;
}

[InlineArray(3)]
public struct Array3<T>
{
    T first;
}

/// <summary>
/// Array4&lt;short&gt; takes 4 × 2 = 8 bytes, which fills DropTableParam from offset 4 to 12.
/// </summary>
[InlineArray(4)]
public struct Array4<T>
{
    T first;
}

[InlineArray(5)]
public struct Array5<T>
{
    T first;
}

[InlineArray(6)]
public struct Array6<T>
{
    T first;
}

[InlineArray(8)]
public struct Array8<T>
{
    T first;
}

[InlineArray(9)]
public struct Array9<T>
{
    T first;
}

[InlineArray(11)]
public struct Array11<T>
{
    T first;
}

[InlineArray(12)]
public struct Array12<T>
{
    T first;
}

[InlineArray(14)]
public struct Array14<T>
{
    T first;
}

[InlineArray(16)]
public struct Array16<T>
{
    T first;
}

[InlineArray(17)]
public struct Array17<T>
{
    T first;
}

[InlineArray(32)]
public struct Array32<T>
{
    T first;
}

[InlineArray(39)]
public struct Array39<T>
{
    T first;
}

[InlineArray(48)]
public struct Array48<T>
{
    T first;
}

[InlineArray(64)]
public struct Array64<T>
{
    T first;
}

[InlineArray(128)]
public struct Array128<T>
{
    T first;
}

/// <summary>
/// Array256&lt;byte&gt; takes 256 bytes, hence isNewGame at offset 256 in ChangeScriptParam.
/// </summary>
[InlineArray(256)]
public struct Array256<T>
{
    T first;
}

[InlineArray(550)]
public struct Array550<T>
{
    T first;
}

[InlineArray(999)]
public struct Array999<T>
{
    T first;
}

[InlineArray(1000)]
public struct Array1000<T>
{
    T first;
}

[InlineArray(1100)]
public struct Array1100<T>
{
    T first;
}

/// <summary>
/// With large lengths, passing by value copies every element, so pass by reference where possible.
/// </summary>
[InlineArray(4096)]
public struct Array4096<T>
{
    T first;
}
