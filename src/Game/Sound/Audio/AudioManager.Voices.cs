using Velmor.Game.CoreBridge;
using Velmor.Game.Save;

namespace Velmor.Game.Sound;

// Narrations, and the voices that go with the pages of messages.
partial class AudioManager
{
    const string NotLoaded = "指定された番号はロードされていない：";

    readonly Dictionary<int, VuskSound> voiceVuskDic = [];
    readonly Dictionary<string, VuskSound> eventVoiceVuskDic = [];
    readonly Dictionary<string, VuskSound> npcVoiceVuskDic = [];
    int narrationId;

    /// <summary>The names of the banks that are being heard.</summary>
    internal IEnumerable<string> SpeakingBanks => eventVoiceVuskDic.Concat(npcVoiceVuskDic).Concat(battleVoiceVuskDic)
        .Concat(sampleBattleVoiceVuskDic).Where(bank => bank.Value.IsPlaying).Select(bank => bank.Key)
        .Concat(IsNarrationPlaying() ? ["narration"] : []);

    static bool IsJpVoice => ApplicationController.Instance is { IsJpVoice: true };

    static LanguageType TextLanguage => ApplicationController.Instance?.CurrentGameTextLanguage ?? LanguageType.US;

    /// <summary>The fort's narration has another number of pages in English.</summary>
    bool IsFort => RunsScript("fort_0") || RunsScript("fort_m_0");

    public void PlayVoice(int index, float fadeTime, float seekTime)
    {
        if (index < FirstNarration) PlayBGM(index, 0, 0, seekTime);
        else if (voiceVuskDic.TryGetValue(index, out var narration))
        {
            narrationId = index;
            Play(narration, 0);
        }
        else if (debugShowLog) World.Log.Info(NotLoaded + index);
    }

    public void StopVoice(int index)
    {
        if (debugShowLog) World.Log.Info($"+++++ stop Voice :{index}");
        if (index < FirstNarration) FindMusic(index)?.StopMusic(index == 1 ? 0.5f : 0);
        // An earlier page may still be heard.
        voiceVuskDic.GetValueOrDefault(index)?.StopBank();
    }

    public void FreeVoice()
    {
        Free(voiceVuskDic);
        narrationId = 0;
        Free(eventVoiceVuskDic);
        Free(npcVoiceVuskDic);
    }

    public bool IsNarrationPlaying() => voiceVuskDic.GetValueOrDefault(narrationId)?.IsPlaying ?? false;

    /// <summary>Speaks a page of the narration that was last loaded or played.</summary>
    public void PlayNarration(int index, int page)
    {
        if (debugShowLog) World.Log.Info($"ナレーション再生 no : {narrationId} page：{page}");
        int? sound = !IsFort ? page : (IsJpVoice, TextLanguage, page) switch
        {
            (true, LanguageType.US, 4) => null,
            (true, LanguageType.US, 5) => 4,
            (false, not LanguageType.US, 4) => 6,
            _ => page,
        };
        if (sound is { } number) Play(voiceVuskDic.GetValueOrDefault(narrationId), number);
    }

    /// <summary>True for a page whose text shouldn't wait for its narration.</summary>
    public bool InUnsynchronizableNarration(int index, int page) => IsFort
        ? IsJpVoice && TextLanguage == LanguageType.US && page == 3
        : RunsScript("lava_0") && TextLanguage is LanguageType.FR or LanguageType.GR or LanguageType.SP;

    public void LoadEventVoice()
    {
        foreach (var page in soundDataController.GetLoadEventVoiceList(cfdFileName) ?? [])
            if (!eventVoiceVuskDic.ContainsKey(page.id)) eventVoiceVuskDic[page.id] = LoadVuskSound(Read(page.fileName));
    }

    public void LoadNpcVoice()
    {
        foreach (var person in soundDataController.GetLoadNpcVoiceList(currentStage, cfdFileName))
            if (!npcVoiceVuskDic.ContainsKey(person.id) && Read(person.fileName + GetSoundFilePlatform(isSab: true)) is { } bank)
                npcVoiceVuskDic[person.id] = LoadVuskSound(bank);
    }

    public void PlayMessageVoice(int index, int page, int npcName, bool isMaleVoice)
    {
        if (letterWindowExists) return;
        if (FindNpcVoice(index, page, npcName) is var (bank, sound)) Play(bank, sound);
        else
        {
            if (debugShowLog) World.Log.Info(NotLoaded + MessageKey(index, page));
            Play(FindEventVoice(index, page), isMaleVoice ? 0 : 1);
        }
    }

    public void StopMessageVoice(int index, int page, int npcName)
    {
        if ((FindNpcVoice(index, page, npcName)?.Bank ?? FindEventVoice(index, page)) is { } bank) bank.Stop(0);
        else if (debugShowLog) World.Log.Info(NotLoaded + MessageKey(index, page));
    }

    public void TestPlayNpcVoice(string key, int soundNumber) => Play(npcVoiceVuskDic.GetValueOrDefault(key), soundNumber);

    static string MessageKey(int index, int page) => $"{index:D4}{page:D2}";

    /// <summary>The trade of the leading member's family; -1 when nobody leads.</summary>
    static unsafe int House() => GameProxy.gameWork == null || GameProxy.gameWork->m_player_top[0] == -1
        ? -1
        : QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[0])->m_job;

    bool RunsScript(string start) => cfdFileName.StartsWith(start, StringComparison.Ordinal);

    // These scripts go on with the voices of the one before.
    bool VoicesOutliveScript() => currentStage == 14 && cfdFileName is not ("world" or "qarn_2")
        || (cfdFileNamePrev, cfdFileName) is (_, "farewell_1") or ("zib_0", "zib_0") or ("castle_1", "castle_0");

    VuskSound? FindEventVoice(int index, int page) => eventVoiceVuskDic.GetValueOrDefault(MessageKey(index, page));

    (VuskSound Bank, int Sound)? FindNpcVoice(int index, int page, int npcName) =>
        soundDataController.GetNpcVoiceSoundNumber(currentStage, index, page, npcName, House(), cfdFileName) is { } line
        && npcVoiceVuskDic.TryGetValue(line.id, out var bank) ? (bank, line.soundId) : null;
}
