using System.Numerics;
using Velmor.Engine;

namespace Velmor.Desktop.Gallery.Town;

/// <summary>
/// A stick that appears under a finger on the left half of the screen. A finger on the right half looks about. The mouse can
/// do either.
/// </summary>
sealed class TouchStick : Component
{
    const float Reach = 70f;
    const int NoFinger = -1;

    readonly VirtualAxis horizontal = new("Horizontal");
    readonly VirtualAxis vertical = new("Vertical");
    InputState input = null!;
    Canvas canvas = null!;
    RawImage ring = null!;
    RawImage knob = null!;
    Vector2 start;
    Vector2 lookedFrom;
    int stickFinger = NoFinger;
    int lookFinger = NoFinger;

    /// <summary>How far the looking finger moved in this frame, in units of the canvas.</summary>
    public Vector2 Drag { get; private set; }

    protected override void OnCreated()
    {
        input = World.Get<InputState>();
        canvas = Owner.Add<Canvas>();
        Owner.Add<CanvasScaler>();
        ring = Disc("Ring", 2.6f * Reach, new Color(1, 1, 1, 0.25f), hollow: true);
        knob = Disc("Knob", 1.1f * Reach, new Color(1, 1, 1, 0.6f), hollow: false);
        Show(false);
    }

    protected override void OnEnabled()
    {
        World.Get<VirtualControls>().Register(horizontal);
        World.Get<VirtualControls>().Register(vertical);
    }

    protected override void OnDisabled()
    {
        World.Get<VirtualControls>().Unregister(horizontal);
        World.Get<VirtualControls>().Unregister(vertical);
    }

    protected override void OnFrame()
    {
        Drag = Vector2.Zero;
        foreach (var touch in input.Touches)
        {
            var at = touch.Position / canvas.ScaleFactor;
            if (touch.Phase == TouchPhase.Began) Begin(touch.Id, at);
            if (touch.Id == stickFinger) Push(at);
            if (touch.Id == lookFinger) (Drag, lookedFrom) = (at - lookedFrom, at);
            if (touch.Phase is TouchPhase.Ended or TouchPhase.Canceled) End(touch.Id);
        }
    }

    void Begin(int finger, Vector2 at)
    {
        var isLeft = at.X < canvas.Rect.Size.X * 0.5f;
        if (isLeft && stickFinger == NoFinger)
        {
            (stickFinger, start) = (finger, at);
            Show(true);
        }
        else if (!isLeft && lookFinger == NoFinger) (lookFinger, lookedFrom) = (finger, at);
    }

    void Push(Vector2 at)
    {
        var way = at - start;
        if (way.Length() > Reach) way = Vector2.Normalize(way) * Reach;
        (horizontal.Value, vertical.Value) = (way.X / Reach, way.Y / Reach);
        ring.Rect.AnchoredPosition = start;
        knob.Rect.AnchoredPosition = start + way;
    }

    void End(int finger)
    {
        if (finger == lookFinger) lookFinger = NoFinger;
        if (finger != stickFinger) return;
        stickFinger = NoFinger;
        (horizontal.Value, vertical.Value) = (0f, 0f);
        Show(false);
    }

    void Show(bool visible) => ring.Owner.Active = knob.Owner.Active = visible;

    RawImage Disc(string name, float size, Color color, bool hollow)
    {
        var image = Owner.AddChild(name).Add<RawImage>();
        image.Texture = Draw(hollow);
        image.Color = color;
        image.Rect.Hang(Vector2.Zero, Vector2.Zero, new(size));
        return image;
    }

    static Picture Draw(bool hollow)
    {
        const int Size = 128;
        var picture = new Picture(Size, Size);
        for (var i = 0; i < picture.Pixels.Length; i++)
        {
            var fromMiddle = new Vector2(i % Size - Size / 2 + 0.5f, i / Size - Size / 2 + 0.5f).Length();
            var inside = Math.Clamp(Size / 2 - 1 - fromMiddle, 0f, 1f);
            var cover = hollow ? inside * Math.Clamp(fromMiddle - Size / 2 + 9, 0.35f, 1f) : inside;
            picture.Pixels[i] = new Color32(255, 255, 255, (byte)(255 * cover));
        }
        return picture;
    }
}
