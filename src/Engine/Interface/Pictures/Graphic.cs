using System.Numerics;

namespace Velmor.Engine;

/// <summary>Something that can be seen on a canvas.</summary>
public abstract class Graphic : UiComponent, IResized
{
    readonly Shape shape = new();
    Color color = Color.White;
    Material? material;
    UserInterface? ui;
    bool shapeIsStale = true;

    [Setting]
    public virtual Color Color
    {
        get => color;
        set
        {
            if (color == value) return;
            color = value;
            MarkShape();
        }
    }

    /// <summary>The material that it is drawn with; null for the interface's own.</summary>
    [Setting]
    public virtual Material? Material
    {
        get => material.OrNull();
        set
        {
            if (ReferenceEquals(material, value)) return;
            material = value;
            MarkShape();
        }
    }

    /// <summary>False lets touches and clicks pass through.</summary>
    [Setting] public bool TakesTouches { get; set; } = true;

    /// <summary>The next canvas above; null outside of one.</summary>
    public Canvas? Canvas => Owner.GetInParents<Canvas>();

    /// <summary>Multiplies the colours of the whole shape: how a control shows its state without touching the colour.</summary>
    internal Color Tint { get; set; } = Color.White;

    /// <summary>Grows whenever the shape has been made anew.</summary>
    internal int ShapeVersion { get; private set; }

    /// <summary>True when touches at this point of its rectangle are meant for it.</summary>
    public virtual bool IsHit(Vector2 local) => true;

    public virtual void OnResized() => MarkShape();

    /// <summary>Asks for a new shape before the next picture.</summary>
    public void MarkShape() => shapeIsStale = true;

    /// <summary>Makes the shape inside this call, when it is out of date.</summary>
    public Shape GetShape()
    {
        if (!shapeIsStale) return shape;
        shapeIsStale = false;
        ShapeVersion++;
        shape.Clear();
        Lifecycle.Guard(this, static c => ((Graphic)c).MakeShape());
        return shape;
    }

    /// <summary>How many rectangles it usually consists of.</summary>
    internal virtual int UsualQuads => 1;

    /// <summary>Takes the memory for its shape ahead.</summary>
    internal virtual void Reserve() => shape.Reserve(UsualQuads);

    /// <summary>Adds all triangles, in the space of the rectangle.</summary>
    protected abstract void Build(Shape to);

    // Nobody has told it of new sizes before.
    protected internal override void OnCreated()
    {
        base.OnCreated();
        OnResized();
    }

    protected internal override void OnEnabled()
    {
        ui = World.Get<UserInterface>();
        ui.ReportLook();
    }

    protected internal override void OnDisabled() => ui!.ReportLook();

    void MakeShape()
    {
        Build(shape);
        var components = Owner.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not IShapeEffect effect || !components[i].IsRunning) continue;
            for (var part = 0; part < shape.PartCount; part++) effect.Modify(shape[part].Vertices);
        }
    }
}
