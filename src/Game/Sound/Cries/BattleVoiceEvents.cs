/*
 * Turns a model's voice file into animation events and queued sounds. LoadBattleVoiceConfig has to
 * succeed before AttachBattleVoice, which gets the bank name that each queued sound is played
 * from. For a clip, GetAnimationEventsCount gives the room needed and GetAnimationEvents fills it,
 * writing number, detail and owner into the text of each event. The play methods skip the clips:
 * they look up a row, or take a number as it is, and hand it to AudioManager through Queue.
 */
using Velmor.Boundary.Vusk;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.Foundation;
using static Velmor.Game.Sound.BattleVoiceEventsAsset;

namespace Velmor.Game.Sound;

/// <summary>What a model calls out in a fight, and at which moments of its clips.</summary>
public sealed class BattleVoiceEvents : Component
{
    const float ClipFramesPerSecond = 30;

    BattleVoiceEventsAsset? battleVoiceEvents;

    public delegate void ActionEvent(EntryBase entry, AnimationEvent made);

    /// <summary>The model's bank; empty until it is attached.</summary>
    public string voiceFileName { get; private set; } = "";

    public bool is3dPositioning { get; set; }

    /// <summary>The number of the core's object whose voice this is.</summary>
    public ulong externalId { get; set; } = Define.VUSK_INVALID_EXTERNAL_ID;

    public bool configLoaded => battleVoiceEvents is not null;

    /// <summary>False for a model without a voice.</summary>
    public bool LoadBattleVoiceConfig(string modelName)
    {
        if (World.FindFirst<AudioManager>() is not { } audio) return false;
        // The file is read once; after that a call with another model name keeps the first
        // configuration and still returns true.
        if (!configLoaded && audio.GetBattleVoiceConfigDataName(modelName) is { Length: > 0 } name
            && VelmorFile.ReadAllBytes($"{SoundDataController.Root}/BattleVoiceConfig/{name}.json") is { } file)
            battleVoiceEvents = JsonRecords.Read<BattleVoiceEventsAsset>(VelmorFile.ToText(file));
        return configLoaded;
    }

    public bool AttachBattleVoice(string modelName, int voiceId)
    {
        // A bank that is already attached is not replaced, and such a call returns false.
        if (!configLoaded || voiceFileName.Length > 0 || AudioManager.Instance is not { } audio) return false;
        voiceFileName = audio.LoadPcVoice(modelName, voiceId);
        return true;
    }

    public static int GetEventsCount(AnimationClip clip, EntryBase[]? entries)
    {
        var count = 0;
        // This must stay the same test as in GetEvents, or the counted room won't fit the events
        // written.
        foreach (var entry in entries ?? [])
            if (entry.MotionName == clip.Name) count++;
        return count;
    }

    /// <summary>Puts the events for a clip into <paramref name="events"/> as long as there is room; gives the next free place.</summary>
    public static int GetEvents(AnimationClip clip, EntryBase[]? entries, AnimationEvent[] events, int index, ActionEvent callback)
    {
        // The new event is stored first and the callback then fills that same object. Entries that
        // find the array full are dropped silently.
        foreach (var entry in entries ?? [])
            if (entry.MotionName == clip.Name && index < events.Length) callback(entry, events[index++] = new());
        return index;
    }

    public int GetAnimationEventsCount(AnimationClip clip) => GetEventsCount(clip, battleVoiceEvents?.normal)
        + GetEventsCount(clip, battleVoiceEvents?.magic) + GetEventsCount(clip, battleVoiceEvents?.special);

    public AnimationEvent[] GetAnimationEvents(AnimationClip clip, AnimationEvent[] events, int startIndex)
    {
        // Each list goes on where the one before stopped: from startIndex 2, three normal events
        // take 2 to 4 and magic begins at 5.
        var next = GetEvents(clip, battleVoiceEvents?.normal, events, startIndex, CreateNormalEvnet);
        next = GetEvents(clip, battleVoiceEvents?.magic, events, next, CreateMagicEvnet);
        GetEvents(clip, battleVoiceEvents?.special, events, next, CreateSpecialEvnet);
        return events;
    }

    /// <summary>
    /// The event fires at the clip's start and carries its frame in the text, unlike the other two
    /// kinds, which fire at their frame.
    /// </summary>
    public void CreateNormalEvnet(EntryBase entry, AnimationEvent made)
    {
        (made.Function, made.Time, made.Text) = (nameof(AnimPointThunk.OnBattleVoice), 0, Parameter(entry, entry.Frame));
        AnimPointThunk.CacheBattleVoiceParameter(made.Text);
    }

    /// <summary>
    /// The cast holds only for entries of the magic list, which is what GetAnimationEvents pairs
    /// this callback with.
    /// </summary>
    public void CreateMagicEvnet(EntryBase entry, AnimationEvent made) =>
        CreateAtFrame(entry, ((Magic)entry).Item, nameof(AnimPointThunk.OnMagicVoice), made);

    public void CreateSpecialEvnet(EntryBase entry, AnimationEvent made) =>
        CreateAtFrame(entry, ((SpecialAttack)entry).Item, nameof(AnimPointThunk.OnBattleAttributeSwordVoice), made);

    public void PlayVoice(int no) => Queue(0, no, externalId);

    public void FireMagicPileVoice(int itemNo, ulong externalId)
    {
        // Every row of the item is queued, whereas food and ghost stop at their first match. The
        // parameter hides the property of the same name, so the caller's owner is used.
        foreach (var pile in battleVoiceEvents?.magic_pile ?? [])
            if (pile.Item == itemNo) Queue(pile.Frame, pile.No, externalId);
    }

    public void PlayFoodMessageVoice(int messageId, ulong externalId)
    {
        if (battleVoiceEvents?.food?.FirstOrDefault(food => food.Message?.Contains(messageId) == true) is { } first)
            Queue(first.Frame, first.No, externalId);
    }

    public void PlayGhostWorkVoice(int mesMode, ulong externalId)
    {
        if (battleVoiceEvents?.ghost?.FirstOrDefault(ghost => ghost.MesMode == mesMode) is { } first)
            Queue(first.Frame, first.No, externalId);
    }

    /// <summary>
    /// The float constant keeps the fraction: frame 45 gives 45 / 30 = 1.5 as the time.
    /// </summary>
    void CreateAtFrame(EntryBase entry, int item, string function, AnimationEvent made)
    {
        (made.Function, made.Time, made.Text) = (function, entry.Frame / ClipFramesPerSecond, Parameter(entry, item));
        AnimPointThunk.CacheMagicVoiceParameter(made.Text);
    }

    /// <summary>
    /// Number 7, detail 12 and owner 5 give "7|12|5". The owner is fixed here, so externalId must
    /// be set before the events are made.
    /// </summary>
    string Parameter(EntryBase entry, int detail) => FormattableString.Invariant($"{entry.No}|{detail}|{externalId}");

    void Queue(int frames, int no, ulong owner) =>
        AudioManager.Instance?.QueuePlayBattleVoice(frames, voiceFileName, no, Transform.LocalPosition, owner, is3dPositioning);
}
