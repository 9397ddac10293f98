using System.Numerics;
using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>One shard: it shows its part of the picture, waits for its turn, then tumbles down and fades.</summary>
public sealed class ScreenBreakPiece : Component
{
    /// <summary>Half a turn about the vertical axis.</summary>
    public static readonly Quaternion DEFAULT_LOCAL_ROTATION = new(0, 1, 0, 0);

    /// <summary>What each place in the order adds to a shard's wait.</summary>
    internal const float WaitPerPlace = 0.5f;

    /// <summary>The life that a shard loses in a frame: it falls for forty.</summary>
    const float DropSpeed = 0.025000002f;

    /// <summary>The life from which on it fades.</summary>
    const float FadingLife = 0.5f;

    const float LeastTumble = 2;
    const float SidewaysTumble = 10;

    static readonly Vector3 Push = new Vector3(2, 1, 0.5f) * 0.000001f;
    static readonly int MainTexture = ShaderProperty.Id("_MainTex");
    static readonly int Tint = ShaderProperty.Id("_Color");

    SceneObject _newParent = null!;
    Action? _onComplete_play;
    Fall fall;
    float _wait;
    float _progress;
    Vector3 _angles;
    Vector3 _vec;

    public enum PieceState
    {
        DEFAULT,
        WAIT,
        PLAYING,
    }

    public PieceState State
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            if (value == PieceState.WAIT) GetReady();
            if (value == PieceState.DEFAULT) Rest();
        }
    }

    /// <summary>The shard's number among those of its template.</summary>
    public int index { get; private set; }

    /// <summary>Where the shard lies in the template.</summary>
    public Bounds Extent { get; private set; }

    public float posX => Extent.Center.X;

    public float posY => Extent.Center.Y;

    /// <summary>Squared.</summary>
    public float distanceFromCenter { get; private set; }

    public MeshRenderer renderer2 => field ??= Owner.GetOrAdd<MeshRenderer>();

    /// <summary>Each shard fades by itself, so it keeps a copy of what it is given.</summary>
    public Material? material
    {
        get;
        set
        {
            field?.Destroy();
            field = value?.Clone();
            renderer2.Materials = [field];
        }
    }

    public void updateDistanceFromScreenCenter(Vector2 center) => distanceFromCenter = Vector2.DistanceSquared(new(posX, posY), center);

    /// <param name="place">How many shards fall before this one.</param>
    public void play(int place, in Fall how, Action? onComplete)
    {
        fall = how;
        _wait = place * WaitPerPlace;
        _onComplete_play = onComplete;
        State = PieceState.WAIT;
    }

    public void setDebugImage(Texture? texture)
    {
        if (texture is null) return;
        State = PieceState.DEFAULT;
        Show(texture);
        renderer2.Enabled = true;
    }

    internal void Show(Texture texture) => material?.SetTexture(MainTexture, texture);

    protected override void OnCreated()
    {
        material = renderer2.Materials.FirstOrDefault();
        CentreMesh();
        InsertHolder();
    }

    protected override void OnFrame()
    {
        if (_progress <= 0) return;
        if (_wait > 0)
        {
            _wait -= fall.CrushSpeed;
            return;
        }
        _progress -= DropSpeed;
        if (_progress > 0)
        {
            Drop();
            return;
        }
        State = PieceState.DEFAULT;
        _onComplete_play?.Invoke();
    }

    protected override void OnDestroyed()
    {
        material?.Destroy();
        renderer2.Mesh?.Destroy();
        _newParent.Destroy();
    }

    // The template's mesh has to serve the next shatter too, so a copy is moved.
    void CentreMesh()
    {
        renderer2.Mesh = renderer2.Mesh?.Copy();
        if (renderer2.Mesh is not { Positions.Length: > 0 } mesh) return;
        Extent = Bounds.Around(mesh.Positions);
        foreach (ref var position in mesh.Positions.AsSpan()) position -= Extent.Center;
        mesh.FindBounds();
    }

    // The holder falls, while the shard turns about its own middle.
    void InsertHolder()
    {
        index = Owner.SiblingIndex;
        _newParent = Owner.Parent!.AddChild($"Peice{index}");
        _newParent.SiblingIndex = index;
        _newParent.Transform.LocalPosition = Extent.Center;
        Owner.SetParent(_newParent, keepWorldPlacement: false);
        Transform.LocalPosition = Vector3.Zero;
    }

    void GetReady()
    {
        var random = Run.Current.Get<Random>();
        _vec = Vector3.Normalize(new Vector3(posX - fall.ScreenCenterX, 1, 1)) * fall.Scale * Push;
        _angles = new(LeastTumble + random.NextSingle() * fall.cRndRot, 0, (random.NextSingle() - 0.5f) * SidewaysTumble);
        _progress = 1;
        GoHome();
        renderer2.Enabled = true;
    }

    void Drop()
    {
        State = PieceState.PLAYING;
        material?.SetColor(Tint, Color.White.WithAlpha(MathF.Min(1, _progress / FadingLife)));
        Transform.LocalRotation *= Rotations.FromEuler(_angles);
        _vec.Y -= fall.Gravity;
        _newParent.Transform.LocalPosition += _vec;
    }

    void Rest()
    {
        _progress = 0;
        GoHome();
        renderer2.Enabled = false;
    }

    void GoHome()
    {
        material?.SetColor(Tint, Color.White);
        Transform.LocalRotation = DEFAULT_LOCAL_ROTATION;
        _newParent.Transform.LocalPosition = Extent.Center;
    }

    /// <summary>What all shards of a board share.</summary>
    /// <param name="CrushSpeed">The wait that passes in a frame.</param>
    /// <param name="cRndRot">The random part of the tumbling, in degrees a frame.</param>
    /// <param name="Scale">From the template's units to those of the canvas.</param>
    public readonly record struct Fall(float CrushSpeed, float Gravity, float cRndRot, Vector3 Scale, float ScreenCenterX);
}
