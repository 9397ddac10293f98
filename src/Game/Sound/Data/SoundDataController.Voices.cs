/*
 * Answers which voice bank belongs to a stage, a script page or a model, by searching the tables
 * set on the component. Stage and model lookups use the tables alone, while event voices also read
 * a listing file for each row of the script. Where a single answer is wanted, the first matching
 * row wins, so the order of rows matters.
 */
using Velmor.Engine;

namespace Velmor.Game.Sound;

// Who speaks from which bank.
partial class SoundDataController
{
    const int Anybody = -1;

    [Setting] internal EventVoiceDataAsset eventVoiceDataAsset = null!;
    [Setting] internal NpcVoiceDataAsset npcVoiceDataAsset = null!;
    [Setting] internal BattleVoiceDataAsset battleVoiceDataAsset = null!;

    /// <summary>The models that have one voice, whichever was chosen.</summary>
    [Setting] internal BattleVoiceDataAsset battleVoiceDataAssetNpcToPc = null!;

    [Setting] internal BattleVoiceConfigDataAsset battleVoiceConfigDataAsset = null!;

    /// <summary>
    /// Both ends belong to the family: 196 and 223 are in, 195 and 224 are out.
    /// </summary>
    public static bool CheckFamilyOska(int npcName) => npcName is >= 196 and <= 223;

    public List<NpcVoiceDataAsset.NpcVoiceData> GetLoadNpcVoiceList(int stage, string scriptName) =>
    [
        .. npcVoiceDataAsset.npcVoiceList.Where(row => IsAt(row, stage, scriptName))
            .Select(row => new NpcVoiceDataAsset.NpcVoiceData(row.fileName, $"{VoiceFolder}/{row.fileName}/{row.fileName}")),
    ];

    /// <summary>Only the first page of a message is spoken.</summary>
    public NpcVoiceDataAsset.NpcVoiceKeyData? GetNpcVoiceSoundNumber(
        int stage, int messageId, int page, int npcName, int house, string scriptName)
    {
        if (page != 0) return null;
        // A row for anybody hides the narrower rows after it, so those must come first. The family
        // value has to match exactly: a row with 0 is never used for a speaker from 196 to 223.
        foreach (var row in npcVoiceDataAsset.npcVoiceList)
            if (IsAt(row, stage, scriptName) && row.mesId == messageId && row.value == (CheckFamilyOska(npcName) ? 1 : 0)
                && (row.npcName == Anybody || row.npcName == npcName) && (row.house == Anybody || row.house == house))
                return new(row.fileName, row.soundId);
        return null;
    }

    /// <summary>Null when the script has no spoken pages, or one of its lists is missing.</summary>
    public List<EventVoiceDataAsset.EventVoiceData>? GetLoadEventVoiceList(string scriptName)
    {
        var rows = Array.FindAll(eventVoiceDataAsset.eventVoiceList, row => row.scriptName == scriptName);
        if (rows.Length == 0)
        {
            World.Log.Info($"[イベントボイスリスト]イベントがありません：{scriptName}");
            return null;
        }
        List<EventVoiceDataAsset.EventVoiceData> banks = [];
        foreach (var row in rows)
        {
            var folder = $"{VoiceFolder}/{row.folderName}";
            // One missing listing gives up the whole script, including banks already gathered from
            // earlier rows.
            if (GetStreamingAssetsFileBytes($"{folder}/{row.fileName}") is not { } listing)
            {
                World.Log.Info($"[イベントボイスリスト]ロードファイルがありません：{folder}/{row.fileName}");
                return null;
            }
            // "ev_0123_04_a" gives the key "012304": four characters of the second part and two of
            // the third; longer parts are cut. A name that doesn't fit is logged and skipped, and
            // the rest still load.
            foreach (var file in Rows(listing))
                if (file.Split('_') is [_, { Length: >= 4 } message, { Length: >= 2 } page, ..])
                    banks.Add(new(message[..4] + page[..2], $"{folder}/{file}"));
                else World.Log.Error($"{row.fileName} lists a bank that names no page: {file}");
        }
        return banks;
    }

    /// <summary>
    /// Only the first table adds the chosen voice: a row with "abc" and voice 2 gives "abc2". The
    /// second table's name is used unchanged, and a model in neither gives an empty string.
    /// </summary>
    public string GetLoadBattleVoiceFileName(string modelId, int voiceId) =>
        Array.Find(battleVoiceDataAsset.battleVoiceList, row => Names(row.id, modelId)) is { } member ? $"{member.fileName}{voiceId}"
        : Array.Find(battleVoiceDataAssetNpcToPc.battleVoiceList, row => Names(row.id, modelId))?.fileName ?? "";

    public string GetBattleVoiceConfigDataName(string modelId) =>
        Array.Find(battleVoiceConfigDataAsset.battleVoiceConfigList, row => Names(row.id, modelId))?.fileName ?? "";

    /// <summary>
    /// A row's id is a prefix and case is ignored, so a longer id must stand before a shorter one
    /// that it begins with.
    /// </summary>
    static bool Names(string id, string modelId) => modelId.StartsWith(id, StringComparison.OrdinalIgnoreCase);

    static bool IsAt(NpcVoiceDataAsset.NpcVoice row, int stage, string scriptName) =>
        row.stageId == stage && (row.orvelScriptName.Length == 0 || row.orvelScriptName == scriptName);
}
