/*
 * Makes the picture of a crystal's cage on a panel: a model with up to two effects, filmed by a
 * camera into a texture. ShowSlotCo calls ResetCage and then LoadCrystalCage, which makes what is
 * missing, asks for the effects, waits for both answers and ends in ShowCage. The waiting routine
 * and the effects' callbacks share cageShowing and effectEndCount, which DropEffects moves on and
 * clears together. Model and camera are kept from one showing to the next; Hide destroys the model
 * but only switches the camera's object off.
 */
using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The crystal's cage with its water and its element. It stands far from the map, before a camera of the panel's own.
partial class SaveLoadSlotItem
{
    const string CageRoot = "f073_root";
    const int CageLights = 5;
    const int EffectCount = 2;
    const int EffectTrigger = 2;
    const float WaterHeight = 4.55f;
    const float ElementHeight = 1.6f;
    const float CameraSize = 7;

    static readonly Vector3 CameraPosition = new(0, 10, -20);
    static readonly Vector2 PictureSize = new(130, 130);

    [Setting] Template ui3DCameraObj = null!;
    [Setting] RawImage crystalCageRaw = null!;
    [Setting] AnimatorController animationController = null!;

    Template? crystalCageTempra;
    UI3DCamera? crystalCageCam { get => field.OrNull(); set; }
    SceneObject? crystalCageObj { get => field.OrNull(); set; }
    MorxInstance? cageEffect { get => field.OrNull(); set; }
    MorxInstance? cageWater { get => field.OrNull(); set; }
    int effectEndCount;

    /// <summary>Counts the showings, so that an effect which comes late is known.</summary>
    int cageShowing;

    Camera? CageCamera => crystalCageCam?.Owner.GetInChildren<Camera>(includeInactive: true);

    /// <summary>
    /// Panels stand 100 units apart: slot 0 has its cage at X 5200, slot 3 at 5500.
    /// </summary>
    Vector3 CagePosition => new(5200 + 100 * slotNo, 5000, 0);

    public void SetUI3DCamera(UI3DCamera camera)
    {
        crystalCageCam = camera;
        camera.SetCameraSize(CameraSize);
        camera.SetCameraPositionAndRotation(CameraPosition, Quaternion.Identity);
        // A mask of a single bit: the camera draws just the Pictures layer, so the cage and its
        // effects must be put on that layer to be seen.
        CageCamera!.CullingMask = 1 << WorldMapLayers.Pictures;
        crystalCageRaw.Get<UiRect>()!.SizeDelta = PictureSize;
        // Stays off until ShowCage has a texture for it.
        crystalCageRaw.Enabled = false;
    }

    public void Hide()
    {
        // The routine stops first, so that it can't go on with a cage that is destroyed below.
        // Effects still loading are dealt with by the new number from DropEffects.
        World.Routines.Stop(showing);
        DropEffects();
        crystalCageCam?.Owner.Active = false;
        crystalCageObj?.Destroy();
        crystalCageObj = null;
    }

    protected override void OnDisabled() => Hide();

    /// <summary>
    /// Null for any mana but 1 to 3: the cage then has no water.
    /// </summary>
    static string? WaterEffect(int mana) => mana switch
    {
        1 => "eff_stg033_fp000_023",
        2 => "eff_stg033_fp000_024",
        3 => "eff_stg033_fp000_025",
        _ => null,
    };

    static string ElementEffect(int element) => element switch
    {
        2 => "eff_stg033_fp000_027",
        4 => "eff_stg033_fp000_028",
        8 => "eff_stg033_fp000_029",
        16 => "eff_stg033_fp000_030",
        _ => "eff_stg033_fp000_026",
    };

    /// <summary>
    /// The parent comes before the position, which is measured from the cage's root.
    /// </summary>
    static void Attach(MorxInstance? effect, SceneObject root, float height, eDrawLayer layer)
    {
        if (effect is null) return;
        effect.Owner.SetParent(root);
        effect.Owner.SetLayer(WorldMapLayers.Pictures, true);
        effect.Transform.LocalPosition = new Vector3(0, height, 0);
        effect.DrawLayer = layer;
        effect.KickTrigger(EffectTrigger);
    }

    void ResetCage()
    {
        // The object is on but its camera off, so nothing is drawn while the effects are
        // exchanged.
        crystalCageCam?.Owner.Active = true;
        CageCamera?.Enabled = false;
        DropEffects();
    }

    void DropEffects()
    {
        // Makes every request still under way stale, which its callback finds out by comparing
        // numbers.
        cageShowing++;
        effectEndCount = 0;
        cageEffect?.Owner.Destroy();
        cageWater?.Owner.Destroy();
        cageEffect = cageWater = null;
    }

    IEnumerator LoadCrystalCage(GameDat? game)
    {
        // A panel that already shows data keeps its picture while the next one is prepared.
        if (!ShowsData) crystalCageRaw.Enabled = false;
        if (crystalCageCam is null) CameraInit();
        if (crystalCageObj is null && crystalCageTempra is not null) yield return MakeCage(crystalCageTempra);
        // Without a template or the root there is no picture, but ShowSlotCo still goes on to the
        // data.
        if (crystalCageObj?.Find(CageRoot) is not { } root) yield break;

        crystalCageObj.SetLayer(WorldMapLayers.Pictures, true);
        for (var light = 1; light <= CageLights; light++) root.Find($"obj{light}")?.Active = false;
        // Both requests must count, or the wait below would never end. With mana 0 the water
        // answers at once with null, the count is 1, and only the element is waited for.
        CreateEffect(WaterEffect(game?.Mana ?? 0), made => cageWater = made);
        CreateEffect(ElementEffect(game?.XtalAttrib ?? 0), made => cageEffect = made);
        while (effectEndCount < EffectCount) yield return null;
        yield return null;
        ShowCage(root);
    }

    void CameraInit()
    {
        var camera = World.Copy(ui3DCameraObj.Root).Get<UI3DCamera>()!;
        camera.Init(slotNo, CagePosition.X, CagePosition.Y, CagePosition.Z);
        SetUI3DCamera(camera);
    }

    IEnumerator MakeCage(Template template)
    {
        crystalCageObj = World.Copy(template.Root);
        crystalCageObj.Transform.SetLocal(CagePosition, Rotations.FromEuler(new Vector3(0, -180, 0)));
        yield return null;
        // A frame has passed since the copy was made, so the cage may be gone by now.
        crystalCageObj?.GetInChildren<Animator>()?.Controller = animationController;
    }

    // An effect that fails to load answers too.
    void CreateEffect(string? name, Action<MorxInstance?> keep)
    {
        // The number at the time of asking. If it was 4 and Hide has made it 5, the late effect is
        // destroyed, and neither kept nor counted for the new showing.
        var asked = cageShowing;
        if (name is null) CreateEffectEnd(null);
        else MorxInstance.CreateEffectAsync(name, bindTransform: null, CreateEffectEnd);

        void CreateEffectEnd(MorxInstance? made)
        {
            if (asked != cageShowing)
            {
                made?.Owner.Destroy();
                return;
            }
            keep(made);
            effectEndCount++;
        }
    }

    /// <summary>
    /// Runs when both effects have answered, either of which may be null. The remainder keeps the
    /// layer within SlotCount values from the first, so slots whose numbers differ by SlotCount
    /// share one.
    /// </summary>
    void ShowCage(SceneObject root)
    {
        // Each panel has a layer of its own, so that its camera draws no other's effects.
        var layer = MorxSystem.DrawLayerSaveLoadUI1 + slotNo % SaveDataConst.SlotCount;
        Attach(cageWater, root, WaterHeight, layer);
        Attach(cageEffect, root, ElementHeight, layer);
        if (CageCamera is not { } camera) return;
        camera.DrawOnlyEffectsOf(layer);
        camera.Enabled = true;
        crystalCageRaw.Texture = crystalCageCam!.GetRenderTexture();
        crystalCageRaw.Enabled = true;
    }
}
