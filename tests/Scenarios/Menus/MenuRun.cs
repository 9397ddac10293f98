/*
 * Base of the menu tests: it starts the game on a stage, waits for the HUD, and offers short ways
 * to press buttons, change the member's record and read back what core and screen hold. Tests set
 * up the record with Own and Change, act through Press or scripts, and look at the result with
 * Ask, CountOf and TextsOf.
 */
using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Menus;
using Velmor.Game.Sound;
using Velmor.Game.Tests.CoreBridge;
using Velmor.Game.Ui;

namespace Velmor.Scenarios.Menus;

/// <summary>A stage in the real game, with a member who owns much, and the sounds that the menus ask for.</summary>
public abstract class MenuRun : IDisposable
{
    protected const int CopperSword = 1, IronSword = 2, SteelSword = 3, CopperMail = 146, Charm = 261;
    protected const int Fire = 439, Cure = 444, Ore = 477, Apple = 624, Cherries = 625, Recipe = 654;

    protected readonly GameRun run = new();
    protected readonly List<SE> sounds = [];

    protected MenuRun(string script = "village_0")
    {
        run.Play($"start {script} veteran\nuntil hud~Portrait0 300\nwait 5");
        // Subscribed after the start, so the sounds of loading the stage are not in the list.
        run.Do(_ => AudioManager.Instance!.Asked += sounds.Add);
    }

    /// <summary>
    /// A type of its own because Action cannot pass its argument by ref, and changing a copy would
    /// leave the core's record as it was.
    /// </summary>
    protected delegate void RecordChange(ref CaravanWork member);

    protected InGameMenuController Menu => run.Find<InGameMenuController>();

    protected ISInventoryController_InGameItemMenu Bag => run.Find<ISInventoryController_InGameItemMenu>();

    public void Dispose()
    {
        run.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Ask<T>(Func<T> question) => run.Client.Ask(_ => question());

    protected void Press(string buttons)
    {
        // The wait after each button gives the menu time to act on it before the next.
        foreach (var button in buttons.Split(' ')) run.Play($"press {button}\nwait 2");
    }

    protected void Change(RecordChange change) => run.Do(_ => change(ref LetterUtils.Record()));

    protected int CountOf(int item) => Ask(() => LetterUtils.Record().m_item_array[item]);

    /// <summary>Empties bag and command slots, and gives the member these. What it wears stays on.</summary>
    protected void Own(params (int Item, int Count)[] items) => Change((ref member) =>
    {
        // -1 marks an item that is not owned. The whole array is filled, so words that a test sets
        // by hand must be written after this.
        member.m_item_array[..].Fill(-1);
        member.m_comlist_array[..].Fill(-1);
        foreach (var (item, count) in items) member.m_item_array[item] = (short)count;
    });

    protected void JoinRoom(int seat = 0) => run.Do(_ => FakeRoom.Join(OrvelEngine.Instance!.Owner, seat));

    protected SceneObject Part(string path) => Menu.Owner.Parent!.Find($"InGameMenu/{path}") ?? throw new KeyNotFoundException(path);

    /// <summary>What the labels on and below an object show, one after another.</summary>
    protected static string TextsOf(SceneObject part)
    {
        var labels = new List<Label>();
        // A hidden part gives an empty string, the same as one without text.
        if (part.IsActive) part.Collect(labels);
        return string.Concat(labels.Select(label => label.Text));
    }
}
