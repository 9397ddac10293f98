using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.WorldMap;

/// <summary>Shows the element that each of the first four streams carries.</summary>
public sealed class StreamIconManager : Component
{
    const int Shown = 4;

    [Setting] Image[] icons = [];

    /// <summary>Fire, water, wind and earth, as the bits of an element count.</summary>
    [Setting] Sprite[] elementSprites = [];

    /// <summary>A stream without exactly one of these elements keeps its picture.</summary>
    public void SetStreamIcons(ReadOnlySpan<int> streamAttributes)
    {
        for (var stream = 0; stream < Shown; stream++)
        {
            var element = streamAttributes[stream];
            if (element is 1 or 2 or 4 or 8) icons[stream].Sprite = elementSprites[BitOperations.TrailingZeroCount(element)];
        }
    }
}
