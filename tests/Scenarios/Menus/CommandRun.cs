using Velmor.Game.Caravan;
using Velmor.Game.Menus;

namespace Velmor.Scenarios.Menus;

/// <summary>
/// Writes the editable slots as letters: Fire, Ice, Cure, Life, Apple, the Rune of fire, a Sword, a Hammer that is exempt.
/// </summary>
public abstract class CommandRun : MenuRun
{
    static readonly Dictionary<char, short> Commands = new()
    {
        ['-'] = -1, ['F'] = Fire, ['I'] = 440, ['C'] = Cure, ['L'] = 446, ['A'] = Apple, ['R'] = 422, ['S'] = IronSword, ['H'] = 85,
    };

    /// <summary>As <see cref="Arrange"/> takes it, read from the core.</summary>
    protected string Arrangement => Ask(() =>
    {
        var slots = new CommandArrangement();
        slots.Read();
        var letters = slots.commandList[2..slots.Count].Select(item => Commands.First(pair => pair.Value == item).Key);
        return string.Concat(letters) + string.Concat(slots.Combinations.Select(c => $" {c.Start}+{c.Size}={slots.uniteComList[c.Start]}"));
    });

    /// <summary>The spells and then the hints that the open form shows, each by its first slot and its text.</summary>
    protected string Widgets => run.Client.Ask(world =>
    {
        var widgets = world.FindFirst<UniteWidgets>()!;
        return string.Join(", ", widgets.Spells.Select(spell => $"{spell.start} {TextsOf(spell.Owner)}")
            .Concat(widgets.Hints.Select(hint => $"{hint.start} {TextsOf(hint.Owner)}?")));
    });

    /// <param name="arrangement">A letter for each slot, then the combinations: "FF-A 2+2=1020".</param>
    protected void Arrange(string arrangement) => run.Do(_ =>
    {
        ref var member = ref LetterUtils.Record();
        var words = arrangement.Split(' ');
        member.m_comlist_array[..].Fill(-1);
        member.m_UniteComList_array[..].Clear();
        member.m_numComList = (short)(2 + words[0].Length);
        foreach (var (index, letter) in words[0].Index()) member.m_comlist_array[2 + index] = Commands[letter];
        foreach (var numbers in words[1..].Select(word => Array.ConvertAll(word.Split('+', '='), short.Parse)))
        {
            member.m_UniteComList_array[numbers[0]..(numbers[0] + numbers[1])].Fill(-1);
            member.m_UniteComList_array[numbers[0]] = numbers[2];
        }
    });

    protected void Tap(string controls)
    {
        foreach (var control in controls.Split(' ')) run.Play($"tap {control}\nwait 2");
    }
}
