/*
 * Compares a model's position with a box every fourth frame, then turns one object on and the
 * other off by the result. The box is worked out once, at creation. The model is looked up among
 * the children of the object holder and kept until it is gone. Until one is found, both objects
 * are left alone.
 */
using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Actors;

namespace Velmor.Game.Map;

/// <summary>Shows one of two objects, by whether a certain model stands in the far south of the globe.</summary>
public sealed class ObjSwitcherByAreaPos : Component
{
    const int FramesBetweenLooks = 4;

    static readonly Vector3[] Corners = [new(30.3f, -876.6f, 49.96f), new(-196.48f, -843.89f, 80.51f), new(-19.83f, -873.19f, -213.11f)];

    /// <summary>How the model's name begins.</summary>
    [Setting] public string charaName = "f002";

    /// <summary>Its move simulator is named like it, with this added.</summary>
    [Setting] public string simulatorName = "Simulator";

    [Setting] public SceneObject? objOut, objIn;

    [Setting] public Vector3 vPadding = new(20);

    Vector3 vMin, vMax;
    SceneObject? watched;
    Vector3? lastPosition;
    int frames;

    protected override void OnCreated()
    {
        // With the default padding, x runs from -216.48 to 50.3: the smallest and largest corner
        // values, each moved out by 20.
        vMin = Corners.Aggregate(Vector3.Min) - vPadding;
        vMax = Corners.Aggregate(Vector3.Max) + vPadding;
    }

    protected override void OnFrame()
    {
        if (frames++ % FramesBetweenLooks != 0) return;
        watched = watched.OrNull() ?? FindModel();
        // The objects are switched only after a move, so a standing model costs no more than this
        // comparison.
        if (watched?.Transform.Position is not { } position || position == lastPosition) return;
        lastPosition = position;
        var isInside = Vector3.GreaterThanAll(position, vMin) && Vector3.LessThanAll(position, vMax);
        objOut.OrNull()?.Active = !isInside;
        objIn.OrNull()?.Active = isInside;
    }

    SceneObject? FindModel()
    {
        var models = ObjectHolder.Instance?.Owner.Children ?? [];
        // Goes from the back, so the last child wins when several names match.
        for (var i = models.Count - 1; i >= 0; i--)
        {
            var name = models[i].Name;
            if (name.StartsWith(charaName, StringComparison.Ordinal) && !name.Contains(simulatorName)) return models[i];
        }
        return null;
    }
}
