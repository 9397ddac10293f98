using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using Velmor.Game.Sound;
using Velmor.Game.Ui;
using Velmor.Game.WorldMap;

namespace Velmor.Scenarios;

/// <summary>The real game on the world map, with the real core.</summary>
public abstract class WorldMapRun : IDisposable
{
    protected GameRun Run { get; } = new();

    protected List<SE> Sounds { get; } = [];

    protected WorldMapMenuController Menu => Run.Find<WorldMapMenuController>();

    protected WorldMapUIController Hud => Run.Find<WorldMapUIController>();

    protected bool IsPadInMenu => Ask(() => PadController.Instance!.GetControlMode().HasFlag(PadController.Mode.Menu));

    public void Dispose()
    {
        Run.Dispose();
        GC.SuppressFinalize(this);
    }

    protected T Ask<T>(Func<T> question) => Run.Client.Ask(_ => question());

    protected void Do(Action action) => Run.Do(_ => action());

    protected SceneObject Part(string path) => Hud.Owner.Find(path)!;

    /// <param name="prepare">Sets what the title or a stage would have left behind.</param>
    protected void Arrive(Action<ApplicationController>? prepare = null)
    {
        Run.Boot();
        Do(() =>
        {
            AudioManager.Instance!.Asked += Sounds.Add;
            prepare?.Invoke(ApplicationController.Instance!);
        });
        Run.Play("start world veteran");
    }

    /// <summary>Arrives and waits until the border stands.</summary>
    protected void Travel()
    {
        Arrive();
        Run.Play("until world.step=WAIT 120\nuntil screens~Balloon 120\nwait 45");
    }

    /// <summary>Another script takes over, whatever is open.</summary>
    protected void EnterRiver()
    {
        Do(() => OrvelEngine.Instance!.ChangeScript("river_0", isNewGame: 0, stageId: 230, fadeOut: true));
        Run.Play("until stage=23 400\nuntil loading=false 300\nwait 60");
    }

    /// <summary>Opens the menu and waits until it hears A and B.</summary>
    protected void OpenMenu(WorldMapMenuController.MenuKind front = WorldMapMenuController.MenuKind.ADVENTURE)
    {
        Run.Play("press B\nuntil world.step=SELECT 30\nwait 32");
        Do(() => Menu.CarouselCtr.SetPos((int)front));
    }
}
