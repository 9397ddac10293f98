namespace Velmor.Game.Sound;

// Music goes by the numbers that its callers use; the table is keyed by the numbers of the files.
partial class AudioManager
{
    /// <summary>The title has its music from the first moment.</summary>
    internal const float TitleFadeSeconds = 0.25f;

    /// <summary>Cut off at once, the former piece would be heard to break off.</summary>
    const float ChangeSeconds = 0.3f;

    /// <summary>Asked for, it leaves silence; a place without music is resumed with it.</summary>
    const int NoMusic = 0;

    readonly Dictionary<int, VuskMusic> musicVuskDic = [];
    int currentBgmNo;

    /// <summary>The piece that was started last; null once it has been told to end, though it may still be fading out.</summary>
    VuskMusic? lastStarted;

    /// <summary>The music that plays, by the numbers of its files.</summary>
    internal IEnumerable<int> PlayingMusic => musicVuskDic.Where(music => music.Value.IsPlaying).Select(music => music.Key);

    /// <summary>The music of dungeons by night, which leaves its first section out.</summary>
    public static bool IsSpecialDungeonBgm(int no) =>
        no is 200 or 204 or 209 or 214 or 215 or 216 or 220 or 224 or 231 or 232 or 233 or 234 or 235;

    public void SetCurrentBgmNo(int bgmNo) => currentBgmNo = bgmNo;

    public int GetCurrentBgmNo() => currentBgmNo;

    public float GetBgmElapsedTime(int no) => FindMusic(no)?.ElapsedTime ?? 0;

    public float GetBgmPlayLength(int no) => FindMusic(no)?.PlayLength ?? 0;

    public bool IsBgmPlaying(int no) => FindMusic(no)?.IsPlaying ?? false;

    /// <summary>The piece plays, and hasn't been told to end.</summary>
    public bool IsBgmStaying(int no) => lastStarted is { IsPlaying: true } && FindMusic(no) == lastStarted;

    /// <summary>Stops all music, also when the number isn't loaded. The fade is in seconds.</summary>
    public void PlayBGM(int no, int sectionNumber, float fadeTime, float seekTime)
    {
        // A scene without music frees the world's and leaves it the current one.
        if (no == SoundConstValue.BGM_WORLD && currentBgmNo == no && IsBgmStaying(no)) return;
        StopAllMusic(ChangeSeconds);
        Start(no, FindMusic(no), IsSpecialDungeonBgm(no) ? 1 : sectionNumber, fadeTime);
    }

    /// <summary>Lets music go on to its next section.</summary>
    public void PlayNextBGM(int no, int sectionNumber, float fadeTime, float seekTime)
    {
        if (FindMusic(no) is { } music) music.SetNextSecton(music.SectionIndex + 1);
        else MissingSounds.Of(World).Report(SoundType.BGM, no);
    }

    /// <param name="time">In frames.</param>
    public void CrossPlayBGM(int no, int time)
    {
        StopAllMusic(time / FramesPerSecond);
        SoundDataController.GetDungeonMusic(no, out var key, out var section);
        Start(no, musicVuskDic.GetValueOrDefault(key), section, time / FramesPerSecond);
    }

    /// <summary>Fades all music out: in the middle of a cross-fade there are two pieces.</summary>
    public void FadeOutBgm(int frame) => StopAllMusic(frame / FramesPerSecond);

    public void StopBGM() => FadeOutBgm(0);

    public void TitleBgm()
    {
        LoadFile(SoundConstValue.BGM_TITLE, SoundType.BGM);
        PlayBGM(SoundConstValue.BGM_TITLE, 0, TitleFadeSeconds, 0);
        currentBgmNo = SoundConstValue.BGM_TITLE;
    }

    /// <summary>Loads the music of a map of the map list.</summary>
    public void LoadBgm(int uid, out int index, out bool isNext)
    {
        SoundDataController.GetMusicId(uid, out index, out isNext);
        if (index != 0) LoadFile(index, SoundType.BGM);
    }

    public void FreeBgm() => FreeBgmBut([]);

    /// <summary>What is fading out may end; it is freed with the next change.</summary>
    public void FreeBgmWithoutNoFree(int stage) => FreeBgmBut(
        [.. StageMusic.KeptIn(stage, cfdFileName), .. PlayingMusic.Where(playing => musicVuskDic[playing] != lastStarted)]);

    void Start(int no, VuskMusic? music, int section, float fadeTime)
    {
        lastStarted = music;
        if (music is null && no != NoMusic && !soundDataController.IsSoundless(SoundType.BGM, no))
            MissingSounds.Of(World).Report(SoundType.BGM, no);
        music?.EnsureMusicStopped();
        music?.Play(section, 0, fadeTime, 0);
    }

    VuskMusic? FindMusic(int no) => musicVuskDic.GetValueOrDefault(SoundDataController.GetDungeonMusicId(no));

    void StopAllMusic(float fadeTime)
    {
        lastStarted = null;
        foreach (var music in musicVuskDic.Values)
            if (music.IsMusicPlaying()) music.StopMusic(fadeTime);
    }

    void FreeBgmBut(int[] kept)
    {
        foreach (var (key, music) in musicVuskDic)
        {
            if (kept.Contains(key)) continue;
            music.StopMusic(0);
            music.Destroy();
            musicVuskDic.Remove(key);
        }
    }
}
