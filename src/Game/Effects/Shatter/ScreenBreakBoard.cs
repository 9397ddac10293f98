using System.Collections;
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Foundation;
using Velmor.Game.Map;

namespace Velmor.Game.Effects;

/// <summary>The shards of a shatter: fits them to the screen, hands them its picture, and lets them go one after another.</summary>
public sealed class ScreenBreakBoard : Component
{
    const string CaptureMaterialPath = "Effect/Materials/ScreenCapture";

    /// <summary>From the core's gravity to the units of the template.</summary>
    const float GLOBAL_SCALE = 0.01f;

    [Setting] public Direction direction = Direction.TO_OUT;
    [Setting] public float fGravity = 0.05f;
    [Setting] public float fLineSpeed = 0.1f;
    [Setting] public float fLineAcc;
    [Setting] public float fPower = 0.2f;
    [Setting] public float fRndPower = 3;
    [Setting] public float cRndRotation = 30;
    [Setting] public float fWindowPower;
    [Setting] public Vector2 vWindow = Vector2.UnitX;

    /// <summary>Once sorted, in the order in which they fall.</summary>
    [Setting] public ScreenBreakPiece[] pieces = [];

    Direction _lastDirection = Direction.TO_UP;
    Action? _onCompletePlay;
    Camera? borrowedCamera;
    bool holdsOrnaments;
    RenderTexture? _targetTexture_Backup;
    RenderTexture? _targetTexture_Capture;
    Vector3 screenCenter;

    /// <summary>The way in which the break runs over the screen.</summary>
    public enum Direction
    {
        BLAST,
        TO_UP,
        TO_DOWN,
        TO_LEFT,
        TO_RIGHT,
        TO_OUT,
        TO_CENTER,
    }

    /// <summary>The area to fill.</summary>
    public UiRect? canvas { get; set; }

    /// <summary>The shards that were started and have not yet ended.</summary>
    public int NumPlaying { get; private set; }

    /// <summary>Stretches the board over its canvas. It is seen from behind, which mirrors the template's x.</summary>
    public bool fit()
    {
        if (pieces.Length == 0 || canvas is null) return false;
        var extent = Bounds.Around([.. pieces.SelectMany(piece => new[] { piece.Extent.Min, piece.Extent.Max })]);
        var size = (extent.Max - extent.Min).AsVector2();
        if (size.X <= 0 || size.Y <= 0) return false;

        screenCenter = extent.Center;
        foreach (var piece in pieces) piece.updateDistanceFromScreenCenter(screenCenter.AsVector2());
        var scale = canvas.Size / size;
        var home = new Vector3(scale.X * screenCenter.X, -scale.Y * screenCenter.Y, 0);
        Transform.SetLocal(home, ScreenBreakPiece.DEFAULT_LOCAL_ROTATION, new Vector3(scale, (scale.X + scale.Y) / 2));
        // An earlier order was found without the distances.
        Sort();
        return true;
    }

    public void UpdateDirection()
    {
        if (direction != _lastDirection) Sort();
    }

    /// <summary>Takes the picture that the main camera draws next, and breaks it.</summary>
    public void play(Action? onComplete)
    {
        if (pieces.Length == 0) return;
        setVisible(false);
        _onCompletePlay = onComplete;
        UpdateDirection();
        StopRoutines();
        disposeCapturedTexture();
        StartRoutine(CaptureAndPlay());
    }

    public void playAllPieces()
    {
        var crushSpeed = fLineSpeed * pieces.Length * ScreenBreakPiece.WaitPerPlace;
        var fall = new ScreenBreakPiece.Fall(crushSpeed, fGravity * GLOBAL_SCALE, cRndRotation, Transform.LocalScale, screenCenter.X);
        NumPlaying = pieces.Length;
        for (var i = 0; i < pieces.Length; i++) pieces[i].play(_lastDirection == Direction.BLAST ? 0 : i, fall, onComplete_play);
    }

    public void setTexture(Texture? texture)
    {
        if (texture is null) return;
        foreach (var piece in pieces) piece.Show(texture);
    }

    public void setMaterial(Material? material)
    {
        if (material is null) return;
        foreach (var piece in pieces) piece.material = material;
    }

    public void setVisible(bool value)
    {
        foreach (var piece in pieces) piece.renderer2.Enabled = value;
    }

    public void setDebugImage(Texture? texture)
    {
        StopRoutines();
        disposeCapturedTexture();
        foreach (var piece in pieces) piece.setDebugImage(texture);
    }

    public void dispose()
    {
        foreach (var piece in pieces) piece.Destroy();
        pieces = [];
        disposeCapturedTexture();
    }

    public void disposeCapturedTexture()
    {
        ReturnCamera();
        _targetTexture_Capture?.Destroy();
        _targetTexture_Capture = null;
    }

    // A scene that is about to be replaced is switched off first, and that ends the capture's routine.
    protected override void OnDisabled() => ReturnCamera();

    protected override void OnDestroyed() => dispose();

    void Sort()
    {
        _lastDirection = direction;
        World.Log.Info($"@@@ ScreenBreak updateDirection() {direction}");
        pieces = [.. pieces.OrderBy(SortKey)];
    }

    float SortKey(ScreenBreakPiece piece) => direction switch
    {
        Direction.TO_UP => piece.posY,
        Direction.TO_DOWN => -piece.posY,
        Direction.TO_LEFT => piece.posX,
        Direction.TO_RIGHT => -piece.posX,
        Direction.TO_OUT => piece.distanceFromCenter,
        Direction.TO_CENTER => -piece.distanceFromCenter,
        _ => 0,
    };

    IEnumerator CaptureAndPlay()
    {
        var drawing = DrawingSystem.Of(World);
        borrowedCamera = Current.MainCamera;
        _targetTexture_Backup = borrowedCamera?.Target.OrNull();
        var drawn = new RenderTexture(_targetTexture_Backup ?? drawing.Screen);
        _targetTexture_Capture = drawn;
        borrowedCamera?.Target = drawn;
        // The shards pass through the camera's filters, so what they show must not have done so already.
        holdsOrnaments = drawing.AffordsOrnaments;
        drawing.AffordsOrnaments = false;
        yield return Wait.FrameEnd;

        var frozen = new RenderTexture(drawn.Width, drawn.Height, drawn.Format, hasDepth: false);
        drawing.Copy(drawn, frozen, World.Get<Bundles>().Resource<Material>(CaptureMaterialPath));
        HintMeterEffectCamera.Instance?.ResetRenderTexture();
        disposeCapturedTexture();
        _targetTexture_Capture = frozen;
        setTexture(frozen);
        playAllPieces();
    }

    void ReturnCamera()
    {
        // A change of the resolution may have given the camera a new target meanwhile.
        if (borrowedCamera.Exists() && borrowedCamera.Target == _targetTexture_Capture) borrowedCamera.Target = _targetTexture_Backup;
        if (holdsOrnaments) DrawingSystem.Of(World).AffordsOrnaments = true;
        holdsOrnaments = false;
        borrowedCamera = null;
        _targetTexture_Backup = null;
    }

    void onComplete_play()
    {
        NumPlaying--;
        if (NumPlaying > 0) return;
        disposeCapturedTexture();
        _onCompletePlay?.Invoke();
    }
}
