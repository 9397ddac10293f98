using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Caravan;

/// <summary>The picture painted on the mascot's fur.</summary>
sealed unsafe class Fur(Blocks blocks)
{
    // White with full cover, as a fur is before anybody paints it.
    const ushort Unpainted = 0xFFFF;

    /// <summary>The picture, for a brush to work on.</summary>
    public nint Address => (nint)blocks.Fur;

    public Span<ushort> All => new(blocks.Fur, Blocks.FurCount);

    public void Wash() => All.Fill(Unpainted);

    /// <summary>A save from before the first visit to the nest may hold no picture.</summary>
    public void Prepare()
    {
        if (!All.ContainsAnyExcept((ushort)0)) Wash();
    }

    public void CopyTo(ushort* buffer)
    {
        if (buffer != null) All.CopyTo(new(buffer, Blocks.FurCount));
    }

    public void TakeFrom(ushort* buffer)
    {
        if (buffer != null) new ReadOnlySpan<ushort>(buffer, Blocks.FurCount).CopyTo(All);
    }
}
