using Velmor.Engine;
using Velmor.Game.CoreBridge;
using Velmor.Game.Save;
using static Velmor.Game.Ui.TutorialController;

namespace Velmor.Game.WorldMap;

// Notes that point a new caravan on. They come and go with the balloon.
partial class WorldMapUIController
{
    const int Village = 1;
    internal const int Weir = 2;
    const int CopperGate = 7;
    const int Port = 8;
    const int Fair = 9;

    // A dungeon that the port leads to.
    const int Flats = 6;

    // Its splinter sends the caravan to the village, where it learns the way to the comet.
    const int Isles = 11;
    const int CometsRest = 8;

    // By these numbers the core knows what is touched.
    const int VillageTouch = 1;
    const int CopperGateTouch = 2;
    const int PortTouch = 38;

    [Setting] SceneObject weirNote = null!;
    [Setting] SceneObject mayorNote = null!;
    [Setting] SceneObject mayorArrow = null!;

    /// <summary>An arrow without words, over the next place of the second year.</summary>
    [Setting] PlaceArrow nextPlace = null!;

    int? clickedTouch;

    /// <summary>The player has read what they are, or has won the first without that.</summary>
    public static bool KnowsDungeons =>
        IsWeirCleared || ApplicationController.Instance!.GetOpenedTutorialFlag((int)TutorialKind.DUNGEON) != 0;

    static bool IsWeirCleared => IsCleared(dungeon: 0);

    static unsafe int Year => GameProxy.gameWork->m_year;

    static unsafe bool IsWantedInVillage => IsCleared(Isles) && GameProxy.gameWork->m_areaUnlockFlag[CometsRest] == 0;

    /// <summary>The place whose arrow was clicked since the last call, as if it had been touched itself.</summary>
    public int? TakeClickedPlace()
    {
        var clicked = clickedTouch;
        clickedTouch = null;
        return clicked;
    }

    public void TouchPlace(int touch) => clickedTouch = touch;

    /// <summary>The first play has a panel of its own, but that never returns once it was closed.</summary>
    void PointOn()
    {
        var place = ApplicationController.Instance!.GetTutorialFlag() ? 0 : CaravanPosition.Read();
        // Who strays to the fair is pointed on as in the village beside it.
        if (place == Fair) place = Village;
        weirNote.Active = place == Village && Year <= 1 && !IsWeirCleared && !IsWantedInVillage;

        // Who has cleared the year's last dungeon in a room stands at the village already, and has yet to hear of the mayor.
        mayorNote.Active = place is Weir or Village && (Year <= 1 ? IsWeirCleared : Year == 2 && IsCleared(dungeon: 1) && IsCleared(Flats));
        mayorArrow.Active = place == Weir;

        var next = Year == 2 ? NextPlaceFrom(place) : null;
        nextPlace.Owner.Active = next is not null;
        if (next is { } touch) nextPlace.Touch = touch;
    }

    void HideGuide()
    {
        weirNote.Active = mayorNote.Active = nextPlace.Owner.Active = false;
        clickedTouch = null;
    }

    static unsafe bool IsCleared(int dungeon) => GameProxy.gameWork->m_clear_top[dungeon] > 0;

    // To Copper Gate, by way of the village to the port and over the sea, and home with the splinters.
    static int? NextPlaceFrom(int place)
    {
        var (gate, flats) = (IsCleared(dungeon: 1), IsCleared(Flats));
        return place switch
        {
            Village when !gate => CopperGateTouch,
            Village when !flats => PortTouch,
            CopperGate when gate => VillageTouch,
            Port when flats => VillageTouch,
            _ => null,
        };
    }
}
