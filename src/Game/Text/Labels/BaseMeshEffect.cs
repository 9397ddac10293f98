using Velmor.Engine;

namespace Velmor.Game.Text;

/// <summary>Changes the triangles of the picture or label on its object whenever they are made anew.</summary>
public abstract class BaseMeshEffect : UiComponent, IShapeEffect
{
    public Graphic? BaseGraphic => field ??= Get<Graphic>();

    /// <summary>Null for a picture.</summary>
    public Label? BaseQtx => BaseGraphic as Label;

    /// <summary>Three vertices in a row are a triangle.</summary>
    public abstract void ModifyMesh(List<CanvasVertex> vertices);

    public void SetVerticesDirty() => BaseGraphic?.MarkShape();

    void IShapeEffect.Modify(List<CanvasVertex> vertices) => ModifyMesh(vertices);

    protected override void OnEnabled() => SetVerticesDirty();

    protected override void OnDisabled() => SetVerticesDirty();
}
