/*
 * Wraps a shape, given as a function, into a figure with one bone and three motions. Shape records
 * the motions, letting Sway and Hop pose the bone "root", then ties them into states that the
 * switches "Target" and "Selected" lead between. When and Unless build the ways from state to
 * state.
 */
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;

namespace Velmor.Content.Things;

/// <summary>A thing of the menu's ring. It sways while it is in front ("Target") and hops when it is chosen ("Selected").</summary>
sealed class RingThing(Action<Figure> shape) : Model
{
    static void Sway(Pose pose, float part)
    {
        // Turn and lift both end where they begin, so the motion repeats without a jump. At part
        // 0.25 the turn is 16 and the lift 1; at 0.5 both are 0 again.
        pose.Turn("root", 0, 16 * MathF.Sin(part * MathF.Tau));
        pose.Move("root", 0, 0.5f * (1 - MathF.Cos(part * 2 * MathF.Tau)), 0);
    }

    /// <summary>A way that is taken while a switch is on, or when a trigger is pulled.</summary>
    public static AnimatorTransition When(string parameter, string to, float seconds = 0.15f, AnimatorTest test = AnimatorTest.On) =>
        new() { To = to, Duration = seconds, Conditions = { new() { Parameter = parameter, Is = test } } };

    public static AnimatorTransition Unless(string parameter, string to) => When(parameter, to, test: AnimatorTest.Off);

    public override Figure Shape()
    {
        var figure = new Figure { Cell = 0.5f };
        figure.Bones.Add("root", null, default);
        shape(figure);
        var stand = Clips.Record(figure.Bones, "stand", 1, true, (_, _) => { });
        var sway = Clips.Record(figure.Bones, "sway", 3, true, Sway);
        var hop = Clips.Record(figure.Bones, "hop", 0.8f, false, Hop);
        figure.Clips = [stand];
        figure.Controller = new AnimatorController
        {
            Parameters =
            {
                new() { Name = "Target", Kind = AnimatorParameterKind.Bool },
                new() { Name = "Selected", Kind = AnimatorParameterKind.Bool },
            },
            Layers =
            {
                new()
                {
                    // Hop leads only to Sway, so when both switches go off the figure passes
                    // through Sway on its way to Stand.
                    States =
                    {
                        new() { Name = "Stand", Clip = stand, Transitions = { When("Target", "Sway") } },
                        new() { Name = "Sway", Clip = sway, Transitions = { When("Selected", "Hop"), Unless("Target", "Stand") } },
                        new() { Name = "Hop", Clip = hop, Transitions = { Unless("Selected", "Sway") } },
                    },
                },
            },
        };
        return figure;
    }

    static void Hop(Pose pose, float part)
    {
        // The height peaks at 4 when part is 0.5. The turn starts and ends gently: 180 degrees
        // halfway, then a whole turn, which looks like the start.
        pose.Move("root", 0, 16 * part * (1 - part), 0);
        pose.Turn("root", 0, 360 * part * part * (3 - 2 * part));
    }
}
