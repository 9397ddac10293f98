using System.Globalization;
using Velmor.Boundary;
using Velmor.Game.Session;
using Velmor.Game.Sound;
using Velmor.Game.Sync;

namespace Velmor.Game.Actors;

// The calls that lie on clips. Their texts hold sound, delay or spell, and owner; they are taken apart once, when the event is made.
partial class AnimPointThunk
{
    int battleVoiceStat;
    int battleVoiceSubStat;
    int battleVoiceAttrib;
    OrvelActionType orvelActionType;
    int combiMagicItem;

    public string voiceFileName { get; set; } = "";

    public bool is3dPositioning { get; set; }

    public bool debugLogEnabled { get; set; }

    static Voices Shared => Run.Current.Get<Voices>();

    /// <summary>In a room, the cry of a combined spell stands for all others.</summary>
    static bool IsDrownedOut => Shared.magicPileFired && !RoomManager.IsSingleMode;

    public static void CacheBattleVoiceParameter(string text) => Cache(Shared.cachedBattleVoiceParameter, text);

    public static void CacheMagicVoiceParameter(string text) => Cache(Shared.cachedMagicVoiceParameter, text);

    public static void ClearCachedVoiceParameter()
    {
        Shared.cachedBattleVoiceParameter.Clear();
        Shared.cachedMagicVoiceParameter.Clear();
    }

    public void UpdateBattleVoiceStat(int stat, int subStat, int attrib)
    {
        (battleVoiceStat, battleVoiceSubStat, battleVoiceAttrib) = (stat, subStat, attrib);
        if (stat == 0) Shared.magicPileFired = false;
        if (debugLogEnabled)
            Tell($"UpdateMultiBattleVoiceStat({orvelObjNo}) multiStat: {battleVoiceStat} "
                + $"multiSubStat: {subStat} multiAttrib: {battleVoiceAttrib}");
    }

    public void SetCombiActionState(int actionType, int combiItem)
    {
        (orvelActionType, combiMagicItem) = ((OrvelActionType)actionType, combiItem);
        if (debugLogEnabled) Tell($"SetCombiActionState({orvelObjNo}) actionType {actionType} combiItem {combiItem}");
    }

    public void SetMagicPileFired(bool fired)
    {
        Shared.magicPileFired = fired;
        if (debugLogEnabled) Tell($"SetCombiFired({fired})");
    }

    public void OnBattleVoice(string text)
    {
        if (!Shared.cachedBattleVoiceParameter.TryGetValue(text, out var call)) TellMissing(nameof(OnBattleVoice), text);
        else if (!IsDrownedOut && IsOwn(call))
        {
            if (debugLogEnabled) World.Log.Info($"**BattleVoiceEvents** OnBattleVoice({orvelObjNo}): play {call.voiceNo}");
            Call(call, frames: call.Detail);
        }
    }

    public void OnMagicVoice(string text)
    {
        if (debugLogEnabled) Tell($"OnMagicVoice: {text}");
        if (!Shared.cachedMagicVoiceParameter.TryGetValue(text, out var call))
        {
            TellMissing(nameof(OnMagicVoice), text);
            return;
        }
        var isCombined = RoomManager.IsSingleMode && orvelActionType == OrvelActionType.RequestCombiMagic;
        if (!IsDrownedOut && call.Detail == (isCombined ? combiMagicItem : battleVoiceSubStat) && IsOwn(call)) Call(call);
        else if (debugLogEnabled && IsDrownedOut) Tell($"OnMagicVoice (multi): magicPileFired(True), item({call.Detail})");
        else if (debugLogEnabled && isCombined)
            Tell($"OnMagicVoice({orvelObjNo}): {call.Detail} was skipped because there are combi existing.");
    }

    public void OnBattleAttributeSwordVoice(string text)
    {
        if (debugLogEnabled) Tell($"OnBattleAttributeSwordVoice: parameter {text}");
        if (!Shared.cachedMagicVoiceParameter.TryGetValue(text, out var call) || call.Detail != battleVoiceSubStat || !IsOwn(call)) return;
        if (debugLogEnabled) World.Log.Info($"**BattleVoiceEvents** OnBattleAttributeSwordVoice({orvelObjNo}): play {call.voiceNo}");
        Call(call);
    }

    static void Cache(Dictionary<string, VoiceParameter> cache, string text)
    {
        if (cache.ContainsKey(text)) return;
        var (fields, plain) = (text.Split('|'), CultureInfo.InvariantCulture);
        cache[text] = new(int.Parse(fields[0], plain), int.Parse(fields[1], plain), ulong.Parse(fields[2], plain));
    }

    bool IsOwn(VoiceParameter call) => call.externalId == (ulong)orvelObjNo;

    void Call(VoiceParameter call, int frames = 0) =>
        AudioManager.Instance?.QueuePlayBattleVoice(
            frames, voiceFileName, call.voiceNo, Model.LocalPosition, call.externalId, is3dPositioning);

    void Tell(string what) => World.Log.Info($"**AnimPointThunk** {what}");

    void TellMissing(string handler, string text) =>
        World.Log.Info($"{handler}: cache not found. parameter: {text}, orvelObjNo: {orvelObjNo}");

    /// <param name="Detail">The delay in frames, or the spell that must be under way.</param>
    readonly record struct VoiceParameter(int voiceNo, int Detail, ulong externalId);

    sealed class Voices
    {
        public readonly Dictionary<string, VoiceParameter> cachedBattleVoiceParameter = [];
        public readonly Dictionary<string, VoiceParameter> cachedMagicVoiceParameter = [];
        public bool magicPileFired;
    }
}
