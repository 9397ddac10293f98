using Velmor.Boundary.Vusk;
using Velmor.Engine;

namespace Velmor.Game.Sound;

// Which file holds a number, and the table that its bank goes into.
partial class AudioManager
{
    /// <summary>Sound effects below this lie a thousand to a bank, and those banks are always there; the others have a file each.</summary>
    const int FirstSeWithOwnBank = 4000;

    const int SePerBank = 1000;

    /// <summary>Voices below this are tracks that play as music; the others are narrations.</summary>
    const int FirstNarration = 11;

    /// <summary>In developer mode, nothing has a place.</summary>
    [Setting] public bool disableSound3D;

    readonly int[] residentFileNameSe = [0, 1000, 2000, 3000];

    bool Allows3D => !(isDebug && disableSound3D);

    public static string GetSoundFilePlatform(bool isSab) => isSab ? ".adr.sab.bytes" : ".adr.mab.bytes";

    /// <summary>Loads the bank of a number unless it is there.</summary>
    public void LoadFile(int index, SoundType type)
    {
        // The music of the former place goes first, or what begins in the frame of the change would go with it.
        if (type == SoundType.BGM) DetectStageChange();
        if (soundDataController.IsSoundless(type, index) || IsLoaded(index, type)) return;
        GetLoadFileData(index, type, out var no, out var asset, out _);
        if (asset is null && type != SoundType.BGM) World.Log.Error($"Not Found Sound  \"{index}\"");
        else if (type == SoundType.SE) AddSe(KeyOfSe(index), asset!);
        else if (type == SoundType.VOICE && index >= FirstNarration)
        {
            if (debugShowLog) World.Log.Info("ナレーションのロード");
            narrationId = index;
            voiceVuskDic[index] = LoadVuskSound(asset);
        }
        else if (no != -1) musicVuskDic[no] = LoadVuskMusic(asset);
    }

    /// <param name="no">The key of music and voices; the thousand of a sound effect.</param>
    /// <param name="asset">Null when there is no such file.</param>
    /// <param name="assetPath">Empty: nothing is streamed.</param>
    public static void GetLoadFileData(int index, SoundType type, out int no, out byte[]? asset, out string assetPath)
    {
        no = type switch
        {
            SoundType.BGM => SoundDataController.GetDungeonMusicId(index),
            SoundType.SE => index / SePerBank,
            _ => index,
        };
        var platform = SoundDataController.GetStreamingAssetsPlatformName();
        var (sounds, music) = (GetSoundFilePlatform(isSab: true), GetSoundFilePlatform(isSab: false));
        var root = $"{SoundDataController.Root}/Sound";
        asset = type switch
        {
            SoundType.BGM => Read($"{root}/Bgm/{platform}/music/music{no}{music}"),
            SoundType.VOICE when index < FirstNarration => Read($"{root}/Bgm/{platform}/music/str{index:D4}{music}"),
            SoundType.VOICE => Read($"{SoundDataController.VoiceFolder}/str{index:D4}{sounds}"),
            SoundType.SE when index < FirstSeWithOwnBank => Read($"{root}/Se/{platform}/se{no:D3}/se{no:D3}{sounds}"),
            SoundType.SE => Read($"{root}/Se/{platform}/se{no:D3}/se{index:D6}{sounds}"),
            _ => null,
        };
        assetPath = "";
    }

    public VuskSound LoadVuskSound(byte[]? asset)
    {
        var bank = Owner.Add<VuskSound>();
        bank.Load(asset);
        return bank;
    }

    public VuskSound LoadVuskSound(string assetPath)
    {
        var bank = Owner.Add<VuskSound>();
        (bank.ReadMode, bank.StreamingFilePath) = (VuskSound.EReadMode.ExternalStorage, assetPath);
        bank.Load();
        return bank;
    }

    public VuskMusic LoadVuskMusic(byte[]? asset)
    {
        var bank = Owner.Add<VuskMusic>();
        bank.Load(asset);
        return bank;
    }

    static byte[]? Read(string path) => SoundDataController.GetStreamingAssetsFileBytes(path);

    static int KeyOfSe(int index) => index < FirstSeWithOwnBank ? index / SePerBank : index;

    static void Free<TKey>(Dictionary<TKey, VuskSound> banks) where TKey : notnull
    {
        foreach (var bank in banks.Values)
        {
            bank.StopBank();
            bank.Destroy();
        }
        banks.Clear();
    }

    static void Play(VuskSound? bank, int soundNumber)
    {
        bank?.SoundNumber = soundNumber;
        bank?.Play();
    }

    // Asked before the file is read: the core asks for a bank whenever it plays one of its sounds.
    bool IsLoaded(int index, SoundType type) => type switch
    {
        SoundType.BGM => FindMusic(index) is not null,
        SoundType.SE => seVuskDic.ContainsKey(KeyOfSe(index)),
        SoundType.VOICE => index < FirstNarration ? musicVuskDic.ContainsKey(index) : voiceVuskDic.ContainsKey(index),
        _ => false,
    };

    unsafe void AddSe(int key, byte[] asset)
    {
        var bank = seVuskDic[key] = LoadVuskSound(asset);
        var first = default(SABSoundInfo);
        API.vuskSabGetSoundInfo(bank.RawData, 0, ref first);
        se3dAudiobleRangeDic[key] = first.audiobleRange;
    }
}
