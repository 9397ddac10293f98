using Velmor.Boundary;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Shows one of two sets of objects, by the drawing quality that the player chose.</summary>
public sealed class QualityObjectChange : Component
{
    [Setting] public List<SceneObject> lowObjectList = [];
    [Setting] public List<SceneObject> highObjectList = [];

    /// <summary>What new switches start with; setting it leaves the present ones as they are.</summary>
    public static bool IsHigh
    {
        get => Run.Current.Get<Shared>().IsHigh;
        set => Run.Current.Get<Shared>().IsHigh = value;
    }

    static List<QualityObjectChange> QualityObjectChangeList => Run.Current.Get<Shared>().All;

    public static void ObjectChangeAll(bool isHigh)
    {
        IsHigh = isHigh;
        // Objects that wake now may bring switches of their own.
        for (var i = 0; i < QualityObjectChangeList.Count; i++) QualityObjectChangeList[i].ObjectChange(isHigh);
    }

    protected override void OnCreated()
    {
        QualityObjectChangeList.Add(this);
        ObjectChange(IsHigh);
    }

    protected override void OnDestroyed() => QualityObjectChangeList.Remove(this);

    void ObjectChange(bool isHigh)
    {
        foreach (var o in highObjectList) o.OrNull()?.Active = isHigh;
        foreach (var o in lowObjectList) o.OrNull()?.Active = !isHigh;
    }

    sealed class Shared
    {
        internal bool IsHigh { get; set; }

        internal List<QualityObjectChange> All { get; } = [];
    }
}
