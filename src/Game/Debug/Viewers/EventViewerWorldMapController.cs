/*
 * Looks up the rows of its event type on start and draws a button and a script label for each. A
 * press goes through onDungeon, which passes the row's script, map and stage on to the engine, the
 * map node attributes and the BGM replay. Once isGoToGame is set, the buttons are disabled and
 * further menu or event calls do nothing.
 */
using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Effects;
using Velmor.Game.Map;

namespace Velmor.Game.Debug;

/// <summary>The events of one group. It starts at most one in its life.</summary>
public sealed class EventViewerWorldMapController : GuiPanel
{
    const int FadeFrames = 30;

    [Setting] int eventType;

    /// <summary>What else the panel can show beside its events.</summary>
    [Setting] SceneObject[] RootList = [];

    IReadOnlyList<EventTables.Row> dungeonName = [];
    bool isGoToGame;

    /// <summary>
    /// A type without a table leaves the present list in place, so OnGui can loop over it without a
    /// null check.
    /// </summary>
    public void SetDungeonNames() => dungeonName = EventTables.Of(eventType) ?? dungeonName;

    public void onOpenMenu(int type) => Show(type, true);

    public void onCloseMenu(int type) => Show(type, false);

    public void onDungeon(string name)
    {
        if (isGoToGame) return;
        if (dungeonName.FirstOrDefault(row => row.Name == name) is not { } row)
        {
            World.Log.Info("マップがありません");
            return;
        }
        World.Log.Info($"onDungeon: {row.Map}");
        // Set only after the row was found, so an unknown name leaves the panel usable.
        isGoToGame = true;
        World.FindFirst<EventViewerSkipButton>()?.Stay();
        FadeManager.BlackOutScreen(FadeFrames);
        OrvelEngine.Instance?.ChangeScript(row.Script, isNewGame: 1, row.Stage);
        MapNodeAttributesController.Instance?.CheckAttributes(row.Map, row.Script);
        MemoryReplay.FakePrepareBgm(row.Stage);
    }

    protected override void OnStarted() => SetDungeonNames();

    protected override void OnGui(Gui gui)
    {
        foreach (var row in dungeonName)
        {
            gui.Row(2);
            if (gui.Button(row.Name, !isGoToGame)) onDungeon(row.Name);
            gui.Label(row.Script);
        }
    }

    void Show(int type, bool shown)
    {
        if (!isGoToGame) RootList[type].Active = shown;
    }
}
