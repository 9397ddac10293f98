/*
 * Paints three stencil regions, outside, line and inner, each through its own renderer, in colours
 * that come either from a record for the active scene or from the core's draw values. Creation
 * builds the table of records and hides the filter; after that StartFilter and EndFilter switch
 * the owner, SetMiasmaRangeData picks the record, and SetDrawEnv repaints the materials. Two
 * switches held by the current run decide whether the filter shows and which source of colour
 * applies.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>Tints what lies outside the crystal's sphere, and draws the line around it. The sphere marks the stencil for this.</summary>
public sealed class VelinSpiritAreaEffectFilterController : SingletonSkrib<VelinSpiritAreaEffectFilterController>
{
    /// <summary>
    /// ApplyTo adds both products, source × target and target × source: a target of 0.4 stays 0.4
    /// under a colour of 0.5 and becomes 0.8 under 1.
    /// </summary>
    static readonly Velin.StencilColorPram[] NEW_STENCIL_COLOR_PRAMS =
    [
        new("filter", Velin.OutsideRegion, BlendFactor.TargetColor, BlendFactor.SourceColor),
        new("line", Velin.LineRegion, BlendFactor.SourceAlpha, BlendFactor.One),
        new("inner", Velin.InnerRegion, BlendFactor.TargetColor, BlendFactor.SourceColor),
    ];

    static readonly Velin.StencilColorPram[] STENCIL_COLOR_PRAMS =
    [
        new("filter", Velin.OutsideRegion, BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
        new("line", Velin.LineRegion, BlendFactor.SourceAlpha, BlendFactor.One),
        new("inner", Velin.InnerRegion, BlendFactor.SourceAlpha, BlendFactor.OneMinusSourceAlpha),
    ];

    [Setting] public MiasmaRangeSaveData MiasmaRangeSaveData = null!;
    [Setting] public MeshRenderer filterMeshRenderer = null!, lineMeshRenderer = null!, innerMeshRenderer = null!;

    /// <summary>These count only where the colours come from the core.</summary>
    [Setting] public float edgeIntensity = 0.3f, filterIntensity = 0.032f;
    [Setting] public Color innerColor = Color.Black;

    MiasmaRangeData miasmaRangeData = new();
    /// <summary>
    /// Looked up once per enabling, so a smoke effect that appears later is not coloured until the
    /// next one.
    /// </summary>
    bool bMiasmaRangeSmoke_Empty = true;

    /// <summary>The colours come from the map's record; otherwise from the core.</summary>
    public static ref bool IsNewMiasma => ref Run.Current.Get<Switches>().IsNew;

    /// <summary>
    /// Handed out by reference, so a caller can also set it; the owner follows only at the next
    /// StartFilter.
    /// </summary>
    public static ref bool IsVelinMiasmaFilter => ref Run.Current.Get<Switches>().IsOn;

    public void StartFilter() => Owner.Active = IsVelinMiasmaFilter;

    public void EndFilter() => Owner.Active = false;

    /// <summary>Takes the first record that names the active scene; without one the former stays.</summary>
    public void SetMiasmaRangeData() =>
        miasmaRangeData = MiasmaRangeSaveData.saveData.FirstOrDefault(entry => entry.Key.Contains(World.ActiveScene.Name)).Value
            ?? miasmaRangeData;

    public void SetDrawEnv(in EffectProxy.DrawEnv drawEnv)
    {
        if (!IsVelinMiasmaFilter) return;
        (Color air, Color line) = (drawEnv.ambcol, drawEnv.matlcol);
        if (!IsNewMiasma)
        {
            // Alpha 0 with these blend factors leaves the picture inside the sphere as it is,
            // whatever innerColor holds.
            Paint(STENCIL_COLOR_PRAMS,
                [air.WithAlpha(air.A * filterIntensity), line.WithAlpha(line.A * edgeIntensity), innerColor.WithAlpha(0)]);
            return;
        }
        var record = miasmaRangeData;
        // A record found by scene is the same object that saveData holds, so its lineColor changes
        // there too.
        record.lineColor = line.WithAlpha(record.lineAlpha);
        Paint(NEW_STENCIL_COLOR_PRAMS, [record.filterColor, record.lineColor, record.innerColor]);
        if (bMiasmaRangeSmoke_Empty || MiasmaRangeSmoke.Instance?.miasmaRangeSmoke is not { } smoke) return;
        smoke.Color = record.fogColor;
        smoke.Opacity = record.fogOpacity;
    }

    /// <summary>For those who edit the records: takes them from a table among the resources.</summary>
    public void LoadMiasmaRangeData()
    {
        MiasmaRangeSaveData.saveData.Clear();
        if (World.Get<Bundles>().Resource<DataFile>("MiasmaRangeData/MiasmaRangeData") is { } table) MiasmaRangeSaveData.Import(table.Text);
        else World.Log.Error("読み込みエラーMiasmaRangeData.csvは存在しません。");
    }

    protected override void OnCreated()
    {
        if (!CheckInstance()) return;
        filterMeshRenderer.OwnMaterials();
        lineMeshRenderer.OwnMaterials();
        innerMeshRenderer.OwnMaterials();
        // The lookup by scene reads saveData, which stays empty until this or an import fills it.
        MiasmaRangeSaveData.Convert();
        EndFilter();
    }

    protected override void OnEnabled()
    {
        if (!IsNewMiasma) filterIntensity = IntensityOf(World.ActiveScene.Name);
        bMiasmaRangeSmoke_Empty = World.FindFirst<MiasmaRangeSmoke>() is null;
    }

    /// <summary>
    /// A scene name with stg031 and map000 gives 0.2, with stg031 and map001 gives 0 and so no
    /// tint, with stg031 and neither map 0.005.
    /// </summary>
    static float IntensityOf(string scene) =>
        !scene.Contains("stg031") ? 0.032f : scene.Contains("map000") ? 0.2f : scene.Contains("map001") ? 0 : 0.005f;

    /// <summary>The colours are in the order of the regions.</summary>
    void Paint(Velin.StencilColorPram[] table, ReadOnlySpan<Color> colors)
    {
        // refValue indexes both spans, so this order must stay that of OutsideRegion 0, LineRegion
        // 1 and InnerRegion 2.
        ReadOnlySpan<MeshRenderer> regions = [filterMeshRenderer, lineMeshRenderer, innerMeshRenderer];
        foreach (var row in table)
            if (regions[row.refValue].Materials is [{ } material, ..]) row.ApplyTo(material, colors[row.refValue]);
    }

    sealed class Switches
    {
        internal bool IsNew = true, IsOn = true;
    }
}
