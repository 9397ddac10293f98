using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Pastimes;

/// <summary>A race to bet on, out and back. Each runner has a form, which its odds tell, and luck, which they do not.</summary>
sealed class Race(Core core, Reference[] runners)
{
    public const int Runners = 8;

    const int NoAnswerYet = -2, BestForm = 8, LuckFrames = 25, PauseFrames = 40;
    const float Slowest = 0.4f, ByForm = 0.01f, ByLuck = 0.006f;

    readonly int[] form = new int[Runners];
    readonly float[] speed = new float[Runners], covered = new float[Runners];

    public IEnumerable<bool> Run(int stake, float length)
    {
        if (core.Roster.OwnBag.Money < stake)
        {
            core.Games.Outcome = Games.NotAfforded;
            yield break;
        }
        for (var index = 0; index < Runners; index++) form[index] = core.Dice.Throw(BestForm + 1);
        var choice = Ask(show: true);
        for (; choice == NoAnswerYet; choice = Ask(show: false)) yield return true;
        if (choice is < 0 or >= Runners) yield break;
        core.Roster.OwnBag.AddMoney(-stake);

        core.Sound.Play(CoreSound.StartBell);
        var hooves = core.Sound.Play(CoreSound.Hooves);
        for (var frame = 0; covered.Max() < length; frame++)
        {
            Gallop(frame, length / 2);
            core.Sound.Bend(CoreSound.Hooves, 1 + covered.Max() / length / 3);
            yield return true;
        }
        core.Sound.Stop(hooves);
        core.Sound.Play(CoreSound.Cheer);
        Settle(choice, stake);
        foreach (var runner in runners) core.World.Find(runner.Placement)?.Play(Motion.Stand);
        for (var frame = 0; frame < PauseFrames; frame++) yield return true;

        core.Screen.CrossFade(PauseFrames / 2);
        foreach (var runner in runners)
        {
            if (core.World.Find(runner.Placement) is not { } body) continue;
            body.Position = runner.Placement.Position;
            body.Heading = runner.Placement.Heading;
        }
        core.Camera.Follow();
    }

    int Odds(int runner) => 3 + (BestForm - form[runner]) * (BestForm - form[runner]) / 2;

    int Ask(bool show)
    {
        var choice = new LoadCowRaceDataParam { show = show ? 1 : 0 };
        for (var index = 0; index < Runners; index++) choice.odds[index] = Odds(index);
        return core.Client.Call(FuncIP.OpenCowRaceUI, ref choice);
    }

    void Gallop(int frame, float turn)
    {
        var middle = Vector3.Zero;
        for (var index = 0; index < Runners; index++)
        {
            if (frame % LuckFrames == 0) speed[index] = Slowest + form[index] * ByForm + core.Dice.Throw(100) * ByLuck;
            covered[index] += speed[index];
            var start = runners[index].Placement;
            var isBack = covered[index] > turn;
            var place = start.Position + Flat.Step(start.Heading, isBack ? 2 * turn - covered[index] : covered[index]);
            middle += place / Runners;
            if (core.World.Find(start) is not { } runner) continue;
            runner.Position = place;
            runner.Heading = start.Heading + (isBack ? MathF.PI : 0);
            runner.Play(Motion.Run);
        }
        core.Camera.Hold(middle + new Vector3(0, 70, 110), middle, LuckFrames / 2);
    }

    // The message after a race can speak of the winner and the prize as its values 0 and 1.
    void Settle(int choice, int stake)
    {
        var winner = Array.IndexOf(covered, covered.Max());
        var prize = winner == choice ? stake * Odds(choice) : 0;
        core.Roster.OwnBag.AddMoney(prize);
        core.Talk.SetValue(Stages.Talk.Speech, 0, winner + 1);
        core.Talk.SetValue(Stages.Talk.Speech, 1, prize);
        core.Games.Outcome = prize > 0 ? Games.Won : Games.Lost;
    }
}
