using System.Numerics;
using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Hud;

namespace Velmor.Game.Actors;

// The people of a memory wear their names.
partial class Actor
{
    static readonly Vector3 NameOffset = new(0, 0, 4);

    /// <summary>How far a name stands on the way to the eye, so that it doesn't sink into the ground.</summary>
    const float NameAdvance = 0.13f;

    Text3D? omoideNameText;
    int omoideNpcId = -1;

    /// <param name="screen">The model's place in clip space.</param>
    public void DrawOmoideNameId(int npcId, Vector4 screen)
    {
        // The pool takes all labels back when the script changes.
        var isNew = omoideNameText.OrNull()?.TrackingObject != Owner;
        if (isNew) omoideNameText = Text3DPoolManager.Instance?.Rent();
        if (omoideNameText is not { } label) return;
        if (isNew || npcId != omoideNpcId) label.Text = OrvelEngine.Instance?.GetName(OrvelEngine.NameType.NpcName, npcId) ?? "";
        omoideNpcId = npcId;
        label.TrackingObject = Owner;
        var place = Transform.Position + NameOffset;
        label.Transform.Position = Current.MainCamera is { } eye ? Vector3.Lerp(place, eye.Transform.Position, NameAdvance) : place;
        label.Coordinate = screen;
        label.FontAlpha = AlphaRatio;
    }

    void ReturnNameLabel()
    {
        // The pool may have taken it back by itself, and given it to somebody else.
        if (omoideNameText.OrNull() is { } label && label.TrackingObject == Owner) Text3DPoolManager.Instance?.Return(label);
        omoideNameText = null;
        omoideNpcId = -1;
    }
}
