namespace Velmor.Game.Save;

/// <summary>What a <see cref="SaveManager"/> is made for.</summary>
public enum SaveLoadMode
{
    Normal = 0,

    /// <summary>Saves after the first one update the co-op auto-save instead of replacing it.</summary>
    MultiPlay = 1,
    None = 2,
}
