using System.Numerics;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Picture and sound.</summary>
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

        ["bars"] = (line, _) =>
        {
            var shown = line.OneOf("on or off", "off", "on") == 1;
            return new Deed(routine => routine.Core.Screen.ShowBars(shown, 15));
        },

        ["sepia"] = (line, _) =>
        {
            var on = line.OneOf("on or off", "off", "on");
            return new Deed(routine => routine.Core.Client.Call(FuncVI.SetSepiaFilter, on));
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
            return new Deed(routine => routine.Core.Camera.Play(name), core => core.Camera.FilmIsOver);
        },

        // focus X Y Z, or focus off
        ["focus"] = (line, _) =>
        {
            var sharp = line.Has("off");
            var place = sharp ? default : ScriptReader.Point(line);
            return new Deed(routine =>
            {
                var depth = new DepthOfFieldParam { times = sharp ? 0 : 2, nearZ = 20, farZ = 400, focusPos = place };
                routine.Core.Client.Call(FuncVP.SetDoF, ref depth);
            });
        },

        ["rain"] = (line, _) =>
        {
            var on = line.OneOf("on or off", "off", "on");
            return new Deed(routine =>
            {
                var rain = new RainFilterParam { Flg = on, Fade = 1, Intensity = 1, Size = 1, Speed = 1 };
                routine.Core.Client.Call(FuncVP.SetRainFilter, ref rain);
            });
        },

        // scenery OBJECT shown|hidden, or scenery OBJECT plays FROM TO [again]; objects of the map, by their number
        ["scenery"] = (line, _) =>
        {
            int id = line.Number("an object", 0, 9999), what = line.OneOf("what it does", "hidden", "shown", "plays");
            if (what < 2) return new Deed(routine => routine.Core.Client.Call(FuncVIII.DispBgModel, id, what, 1));
            var play = new PlayBgModeParam { id = id, startFrame = line.Number("a frame"), endFrame = line.Number("a frame") };
            play.loopMode = line.Has("again") ? 1 : 0;
            return new Deed(routine =>
            {
                var asked = play;
                routine.Core.Client.Call(FuncVP.PlayBgModel, ref asked);
            });
        },

        // music NUMBER, or music off [FRAMES]
        ["music"] = (line, _) =>
        {
            if (!line.Has("off"))
            {
                var number = line.Number("a piece of music", 1, 9999);
                return new Deed(routine => routine.Core.Sound.PlayMusic(number));
            }
            var frames = line.AtEnd ? 30 : line.Number("frames", 0, 600);
            return new Deed(routine => routine.Core.Sound.FadeMusic(frames));
        },

        ["sound"] = (line, _) =>
        {
            var number = line.Number("a sound", 0, 999999);
            return new Deed(routine => routine.Core.Sound.Play(number));
        },

        // effect FILE NUMBER at X Y Z
        ["effect"] = (line, _) =>
        {
            int file = line.OneOf("a file", "field", "battle", "magic"), number = line.Number("an effect", 0, 999);
            if (!line.Has("at")) throw line.Error("an effect is \"at\" a place");
            var place = ScriptReader.Point(line);
            return new Deed(routine => routine.Core.Effects.Start(file, number, place, 0));
        },
    };
}
