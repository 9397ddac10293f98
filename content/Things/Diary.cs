/*
 * Builds the diary from three bones and records the animator that moves it between the menu's ring
 * and its reading pose. Shape lays the boxes on the root, the cover and a loose leaf, then has
 * States record one clip for each state. The states pose the bones through Hold, so they agree on
 * what shut, open and in the ring mean. Game code steers it through the parameters named in
 * Switches and Triggers, and the names given to When, Unless and AtEnd have to be among them.
 */
using System.Numerics;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Engine;
using static Velmor.Content.Things.RingThing;

namespace Velmor.Content.Things;

/// <summary>
/// The caravan's diary. The middle of its spine is the origin, and it leans back as on a lectern: tipped forward by 30 degrees, as
/// the menu holds it, the open pages face the reader.
/// </summary>
sealed class Diary : Model
{
    const float Width = 8.4f, Height = 9.6f;
    const float Lean = -30;

    // The ring tips it by 60 degrees, and holds it low.
    const float RingLean = -70, RingLift = 4;

    static readonly string[] Switches = ["Target", "Selected", "IsWorldMenu", "IsWorldMenuForce"];
    static readonly string[] Triggers = ["OpenWait", "Open", "Close", "TurnL", "TurnR", "LastL", "LastR", "IsNotWorldMenuOpenForce"];

    public override Figure Shape()
    {
        var figure = new Figure { Cell = 0.4f };
        figure.Bones.Add("root", null, default);
        figure.Bones.Add("cover", "root", default);
        figure.Bones.Add("leaf", "root", default);

        AddHalf(figure, "root", -1);
        AddHalf(figure, "cover", 1);
        // At rest the leaf spans -0.23 to -0.17 in z, inside the root half's paper, which spans
        // -0.38 to -0.02, so it can't be seen until it turns.
        Add(figure, "leaf", new(-Width / 2 + 0.3f, 0, -0.2f), new(Width - 1, Height - 1.2f, 0.06f), Palette.Paper);
        Add(figure, "root", new(0, 0, -0.65f), new(0.7f, Height, 0.8f), Palette.Leather);
        Add(figure, "root", new(0, 0, -0.2f), new(0.2f, Height - 1, 0.3f), Palette.ParchmentEdge);
        Add(figure, "root", new(-1.6f, -Height / 2, -0.3f), new(0.5f, 1.4f, 0.1f), Palette.Teal);
        var crest = new Vector3(-Width / 2 - 0.4f, 0.6f, 1.1f);
        figure.Add(Lump.Ring(crest, 1.7f, 0.28f).Turned(90, 0, 0, crest).Fine(0.3f), Palette.Gold, "cover");
        figure.Add(Lump.Egg(crest, new(0.8f, 1.1f, 0.45f)).Fine(0.3f), Palette.Crystal, "cover");

        // States and Record both need the finished skeleton, so the bones are added before this.
        figure.Controller = States(figure.Bones);
        figure.Clips = [Clips.Record(figure.Bones, "stand", 1, true, (pose, _) => Hold(pose))];
        return figure;
    }

    [Bundle("f052"), Bundle("f052_anim")]
    static void Make(BundleMaker bundle) => new Diary().Pack(bundle);

    /// <summary>
    /// Builds one half outward from the middle plane; side is -1 or 1 and mirrors it. The layers
    /// meet without gaps: paper from 0.02 to 0.38, linen to 0.78, then the brick board to 1.08.
    /// </summary>
    static void AddHalf(Figure figure, string bone, float side)
    {
        Add(figure, bone, new(-Width / 2 + 0.22f, 0, side * 0.2f), new(Width - 0.7f, Height - 1, 0.36f), Palette.Paper);
        Add(figure, bone, new(-Width / 2 + 0.15f, 0, side * 0.58f), new(Width - 0.3f, Height - 0.6f, 0.4f), Palette.Linen);
        Add(figure, bone, new(-0.5f, 0, side * 0.98f), new(1, Height + 0.06f, 0.36f), Palette.Leather);
        Add(figure, bone, new(-Width / 2, 0, side * 0.93f), new(Width, Height, 0.3f), Palette.Brick);
    }

    // The pages are read in every light.
    static void Add(Figure figure, string bone, Vector3 at, Vector3 size, Color32 color) =>
        figure.Part("obj").Add(Solid.Box(at, size), color, color == Palette.Paper ? Surface.Glow : Surface.Plain, bone);

    /// <summary>
    /// Eases in and out: 0, 0.5 and 1 stay as they are, while 0.25 gives 0.0625 * 2.5 = 0.16.
    /// </summary>
    static float Smooth(float part) => part * part * (3 - 2 * part);

    /// <summary>Each value is a part of its way: into the ring's pose, of the cover, of the loose leaf.</summary>
    static void Hold(Pose pose, float inRing = 0, float open = 0, float leaf = 0)
    {
        pose.Turn("root", float.Lerp(Lean, RingLean, inRing));
        // In the ring this moves the root by 2 up and 3.48 back. Tipped by the ring's 60 degrees,
        // that becomes a lift of about 4 straight up. Change RingLift, not the two factors, which
        // are the cosine and sine of 60.
        pose.Move("root", 0, RingLift * inRing * 0.5f, -RingLift * inRing * 0.87f);
        pose.Turn("cover", 0, 180 * open);
        pose.Turn("leaf", 0, 180 * leaf);
    }

    static AnimatorController States(Skeleton bones)
    {
        var layer = new AnimatorLayer { FromAnywhere = { When("IsNotWorldMenuOpenForce", "LieOpen", 0) } };
        AnimatorTransition[] inRing = [When("OpenWait", "Rise", 0.1f), When("Open", "Open", 0.1f)];

        // Ring and diary both pull "Open" and "Close": a way back into the same state uses up the second pull.
        State("Shut", 1, (pose, _) => Hold(pose), When("IsWorldMenuForce", "Ring", 0), When("Open", "Open"), When("Close", "Shut"));
        State("Ring", 1, (pose, _) => Hold(pose, inRing: 1), [.. inRing, When("Close", "Ring"), When("Target", "Sway")]);
        // State records clips that don't loop, so the loop is set on the clip it returns. Sway
        // goes on until Target is off.
        State("Sway", 3, SwayInRing, [.. inRing, When("Close", "Sway"), Unless("Target", "Ring")]).Loops = true;
        // Lifts the diary out of the ring still shut, and then waits there for "Open".
        State("Rise", 0.7f, (pose, part) => Hold(pose, inRing: 1 - Smooth(part)), When("Open", "Open", 0.1f));
        State("Open", 0.8f, (pose, part) => Hold(pose, open: Smooth(part)), AtEnd("LieOpen"));
        State("LieOpen", 1, (pose, _) => Hold(pose, open: 1), When("Close", "Close", 0), When("Open", "LieOpen", 0),
            When("TurnL", "TurnL", 0), When("TurnR", "TurnR", 0), When("LastL", "LastL", 0), When("LastR", "LastR", 0));
        State("TurnL", 0.8f, (pose, part) => Hold(pose, open: 1, leaf: Smooth(part)), AtEnd("LieOpen"));
        State("TurnR", 0.8f, (pose, part) => Hold(pose, open: 1, leaf: 1 - Smooth(part)), AtEnd("LieOpen"));
        // Leafing runs the leaf over three times: 0.5 gives 1.5 % 1 = 0.5, half way through the
        // second turn. At the very end it gives 1, because 3 % 1 would throw the leaf back to its
        // start.
        State("LastL", 0.9f, (pose, part) => Hold(pose, open: 1, leaf: Leafing(part)), AtEnd("LieOpen"));
        State("LastR", 0.9f, (pose, part) => Hold(pose, open: 1, leaf: 1 - Leafing(part)), AtEnd("LieOpen"));
        // Without IsWorldMenu only the second way is open, and the diary stays shut on its
        // lectern; with it, the diary sinks back into the ring.
        State("Close", 0.9f, (pose, part) => Hold(pose, open: 1 - Smooth(part)), AtEnd("Sink", "IsWorldMenu"), AtEnd("Shut"));
        State("Sink", 1, (pose, part) => Hold(pose, inRing: Smooth(part)), AtEnd("Ring"));

        var controller = new AnimatorController { Layers = { layer } };
        controller.Parameters.AddRange(Switches.Select(name => new AnimatorParameter { Name = name, Kind = AnimatorParameterKind.Bool }));
        controller.Parameters.AddRange(
            Triggers.Select(name => new AnimatorParameter { Name = name, Kind = AnimatorParameterKind.Trigger }));
        return controller;

        AnimationClip State(string name, float seconds, Action<Pose, float> write, params AnimatorTransition[] ways)
        {
            var state = new AnimatorState { Name = name, Clip = Clips.Record(bones, name, seconds, false, write) };
            state.Transitions.AddRange(ways);
            layer.States.Add(state);
            return state.Clip;
        }
    }

    /// <summary>Three leaves, one after the other.</summary>
    static float Leafing(float part) => part < 1 ? part * 3 % 1 : 1;

    static void SwayInRing(Pose pose, float part)
    {
        // Both waves end where they began, so the loop has no jump. The diary swings 10 degrees to
        // each side, and its cover lifts at most 0.12 of its way, 21.6 degrees, at half time.
        pose.Turn("root", 0, 10 * MathF.Sin(part * MathF.Tau));
        Hold(pose, inRing: 1, open: 0.06f * (1 - MathF.Cos(part * MathF.Tau)));
    }

    static AnimatorTransition AtEnd(string to, string? only = null)
    {
        // An exit time of 1 lets the clip play to its end first. With a parameter in only, that
        // must hold as well.
        var way = only is null ? new() { To = to } : When(only, to, 0);
        way.ExitTime = 1;
        return way;
    }
}
