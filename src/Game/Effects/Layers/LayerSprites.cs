using System.Collections;
using System.Runtime.InteropServices;
using System.Text;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.Effects;

/// <summary>The atlases that the core has asked for, and their sprites by the names that it uses.</summary>
public sealed class LayerSprites
{
    public const string TUTORIAL_FILE_PATH = "menu/tutorial";
    public const string WENDRELL_TUTORIAL_FILE_PATH = "ui/wendrelltutorial_tex";
    public const string WENDRELL_TUTORIAL_ATLAS_NAME = "AtlasMB";

    const int LongestName = 256;

    readonly List<SpriteAtlas> atlasList = [];
    readonly Dictionary<string, Sprite> m_SpritePool = [];
    readonly HashSet<string> names = [];

    /// <summary>The core numbers its tutorial pages in another way than the atlases do. Unknown ones get the empty name.</summary>
    public static string ConvertTutorialImageName(string name) => name switch
    {
        "tu-12" => "tu-06",
        "tu-13" => "tu-07",
        "tu-14" => "tu-08",
        "tu-05" => "tu-09",
        "tu-07" => "tu-10",
        "tu-06" => "tu-11",
        _ => "",
    };

    /// <summary>The tutorial's cards that show a finger.</summary>
    internal static bool IsForPointer(string sprite) => sprite is "tu-09" or "tu-10" or "tu-11";

    internal IEnumerator LoadGcLayerCo(string layer, int no)
    {
        var load = AssetBundleManager.LoadAssetAsync(layer, "", typeof(SpriteAtlas));
        yield return load;
        if (load.GetAssets().Count == 0)
        {
            Current.Log.Error($"The bundle '{layer}' has no pictures for layer {no}.");
            yield return null;
        }
        Keep(load);
        if (layer != TUTORIAL_FILE_PATH) yield break;

        var bundle = $"{WENDRELL_TUTORIAL_FILE_PATH}.{ApplicationController.Instance!.GetTextLanguage().AsString()}";
        load = AssetBundleManager.LoadAssetAsync(bundle, WENDRELL_TUTORIAL_ATLAS_NAME, typeof(SpriteAtlas));
        yield return load;
        Keep(load);
    }

    internal Sprite? Find(string name)
    {
        if (name.Contains("tu-", StringComparison.Ordinal)) name = ConvertTutorialImageName(name);
        if (m_SpritePool.TryGetValue(name, out var known)) return known;
        foreach (var atlas in atlasList)
            if (atlas.Find(name) is { } sprite) return m_SpritePool[name] = sprite;
        return null;
    }

    /// <summary>The core names its pictures anew in every frame, so the text of each is made only once.</summary>
    internal unsafe string ReadName(nint text)
    {
        var bytes = MemoryMarshal.CreateReadOnlySpanFromNullTerminated((byte*)text);
        Span<char> name = stackalloc char[Math.Min(bytes.Length, LongestName)];
        Encoding.Latin1.GetChars(bytes[..name.Length], name);
        if (names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(name, out var known)) return known;
        var made = name.ToString();
        names.Add(made);
        return made;
    }

    internal void Clear()
    {
        atlasList.Clear();
        m_SpritePool.Clear();
    }

    void Keep(AssetBundleLoadAssetOperation load) => atlasList.AddRange([.. load.GetAssets().OfType<SpriteAtlas>().Except(atlasList)]);
}
