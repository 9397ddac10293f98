using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using static Velmor.Game.Ui.TutorialController;

namespace Velmor.Game.WorldMap;

// Notes that point a new caravan on. They come and go with the balloon, as their arrows fit the view from its place.
partial class WorldMapUIController
{
    const int Village = 1;
    const int Weir = 2;

    [Setting] SceneObject weirNote = null!;
    [Setting] SceneObject mayorNote = null!;

    static unsafe bool IsWeirCleared => GameProxy.gameWork->m_clear_top[0] > 0;

    static unsafe bool IsFirstYear => GameProxy.gameWork->m_year <= 1;

    /// <summary>The first play has a panel of its own, but that never returns once it was closed.</summary>
    void PointOn()
    {
        var app = ApplicationController.Instance!;
        var place = app.GetTutorialFlag() ? 0 : CaravanPosition.Read();
        var knowsDungeons = app.GetOpenedTutorialFlag((int)TutorialKind.DUNGEON) != 0;
        weirNote.Active = place == Village && !knowsDungeons && !IsWeirCleared;
        mayorNote.Active = place == Weir && IsWeirCleared && IsFirstYear;
    }

    void HideGuide() => weirNote.Active = mayorNote.Active = false;
}
