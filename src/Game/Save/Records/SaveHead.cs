using MessagePack;

namespace Velmor.Game.Save;

/// <summary>Who wrote a slot. The game never reads it back.</summary>
[MessagePackObject]
public sealed class SaveHead
{
    [Key(0)] public string? Maker;
    [Key(1)] public string? Title;
    [Key(2)] public string? Machine;
    [Key(3)] public string? Version;
    [Key(4)] public string? Country;
}
