using Velmor.Boundary.Core;
using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Scenarios;

public class SpellHintTests
{
    [Fact]
    public unsafe void Every_failure_breaks_the_hint_and_a_cancel_does_not()
    {
        using var game = new GameRun();
        List<SE> sounds = [];
        game.Play("start river_0 veteran\nuntil hud~Portrait0 60");
        game.Do(_ => AudioManager.Instance!.Asked += sounds.Add);

        foreach (var (endings, breaks) in new (int[], int)[] { ([1], 1), ([2, 1], 1), ([0], 0), ([0, 2, 1], 0), ([1], 1) })
        {
            sounds.Clear();
            game.Do(_ =>
            {
                // It claims more windows than a chart has.
                var windows = stackalloc HintBlock[3];
                var hint = new CombinationHintParam { count = 5, frame = 45, index = 2, itemPtr = (nint)windows };
                UIController.HintChart!.SetCombinationHint((nint)(&hint), UIController.players[0]!.Transform);
            });
            game.Play("wait 1\nexpect hud~Hint");
            Assert.Equal((2, 45), game.Ask(() => (UIController.HintChart!.TargetPartyId, UIController.HintChart.CurrentFrame)));
            foreach (var ending in endings) game.Do(_ => UIController.HintChart!.HideCombinationHint(ending, 0));
            game.Play("wait 1\nexpect hud!~Hint");
            Assert.Equal(
                (breaks, -1), (sounds.Count(sound => sound == SE.PILE_FAIL), game.Ask(() => UIController.HintChart!.TargetPartyId)));
        }
    }
}
