using System.Numerics;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>What people and things of a zone do.</summary>
static class Acting
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // show NAME, or show NAME to player, whose scene isn't that of the others
        ["show"] = (line, reader) =>
        {
            var who = reader.Named(line);
            if (line.Has("to")) line.Expect(Placement.Player.Name);
            return new Deed(routine => routine.Core.World.Show(who.Placement), core => core.World.IsComplete);
        },

        ["hide"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return new Deed(routine => routine.Core.World.Hide(who.Placement));
        },

        // walk NAME to X Y Z
        ["walk"] = (line, reader) =>
        {
            var who = reader.Named(line);
            if (!line.Has("to")) throw line.Error("somebody walks \"to\" a place");
            return new Walk(who, ScriptReader.Point(line));
        },

        // motion NAME SLOT, or motion NAME SLOT bound, which only gives it its slot: the client's diary then lies open
        ["motion"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var motion = (Motion)line.Number("a motion", 0, 63);
            if (line.Has("bound")) return new Deed(routine => routine.Core.World.Find(who.Placement)?.Bind(motion));
            return new Deed(routine => routine.Core.World.Find(who.Placement)?.Play(motion, loop: false));
        },

        // act NAME CLIP, and wait for its end; or act NAME CLIP again
        ["act"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var clip = line.Word("a clip");
            return clip.Length < 32
                ? new Clip(who, clip, line.Has("again"))
                : throw line.Error("the name of a clip has at most 31 letters");
        },

        // face NAME OTHER
        ["face"] = (line, reader) => OnBody(reader.Named(line), reader.Named(line), (core, body, other) =>
            body.Heading = Flat.Heading(core.World.PositionOf(other.Placement) - body.Position)),

        // parts NAME BITS, which of its model's parts are shown; parts NAME splinters, the lantern's first and one for each
        ["parts"] = (line, reader) => OnBody(
            reader.Named(line), line.Has("splinters") ? -1 : line.Number("bits", 0, 255), (core, body, bits) =>
            core.Client.Call(FuncVOI.ObjectSetDispPartsFlag, body.Handle, bits < 0 ? (2 << core.Land.Splinters) - 1 : bits)),

        // close-up NAME BONE DISTANCE: the camera looks at a bone from the front, or past a member who stands there
        ["close-up"] = (line, reader) => OnBody(
            reader.Named(line), (Bone: line.Word("a bone"), Distance: line.Real("a distance")), (core, body, a) =>
        {
            const int Frames = 20;
            var bone = BoneOf(core, body, a.Bone);
            var side = SideInSight(core, body, a.Distance);
            if (body is PartyMember) body.Heading = side;
            core.Camera.Hold(bone + Flat.Step(side, a.Distance) + new Vector3(0, a.Distance / 4, 0), bone, Frames);
            core.Scenery.FadeBefore(a.Distance, true);
            core.World.Mascot.MakeWay(side + Flat.HalfTurn);
        }),

        // shadow NAME: a lamp beside it throws the shadows, in the scripts for which the client has one
        ["shadow"] = (line, reader) => OnBody(reader.Named(line), 0, (core, body, _) => ThrowShadow(core, body)),

        // expression NAME e0|e1
        ["expression"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var face = Encoding.ASCII.GetBytes(line.Word("an expression") + "\0");
            return new Deed(routine => routine.Core.World.Express(who.Placement, face));
        },

        // portrait NAME FRAMES
        ["portrait"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return new Portrait(who, line.Number("frames", 1, 3600));
        },

        // boss NAME [changed]; the banner comes, and the fight begins
        ["boss"] = (line, reader) =>
        {
            var who = reader.Named(line);
            var changed = line.Has("changed");
            return new Deed(routine => routine.Core.World.Monsters.Challenge(who.Placement, changed));
        },

        ["heal"] = (_, _) => new Deed(routine => routine.Core.World.Party.HealAll()),
    };

    /// <summary>A deed that is left out when its body is not there.</summary>
    public static Deed OnBody<T>(Reference who, T read, Action<Core, WorldObject, T> act) => new(routine =>
    {
        if (routine.Core.World.Find(who.Placement) is { } body) act(routine.Core, body, read);
    });

    /// <summary>
    /// The body's own heading, unless a member stands there: then the nearest one with an open view. A member may have ended his
    /// fight before a wall, where the camera would stand in the rock; he turns to wherever it has room.
    /// </summary>
    static float SideInSight(Core core, WorldObject body, float distance)
    {
        const float Once = 0.5f, Farthest = 1.5f;
        var turns = body is PartyMember;
        if (turns ? IsOpen(body.Heading) : !IsCovered(core, body, body.Heading, distance)) return body.Heading;
        for (var turn = Once; turn <= (turns ? Flat.HalfTurn : Farthest); turn += Once)
        {
            if (IsOpen(body.Heading + turn)) return body.Heading + turn;
            if (IsOpen(body.Heading - turn)) return body.Heading - turn;
        }
        return body.Heading;

        bool IsOpen(float side) => !IsCovered(core, body, side, distance)
            && Flat.Distance(core.World.Ground.Reach(body.Position, Flat.Step(side, distance)), body.Position) > distance - 1;
    }

    static bool IsCovered(Core core, WorldObject body, float side, float distance)
    {
        const float HalfWidth = 9, Height = 15;
        foreach (var member in core.World.Party.Members)
        {
            if (member == body || !member.IsPresent) continue;
            if (Framing.SlopeOver(body.Position, member.Position, side + Flat.HalfTurn, HalfWidth, Height, distance) > 0) return true;
        }
        return false;
    }

    static Vector3 BoneOf(Core core, WorldObject body, string suffix)
    {
        var name = new GetBoneIndexParam();
        FixedText.Write(name.name, suffix);
        var bone = new GetBoneCoordParam { boneIndex = core.Client.Call(FuncIOP.ObjectGetBoneIndexBySuffix, body.Handle, ref name) };
        return bone.boneIndex >= 0 && core.Client.Call(FuncIOP.ObjectGetBoneCoord, body.Handle, ref bone) != 0
            ? bone.position : body.Position;
    }

    static unsafe void ThrowShadow(Core core, WorldObject body)
    {
        const int Pixels = 1024;
        const float Reach = 120;
        body.Shared->m_update |= UpdateStatus.UPDATE_TEX_SHADOW;
        core.Client.Call(FuncVIF.SetTexShadowSize, Pixels, Reach);
        var shadow = new TexShadowParam { offset = body.Position + new Vector3(16, 24, 20), radius = Reach, intensity = 0.7f };
        core.Client.Call(FuncVP.SetTexShadowParam, ref shadow);
    }
}
