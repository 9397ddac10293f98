using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Game.WorldMap;

/// <summary>Where a screen of the world map comes from. A bundle of textures that doesn't exist is passed over.</summary>
/// <param name="Textures">In the order of loading; one whose name ends in a dot exists for each language.</param>
public sealed record ScreenSource(string Bundle, string Template, params string[] Textures)
{
    const string HudTextures = "ui/worldmapui_tex.";

    public static readonly ScreenSource Hud = new("ui/worldmapui", "WorldmapUI", HudTextures, "ui/worldmapui_common_tex");
    public static readonly ScreenSource Map2D = Hud with { Template = "WorldMap2D" };
    public static readonly ScreenSource Letter = Usual("ui/letter", "LetterControllerMobile");
    public static readonly ScreenSource Diary = Usual("ui/diary", "DiaryControllerMobile");
    public static readonly ScreenSource SaveLoad = Usual("ui/saveload", "SaveLoadMenu");
    public static readonly ScreenSource Options = new("ui/options", "OutOptionsMenu", "ui/options_tex.");
    public static readonly ScreenSource Friend = Usual("ui/friend", "FriendUI");
    public static readonly ScreenSource MatchingSelect = Usual("ui/multimatching", "MultiMatchingSelectMenu");
    public static readonly ScreenSource MakeRoom = MatchingSelect with { Template = "MultiMatchingMakeRoom" };
    public static readonly ScreenSource SelectRoom = MatchingSelect with { Template = "MultiMatchingSelectRoom" };
    public static readonly ScreenSource QuickMatching = MatchingSelect with { Template = "MultiMatchingQuickMatching" };
    public static readonly ScreenSource MatchingHistory = MatchingSelect with { Template = "MultiMatchingHistory" };
    public static readonly ScreenSource CharacterSelect = CommonFirst("ui/characterselect", "GoAdventure");
    public static readonly ScreenSource Monomane = CommonFirst("ui/monomaneui", "MonomaneUI");
    public static readonly ScreenSource Information = new("ui/information", "Information", "ui/information_common_tex");
    public static readonly ScreenSource Tutorial = CommonFirst("ui/tutorial", "TutorialCanvas");
    public static readonly ScreenSource UserName = CommonFirst("ui/keyboard", "UserNameInput");
    public static readonly ScreenSource VillageName = UserName with { Template = "VillageNameInput" };

    public static readonly ScreenSource CharacterMake =
        new("ui/charactermaker", "CharaMake", [.. UserName.Textures, "ui/charactermaker_tex.", "ui/charactermaker_common_tex"]);

    /// <summary>The bundle with the world map's pictures of the text language.</summary>
    public static string HudPictures => InLanguage(HudTextures);

    /// <summary>Whether the content has this screen at all.</summary>
    public bool IsInstalled => Current.World.Get<Bundles>().Exists(Bundle);

    public IEnumerator LoadTextures()
    {
        foreach (var bundle in Textures) yield return AssetBundleManager.LoadAssetAsync(InLanguage(bundle), null, null);
    }

    public AssetBundleLoadAssetOperation LoadTemplate() => AssetBundleManager.LoadAssetAsync(Bundle, Template, typeof(Template));

    /// <summary>Null when the template is missing, which is logged.</summary>
    /// <param name="isAsleep">The copy is inactive from the start, so that its hooks wait.</param>
    public SceneObject? Copy(AssetBundleLoadAssetOperation load, SceneObject? parent, bool isAsleep = false)
    {
        if (load.GetAsset<Template>()?.Root is not { } template)
        {
            Current.Log.Warning($"There is no template {Bundle}:{Template}. {load.Error?.Message}");
            return null;
        }
        if (isAsleep) template.Active = false;
        return Current.World.Copy(template, parent);
    }

    /// <summary>Loads textures and template, and hands over a copy, unless its parent has gone meanwhile.</summary>
    public IEnumerator Bring(SceneObject? parent, Action<SceneObject?> finish, bool isAsleep = false)
    {
        yield return LoadTextures();
        var load = LoadTemplate();
        yield return load;
        if (parent is not { IsDestroyed: true }) finish(Copy(load, parent, isAsleep));
    }

    public static ScreenSource Usual(string bundle, string template) => new(bundle, template, $"{bundle}_tex.", $"{bundle}_common_tex");

    static ScreenSource CommonFirst(string bundle, string template) => new(bundle, template, $"{bundle}_common_tex", $"{bundle}_tex.");

    static string InLanguage(string bundle) =>
        bundle.EndsWith('.') ? bundle + ApplicationController.Instance!.GetTextLanguage().AsString() : bundle;
}
