using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Save;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

// The cameras of the menu's own pictures and of the save slots, and those of others, which rest while the menu is open.
partial class WorldMapMenuController
{
    const int SaveSlotCount = 5;

    static readonly string[] SAVE_SLOT_EFFECT_LIST =
    [
        "eff_stg033_fp000_026", "eff_stg033_fp000_027", "eff_stg033_fp000_028", "eff_stg033_fp000_029", "eff_stg033_fp000_030",
        "eff_stg033_fp000_023", "eff_stg033_fp000_024",
    ];

    [Setting] Camera MapCamera = null!;
    [Setting] RawImage MapRawImage = null!;
    [Setting] Camera DiaryCamera = null!;
    [Setting] RawImage DiaryRawImage = null!;
    [Setting] Template ui3DCameraObj = null!;

    readonly List<SceneObject> ui3dcams = [];

    public UI3DCamera[] SaveLoadCams { get; private set; } = [];

    public void UI3DCameraDisable()
    {
        foreach (var root in World.ActiveScene.Roots.ToArray())
        {
            if (!root.Name.Contains("UI3dCamera", StringComparison.Ordinal) || ui3dcams.Contains(root)) continue;
            root.Active = false;
            ui3dcams.Add(root);
        }
    }

    public void UI3DCameraEnable()
    {
        foreach (var camera in ui3dcams) camera.OrNull()?.Active = true;
        ui3dcams.Clear();
    }

    /// <summary>Joins the cameras of ring and diary to their images.</summary>
    internal void MakePictures()
    {
        MakePicture(MapCamera, MapRawImage);
        MakePicture(DiaryCamera, DiaryRawImage);
    }

    // A camera draws only while its picture can be seen.
    protected override void OnLateFrame()
    {
        MapCamera.Enabled = MapRawImage.IsRunning;
        DiaryCamera.Enabled = DiaryRawImage.IsRunning;
    }

    static void WarmUpSaveSlotEffects()
    {
        foreach (var name in SAVE_SLOT_EFFECT_LIST)
            MorxInstance.CreateEffectAsync(name, Vector3.Zero, Vector3.Zero, null, static made => made?.Owner.Destroy(), preload: false);
    }

    void MakePicture(Camera camera, RawImage image)
    {
        var (width, height) = DrawingSystem.Of(World).ScreenSize.Width switch
        {
            > 1920 => (1920, 1080),
            > 1280 => (1280, 720),
            > 1024 => (1024, 576),
            _ => (800, 450),
        };
        camera.Target?.Destroy();
        var samples = DrawingSystem.Of(World).Quality.Samples;
        camera.Target = new RenderTexture(width, height) { Name = $"RenderTexture_{Owner.Name}", Samples = samples };
        image.Texture = camera.Target;
        image.Enabled = true;
    }

    void DestroyPictures()
    {
        MapCamera.Target?.Destroy();
        DiaryCamera.Target?.Destroy();
    }

    void MakeSaveSlotCameras()
    {
        var isNeededAtOnce = ApplicationController.Instance?.GetSaveLoadAutoOpenFlg() == true;
        SaveLoadCams = new UI3DCamera[SaveSlotCount];
        for (var i = 0; i < SaveSlotCount; i++)
        {
            var copy = World.Copy(ui3DCameraObj.Root);
            SaveLoadCams[i] = copy.Get<UI3DCamera>()!;
            SaveLoadCams[i].Init(0, 5200 + 100 * i, 5000, 0);
            copy.Active = isNeededAtOnce;
        }
    }
}
