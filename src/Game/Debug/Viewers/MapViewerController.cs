/*
 * BringMap waits until the scene loader is idle, loads the map beside the viewer's scene, and only
 * then wakes the player and the pad input. Drags and pad buttons both go through SetRot, which
 * adds to cameraRot. OnFrame hands the sum to the player view, which passes it to the follow
 * camera.
 */
using System.Collections;
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Debug;

/// <summary>Brings the chosen map, and turns the camera by drags on its own object and by the pad's four buttons.</summary>
public sealed class MapViewerController : Component, IDrag
{
    const float TurnStep = 2;

    [Setting] ViewerPlayer playerView = null!;

    /// <summary>The map to show when none was chosen.</summary>
    [Setting] string scenePath = "";

    /// <summary>
    /// Begins with the angles that ViewerPlayer also starts from, so the first hand-over does not
    /// make the camera jump.
    /// </summary>
    Vector3 cameraRot = ViewerPlayer.FirstAngles;

    public enum DraggedDirection
    {
        Up = 0,
        Down = 1,
        Right = 2,
        Left = 3,
    }

    /// <summary>
    /// The longer axis decides: (30, -10) is Right. A tie counts as vertical, and no movement at
    /// all gives Down.
    /// </summary>
    public static DraggedDirection GetDragDirection(Vector2 way) => Math.Abs(way.X) > Math.Abs(way.Y)
        ? way.X > 0 ? DraggedDirection.Right : DraggedDirection.Left
        : way.Y > 0 ? DraggedDirection.Up : DraggedDirection.Down;

    /// <summary>
    /// The way is measured from the press, not from the last event, and each drag event adds one
    /// step of 2 degrees however long the way is.
    /// </summary>
    public void OnDrag(PointerEvent e) => SetRot(GetDragDirection(e.Position - e.PressPosition));

    public void SetRot(DraggedDirection draggedDir) => cameraRot += TurnStep * draggedDir switch
    {
        DraggedDirection.Up => Vector3.UnitX,
        DraggedDirection.Down => -Vector3.UnitX,
        DraggedDirection.Right => -Vector3.UnitY,
        _ => Vector3.UnitY,
    };

    protected override void OnStarted() => StartRoutine(BringMap());

    protected override void OnFrame()
    {
        // Without a running player or a pad nothing is handed over, but drags still add to
        // cameraRot and show up later.
        if (!playerView.IsRunning || PadController.Instance is not { } pad) return;
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_A)) SetRot(DraggedDirection.Right);
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_B)) SetRot(DraggedDirection.Down);
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_X)) SetRot(DraggedDirection.Up);
        if (pad.IsButtonDown(PadStatusFlag.PAD_BUTTON_Y)) SetRot(DraggedDirection.Left);
        playerView.SetTargetVec = cameraRot;
    }

    protected override void OnDestroyed()
    {
        if (World.IsEnding) World.Log.Info("Quit");
    }

    IEnumerator BringMap()
    {
        while (SceneLoader.Instance.IsLoading) yield return null;
        // The pattern turns down null as well as an empty name, and scenePath then steps in.
        var stage = MapViewerSetting.Instance.Stage is { Length: > 0 } chosen ? chosen : scenePath;
        // Additive, because a single load would take away the scene that holds this component and
        // the player.
        yield return AssetBundleManager.LoadLevelAsync(stage, stage, cancellable: false, isAdditive: true, willActiveScene: true);
        playerView.Owner.Active = true;
        PadController.Instance?.ActivateInput();
    }
}
