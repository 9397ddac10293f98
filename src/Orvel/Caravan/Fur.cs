using Velmor.Orvel.Memory;

namespace Velmor.Orvel.Caravan;

/// <summary>The picture painted on the mascot's fur.</summary>
sealed unsafe class Fur(Blocks blocks)
{
    // White with full cover, as a fur is before anybody paints it.
    const ushort Unpainted = 0xFFFF;

    public void Prepare()
    {
        var fur = All;
        if (!fur.ContainsAnyExcept((ushort)0)) fur.Fill(Unpainted);
    }

    public void CopyTo(ushort* buffer)
    {
        if (buffer != null) All.CopyTo(new(buffer, Blocks.FurCount));
    }

    public void TakeFrom(ushort* buffer)
    {
        if (buffer != null) new ReadOnlySpan<ushort>(buffer, Blocks.FurCount).CopyTo(All);
    }

    Span<ushort> All => new(blocks.Fur, Blocks.FurCount);
}
