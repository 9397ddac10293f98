/*
 * Builds the surroundings that actor tests share: a fake core, the managers on the controller
 * object, and small models made in code. A test class derives from it, makes a model with Spawn
 * and drives it with Play or Frames. Spawn goes through CharacterFactory, which takes type and id
 * from the template's name, so names such as "m001" matter. `record` is the state the core would
 * hand over. Tests change it between passes to steer the model.
 */
using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Tests.Foundation;

namespace Velmor.Game.Tests.Actors;

/// <summary>A run with all that models need, and small models to try it with.</summary>
public abstract unsafe class ActorTest : TestContent
{
    protected const string Solid = "qarn/Character/CharacterBaseShader_Phong";

    /// <summary>The core's record of an object that is displayed and moves.</summary>
    protected SharedParam record = new()
    {
        m_mtx = Matrix4x4.Identity,
        m_scale = Vector3.One,
        m_update = UpdateStatus.UPDATE_DISP | UpdateStatus.UPDATE_MOTION,
        m_alpha = 1,
        m_alphaWork = 1,
        m_alphaSpeed = 0.1f,
        m_no = 0x301,
    };

    protected ActorTest()
    {
        Core = new FakeCore();
        Driver = Controller.Add<OrvelEngine>();
        Controller.Add<ShaderManager>();
        Controller.Add<ActorMirrorManager>();
        Controller.AddChild("Simulators").Add<MoveSimulatorPoolManager>();
        Holder = Controller.AddChild("Holder");
        Holder.Add<ObjectHolder>();
        Cache = Controller.Add<ActorCacheManager>();
        // One root for each of four categories.
        Cache.categoryRoots = [.. Enumerable.Range(0, 4).Select(_ => Controller.AddChild("Cache"))];
        Factory = Controller.Add<CharacterFactory>();
        Factory.tempraDummy = Model<Actor>("dummy");
        // The driver tells once that it has no pad and no settings.
        Frames(1);
        Complaints.Clear();
    }

    private protected FakeCore Core { get; }

    protected OrvelEngine Driver { get; }

    protected SceneObject Holder { get; }

    protected ActorCacheManager Cache { get; }

    protected CharacterFactory Factory { get; }

    /// <summary>A clip in which the bone "root" stands at x = the clip's time in frames.</summary>
    protected static AnimationClip Clip(string name, float seconds) => new()
    {
        Name = name,
        Length = seconds,
        Tracks =
        [
            new() { Path = "root", Positions = [new(0, default), new(seconds, new(seconds * 30, 0, 0))] },
            new() { Path = "root/head", Rotations = [new(0, Quaternion.Identity)] },
        ],
    };

    /// <summary>
    /// Looks only at the first material of the part's first renderer, which is all that Model gives
    /// a part.
    /// </summary>
    protected static Material MaterialOf(Actor actor, int part = 0) => actor.rendererGroups[part].renderersMaterials[0][0]!;

    protected static bool[] Shown(Actor actor) => [.. actor.rendererGroups.Select(group => group.rendererGroup[0].IsRunning)];

    /// <summary>A template with the parts "obj0", "obj1" ... and the bones root, head, r_item and l_item.</summary>
    protected SceneObject Model<T>(string name, int parts = 1, string shader = Solid) where T : Actor, new()
    {
        // The animator sits on the child "{name}_root", and clip paths count from there. That is
        // why the path "root" in Clip finds the bone below it and not the top object.
        var top = World.AddTemplate(name);
        top.Add<DynamicAnimationController>();
        top.Add<T>();
        var root = top.AddChild($"{name}_root");
        root.Add<Animator>().Controller = SlotController();
        for (var i = 0; i < parts; i++) root.AddChild($"obj{i}").Add<MeshRenderer>().Materials = [new Material(shader)];
        var hips = root.AddChild("root");
        foreach (var bone in new[] { "head", "r_item", "l_item" }) hips.AddChild(bone);
        return top;
    }

    protected T Spawn<T>(string name = "m001", int parts = 1) where T : Actor, new() => Spawn(Model<T>(name, parts)).Get<T>()!;

    /// <summary>Makes the model that a template's name stands for, and lets it start.</summary>
    protected Actor Spawn(SceneObject template)
    {
        // The name alone decides type and id, so a template with another kind of name would be
        // made as something else, whatever component it carries.
        var (type, id) = (CharacterFactory.GetModelType(template.Name), CharacterFactory.GetModelId(template.Name));
        var model = Factory.InstantiateFromTempra(template, type, id, 0);
        // One frame lets the new components start before a test uses them.
        Frames(1);
        return model.Get<Actor>()!;
    }

    /// <summary>
    /// The bundle is named by the first four characters, such as "m001", while the template keeps
    /// its full name. A name shorter than four characters throws.
    /// </summary>
    protected void PackModel<T>(string name) where T : Actor, new() => Pack(name[..4], (name, new Template(Model<T>(name))));

    /// <summary>
    /// Puts the clips under their own names into the bundle "{model}_anim". Call it before an
    /// adapter loads one of them.
    /// </summary>
    protected void PackClips(string model, params AnimationClip[] clips) =>
        Pack($"{model}_anim", [.. clips.Select(clip => (clip.Name, (Asset)clip))]);

    /// <summary>The core's two passes over the record.</summary>
    protected void Passes(Actor actor)
    {
        // `record` is a field of an object that the collector may move, so it is pinned for both
        // passes. The pointer is good only inside this block.
        fixed (SharedParam* shared = &record)
        {
            actor.ObjAdapter.SyncUpdate(shared);
            actor.ObjAdapter.SyncLateUpdate(shared);
        }
    }

    protected void Play(Actor actor, int frames)
    {
        for (var i = 0; i < frames; i++)
        {
            // The passes come before the frame, so a change to `record` takes effect in the first
            // frame played after it.
            Passes(actor);
            Frames(1);
        }
    }

    /// <summary>
    /// Makes a controller with one state and one speed parameter for each slot. Both names come
    /// from BaseClipAnimation, so that the code under test finds them. Speeds start at 1, and the
    /// states hold no clip of their own yet.
    /// </summary>
    static AnimatorController SlotController()
    {
        var controller = new AnimatorController { Name = "slots" };
        controller.Layers.Add(new AnimatorLayer());
        foreach (var slot in BaseClipAnimation.Slots)
        {
            var speed = BaseClipAnimation.SpeedOf(slot);
            controller.Parameters.Add(new() { Name = speed, Start = 1 });
            controller.Layers[0].States.Add(new() { Name = BaseClipAnimation.StateOf(slot), SpeedParameter = speed });
        }
        return controller;
    }
}
