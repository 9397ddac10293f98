using System.Collections;
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;
using static Velmor.Game.Effects.ScreenBreakBoard;

namespace Velmor.Game.Effects;

/// <summary>
/// Freezes the picture and lets it fall away in shards. Adding the component to an object of its own starts that; at the end
/// it removes the object.
/// </summary>
public sealed class ScreenBreakCanvas : Component
{
    public const string NAME_GAME_OBJECT = "Canvas ScreenBreak";
    public const string PATH_TEMPRA = "Effect/ScreenBreak/Models/ScreenBreak";
    public const string NAME_SHADER = "StaticShader/ScreenBreak5";

    /// <summary>The updates of the core's effects that pass between two shatters.</summary>
    public const int CoolTime = 60;

    const float PlaneDistance = 30;

    Material? _material;
    int _startFrame = 1;

    /// <summary>A shatter is under way.</summary>
    public static bool Created => Shared.Running is not null;

    /// <summary>Whether shatters follow <see cref="Data"/> in place of their template.</summary>
    public static bool UseData { get => Shared.UseData; set => Shared.UseData = value; }

    public static ScreenBreakData Data => Shared.Data;

    public static int CoolDownCounter => Shared.CoolDownCounter;

    /// <summary>The board has been fitted to the screen and started.</summary>
    public bool enable { get; private set; }

    public ScreenBreakBoard? Board { get => field.OrNull(); private set; }

    static SharedState Shared => Run.Current.Get<SharedState>();

    /// <summary>To be called after every update of the core's effects.</summary>
    public static void CoolDown()
    {
        if (CoolDownCounter > 0 && !Created) Shared.CoolDownCounter--;
    }

    public void play(Action? onComplete) => Board?.play(onComplete);

    public void play_dispose() => play(dispose);

    /// <summary>Shows any picture on the resting shards.</summary>
    public void setTexture(Texture? texture)
    {
        Board?.setDebugImage(texture);
        Board?.setVisible(true);
    }

    public void dispose()
    {
        Release();
        Owner.Destroy();
    }

    protected override void OnCreated()
    {
        if (Created) return;
        Shared.Running = this;
        create();
    }

    protected override void OnDestroyed() => dispose();

    void create()
    {
        Owner.Name = NAME_GAME_OBJECT;
        Owner.GetOrAdd<CanvasScaler>();
        var canvas = Owner.GetOrAdd<Canvas>();
        canvas.Space = CanvasSpace.Camera;
        canvas.Camera = Current.MainCamera;
        canvas.PlaneDistance = PlaneDistance;

        if (World.Get<Bundles>().Resource<Template>(PATH_TEMPRA) is not { } template)
        {
            World.Log.Error($"@ ScreenBreakCanvas null Tempra {PATH_TEMPRA}");
            return;
        }
        var board = World.Copy(template.Root, Owner).GetOrAdd<ScreenBreakBoard>();
        Board = board;
        if (DrawingSystem.Of(World).Shaders.Find(NAME_SHADER) is null)
        {
            World.Log.Error($"@ ScreenBreakCanvas null Shader {NAME_SHADER}");
            return;
        }
        _material = new Material(NAME_SHADER);
        board.canvas = canvas.Rect;
        board.setMaterial(_material);
        // Until they hold the picture the shards would cover the screen in white.
        board.setVisible(false);
        if (UseData) TakeData(board);
        board.UpdateDirection();
        StartRoutine(WaitAndPlay());
    }

    void TakeData(ScreenBreakBoard board)
    {
        var mode = (Direction)Data.cBreakMode;
        board.direction = Enum.IsDefined(mode) ? mode : Direction.TO_OUT;
        _startFrame = Math.Max(1, (int)Data.fOffSet);
        board.fGravity = Data.fGravity;
        board.fLineSpeed = Data.fLineSpeed;
        board.fLineAcc = Data.fLineAcc;
        board.fPower = Data.fPower;
        board.fRndPower = Data.fRndPower;
        board.cRndRotation = Data.cRndRot;
        board.fWindowPower = Data.fWindowPower;
        board.vWindow = Data.vWindow;
        World.Log.Info($"@@@ Screen Break Mode = {Data.cBreakMode} direction {board.direction}");
    }

    IEnumerator WaitAndPlay()
    {
        for (var i = 0; i < _startFrame; i++) yield return null;
        if (Board is not { } board) yield break;
        board.direction = Direction.TO_OUT;
        enable = board.fit();
        if (enable) play_dispose();
    }

    void Release()
    {
        if (Shared.Running != this) return;
        enable = false;
        _material?.Destroy();
        Shared.Running = null;
        Shared.CoolDownCounter = CoolTime;
    }

    sealed class SharedState
    {
        internal ScreenBreakCanvas? Running { get; set; }

        internal bool UseData { get; set; }

        internal ScreenBreakData Data { get; } = new();

        internal int CoolDownCounter { get; set; }
    }
}
