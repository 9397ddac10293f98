using Velmor.Engine;

namespace Velmor.Game.WorldMap;

// The titles of the entries, and which of them are grey.
partial class WorldMapMenuController
{
    static readonly int EffectAmount = ShaderProperty.Id("_EffectAmount");

    [Setting] Image[] titleObjs = [];

    /// <summary>Each title gets a copy of it, so that it can turn grey by itself.</summary>
    [Setting] Material titleMaterial = null!;

    [Setting] Button backButton = null!;

    readonly Dictionary<int, Material> titleMaterials = [];
    bool oldCheckCaravan = true;

    /// <summary>A first game has to set out; letters and playing together need a member.</summary>
    public static bool IsRefused(MenuKind kind) =>
        IsFirstPlay && kind != MenuKind.ADVENTURE || kind is MenuKind.LETTER or MenuKind.MULTIPLAYER && !CheckCaravan();

    public void TitleObjsSetActive(bool enable)
    {
        foreach (var title in titleObjs) title.Owner.Active = enable;
    }

    /// <param name="value">0 is in colour, 1 grey.</param>
    public void SetTitleObjsGrayScale(int index, float value)
    {
        if (!titleMaterials.TryGetValue(index, out var material)) titleMaterials[index] = material = titleMaterial.Copy();
        material.SetFloat(EffectAmount, value);
        titleObjs[index].Material = material;
    }

    /// <summary>Greys the entries that would be refused now, gives the others their colour back, and hides a useless back button.</summary>
    public void ChangeWorldMapIconGrayScale()
    {
        var hasCaravan = CheckCaravan();
        if (hasCaravan != oldCheckCaravan) World.Log.Info($"SelectCharavan Gray Change checkCaravan:{hasCaravan}");
        oldCheckCaravan = hasCaravan;
        for (var index = 0; index < titleObjs.Length; index++) SetTitleObjsGrayScale(index, IsRefused((MenuKind)index) ? 1 : 0);
        backButton.Owner.Active = hasCaravan && !IsFirstPlay;
    }
}
