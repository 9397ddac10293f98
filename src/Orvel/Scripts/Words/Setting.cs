using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>The map's own objects, by the numbers that its layout gives them.</summary>
static class Setting
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // scenery OBJECT shown|hidden, or scenery OBJECT plays FROM TO [again]
        ["scenery"] = (line, _) =>
        {
            int id = line.Number("an object", 0, 9999), what = line.OneOf("what it does", "hidden", "shown", "plays");
            if (what < 2) return new Deed(routine => routine.Core.Client.Call(FuncVIII.DispBgModel, id, what, 1));
            return Deed.With(ReadPlay(line, id), (core, play) => core.Client.Call(FuncVP.PlayBgModel, ref play));
        },

        // ripples NUMBER FROM TO [again], pictures that follow each other on a surface; water has 1
        ["ripples"] = (line, _) => Deed.With(
            ReadPlay(line, line.Number("an animation", 0, 9999)),
            (core, play) => core.Client.Call(FuncVIIII.SetMapTexAnim, play.id, play.startFrame, play.endFrame, play.loopMode)),

        // barrier GROUP open|shut, a collision group
        ["barrier"] = (line, _) => Deed.With(
            (Group: line.Number("a group", 0, 255), Shut: line.OneOf("open or shut", "open", "shut") == 1),
            (core, a) => core.Scenery.Shut(a.Group, a.Shut)),

        // footing ground|body: whether casts find the floor, as they do in each new map, or a body feels its way by itself
        ["footing"] = (line, _) =>
            Deed.With(line.OneOf("ground or body", "ground", "body"), (core, mode) => core.Client.Call(FuncVI.SetMoveSimulateMode, mode)),

        // beam OBJECT RED GREEN BLUE PITCH YAW, a light of the map
        ["beam"] = (line, _) =>
        {
            var id = line.Number("an object", 0, 9999);
            var (red, green, blue) = Colour.Read(line);
            var beam =
                new SpotLightParam { index = id, r = red, g = green, b = blue, dir = new(line.Real("degrees"), line.Real("degrees"), 0) };
            return Deed.With(beam, (core, light) => core.Client.Call(FuncVP.SetSpotLight, ref light));
        },

        // spark EFFECT at NUMBER, the object of the map that bears this effect number
        ["spark"] = (line, _) =>
        {
            var effect = line.Name<CoreEffect>("an effect");
            line.Expect("at");
            return Deed.With(line.Number("an effect number", 0, 9999), (core, number) =>
            {
                if (core.Scenery.Find(number) is { } place) core.Effects.Start(effect, place);
            });
        },
    };

    static PlayBgModeParam ReadPlay(Line line, int id) =>
        new() { id = id, startFrame = line.Number("a frame"), endFrame = line.Number("a frame"), loopMode = line.Has("again") ? 1 : 0 };
}
