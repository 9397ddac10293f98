/*
 * The mode decides what OnGui draws: the start form, the list of stages, or nothing once a stage
 * is chosen. The form writes speed and server straight into shared settings. OnStart reads the
 * stage names from the bundle folder and moves on to the list, where a choice is stored in
 * MapViewerSetting before the MapViewer scene is registered.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Effects;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Lists the packages of maps, and opens the viewer with one.</summary>
public sealed class MapViewerSelectStage : GuiPanel
{
    const int InRow = 3;

    string[] stages = [];
    string inputPlayerSpeed = "";
    Mode mode;

    enum Mode
    {
        Start,
        Select,
        End,
    }

    public void OnStart()
    {
        Init();
        mode = Mode.Select;
    }

    public void OnDungeon(string stage)
    {
        MapViewerSetting.Instance.Stage = stage;
        SceneLoader.RegisterChangeSceneAsync("MapViewer", null, LoadSceneMode.Single);
        mode = Mode.End;
    }

    /// <param name="index">0 for the game's own server.</param>
    public static void SelectServer(int index) => MasterServers.Choice = index;

    public void Init()
    {
        var folder = World.Get<Bundles>().PathOf("");
        if (!Directory.Exists(folder))
        {
            World.Log.Error($"Path: {folder} is not found");
            return;
        }
        // Drops names with an extension, so stg001 stays and stg001.txt goes. The sort is needed
        // because GetFiles promises no order.
        stages = [.. new DirectoryInfo(folder).GetFiles("stg*").Where(file => file.Extension == "").Select(file => file.Name).Order()];
        if (stages.Length == 0) World.Log.Error($"File is not found in {folder}");
    }

    protected override void OnStarted() => FadeManager.FadeInScreen(1);

    protected override void OnGui(Gui gui)
    {
        if (mode == Mode.Select) gui.Choice(stages, "", OnDungeon, InRow);
        if (mode != Mode.Start) return;
        gui.Row(2);
        gui.Label("Speed");
        inputPlayerSpeed = gui.Field("Speed", inputPlayerSpeed);
        // Text that does not parse, such as a lone minus sign, keeps the last good speed, as do
        // NaN and infinity. The invariant culture reads 0.8 alike on every system.
        if (float.TryParse(inputPlayerSpeed, CultureInfo.InvariantCulture, out var speed) && float.IsFinite(speed))
            MapViewerSetting.Instance.PlayerSpeed = speed;
        gui.Label("Master server");
        string[] servers = ["The game's own", .. MasterServers.Others];
        // The game's own server stands first, so a position in this array equals
        // MasterServers.Choice. A choice out of range marks nothing instead of throwing.
        gui.Choice(servers, servers.ElementAtOrDefault(MasterServers.Choice), name => SelectServer(Array.IndexOf(servers, name)));
        if (gui.Button("Start")) OnStart();
    }
}
