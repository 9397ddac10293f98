using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Changes to how a model looks. They last as long as its body.</summary>
static class Dressing
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // texture NAME NUMBER, one of those that its model has; 0 is the first
        ["texture"] = (line, reader) =>
        {
            var who = reader.Named(line);
            return Acting.OnBody(who, line.Number("a texture", 0, 25), (core, body, texture) =>
            {
                if (core.Tables!.ModelOf(who.Placement) is not { } model) return;
                var change = new ChangeTextureParam { type = model.Kind, characterId = model.Number, textureId = texture };
                core.Client.Call(FuncVOP.ObjectChangeTexture, body.Handle, ref change);
            });
        },

        // part NAME PART on|off
        ["part"] = (line, reader) => Acting.OnBody(reader.Named(line), (Part: line.Word("a part"), On: line.IsOn()), (core, body, a) =>
        {
            var node = new SetNodeActiveParam { nodeIdx = IndexOf(core, body, a.Part), active = a.On ? 1 : 0 };
            core.Client.Call(FuncVOP.ObjectSetNodeActive, body.Handle, ref node);
        }),

        // turn NAME BONE x|y|z DEGREES
        ["turn"] = (line, reader) => Acting.OnBody(
            reader.Named(line),
            (Bone: line.Word("a bone"), Axis: 'x' + line.OneOf("an axis", "x", "y", "z"), Angle: ScriptReader.Angle(line)),
            (core, body, a) => body.TurnedBone = new() { boneIndex = IndexOf(core, body, a.Bone), axis = a.Axis, rot = a.Angle }),

        // foreground NAME: a second camera draws it over the scene and its tint; foreground off
        ["foreground"] = (line, reader) => line.Has("off")
            ? new Deed(routine => routine.Core.Client.Call(FuncV.DestroyRender3DCam))
            : Acting.OnBody(reader.Named(line), 0, (core, body, _) => BringForward(core, body)),
    };

    static int IndexOf(Core core, WorldObject body, string node)
    {
        var name = new GetBoneIndexParam();
        FixedText.Write(name.name, node);
        return core.Client.Call(FuncIOP.ObjectGetBoneIndex, body.Handle, ref name);
    }

    static void BringForward(Core core, WorldObject body)
    {
        const int SecondCamerasLayer = 16, AfterTheScene = 0;
        var layer = new SetObjectLayerParam { layer = SecondCamerasLayer, recursive = 1 };
        core.Client.Call(FuncVOP.ObjectSetLayer, body.Handle, ref layer);
        core.Client.Call(FuncVI.CreateRender3DCam, AfterTheScene);
    }
}
