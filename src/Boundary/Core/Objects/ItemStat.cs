namespace Velmor.Boundary.Core;

/// <summary>What an item in the field is doing.</summary>
public enum ItemStat
{
    Resting = 0,

    /// <summary>Each core of a room moves it by itself, which shows the whole arc without waiting for the host's samples.</summary>
    Flying = 12,
}
