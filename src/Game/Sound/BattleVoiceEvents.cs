using Velmor.Engine;

namespace Velmor.Game.Sound;

/// <summary>What a model calls out in a fight, and at which moments of its clips.</summary>
public sealed class BattleVoiceEvents : Component
{
    public string voiceFileName { get; private set; } = "";

    public bool is3dPositioning { get; set; }

    /// <summary>The number of the core's object whose voice this is.</summary>
    public ulong externalId { get; set; }

    // WAITS: BattleVoiceEvents.LoadBattleVoiceConfig
    public bool LoadBattleVoiceConfig(string modelName) => false;

    // WAITS: BattleVoiceEvents.AttachBattleVoice
    public bool AttachBattleVoice(string modelName, int voiceId) => false;

    // WAITS: BattleVoiceEvents.GetAnimationEventsCount
    public int GetAnimationEventsCount(AnimationClip clip) => 0;

    // WAITS: BattleVoiceEvents.GetAnimationEvents
    public AnimationEvent[] GetAnimationEvents(AnimationClip clip, ref AnimationEvent[] events, int startIndex) => events;

    // WAITS: BattleVoiceEvents.FireMagicPileVoice
    public void FireMagicPileVoice(int itemNo, int objNo) { }

    // WAITS: BattleVoiceEvents.PlayGhostWorkVoice
    public void PlayGhostWorkVoice(int mesMode, int objNo) { }

    // WAITS: BattleVoiceEvents.PlayFoodMessageVoice
    public void PlayFoodMessageVoice(int messageId, int objNo) { }

    // WAITS: BattleVoiceEvents.PlayVoice
    public void PlayVoice(int no) { }
}
