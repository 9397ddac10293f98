using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;
using Velmor.Orvel.World;

namespace Velmor.Orvel.Stages;

/// <summary>What the world map has of its own: its objects, its menu, its signs and the names of a new journey.</summary>
sealed unsafe class Travel(Core core)
{
    const int FirstHandle = 221;

    /// <summary>The global word that holds where the caravan stands.</summary>
    const int StandsAt = 80;

    bool menuIsOpen;

    /// <summary>The player is in a part of the menu that outlives it.</summary>
    public bool InSubMenu { get; set; }

    /// <summary>The event that the client has told last; read by the statements that wait for one.</summary>
    public OrvelFunctionCode.OnWorldParam? Told { get; set; }

    /// <summary>Has the client load the objects of the map, and shows it.</summary>
    public IEnumerable<bool> Load()
    {
        var loading = AskForObjects();
        while (core.Client.Call(FuncIL.IsAsyncTaskCompleted, loading) == 0) yield return true;
        const int Initialized = 0;
        core.Client.Call(FuncVIII.SyncStatus, Initialized, 0, 0);
    }

    public void Begin()
    {
        menuIsOpen = InSubMenu = false;
        core.Client.Call(FuncVI.SetWorldMapYear, core.Blocks.Game->m_year);
        core.Client.Call(FuncVI.SetWorldMapAreaText, 0);
        core.Client.Call(FuncVI.WorldMapTransitionAnimaion, 0);
    }

    /// <summary>B opens the menu, X the map; true while one of them has the player.</summary>
    public bool Step(in Pad pad)
    {
        if (menuIsOpen || InSubMenu) return true;
        if (pad.Pressed(PadStatusFlag.PAD_BUTTON_B)) OpenMenu();
        else if (pad.Pressed(PadStatusFlag.PAD_BUTTON_X)) OpenMenu(FuncV.SetWorldMapOpen);
        else if (core.Client.Find(SignatureCode.IV, (int)FuncIV.GetTouchObjectId) != null)
            core.World.Encounters.Touched(core.Client.Call(FuncIV.GetTouchObjectId));
        return menuIsOpen;
    }

    public void Hear(OrvelFunctionCode.OnWorldParam what, int value)
    {
        Told = what;
        switch (what)
        {
            case OrvelFunctionCode.OnWorldParam.ON_WMFUNC_WM_MENU_STATE when value == OrvelFunctionCode.WMARG_WM_MENU_OPEN:
                OpenMenu();
                break;
            case OrvelFunctionCode.OnWorldParam.ON_WMFUNC_LOAD_END:
                Begin();
                break;
            case OrvelFunctionCode.OnWorldParam.ON_WMFUNC_WORLD_MAP_END:
                menuIsOpen = false;
                break;
        }
    }

    public void MenuCloses()
    {
        menuIsOpen = false;
        if (!core.World.Party.Own.IsPresent) core.World.Party.Appear(core.Stage.Start, 0);
        core.Client.Call(FuncV.FadeFinished);
    }

    /// <summary>Shows the sign of a place over the caravan, or takes it away with 0.</summary>
    public void ShowSign(int place)
    {
        const int Middle = 320, High = 180;
        if (place == 0)
        {
            core.Client.Call(FuncV.CloseFukidashi);
            return;
        }
        core.Blocks.Global[StandsAt] = place;
        core.Client.Call(FuncVIII.SendFukudashiInfo, place, 0, 0);
        core.Client.Call(FuncVIII.DisplayFukidashi, Middle, High, 0);
    }

    public void OpenMenu() => OpenMenu(FuncV.SetWorldMenuOpen);

    void OpenMenu(FuncV which)
    {
        menuIsOpen = true;
        core.Client.Call(which);
        core.Client.Call(FuncV.FadeFinished);
    }

    long AskForObjects()
    {
        var load = new LoadWorldMapDataParam
        {
            maxAnimWaitPtr = (nint)core.Blocks.LongestWait, dataTablePtr = (nint)core.Blocks.WorldThings, handleTop = FirstHandle,
        };
        return core.Client.Call(FuncLP.LoadWorldMapData, ref load);
    }
}
