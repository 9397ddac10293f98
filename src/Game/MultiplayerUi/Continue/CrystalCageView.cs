/*
 * Shows a turning 3D model inside a flat image by filming it with a camera of its own, far from
 * the rest of the scene. Enabling starts a routine that loads the model once, places a copy, hangs
 * the effects on it, waits until they have answered and only then makes the camera and switches
 * the image on. Disabling stops that routine and destroys the copy and the camera, but keeps the
 * loaded template for the next showing. Effects that arrive late find their cage gone and are
 * destroyed.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.MultiplayerUi;

/// <summary>The caravan's cage, turning, with the mana in it and the crystal's element. It is built anew each time it is shown.</summary>
public sealed class CrystalCageView : Component
{
    const string CageModel = "f073";
    const string CageRoot = "f073_root";
    const int CageLights = 5;
    const int Layer = 21;
    const int Pixels = 400;
    const int FullMana = 3;
    const int ElementPriority = 10;
    const float FullWaterHeight = 4.55f;
    const float TurnSeconds = 24;

    static readonly Vector3 CagePosition = new(5200, 4998.5f, 0);
    static readonly Vector3 StudioPosition = new(5200, 5000, -34);
    static readonly Vector3 CameraPosition = new(0, 10, -20);

    [Setting] Template ui3DCameraObj = null!;
    [Setting] RawImage crystalCageRaw = null!;
    [Setting] Label xtalText = null!;
    [Setting] string unlitShader = null!;

    Template? crystalCageTempra;
    SceneObject? crystalCageObj;
    UI3DCamera? crystalCageCam;
    int effectsAwaited;

    protected override void OnEnabled() => StartRoutine(LoadCrystalCage());

    /// <summary>
    /// The angle comes from the clock, not from a sum over frames: at 30 seconds the remainder is
    /// 6, a quarter of TurnSeconds, so the cage stands at a quarter turn. Until the copy exists
    /// nothing is turned.
    /// </summary>
    protected override void OnFrame() => crystalCageObj.OrNull()?.Transform.LocalRotation =
        Quaternion.CreateFromAxisAngle(Vector3.UnitY, (float)(World.Clock.RealTime % TurnSeconds / TurnSeconds) * MathF.Tau);

    protected override void OnDisabled() => DestroyCageObjects();

    /// <summary>
    /// Null for a mana outside 1 to 3; the caller then adds no water and waits for one effect less.
    /// </summary>
    static string? WaterEffect(int mana) => mana switch
    {
        1 => "eff_stg033_fp000_020",
        2 => "eff_stg033_fp000_021",
        3 => "eff_stg033_fp000_022",
        _ => null,
    };

    /// <summary>
    /// The elements are single bits, not a running number; any other value, 0 or 1 included, gets
    /// the last effect.
    /// </summary>
    static string ElementEffect(int element) => element switch
    {
        2 => "eff_stg033_fp000_015",
        4 => "eff_stg033_fp000_016",
        8 => "eff_stg033_fp000_017",
        16 => "eff_stg033_fp000_018",
        _ => "eff_stg033_fp000_014",
    };

    IEnumerator LoadCrystalCage()
    {
        var element = QuendPluginIF.Orvel_GetMultiBackupXtalAttrib();
        xtalText.SetCrystalElement(element);
        // Off until CameraInit has set a new texture, so that the picture of the last showing is
        // not seen meanwhile.
        crystalCageRaw.Enabled = false;
        if (!crystalCageTempra.Exists())
        {
            var load = AssetBundleManager.LoadAssetAsync(CageModel, CageModel, typeof(Template));
            yield return load;
            crystalCageTempra = load.GetAsset<Template>();
        }
        // Without a model the routine ends here and the image stays off.
        if (crystalCageTempra is null) yield break;

        var root = MakeCage(crystalCageTempra);
        var mana = MultiContinueDialog.GetMana();
        // Callbacks of an earlier showing return without counting down, so what they left in the
        // count must be cleared, or the loop below would never end.
        effectsAwaited = 0;
        if (WaterEffect(mana) is { } water) AddEffect(water, root, mana == FullMana ? FullWaterHeight : 0, isElement: false);
        AddEffect(ElementEffect(element), root, 0, isElement: true);
        while (effectsAwaited > 0) yield return null;
        yield return null;
        CameraInit();
    }

    /// <summary>
    /// Returns the inner root, not the copy itself: the effects are hung on it, and its existence
    /// tells them whether their cage is still there.
    /// </summary>
    SceneObject MakeCage(Template template)
    {
        crystalCageObj = World.Copy(template.Root);
        crystalCageObj.Transform.Position = CagePosition;
        crystalCageObj.SetLayer(Layer, needSetChildrens: true);
        var root = crystalCageObj.Find(CageRoot)!;
        for (var light = 1; light <= CageLights; light++) root.Find($"obj{light}")?.Active = false;
        foreach (var material in root.Find("obj")?.Get<Renderer>()?.OwnMaterials() ?? []) material?.Shader = unlitShader;
        return root;
    }

    void AddEffect(string name, SceneObject root, float height, bool isElement)
    {
        // Counted before the request, so that the count is right even if the callback runs at
        // once.
        effectsAwaited++;
        MorxInstance.CreateEffectAsync(name, null, effect =>
        {
            // The cage for which it was meant may have gone.
            if (!root.Exists())
            {
                effect?.Owner.Destroy();
                return;
            }
            // Counted down for an effect that could not be made too; otherwise the routine would
            // wait for it forever and the image would stay off.
            effectsAwaited--;
            if (effect is null) return;
            effect.Owner.SetParent(root);
            effect.Owner.SetLayer(Layer, needSetChildrens: true);
            effect.Transform.SetLocal(new Vector3(0, height, 0), Quaternion.CreateFromAxisAngle(Vector3.UnitY, isElement ? MathF.PI : 0));
            effect.DrawLayer = MorxSystem.DrawLayerSaveLoadUI1;
            if (isElement) effect.DrawPriority = ElementPriority;
            effect.KickTrigger(MorxInstance.StartTrigger);
        });
    }

    /// <summary>
    /// Runs last, when the cage and its effects are in place. The camera draws only the effects of
    /// the draw layer that AddEffect gives them, so the two must name the same one.
    /// </summary>
    void CameraInit()
    {
        crystalCageCam = World.Copy(ui3DCameraObj.Root).Get<UI3DCamera>()!;
        crystalCageCam.Transform.Position = StudioPosition;
        crystalCageCam.SetRenderTexture(new RenderTexture(Pixels, Pixels) { Name = nameof(CrystalCageView) });
        crystalCageCam.SetCameraPositionAndRotation(CameraPosition, Quaternion.Identity);
        crystalCageCam.Owner.GetInChildren<Camera>()!.DrawOnlyEffectsOf(MorxSystem.DrawLayerSaveLoadUI1);
        crystalCageRaw.Texture = crystalCageCam.GetRenderTexture();
        crystalCageRaw.Enabled = true;
    }

    void DestroyCageObjects()
    {
        // Stopped first, so that a routine still waiting can't make a cage or a camera after this.
        // Either may still be null when the view is disabled during loading.
        StopRoutines();
        crystalCageObj.OrNull()?.Destroy();
        crystalCageCam.OrNull()?.Owner.Destroy();
        crystalCageObj = null;
        crystalCageCam = null;
    }
}
