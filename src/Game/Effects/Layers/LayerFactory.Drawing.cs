/*
 * Takes one draw order of the core at a time and keeps a lasting picture object for it, so that a
 * repeated order finds its picture again instead of building another. DrawLayer checks the order,
 * sets up both canvases and picks one of two paths: placed pictures are found by name and
 * position, anchored ones by name and findID. Both paths create through AddPicture, which enters
 * the picture in the list of its layer, and set its look through Show. Whichever path is taken,
 * the picture ends up with Drawable set.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Hud;
using Velmor.Game.Ui;
using static Velmor.Game.Effects.LayerProxy;

namespace Velmor.Game.Effects;

// Turns what the core draws in one frame into picture objects that last.
partial class LayerFactory
{
    const int TutorialOrder = 1002;
    const int BackgroundOrder = 1000;
    const int EndingOrder = 0;

    /// <summary>On screens narrower than this the layers shrink.</summary>
    const float WideAspect = 1.7778668f;

    static readonly Vector2 TopLeft = new(0, 1);

    [Setting] Canvas foregroundCanvas = null!;
    [Setting] Canvas backgroundCanvas = null!;
    [Setting] Material? imageMaterial;
    [Setting] int defaultForegroundCanvasSortingOrder = 10;

    public void DrawLayer(in LayerData layerData)
    {
        var name = sprites.ReadName(layerData.p);
        // Layer numbers index layerObjLists and layerGroups directly, so a bad one must stop here.
        // The name is read beforehand so that the message can tell which picture it was.
        if (layerData.no is < 0 or >= LAYER_MAX)
        {
            World.Log.Error($"'{name}' was drawn in layer {layerData.no}; there are only 0 to {LAYER_MAX - 1}.");
            return;
        }
        if (GetLayerSprite(name) is not { } sprite)
        {
            World.Log.Warning($"Layer:{layerData.no}に、{name} の Texture or Sprite が読み込まれていません！");
            return;
        }
        OrderCanvases();
        if (layerData.isUseQGUISetting >= 1) DrawAnchored(layerData, sprite);
        else DrawPlaced(layerData, sprite);
    }

    public LayerObjController? FindLayerObj(int no, string name, int x, int y)
    {
        // The first match wins, and null tells DrawPlaced that it has to build the picture.
        foreach (var picture in layerObjLists[no])
            if (Shows(picture, name) && picture.LayerX == x && picture.LayerY == y) return picture;
        return null;
    }

    public void AdjustResolution(UiRect rt, float sclX, float sclY)
    {
        var screen = World.Get<UserInterface>().ScreenSize;
        // A screen of 1440 by 1080 has an aspect of 1.333, and 1.333 / 1.778 shrinks the layer to
        // about 0.75. Wider screens are capped at 1, so layers never grow here.
        var shrink = MathF.Min(1, screen.X / screen.Y / WideAspect);
        rt.Transform.LocalScale = new(shrink * sclX, shrink * sclY, 1);
    }

    /// <summary>
    /// Compares only the beginning, because AddPicture appends (Clone) to the sprite's name.
    /// </summary>
    static bool Shows(LayerObjController picture, string name) => picture.Owner.Name.StartsWith(name, StringComparison.Ordinal);

    static bool Has(in LayerData data, LayerFlag flag) => (data.flags & (int)flag) != 0;

    // Before the interface's camera a canvas lies on the scene and below every screen; the tutorial's pages lie above all.
    void OrderCanvases()
    {
        var camera = UICamera.Instance?.myCamera;
        // Worked out again for each picture drawn, so the canvases follow when the tutorial or the
        // ending starts or stops.
        var isTutorial = IsTutorial();
        foregroundCanvas.Camera = camera;
        foregroundCanvas.Space = isTutorial ? CanvasSpace.Overlay : CanvasSpace.Camera;
        foregroundCanvas.SortingOrder = isTutorial ? TutorialOrder : defaultForegroundCanvasSortingOrder;
        backgroundCanvas.Camera = camera;
        backgroundCanvas.SortingOrder = IsEnding() ? EndingOrder : BackgroundOrder;
    }

    /// <summary>The picture is known by its place, and never changes.</summary>
    void DrawPlaced(in LayerData data, Sprite sprite)
    {
        var existing = FindLayerObj(data.no, sprite.Name, data.x, data.y);
        // A picture that is found again is only marked, and keeps the alpha and scale of its first
        // drawing. In the tutorial and the farewell this shortcut is off, so each order builds a
        // new picture.
        if (existing is not null && !IsTutorial() && !IsFarewell())
        {
            existing.Drawable = true;
            return;
        }
        // In a layer that keeps its pictures nothing else would remove the former one.
        if (IsNightLayer(data.no)) existing?.Owner.DestroyNow();

        // The core counts y downwards and anchors count upwards, hence the 1 minus: a y at a
        // quarter of the canvas height gives 0.75. Position is wholly in the anchor, so Show gets
        // a zero offset.
        var anchor = new Vector2(data.x / GetCanvasWidth(data.no), 1 - data.y / GetCanvasHeight(data.no));
        var picture = AddPicture(data, sprite, anchor, anchor);
        picture.LayerX = data.x;
        picture.LayerY = data.y;
        Show(picture, data, Vector2.Zero);
        AdjustResolution(layerGroups[data.no], data.sx, data.sy);
    }

    /// <summary>The picture is known by a number, and may move, grow and fade.</summary>
    void DrawAnchored(in LayerData data, Sprite sprite)
    {
        var picture = FindAnchored(data.no, sprite.Name, data.findID);
        // The flag holds back only pictures that exist already; a new one still passes through
        // Show once to get its position, scale and alpha. The y is negated for the same reason as
        // in DrawPlaced.
        if (picture is not null && Has(data, LayerFlag.DRAW_LAYER_FLAG_NO_MOVE)) picture.Drawable = true;
        else Show(picture ?? AddAnchored(data, sprite), data, new Vector2(data.x, -data.y));
        AdjustResolution(layerGroups[data.no], data.sx, data.sy);
    }

    LayerObjController? FindAnchored(int no, string name, int findID)
    {
        foreach (var picture in layerObjLists[no])
            if (Shows(picture, name) && picture.FindID == findID) return picture;
        return null;
    }

    LayerObjController AddAnchored(in LayerData data, Sprite sprite)
    {
        var picture = AddPicture(data, sprite, new(data.anchorMinX, data.anchorMinY), new(data.anchorMaxX, data.anchorMaxY));
        picture.LayerImage.Type = (ImageType)data.imageType;
        picture.FindID = data.findID;
        return picture;
    }

    LayerObjController AddPicture(in LayerData data, Sprite sprite, Vector2 anchorMin, Vector2 anchorMax)
    {
        // The naming screens look their backdrop up by this name.
        var node = layerGroups[data.no].Owner.AddChild($"{sprite.Name}(Clone)");
        var image = node.Add<Image>();
        image.Sprite = sprite;
        image.Material = imageMaterial;
        image.TakesTouches = false;
        image.KeepAspect = true;
        // Without the centre flag, position and scaling work from the upper left corner; with it,
        // the pivot stays as the new image had it.
        if (!Has(data, LayerFlag.DRAW_LAYER_FLAG_CENTER)) image.Rect.Pivot = TopLeft;
        image.Rect.AnchorMin = anchorMin;
        image.Rect.AnchorMax = anchorMax;
        image.Rect.SizeDelta = new(data.w, data.h);
        if (LayerSprites.IsForPointer(sprite.Name)) node.Add<PointerOnly>();

        var picture = node.Add<LayerObjController>();
        picture.LayerNo = data.no;
        // Both searches look only in this list, so a picture left out would be built again at its
        // next order.
        layerObjLists[data.no].Add(picture);
        return picture;
    }

    void Show(LayerObjController picture, in LayerData data, Vector2 position)
    {
        // Foreground layers take the alpha sent with the order, while the others use the one held
        // for their layer and ignore data.alpha.
        var alpha = IsForegroundLayer(data.no) ? data.alpha : GetLayerAlpha(data.no);
        picture.LayerImage.Rect.AnchoredPosition = position;
        picture.Transform.LocalScale = new(data.sx, data.sy, 1);
        picture.LayerImage.Color = Color.White.WithAlpha(alpha / Opaque);
        picture.Drawable = true;
    }
}
