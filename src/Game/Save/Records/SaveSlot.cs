using MessagePack;

namespace Velmor.Game.Save;

/// <summary>One saved game.</summary>
[MessagePackObject]
public sealed class SaveSlot
{
    [Key(0)] public SaveHead? head;
    [Key(1)] public GameDat? game;
    [Key(2)] public CaravanDat?[]? caravan;
    [Key(3)] public long[]? script; // the core's global words
    [Key(4)] public ushort[]? texture; // the paint on the mascot's fur
    [Key(5)] public DateTime SaveTime;
    [Key(6)] public string? scriptName; // this field and those below are only filled in the resume slot
    [Key(7)] public int isNewGame;
    [Key(8)] public int stageId;
    [Key(9)] public int musicId;
    [Key(10)] public ulong[]? bitSpawn;
    [Key(11)] public byte[]? beforeScript; // zero-terminated
}
