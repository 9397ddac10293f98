/*
 * Checks the life of components and objects: the order of hooks, copying of templates, placement
 * under parents, Euler angles and memory use per frame. Recorder writes each hook call into the
 * shared list, and Taken hands over and empties that list, so an assertion sees just what happened
 * since the one before. Link and Part carry the settings and references that copies are checked
 * for. Frames run with StepFrame(draw: false), so nothing here needs a window.
 */
using System.Numerics;

namespace Velmor.Engine.Tests;

public class ComponentLifeTests
{
    readonly World world = new(new FrameTime());
    readonly List<string> calls = [];

    [Fact]
    public void Hooks_run_in_order_over_add_enable_and_destroy_in_mid_frame()
    {
        // Add enables the component before To hands it the list, so the expected calls begin with
        // "started" and not with "enabled".
        var first = world.AddObject("first").Add<Recorder>().To(calls, "first");
        first.DuringFrame = () =>
        {
            // Only the first step has frame number 1, so the second object is added once.
            if (world.Clock.Frame != 1) return;
            world.AddObject("second").Add<Recorder>().To(calls, "second");
            calls.Add("added");
        };
        world.StepFrame(draw: false);
        // What is added in the middle of a frame starts in that step and gets its late call, but
        // has its first frame call in the next step.
        Assert.Equal(["first started", "first frame", "added", "second started", "first late", "second late"], Taken());
        world.StepFrame(draw: false);
        Assert.Equal(["first frame", "second frame", "first late", "second late"], Taken());

        first.Owner.Active = false;
        Assert.Equal(["first disabled"], Taken());
        // Set while the object is inactive, so that it runs in the frame after waking.
        first.DuringFrame = () => first.Owner.Destroy();
        first.Owner.Active = true;
        world.StepFrame(draw: false);
        // Waking puts the component at the end of the order, behind "second", and does not start
        // it again. Destroy waits until the late calls are over, and then disables before it
        // destroys.
        Assert.Equal(
            ["first enabled", "second frame", "first frame", "second late", "first late", "first disabled", "first destroyed"], Taken());
        // The variable still holds the object: the comparison treats a destroyed component as
        // null, while OrNull gives a real null, which "is" can see.
        Assert.True(first == null);
        Assert.True(first.OrNull() is null);
    }

    [Fact]
    public void Frame_order_decides_before_the_order_of_enabling()
    {
        var order = new FrameOrder();
        // The place of -1 puts Early ahead of components without a place, although its object is
        // added second.
        order.Place<Early>(FramePhase.Frame, -1);
        var ordered = new World(new FrameTime(), order);
        ordered.AddObject("late").Add<Recorder>().To(calls, "ordinary");
        ordered.AddObject("early").Add<Early>().To(calls, "early");
        ordered.StepFrame(draw: false);
        Assert.Equal(["early frame", "ordinary frame"], Taken().Where(c => c.EndsWith("frame")));
    }

    [Fact]
    public void A_copy_carries_settings_and_points_into_itself()
    {
        var template = world.AddTemplate("Chest");
        var lid = template.AddChild("lid");
        var link = template.Add<Link>();
        link.Target = lid;
        // A reference inside a plain object in a list, to see that the copy reaches that deep.
        link.Parts = [new Part { Place = lid.Transform, Size = 3 }];
        link.Uncopied = 5;
        // Components of a template are not created; only those of its copy are.
        Assert.False(link.Created);

        var copy = world.Copy(template, new Vector3(1, 2, 3), Quaternion.Identity);
        var twin = copy.Get<Link>()!;
        Assert.Equal("Chest(Clone)", copy.Name);
        Assert.True(twin.Created);
        // References into the template have to lead to the matching objects in the copy, not back
        // to the template.
        Assert.Same(copy.Children[0], twin.Target);
        Assert.Same(copy.Children[0].Transform, twin.Parts[0].Place);
        Assert.Equal(3, twin.Parts[0].Size);
        // The field has no Setting attribute, so the copy keeps the default instead of 5.
        Assert.Equal(0, twin.Uncopied);
        // The sum holds when the copy stands at (1, 2, 3) and the template's lid is still at the
        // origin.
        Assert.Equal(new Vector3(1, 2, 3), lid.Transform.Position + copy.Transform.Position);
    }

    [Fact]
    public void A_copy_of_something_inactive_wakes_when_it_is_activated()
    {
        var template = world.AddTemplate("Sleeper");
        // The copy takes over the inactive state, which puts off OnCreated until Active is set.
        template.Active = false;
        template.Add<Link>();
        var copy = world.Copy(template);
        Assert.False(copy.Get<Link>()!.Created);
        copy.Active = true;
        Assert.True(copy.Get<Link>()!.Created);
    }

    [Fact]
    public void Placement_in_the_world_survives_a_new_parent()
    {
        var parent = world.AddObject("parent");
        // The scale is the same along all axes, so a turned child needs no shear to keep its place
        // in the world.
        parent.Transform.SetLocal(new(10, 0, 0), Rotations.FromEuler(new(0, 90, 0)), new(2, 2, 2));
        var child = world.AddObject("child");
        child.Transform.SetLocal(new(1, 2, 3), Rotations.FromEuler(new(10, 20, 30)));
        var before = child.Transform.LocalToWorld;
        child.SetParent(parent);
        var after = child.Transform.LocalToWorld;
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++) Assert.Equal(before[row, column], after[row, column], 4);
        // The parent has no parent itself, so its step of 1 along x takes the child from x = 1 to
        // 2.
        parent.Transform.LocalPosition += Vector3.UnitX;
        Assert.Equal(2, child.Transform.Position.X, 4);
    }

    [Theory]
    [InlineData(0, 90, 0)]
    [InlineData(30, 200, 10)]
    [InlineData(300, 45, 350)]
    public void Euler_angles_come_back(float x, float y, float z)
    {
        // Angles are in degrees and come back between 0 and 360: 300 must not return as -60.
        var angles = Rotations.ToEuler(Rotations.FromEuler(new(x, y, z)));
        Assert.Equal(x, angles.X, 2);
        Assert.Equal(y, angles.Y, 2);
        Assert.Equal(z, angles.Z, 2);
    }

    [Fact]
    public void A_frame_that_only_looks_for_a_component_allocates_nothing()
    {
        world.AddObject("idle").Add<Link>();
        world.Join(FramePhase.Frame, () => world.FindFirst<Link>());
        // These frames let caches and lists grow to their size before the count starts.
        for (var i = 0; i < 50; i++) world.StepFrame(draw: false);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) world.StepFrame(draw: false);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    /// <summary>
    /// Copies before clearing, since the recorders go on writing into the same list.
    /// </summary>
    List<string> Taken()
    {
        var taken = calls.ToList();
        calls.Clear();
        return taken;
    }

    class Recorder : Component
    {
        /// <summary>
        /// Null until To is called, so hooks that run inside Add leave no trace.
        /// </summary>
        List<string>? calls;
        string name = "";

        public Action? DuringFrame { get; set; }

        public Recorder To(List<string> list, string as_)
        {
            (calls, name) = (list, as_);
            return this;
        }

        protected override void OnEnabled() => calls?.Add(name + " enabled");

        protected override void OnStarted() => calls?.Add(name + " started");

        protected override void OnFrame()
        {
            // Noted before the action runs, so whatever the action causes comes later in the list.
            calls?.Add(name + " frame");
            DuringFrame?.Invoke();
        }

        protected override void OnLateFrame() => calls?.Add(name + " late");

        protected override void OnDisabled() => calls?.Add(name + " disabled");

        protected override void OnDestroyed() => calls?.Add(name + " destroyed");
    }

    sealed class Early : Recorder;

    /// <summary>
    /// World.Copy carries over the fields marked Setting; Created tells whether OnCreated has run.
    /// </summary>
    sealed class Link : Component
    {
        [Setting] public SceneObject? Target;
        [Setting] public List<Part> Parts = [];
        public int Uncopied;

        public bool Created { get; private set; }

        protected override void OnCreated() => Created = true;
    }

    sealed class Part
    {
        [Setting] public Transform? Place;
        [Setting] public int Size;
    }
}
