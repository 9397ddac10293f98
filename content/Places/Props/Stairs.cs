using Velmor.ContentBuilder.Places;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Places;

/// <summary>Stone steps that lead up as they go forward; put their back against the ledge.</summary>
sealed class Stairs : Prop
{
    [Setting] public float Height { get; set; } = 14;

    [Setting] public float Width { get; set; } = 26;

    const float Tread = 5;

    public override float Shade => 0;

    public override Shell Wall => Steps();

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Steps(), new Paint(p => Color.Lerp(Palette.Slate, Palette.Stone, 0.35f + 0.6f * (p.Y / Height))));
        foreach (var side in (float[])[-1, 1])
            figure.Part("obj").Add(Solid.Beam(new(side * (Width / 2 + 1.5f), 1.5f, -1),
                new(side * (Width / 2 + 1.5f), Height + 1.5f, Count * Tread - 1), 3, 3.4f, 0.8f), Palette.Stone);
    }

    int Count => Math.Max(2, (int)MathF.Round(Height / 3.5f));

    Shell Steps()
    {
        var steps = new Shell();
        for (var i = 0; i < Count; i++)
        {
            var top = Height * (i + 1) / Count;
            var depth = (Count - i) * Tread;
            steps.Add(Solid.Box(new(0, top / 2 - 1, Count * Tread - depth / 2), new(Width, top + 2, depth), 0.5f));
        }
        return steps;
    }
}
