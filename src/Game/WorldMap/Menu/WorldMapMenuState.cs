using Velmor.Game.Sound;
using Velmor.Game.Ui;

namespace Velmor.Game.WorldMap;

/// <summary>A step of the world map's menu. It stands on the object of the menu's controller.</summary>
public abstract class WorldMapMenuState : UIState
{
    protected WorldMapMenuController ctr => field ??= Get<WorldMapMenuController>()!;

    protected WorldMapUIController uiCtr => ctr.Hud;

    protected CarouselController Carousel => ctr.CarouselCtr;

    protected WorldMapMenuAnimeController Panel => ctr.WorldMapMenuAnimeCtr;

    protected static void Play(SE sound) => AudioManager.Instance?.PlaySE(sound);

    protected void GoTo(WorldMapMenuStateRunner.Step step) => ctr.Fsm.ChangeState(step);
}
