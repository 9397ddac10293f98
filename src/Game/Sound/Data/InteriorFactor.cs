using System.Globalization;
using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>How much a sound surrounds a listener who is near it.</summary>
public sealed class InteriorFactor
{
    [Setting] public int id { get; private set; }

    [Setting] public float interior { get; private set; }

    public void SetData(string[] data) =>
        (id, interior) = (int.Parse(data[0], CultureInfo.InvariantCulture), float.Parse(data[1], CultureInfo.InvariantCulture));
}
