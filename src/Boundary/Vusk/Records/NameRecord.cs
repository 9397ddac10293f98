namespace Velmor.Boundary.Vusk;

/// <summary>An event, a category or an effect preset. A name that fills all bytes has no zero at its end.</summary>
public struct NameRecord
{
    public int number;
    public Array256<byte> name;
}
