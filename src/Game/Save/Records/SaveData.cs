using MessagePack;

namespace Velmor.Game.Save;

/// <summary>All that the save file holds: the slots, and what belongs to the player rather than to one game.</summary>
[MessagePackObject]
public sealed class SaveData
{
    [Key(0)] public string? AccountToken;
    [Key(1)] public string? PSNHash; // kept as it was read
    [Key(2)] public string? user_id;
    [Key(3)] public string? user_name;
    [Key(4)] public int save_data_ver;
    [Key(5)] public byte[]? AchievementTBL; // no longer used
    [Key(6)] public byte[]? FixedFormChat_TBL; // the phrase at each place of the chat
    [Key(7)] public long[]? MatchHistory; // players met: user id, time, user id, time...
    [Key(8)] public string? UUID; // of this installation, at the account service
    [Key(9)] public string? Vyx_FriendCode;
    [Key(10)] public string? LastNoticDate; // of the last notice seen
    [Key(11)] public string? LastFriendDate; // of the newest friend seen
    [Key(12)] public string? Region; // "US" or "EU", only in data that were transferred
    [Key(13)] public LanguageType DspLangType;
    [Key(14)] public RegionType SelectServer;
    [Key(15)] public SaveSlot?[]? slot; // four manual saves, then the resume point or the co-op auto-save
}
