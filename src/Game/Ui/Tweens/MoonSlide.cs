using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Slides its object between the place where it is first found and a hiding place.</summary>
public sealed class MoonSlide : Component
{
    [Setting] Vector3 hideOffset;

    Vector3? showPos;

    public void Init() => showPos ??= Transform.LocalPosition;

    public void Set(bool isShow) => Transform.LocalPosition = PlaceFor(isShow);

    /// <param name="isResetPos">Begins at the other place instead of where the object is.</param>
    public Tween Move(bool isShow, float duration, bool isResetPos)
    {
        if (isResetPos) Set(!isShow);
        return Transform.MoveLocalTo(PlaceFor(isShow), duration);
    }

    Vector3 PlaceFor(bool isShow)
    {
        Init();
        return showPos!.Value + (isShow ? Vector3.Zero : hideOffset);
    }
}
