using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Hud;

/// <summary>Name labels wait below a root, and stand among the models while they are rented.</summary>
sealed class Text3DPool(SceneObject root, Text3D text3DTempra) : ComponentPool<Text3D>
{
    protected override Text3D CreateInstance() => root.World.Copy(text3DTempra.Owner, root).Get<Text3D>()!;

    protected override void OnBeforeRent(Text3D label)
    {
        base.OnBeforeRent(label);
        label.Owner.SetParent(ObjectHolder.Transform?.Owner, keepWorldPlacement: false);
    }

    protected override void OnBeforeReturn(Text3D label)
    {
        label.Owner.SetParent(root, keepWorldPlacement: false);
        label.TrackingObject = null;
        base.OnBeforeReturn(label);
    }
}
