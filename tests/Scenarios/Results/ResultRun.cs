using Velmor.Boundary.Core;
using Velmor.Engine;
using Velmor.Game.Actors;
using Velmor.Game.CoreBridge;
using Velmor.Game.Hud;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Scenarios.Rooms;

namespace Velmor.Scenarios.Results;

/// <summary>The real result screen, opened at the start of a stage. The weir offers 339, 370, 478 and 654 in the slots 4 to 7.</summary>
public abstract unsafe class ResultRun : IDisposable
{
    protected const int FirstFind = 1096;

    GameRun? game;
    CaravanWork* member;

    protected GameRun Game => game ??= new(Language);

    /// <summary>Counts until the game is first used.</summary>
    protected LanguageType Language { get; set; } = LanguageType.US;

    protected List<SE> Sounds { get; } = [];

    /// <summary>How often the core has heard that the result is over.</summary>
    protected int Ends { get; private set; }

    protected ref CaravanWork Member => ref *member;

    protected BonusMenu Screen => Game.Find<BonusMenu>();

    protected int Frame => Game.Client.Ask(world => world.Clock.Frame);

    public void Dispose() => game?.Dispose();

    protected void Start(string script = "river_0")
    {
        Game.Play($"start {script}");
        Game.InCore(core =>
        {
            // The stage's monsters let him be.
            foreach (var monster in core.Tables!.Monsters.Values) monster.Sight = 0;
        });
        Game.Play("wait 30");
        Game.Do(world =>
        {
            member = QuendPluginIF.Orvel_GetCaravanWorkPtr(GameProxy.gameWork->m_player_top[0]);
            AudioManager.Instance!.Asked += Sounds.Add;
            world.Log.Least = LogLevel.Info;
            world.Log.Written += (_, text) => Ends += text == "End Bonus" ? 1 : 0;
        });
    }

    protected void Open() => Game.Do(_ =>
    {
        UIController.toggleHUD!.Hide();
        BonusMenuProxy.OpenBonusMenu();
    });

    protected void OpenPick()
    {
        Open();
        Game.Play("until selected=Next 300\npress A\nuntil screens~ArtifactPick 60\nuntil selected~Slot 120\nwait 2");
    }

    protected void Own(int artifact) => Game.Do(_ => OrvelEngine.Instance!.AddArtifact(artifact));

    protected int Count(int item) => Game.Client.Ask(_ => Player.GetMyPlayer()!.GetItemNum(item));

    protected SceneObject Part(string path) => Screen.Owner.Find(path)!;

    protected SceneObject Slot(int slot) => Part($"ArtifactPick/Table/Pivot{slot}/Slot{slot}");

    protected List<T> All<T>() where T : class => Game.Client.Ask(world =>
    {
        var all = new List<T>();
        world.FindAll(all, includeInactive: true);
        return all;
    });
}
