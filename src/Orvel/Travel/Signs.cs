using System.Numerics;
using Velmor.Boundary.Core;
using Velmor.Orvel.Scripts;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Travel;

/// <summary>The sign over the place at which the caravan stands.</summary>
sealed unsafe class Signs(Core core)
{
    // Its upper left corner, in a screen of 640 x 480. A town's is lower, and leaves its neighbours to be seen.
    const int Left = 340, Top = 70, TownTop = 102;
    const int StreamShift = 4, Tree = 512, StreamPlace = 40;

    /// <summary>Four elements, five streams, a full tree and a dry one.</summary>
    public static ReadOnlySpan<short> Models => [85, 87, 86, 88, 89, 36, 90, 92, 93, 37, 42];

    public Placement? Here { get; private set; }

    /// <summary>The area of the place at which the caravan stood last.</summary>
    public int Area => FindLast()?.Area ?? 0;

    public void HandOverModels(int firstHandle)
    {
        for (var index = 0; index < Models.Length; index++)
            core.Client.Call(FuncVOI.SetFukidashiModelAddr, firstHandle + index, Models[index]);
    }

    public void Step(Zone zone, Vector3 caravan)
    {
        Placement? now = null;
        foreach (var placement in zone.Placements)
        {
            if (placement.Landmark is { } mark && Flat.Distance(mark.Middle ?? placement.Position, caravan) <= placement.Radius
                && core.World.Exists(placement))
                now = placement;
        }
        if (now == Here) return;
        Close();
        Here = now;
        if (now?.Landmark is { } landmark) Show(landmark);
    }

    /// <summary>Lets the sign make way for a dialog, and come back after it.</summary>
    public void StandAside(bool does)
    {
        if (Here != null) core.Client.Call(FuncII.CheckFukidashi, does ? 1 : 0);
    }

    public void Close()
    {
        if (Here != null) core.Client.Call(FuncV.CloseFukidashi);
        Here = null;
    }

    /// <summary>
    /// Who comes back to the map stands where he set out, and not at the place of a room's stage. He may save or go on before its
    /// sign is seen.
    /// </summary>
    public void NotePlace()
    {
        if (FindLast() is { } landmark) core.Land.Place = PlaceOf(landmark);
        if (core.Land.Place is { } place) core.Blocks.Game->m_location = place;
    }

    static int PlaceOf(Landmark landmark) => landmark.Kind == LandmarkKind.Stream ? StreamPlace : landmark.Number;

    Landmark? FindLast() =>
        core.Stage.Zone?.Placements.Find(placement => placement.Landmark?.Location == core.Land.Location)?.Landmark;

    void Show(Landmark landmark)
    {
        var place = PlaceOf(landmark);
        var bits = landmark.Kind switch
        {
            LandmarkKind.Dungeon => Tree | landmark.FirstElement | landmark.SecondElement,
            LandmarkKind.Stream => core.Land.StreamElement(landmark.Number) << StreamShift,
            _ => 0,
        };

        // The client reads the location when it hears the name.
        core.Land.Location = landmark.Location;
        core.Land.Place = core.Blocks.Game->m_location = place;
        core.Client.Call(FuncVI.SetWorldMapAreaText, landmark.Area);
        core.Client.Call(FuncVIII.SendFukudashiInfo, place, bits, landmark.Kind == LandmarkKind.Dungeon && core.Land.IsFull(place) ? 1 : 0);
        core.Client.Call(FuncVIII.DisplayFukidashi, Left, landmark.Kind == LandmarkKind.Town ? TownTop : Top, 0);
    }
}
