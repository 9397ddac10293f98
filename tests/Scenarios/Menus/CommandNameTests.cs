/*
 * Measures, in each language, whether the names of commands and spells fit the labels of the
 * templates that show them. The names are gathered once from a running game; then each template is
 * loaded, tried with its texts and destroyed.
 */
using Velmor.Engine;
using Velmor.Game.Menus;
using Velmor.Game.Save;

namespace Velmor.Scenarios.Menus;

public sealed class CommandNameTests
{
    [Theory]
    [ClassData(typeof(EveryLanguage))]
    public void Every_command_and_spell_fits_its_places(LanguageType language)
    {
        using var run = new GameRun(language);
        run.Play("start village_0 veteran\nuntil hud~Portrait0 300");
        // Tries the ids 1 to 999 and keeps those that the inventory accepts for a command slot.
        var commands = run.Ask(
            () => Enumerable.Range(1, 999).Where(id => InventoryRows.FitsCommandSlot(id, MenuData.GetItemType(id))).ToList());
        // The last entry of the table is left out.
        var recipes = Enumerable.Range(0, MenuData.s_Unite.Length - 1);
        var (names, inLines, spells) = run.Client.Ask(_ => (
            commands.ConvertAll(id => ItemTable.ShortName(id)),
            commands.ConvertAll(id => ItemTable.ShortName(id, inLines: true)),
            recipes.Select(CombinationRules.GetUniteName).ToList()));
        (string Template, List<string> Texts)[] places =
        [
            ("CommandSlot", names), ("CommandPickerRow", names), ("CommandCard", inLines), ("CommandItem", inLines),
            ("CommandSpell", spells), ("CommandSeal", spells), ("CommandPairTag", spells), ("CommandTripleLink", spells),
        ];
        var tooLong = new List<string>();
        foreach (var (template, texts) in places)
        {
            var labels = new List<Label>();
            // Complete lets the loading finish first, so the labels are filled before Single looks
            // for the one named Text.
            run.Complete(() => Game.Ui.Screens.Load($"ui/menu:{template}", null, copy => copy!.Collect(labels)));
            var label = labels.Single(label => label.Owner.Name == "Text");
            run.Do(_ =>
            {
                foreach (var text in texts)
                {
                    label.Text = text;
                    if (!label.Fits) tooLong.Add($"{template}: {text}");
                }
                label.Owner.Root.DestroyNow();
            });
        }
        // Failures are collected over all templates, so one run reports each text that is too
        // long.
        Assert.True(tooLong.Count == 0, string.Join("; ", tooLong.Distinct()));
    }
}
