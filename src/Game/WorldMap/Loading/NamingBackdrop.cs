/*
 * Builds the scene behind the name keyboards by putting a black sheet and a second camera around
 * an existing layer and the book model. Surround does the whole job in one call, and AddCamera
 * makes the camera that draws the book on its own. Destroying the layer destroys the sheet, and
 * that in turn destroys the camera.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.WorldMap;

/// <summary>What stands behind the keyboards of a new game: black around the core's picture, and the book before it.</summary>
static class NamingBackdrop
{
    public const string CameraName = "ObjectCamera";

    const float CameraOrder = 11;

    static readonly Vector2 PictureSize = new(916, 480.8f);
    static readonly Vector2 BlackSize = new(16000, 9000);
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    /// <summary>All that is added here goes with the layer.</summary>
    public static void Surround(SceneObject layer, SceneObject? book)
    {
        layer.GetOrAdd<UiRect>().SizeDelta = PictureSize;
        var black = layer.Parent!.AddChild("bgImage");
        // First among its siblings, the sheet is drawn behind the picture rather than over it.
        black.SiblingIndex = 0;
        black.Layer = layer.Layer;
        black.Add<UiRect>().Hang(Middle, Vector2.Zero, BlackSize);
        black.Add<Image>().Color = Color.Black;
        layer.AddOnDestroyCallback(_ => black.OrNull()?.Destroy());

        if (Current.MainCamera is not { } main) return;
        var camera = AddCamera(main);
        black.AddOnDestroyCallback(_ => camera.OrNull()?.Owner.Destroy());
        // Comes after the camera is made: with no main camera the method has returned, and the
        // book keeps its layer.
        book.SetLayer(WorldMapLayers.Diary, true);
    }

    static Camera AddCamera(Camera main)
    {
        var camera = main.Owner.AddChild(CameraName).Add<Camera>();
        camera.FieldOfView = main.FieldOfView;
        camera.Order = CameraOrder;
        camera.CullingMask = 1 << WorldMapLayers.Diary;
        // Clearing only depth keeps what is already drawn, so the book appears before the picture
        // instead of on an empty screen.
        camera.Clear = CameraClear.Depth;
        return camera;
    }
}
