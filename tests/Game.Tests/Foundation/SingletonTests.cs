/*
 * Checks four ways to reach a single instance: SingletonSkrib, SingletonSkribFast, Singleton and
 * SafeAccessor. They differ in what they do when nothing is there, when a second instance appears
 * and when the instance is destroyed. The nested classes are empty and only give each test a type
 * of its own.
 */
using Velmor.Boundary;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.Foundation;

public class SingletonTests : TestRun
{
    [Fact]
    public void The_first_of_a_class_stays_and_a_later_one_removes_only_itself()
    {
        Assert.Null(Anywhere.Instance);
        Assert.Null(Anywhere.Instance);
        // Instance was read twice with nothing there, but the complaint is logged once.
        Assert.Equal([$"{typeof(Anywhere).FullName} is nothing"], Complaints);
        var first = World.AddObject("first").Add<Anywhere>();
        var second = World.AddObject("second").Add<Anywhere>();
        Frames(1);
        Assert.Same(first, Anywhere.Instance);
        // The variable still holds a reference, and only the == operator treats a destroyed
        // component as null; Assert.Null would fail here. The object that carried it must survive.
        Assert.True(second == null);
        Assert.False(World.Find("second")!.IsDestroyed);
    }

    [Fact]
    public void One_that_has_ended_is_not_looked_for_but_a_new_one_takes_its_place()
    {
        var former = Controller.Add<OnController>();
        Assert.Same(former, OnController.Instance);
        former.DestroyNow();
        // After its end the instance reads as null without a complaint, unlike the missing
        // Anywhere above, and the place is free for the next component.
        Assert.Null(OnController.Instance);
        Assert.Empty(Complaints);
        var next = Controller.Add<OnController>();
        Assert.Same(next, OnController.Instance);
    }

    [Fact]
    public void Those_on_one_object_stop_their_routines_together()
    {
        static System.Collections.IEnumerator Forever()
        {
            while (true) yield return null;
        }
        // The routine is started through one component and stopped through the YieldoManager that
        // the base class put on the same object.
        var job = Controller.Add<OnController>().StartYieldo(Forever());
        Controller.Get<YieldoManager>()!.StopAllYieldos();
        Assert.True(job!.IsDone);
    }

    [Fact]
    public void Two_runs_have_their_own()
    {
        var mine = Plain.Instance;
        using var other = new Run();
        // The instance belongs to the current run. Once the inner scope is disposed, the former
        // run is current again and gives back its own object.
        using (other.MakeCurrent()) Assert.NotSame(mine, Plain.Instance);
        Assert.Same(mine, Plain.Instance);
    }

    [Fact]
    public void A_forgotten_predecessor_is_told_and_replaced()
    {
        var (old, next) = (World.AddObject("old"), World.AddObject("next"));
        SafeAccessor<SceneObject>.Instance = old;
        SafeAccessor<SceneObject>.Instance = next;
        // The setter warns about an instance that is still alive but replaces it all the same.
        Assert.Equal(["SafeAccessor: leak Velmor.Engine.SceneObject！ Old Instance Exist!!"], Complaints);
        Assert.Same(next, SafeAccessor<SceneObject>.Instance);
        next.DestroyNow();
        Assert.Null(SafeAccessor<SceneObject>.Instance);
    }

    sealed class Anywhere : SingletonSkrib<Anywhere>;

    sealed class OnController : SingletonSkribFast<OnController>;

    sealed class Plain : Singleton<Plain>;
}
