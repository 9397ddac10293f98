/*
 * Keeps the volume of each sound category and looks up reverb presets, silent numbers and file
 * folders. LoadData has to run first, because it fills categoryVolumeList, which every volume
 * method searches through Find. The setters change a row and raise CategoryVolumeDirty only when
 * the value differs. GetCategoryVolumeAll then works out the volumes for the engine.
 */
using System.Text;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;

namespace Velmor.Game.Sound;

/// <summary>Holds the tables that steer the sound, and knows where its files lie.</summary>
public sealed partial class SoundDataController : Component
{
    [Setting] internal ReverbDataAsset reverbDataAsset = null!;
    [Setting] internal SoundlessDataAsset soundlessDataAsset = null!;

    /// <summary>The volume table that holds when the content has no file of that kind.</summary>
    [Setting] internal string[] volumeFile =
        ["label,category,volume", .. Enum.GetValues<AudioManager.SoundCategory>().Distinct().SkipLast(1).Select(c => $"{c},{c:D},1")];

    /// <summary>
    /// Empty until LoadData has run; until then setters do nothing and volumes read as 0.
    /// </summary>
    readonly List<Volume> categoryVolumeList = [];

    /// <summary>The engine hasn't been told the volumes as they are now.</summary>
    public bool CategoryVolumeDirty { get; set; } = true;

    internal static string Root => Current.World.Get<Bundles>().Root;

    /// <summary>The folder of the voices in the language that the player hears.</summary>
    internal static string VoiceFolder => $"{Root}/Sound/Voice/{GetStreamingAssetsPlatformName()}/{GetVoiceFileLanguage()}";

    public static string GetStreamingAssetsPlatformName() => "Android";

    /// <summary>
    /// English is also the answer while there is no ApplicationController.
    /// </summary>
    public static string GetVoiceFileLanguage() => ApplicationController.Instance is { IsJpVoice: true } ? "Voise_JP" : "Voise_EN";

    public static byte[]? GetStreamingAssetsFileBytes(string path) => VelmorFile.ReadAllBytes(path);

    /// <summary>
    /// Rows are added to the list without clearing it, and Find sees only the first row of a
    /// category.
    /// </summary>
    public void LoadData()
    {
        var file = GetStreamingAssetsFileBytes($"{Root}/SoundVolume/VolumeSetting.bytes");
        // The built-in table still has its header here, while Rows has already dropped the file's
        // own. A bad row is logged and left out, so its category stays unknown.
        foreach (var line in file is null ? volumeFile.Skip(1) : Rows(file))
        {
            var row = new Volume();
            if (row.SetData(line.Split(','))) categoryVolumeList.Add(row);
            else World.Log.Error($"The volume table has a bad row: {line}");
        }
    }

    /// <summary>
    /// This is the factor that the table supplied; the player's own is kept apart in userVolume,
    /// and the two are multiplied.
    /// </summary>
    public void SetCategoryMasterVolume(AudioManager.SoundCategory category, float volume)
    {
        if (Find(category) is not { } row || row.baseVolume == volume) return;
        (row.baseVolume, CategoryVolumeDirty) = (volume, true);
    }

    public void SetCategoryVolume(AudioManager.SoundCategory category, float volume)
    {
        if (Find(category) is not { } row || row.userVolume == volume) return;
        (row.userVolume, CategoryVolumeDirty) = (volume, true);
    }

    public void SetCategoryMute(AudioManager.SoundCategory category, bool mute)
    {
        if (Find(category) is not { } row || row.muteFlag == mute) return;
        (row.muteFlag, CategoryVolumeDirty) = (mute, true);
    }

    /// <summary>
    /// Hands out the live list, not a copy, after refreshing volume in each row: base 0.8 and user
    /// 0.5 give 0.4, and a muted row gives 0. The dirty flag is left as it was.
    /// </summary>
    public List<Volume> GetCategoryVolumeAll()
    {
        foreach (var row in categoryVolumeList) row.volume = row.Effective;
        return categoryVolumeList;
    }

    /// <summary>
    /// A category without a row counts as silent, not as full volume.
    /// </summary>
    public float GetCategoryVolume(AudioManager.SoundCategory category) => Find(category)?.Effective ?? 0;

    public float GetCategoryUserVolume(AudioManager.SoundCategory category) => Find(category)?.userVolume ?? 0;

    /// <summary>
    /// Stage and zone must both match; 0 stands for a pair that has no row.
    /// </summary>
    public int GetReverbPresetNumber(int stage, int zone) =>
        Array.Find(reverbDataAsset.reverbList, row => row.stage == stage && row.zone == zone)?.presetNo ?? 0;

    public bool IsSoundless(AudioManager.SoundType type, int number)
    {
        // Type and number are checked together, so the same number can be silent in one type and
        // heard in another.
        foreach (var row in soundlessDataAsset.soundlesseList)
            if (row.type == type && row.id == number) return true;
        return false;
    }

    /// <summary>The lines of a text file that follow its header.</summary>
    static IEnumerable<string> Rows(byte[] file) =>
        Encoding.UTF8.GetString(file).Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries).Skip(1);

    Volume? Find(AudioManager.SoundCategory category)
    {
        // The table stores categories as numbers, so the enum is compared by its value.
        foreach (var row in categoryVolumeList)
            if (row.id == (int)category) return row;
        return null;
    }
}
