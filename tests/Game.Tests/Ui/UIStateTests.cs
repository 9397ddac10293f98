/*
 * Checks the order in which a state runner leaves, enters and runs its states. Runner maps steps
 * to states, and Noting, a component on the same object, writes each callback into Runner.Calls
 * together with the step the runner names at that moment.
 */
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Tests.Ui;

public sealed class UIStateTests : TestRun
{
    enum Step
    {
        Empty,
        List,
        Unknown,
    }

    [Fact]
    public void States_are_left_and_entered_in_order_and_know_where_the_screen_goes()
    {
        var runner = World.AddObject("Screen").Add<Runner>();

        runner.ChangeState(Step.List);
        // Unknown has no entry in the map, so the request is ignored and List goes on running.
        runner.ChangeState(Step.Unknown);
        Frames(1);
        runner.ChangeState(Step.List);
        runner.ChangeState(Step.Empty);
        Frames(1);

        // Changing to the same step still leaves and enters it. Empty maps to null, so after the
        // last exit the second frame adds nothing.
        Assert.Equal(["enter from Empty", "frame", "exit List to List", "enter from List", "exit List to Empty"], runner.Calls);
    }

    sealed class Runner : UIStateRunnerBase<Step>
    {
        public List<string> Calls { get; } = [];

        protected override void OnCreated()
        {
            states[Step.Empty] = null;
            states[Step.List] = Owner.Add<Noting>();
        }
    }

    sealed class Noting : UIState
    {
        Runner Runner => Get<Runner>()!;

        public override void OnStateEnter() => Runner.Calls.Add($"enter from {Runner.GetPreviousState()}");

        public override void OnStateExecute() => Runner.Calls.Add("frame");

        public override void OnStateExit() => Runner.Calls.Add($"exit {Runner.GetCurrentState()} to {Runner.GetNextState()}");
    }
}
