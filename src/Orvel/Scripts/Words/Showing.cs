namespace Velmor.Orvel.Scripts.Words;

/// <summary>Picture and sound.</summary>
static class Showing
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // fade out|in FRAMES [RED GREEN BLUE]
        ["fade"] = (line, _) =>
        {
            bool away = line.OneOf("a way", "in", "out") == 1;
            int frames = line.Number("frames", 0, 600);
            Colour colour = line.AtEnd ? default : Colour.Read(line);
            return new Deed(routine => routine.Core.Screen.Fade(away, frames, colour));
        },

        ["bars"] = (line, _) =>
        {
            bool shown = line.OneOf("on or off", "off", "on") == 1;
            return new Deed(routine => routine.Core.Screen.ShowBars(shown, 15));
        },

        ["sepia"] = (line, _) =>
        {
            int on = line.OneOf("on or off", "off", "on");
            return new Deed(routine => routine.Core.Client.Call(Boundary.Core.FuncVI.SetSepiaFilter, on));
        },

        // camera follow, or camera X Y Z to X Y Z [over FRAMES]
        ["camera"] = (line, _) =>
        {
            if (line.Has("follow"))
                return new Deed(routine => routine.Core.Camera.Follow());
            var from = ScriptReader.Point(line);
            if (!line.Has("to"))
                throw line.Error("a camera looks \"to\" somewhere");
            var to = ScriptReader.Point(line);
            int frames = line.Has("over") ? line.Number("frames", 1, 3600) : 1;
            return new Deed(routine => routine.Core.Camera.Hold(from, to, frames));
        },

        // music NUMBER, or music off [FRAMES]
        ["music"] = (line, _) =>
        {
            if (!line.Has("off"))
            {
                int number = line.Number("a piece of music", 1, 9999);
                return new Deed(routine => routine.Core.Sound.PlayMusic(number));
            }
            int frames = line.AtEnd ? 30 : line.Number("frames", 0, 600);
            return new Deed(routine => routine.Core.Sound.FadeMusic(frames));
        },

        ["sound"] = (line, _) =>
        {
            int number = line.Number("a sound", 0, 999999);
            return new Deed(routine => routine.Core.Sound.Play(number));
        },

        // effect FILE NUMBER at X Y Z
        ["effect"] = (line, _) =>
        {
            int file = line.OneOf("a file", "field", "battle", "magic"), number = line.Number("an effect", 0, 999);
            if (!line.Has("at"))
                throw line.Error("an effect is \"at\" a place");
            var place = ScriptReader.Point(line);
            return new Deed(routine => routine.Core.Effects.Start(file, number, place, 0));
        },
    };
}
