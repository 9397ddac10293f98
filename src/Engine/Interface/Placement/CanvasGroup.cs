namespace Velmor.Engine;

/// <summary>Fades, locks or lets touches through everything on its object and below it.</summary>
public sealed class CanvasGroup : Component
{
    float alpha = 1f;
    bool interactable = true, ignoresParentGroups;

    /// <summary>Multiplies the alpha of all that the group holds.</summary>
    [Setting]
    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value) return;
            alpha = value;
            ReportLook();
        }
    }

    /// <summary>False lets no control in the group react.</summary>
    [Setting]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value) return;
            interactable = value;
            ReportLook();
        }
    }

    /// <summary>False lets touches and clicks pass through to what lies behind.</summary>
    [Setting] public bool BlocksTouches { get; set; } = true;

    /// <summary>Lets this group alone decide, whatever the groups above it say.</summary>
    [Setting]
    public bool IgnoresParentGroups
    {
        get => ignoresParentGroups;
        set { ignoresParentGroups = value; ReportLook(); }
    }

    /// <summary>True when every group from here upwards agrees.</summary>
    internal static bool All(SceneObject from, Func<CanvasGroup, bool> test)
    {
        for (var o = from; o is not null; o = o.Parent)
        {
            if (o.Get<CanvasGroup>() is not { IsRunning: true } group) continue;
            if (!test(group)) return false;
            if (group.ignoresParentGroups) return true;
        }
        return true;
    }

    protected internal override void OnEnabled() => ReportLook();

    protected internal override void OnDisabled() => ReportLook();

    void ReportLook() => World.GetOrNull<UserInterface>()?.ReportLook();
}
