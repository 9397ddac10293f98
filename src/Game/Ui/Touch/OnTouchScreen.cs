using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Tells when its picture is touched.</summary>
public sealed class OnTouchScreen : Component, IPointerDown
{
    Graphic? touchTarget;

    public Signal callback { get; } = new();

    /// <summary>While false, touches go to what lies below.</summary>
    public bool IsInteractable { get; set; } = true;

    public void SetInteractability(bool interactable)
    {
        if (IsInteractable == interactable) return;
        IsInteractable = interactable;
        if (touchTarget is not null) touchTarget.Enabled = interactable;
    }

    public void OnPointerDown(PointerEvent e)
    {
        if (IsInteractable) callback.Raise();
    }

    protected override void OnCreated()
    {
        touchTarget = Get<RawImage>() as Graphic ?? Get<Image>();
        if (touchTarget is not null)
        {
            // It may have been told so before it was first seen.
            touchTarget.Enabled &= IsInteractable;
            return;
        }
        World.Log.Error($"Object {Owner.Name} にRawImageまたは、Imageが見つかりません");
        Enabled = false;
    }
}
