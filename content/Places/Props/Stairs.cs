/*
 * Builds a flight of steps whose number follows from Height, with a smoother shape for Wall than
 * for the eye. Shape shows the nested boxes from Steps between two sloping kerbs, while Wall puts
 * a ramp and a landing in their place. Both take their run from Count and Tread, so the visible
 * steps and the ramp stay matched when Height changes.
 */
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

    /// <summary>People walk up a ramp through the middle of the treads: the steps themselves are too high for them.</summary>
    public override Shell Wall
    {
        get
        {
            var run = Count * Tread;
            var length = MathF.Sqrt(run * run + Height * Height);
            // The ramp's top face lies at y 0 and starts at z 0, so turning it about the origin
            // lifts its far end to Height at z = run.
            var ramp = Solid.Box(new(0, -Height / 2, length / 2), new(Width, Height, length), 0.1f);
            var landing = Solid.Box(new(0, Height / 2, run + Tread / 2), new(Width, Height, 2 * Tread), 0.1f);
            // At Height 14 the run is 20 and the tilt about 35 degrees. Moving the ramp back by
            // half a tread makes it meet the treads at their middles, such as 3.5 high at z 2.5.
            // It reaches 14 at z 17.5, just where the landing begins.
            return ramp.Turned(-float.RadiansToDegrees(MathF.Atan2(Height, run)), 0, 0).Moved(0, 0, -Tread / 2).Add(landing);
        }
    }

    public override void Shape(Figure figure)
    {
        figure.Part("obj").Add(Steps(), new Paint(p => Color.Lerp(Palette.Slate, Palette.Stone, 0.35f + 0.6f * (p.Y / Height))));
        foreach (var side in (float[])[-1, 1])
            figure.Part("obj").Add(Solid.Beam(new(side * (Width / 2 + 1.5f), 1.5f, -1),
                new(side * (Width / 2 + 1.5f), Height + 1.5f, Count * Tread - 1), 3, 3.4f, 0.8f), Palette.Stone);
    }

    /// <summary>
    /// Steps come out near 3.5 high: Height 20 gives round(5.71) = 6 steps of 3.33. Low stairs
    /// still get two.
    /// </summary>
    int Count => Math.Max(2, (int)MathF.Round(Height / 3.5f));

    Shell Steps()
    {
        var steps = new Shell();
        for (var i = 0; i < Count; i++)
        {
            var top = Height * (i + 1) / Count;
            // Each box runs from its own front edge to the common back, so the higher ones stand
            // inside the lower ones and leave no gaps. With four steps, i = 1 covers z 5 to 20.
            var depth = (Count - i) * Tread;
            steps.Add(Solid.Box(new(0, top / 2 - 1, Count * Tread - depth / 2), new(Width, top + 2, depth), 0.5f));
        }
        return steps;
    }
}
