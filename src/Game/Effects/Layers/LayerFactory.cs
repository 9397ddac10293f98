using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Effects;

/// <summary>
/// The pictures that the core lays over the screen, in ten layers: 0 to 3 on the foreground canvas, the others on the background one.
/// </summary>
public sealed partial class LayerFactory : SingletonSkribFast<LayerFactory>
{
    public const int LAYER_MAX = 10;

    const int FirstBackgroundLayer = 4;
    const int FirstKeptLayer = 7;
    const int Opaque = byte.MaxValue;
    const float NarrowScreenWidth = 640;

    readonly LayerSprites sprites = new();
    readonly List<LayerObjController>[] layerObjLists = [.. Enumerable.Range(0, LAYER_MAX).Select(_ => new List<LayerObjController>())];
    readonly int[] layersAlpha = [.. Enumerable.Repeat(Opaque, LAYER_MAX)];

    [Setting] UiRect foregroundCanvasRect = null!;
    [Setting] UiRect backgroundCanvasRect = null!;
    [Setting] UiRect[] layerGroups = [];

    /// <summary>The alpha that each layer loses in a frame while the next one holds a picture.</summary>
    static ReadOnlySpan<int> FadeSpeeds => [0, 0, 0, 0, 5, 5, 5, 15, 8, 0];

    static string? Script => OrvelEngine.Instance?.GetCurrentScriptName();

    public static bool IsTutorial() => Script == OrvelScriptFile.tutorial;

    public static bool IsEnding() => Script == OrvelScriptFile.kq44_3;

    public static bool IsFarewell() => Script == "farewell_0";

    public static bool IsForegroundLayer(int layerNo) => layerNo is >= 0 and < FirstBackgroundLayer;

    /// <summary>Pictures of these layers stay, also when the core no longer draws them.</summary>
    public static bool IsNightLayer(int layerNo) => layerNo is >= FirstKeptLayer and < LAYER_MAX;

    /// <summary>Loads the atlases of a bundle, until the next scene comes. Answers the task that the core waits for.</summary>
    public long LoadLayer(string layer, int no)
    {
        // A camera sees a canvas only from the frame after it got it, which would be too late for the first picture.
        OrderCanvases();
        return OrvelAsyncTaskController.RegisterOperation(sprites.LoadGcLayerCo(layer, no));
    }

    public Sprite? GetLayerSprite(string name) => sprites.Find(name);

    public void Remove(int layerNo, LayerObjController controller) => layerObjLists[layerNo].Remove(controller);

    public void DestroyAllLayers()
    {
        foreach (var group in layerGroups)
            foreach (var picture in group.Owner.Children) picture.Destroy();
        foreach (var list in layerObjLists) list.Clear();
    }

    public bool AnyLayer() => Array.Exists(layerGroups, static group => group.Owner.Children.Count > 0);

    public bool ShouldLayerFade(int layerNo) =>
        layerNo is >= FirstBackgroundLayer and < LAYER_MAX - 1 && layerGroups[layerNo + 1].Owner.Children.Count > 0;

    /// <summary>From 0 to 255.</summary>
    public float GetLayerAlpha(int layerNo) => layersAlpha[layerNo];

    /// <summary>Makes all layers opaque again, and forgets what was loaded.</summary>
    public void RefreshLayersAlpha()
    {
        sprites.Clear();
        Array.Fill(layersAlpha, Opaque);
    }

    public float GetCanvasWidth(int layerNo) => CanvasRect(layerNo).Size.X;

    public float GetCanvasHeight(int layerNo) => CanvasRect(layerNo).Size.Y;

    protected override void OnCreated()
    {
        if (CheckInstance()) World.SceneLoaded += OnSceneLoaded;
    }

    protected override void OnStarted()
    {
        var stretch = GetCanvasWidth(FirstBackgroundLayer) / NarrowScreenWidth;
        foreach (var group in layerGroups[FirstBackgroundLayer..]) group.Transform.LocalScale *= new Vector3(stretch);
    }

    protected override void OnFrame() => UpdateLayerAlpha();

    protected override void OnDestroyed()
    {
        World.SceneLoaded -= OnSceneLoaded;
        sprites.Clear();
        base.OnDestroyed();
    }

    void OnSceneLoaded(Scene scene, bool additive) => RefreshLayersAlpha();

    UiRect CanvasRect(int layerNo) => IsForegroundLayer(layerNo) ? foregroundCanvasRect : backgroundCanvasRect;

    void UpdateLayerAlpha()
    {
        for (var no = 0; no < LAYER_MAX; no++)
            if (ShouldLayerFade(no)) layersAlpha[no] = Math.Max(0, layersAlpha[no] - FadeSpeeds[no]);
    }
}
