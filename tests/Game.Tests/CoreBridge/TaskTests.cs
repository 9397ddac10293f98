/*
 * Checks the numbered tasks that the core starts and then polls until they are complete.
 * RegisterOperation takes an enumerator and returns its number, frames step it, and IsCompleted or
 * the core's callback tells whether it is over. The rule behind the tests is that the core must
 * never wait forever, however a task ends.
 */
using System.Collections;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class TaskTests : CoreTest
{
    public TaskTests()
    {
        AddDriver();
        Controller.Add<OrvelAsyncTaskController>();
    }

    [Fact]
    public void A_task_is_complete_at_the_end_of_the_frame_in_which_it_ended_or_was_cancelled()
    {
        long atOnce = OrvelAsyncTaskController.RegisterOperation(Steps(0));
        long later = OrvelAsyncTaskController.RegisterOperation(Steps(1));
        long endless = OrvelAsyncTaskController.RegisterOperation(Steps(1000));
        Assert.Equal([1, 2, 3], [atOnce, later, endless]);
        // Even the task without a single step is not complete before its frame has ended.
        Assert.Equal("000", Completed());

        Frames(1);
        Assert.Equal("110", Completed());

        Core.Callbacks.Call(FuncVP.CancelAsyncTask, &endless);
        // Cancelling does not show at once either; the number turns complete with the end of the
        // next frame.
        Assert.Equal("110", Completed());
        Frames(1);
        Assert.Equal("111", Completed());
        // A number that was never given out counts as complete, so a wait for it ends.
        Assert.True(OrvelAsyncTaskController.IsCompleted(99));
    }

    [Fact]
    public void The_core_waits_for_no_task_that_failed_or_was_stopped_with_its_script()
    {
        long failing = OrvelAsyncTaskController.RegisterOperation(Failing());
        Frames(2);
        Assert.True(OrvelAsyncTaskController.IsCompleted(failing));

        long endless = OrvelAsyncTaskController.RegisterOperation(Steps(1000));
        // Calls the break that a script change triggers, which has to stop the endless task as
        // well.
        Run.Current.Get<PlayBreaks>().ScriptChanges!();
        Frames(1);
        Assert.True(OrvelAsyncTaskController.IsCompleted(endless));
    }

    /// <summary>
    /// One digit for each of the tasks 1 to 3, so "110" means that only the third is still running.
    /// </summary>
    string Completed() => string.Concat(Enumerable.Range(1, 3).Select(id => Core.Callbacks.Call(FuncIL.IsAsyncTaskCompleted, id)));

    static IEnumerator Failing()
    {
        // The first step succeeds, so the exception comes out of a later frame and not out of the
        // registration.
        yield return null;
        throw new IOException();
    }

    static IEnumerator Steps(int frames)
    {
        for (int i = 0; i < frames; i++)
            yield return null;
    }
}
