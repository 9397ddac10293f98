using Velmor.Boundary.Core;

namespace Velmor.Orvel.Travel;

/// <summary>
/// The core's side of the world map's menu. The client throws away the end of a fade that it hears together with the request,
/// so a real fade lies between the two.
/// </summary>
sealed class WorldMenu(Core core)
{
    const int FadeFrames = 15;

    State state;
    int frame;

    enum State
    {
        Closed,
        Wanted,
        Opening,
        Open,
        Closing,
        Restocking,
        Clearing,
        DrawnMap,
    }

    /// <summary>The caravan on the map is still that of the game before the loaded one.</summary>
    public bool IsStale { get; private set; }

    /// <summary>The player is in a part of the menu that may outlive it.</summary>
    public bool InSubMenu { get; set; }

    public bool HasPlayer => state is not (State.Closed or State.Clearing) || InSubMenu;

    /// <summary>In a first game the client keeps the pad off until it hears that the picture has cleared.</summary>
    public void Arrive()
    {
        if (state == State.Closed && core.Roster.HasLeader) Enter(State.Clearing);
    }

    public void Open()
    {
        if (core.Stage.IsWorldMap && state is State.Closed or State.Clearing) Enter(State.Wanted);
    }

    /// <summary>Another member may lead now, so the caravan is made anew behind the fade.</summary>
    public void Close()
    {
        if (!core.Stage.IsWorldMap || state is State.Closing or State.Restocking) return;
        core.Screen.Fade(away: true, FadeFrames);
        Enter(State.Closing);
    }

    /// <summary>The game under the map has been replaced by a saved one.</summary>
    public void NoteLoad() => IsStale = core.Stage.IsWorldMap;

    public void OpenDrawnMap()
    {
        core.Travel.Signs.Close();
        core.Client.Call(FuncV.SetWorldMapOpen);
        Enter(State.DrawnMap);
    }

    public void DrawnMapCloses()
    {
        if (state == State.DrawnMap) Enter(State.Closed);
    }

    public void Forget()
    {
        Enter(State.Closed);
        InSubMenu = IsStale = false;
    }

    /// <summary>One frame outside the passages of the stage.</summary>
    public void Step()
    {
        const int Out = 1;
        var hasFaded = ++frame > FadeFrames;
        switch (state)
        {
            case State.Closed or State.Clearing when IsStale: Close(); break;
            case State.Wanted:
                core.Travel.Signs.Close();
                core.Client.Call(FuncVI.WorldMapTransitionAnimaion, Out);
                core.Client.Call(FuncV.SetWorldMenuOpen);
                // On the arrival the picture is still dark, and a fade would begin with a flash of it.
                core.Screen.Fade(away: true, core.Screen.IsDark || core.Screen.IsClearing ? 1 : FadeFrames);
                Enter(State.Opening);
                break;
            case State.Opening when hasFaded: Uncover(State.Open); break;
            case State.Closing when hasFaded:
                if (IsStale || !core.World.Party.Own.IsLeader) core.Stage.Restock();
                // A new member may have the place and the look of the one who led.
                else core.Roster.Present();

                // The map's start has run with the game before, and the loaded one may lead on to a scene.
                if (IsStale) core.Stage.Play(core.Stage.Script?.OnStart, null);
                IsStale = false;
                Enter(State.Restocking);
                break;
            case State.Restocking:
                Uncover(State.Clearing);
                core.Travel.Signs.Close();
                core.Travel.ShowFrame();
                break;
            case State.Clearing when hasFaded:
                core.Client.Call(FuncV.FadeFinished);
                Enter(State.Closed);
                break;
        }
    }

    void Uncover(State next)
    {
        core.Client.Call(FuncV.FadeFinished);
        core.Screen.Fade(away: false, FadeFrames);
        Enter(next);
    }

    void Enter(State next)
    {
        state = next;
        frame = 0;
    }
}
