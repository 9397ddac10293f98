using System.Numerics;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>The camera, and what lies over its picture.</summary>
static class Showing
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // fade out|in FRAMES [RED GREEN BLUE]
        ["fade"] = (line, _) =>
        {
            var away = line.OneOf("a way", "in", "out") == 1;
            var frames = line.Number("frames", 0, 600);
            var colour = line.AtEnd ? default : Colour.Read(line);
            return new Deed(routine => routine.Core.Screen.Fade(away, frames, colour));
        },

        // circle out|in FRAMES, around the player's member
        ["circle"] = (line, _) => Deed.With(
            (Away: line.OneOf("a way", "in", "out") == 1, Frames: line.Number("frames", 0, 600)), (core, a) =>
                core.Screen.Spot(a.Away, a.Frames)),

        // cross FRAMES: the picture of this moment fades into what follows
        ["cross"] = (line, _) => Deed.With(line.Number("frames", 1, 600), (core, frames) => core.Screen.CrossFade(frames)),

        // tint veil|add|darken|multiply TOP BOTTOM STRENGTH with two colours, or tint off; multiply keeps the brightness near 90
        ["tint"] = (line, _) =>
        {
            var mode = line.OneOf("a kind of tint", "off", "veil", "add", "darken", "multiply");
            if (mode == 0) return new Deed(routine => routine.Core.Screen.EndTint());
            return Deed.With(
                (Top: Colour.Read(line), Bottom: Colour.Read(line), Strength: (byte)line.Number("a strength", 0, 255)),
                (core, a) => core.Screen.Tint(mode, a.Top, a.Bottom, a.Strength));
        },
        ["blur"] = (line, _) => Deed.With(line.IsOn(), (core, on) => core.Screen.Blur(on)),
        ["bars"] = (line, _) => Deed.With(line.IsOn(), (core, on) =>
        {
            // They leave quickly, since the HUD is back at once.
            core.Screen.ShowBars(on, on ? 15 : 4);
            core.Sound.Stage(on, amongFighters: !core.Stage.HoldsParty);
            if (on) core.Hud.Hide();
            else if (core.Stage.Script is { Playable: true }) core.Hud.Show();
        }),
        ["sepia"] = (line, _) => Deed.With(line.IsOn(), (core, on) => core.Screen.Sepia(on)),

        // layer PICTURE on|off
        ["layer"] = (line, _) =>
        {
            var word = line.Word("a picture");
            var picture = CoreLayer.All.GetValueOrDefault(word) ?? throw line.Error($"there is no picture {word}");
            if (!line.IsOn()) return new Deed(routine => routine.Core.Layers.Hide(picture));
            return new Labour(routine =>
            {
                if (routine.Frame == 0) routine.Task = routine.Core.Layers.Load(picture);
                if (!routine.Core.Client.IsDone(routine.Task)) return false;
                routine.Core.Layers.Show(picture);
                return true;
            });
        },

        // camera follow, or camera X Y Z to X Y Z [over FRAMES]
        ["camera"] = (line, _) =>
        {
            if (line.Has("follow")) return new Deed(routine => routine.Core.Camera.Follow());
            var from = ScriptReader.Point(line);
            if (!line.Has("to")) throw line.Error("a camera looks \"to\" somewhere");
            var to = ScriptReader.Point(line);
            var frames = line.Has("over") ? line.Number("frames", 1, 3600) : 1;
            return new Deed(routine => routine.Core.Camera.Hold(from, to, frames));
        },

        // film NAME, a camera's way that was made with the map
        ["film"] = (line, _) =>
        {
            var name = Encoding.ASCII.GetBytes(line.Word("a film"));
            return new Deed(routine => routine.Core.Camera.Play(name), core => core.Camera.FilmIsOver) { IsShow = true };
        },

        // focus X Y Z, or focus off
        ["focus"] = (line, _) =>
            Deed.With<Vector3?>(line.Has("off") ? null : ScriptReader.Point(line), (core, place) => core.Screen.Focus(place)),
        ["rain"] = (line, _) => Deed.With(line.IsOn(), (core, on) => core.Screen.Rain(on)),

        // effect EFFECT at NAME, or effect EFFECT on NAME to let it go with the body
        ["effect"] = (line, reader) => Deed.With(
            (Effect: line.Name<CoreEffect>("an effect"), Binds: line.OneOf("at or on", "at", "on") == 1, Who: reader.Named(line)),
            (core, a) =>
            {
                if (a.Binds && core.World.Find(a.Who.Placement) is { } body) core.Effects.Start(a.Effect, body);
                else core.Effects.Start(a.Effect, core.World.PositionOf(a.Who.Placement));
            }),
    };
}
