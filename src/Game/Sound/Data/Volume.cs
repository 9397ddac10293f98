using System.Globalization;

namespace Velmor.Game.Sound;

/// <summary>How loud a category is.</summary>
public sealed class Volume
{
    public int id { get; private set; }

    public float baseVolume { get; set; }

    public float userVolume { get; set; } = 1;

    /// <summary>What was last worked out for the engine.</summary>
    public float volume { get; set; } = 1;

    public bool muteFlag { get; set; }

    internal float Effective => muteFlag ? 0 : baseVolume * userVolume;

    /// <summary>Reads label, category and base volume; false when the row isn't one.</summary>
    public bool SetData(string[] data)
    {
        if (data.Length < 3 || !int.TryParse(data[1], CultureInfo.InvariantCulture, out var category)
            || !float.TryParse(data[2], CultureInfo.InvariantCulture, out var factor)) return false;
        (id, baseVolume) = (category, factor);
        return true;
    }
}
