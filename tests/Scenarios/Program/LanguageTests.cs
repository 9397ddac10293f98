using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Text;

namespace Velmor.Scenarios;

public sealed class LanguageTests
{
    [Fact]
    public void After_a_switch_the_next_script_brings_the_cores_names_in_the_new_language()
    {
        using var run = new GameRun();
        run.Play("start village_0");
        var english = run.Client.Ask(_ => Names());
        Assert.DoesNotContain("", english);

        run.Do(_ => ApplicationController.Instance!.Set_OptTextLanguage(LanguageType.JP));
        run.Complete(() => GameTextManager.LoadAllText());
        run.Play("start village_0");
        Assert.All(run.Client.Ask(_ => Names()), name => Assert.Matches(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}]", name));
    }

    static string[] Names()
    {
        var core = OrvelEngine.Instance!;
        return
        [
            GameTextManager.GetText(MenuText.Yes),
            core.GetName(OrvelEngine.NameType.ItemName, OrvelConstValue.MAGIC_STONE_FIRE, bMobileName: true),
            core.GetHelpText(OrvelEngine.HelpType.Inventory, OrvelConstValue.MAGIC_STONE_FIRE),
            core.GetStageNameFromMapId(core.GetNowStageNo()),
            core.GetPlaceName(0),
        ];
    }
}
