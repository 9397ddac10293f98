using Velmor.Engine;

namespace Velmor.Game.Actors;

/// <summary>Receives the events of a model's clips. Clips are shared, so each event names the object that it is meant for.</summary>
// WAITS: AnimPointThunk.AnimPoint (and the other receivers of events)
public sealed class AnimPointThunk : Component
{
    public string voiceFileName { get; set; } = "";

    public int orvelObjNo { get; set; }

    public bool is3dPositioning { get; set; }

    public bool IsPlayer { get; set; }

    public static int ToAnimPointParameter(int objNo, int slot, int id) => objNo << 16 | slot << 8 | id;

    public static (int ObjNo, int Slot, int Id) FromAnimPointParameter(int param) => (param >> 16, param >> 8 & 0xFF, param & 0xFF);

    // WAITS: AnimPointThunk.ClearCachedVoiceParameter
    public static void ClearCachedVoiceParameter() { }

    // WAITS: AnimPointThunk.SetGroundHitBitPtr
    public void SetGroundHitBitPtr(nint pointer) { }

    // WAITS: AnimPointThunk.UpdateBattleVoiceStat
    public void UpdateBattleVoiceStat(int stat, int subStat, int attrib) { }

    // WAITS: AnimPointThunk.SetCombiActionState
    public void SetCombiActionState(int actionType, int combiItem) { }

    // WAITS: AnimPointThunk.SetMagicPileFired
    public void SetMagicPileFired(bool fired) { }
}
