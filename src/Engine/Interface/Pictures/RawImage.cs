namespace Velmor.Engine;

/// <summary>Shows any texture: a photograph, or what a camera draws.</summary>
public sealed class RawImage : Graphic
{
    Texture? texture;
    Rect part = new(0, 0, 1, 1);

    [Setting]
    public Texture? Texture
    {
        get => texture.OrNull();
        set
        {
            if (ReferenceEquals(texture, value)) return;
            texture = value;
            MarkShape();
        }
    }

    /// <summary>What is shown, in parts of the texture's size; more than all of it repeats the texture.</summary>
    [Setting]
    public Rect Part
    {
        get => part;
        set { part = value; MarkShape(); }
    }

    protected override void Build(Shape to) => to.Part(Texture, Material).AddQuad(Rect.Area, part, (Color32)Color);
}
