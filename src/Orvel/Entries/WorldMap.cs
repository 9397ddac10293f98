using System.Runtime.InteropServices;
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Entries;

/// <summary>What the client tells about the world map and its menu.</summary>
static unsafe class WorldMap
{
    public static void Fill(ref CoreEntries entries)
    {
        entries.Orvel_CallWorldParam = &Orvel_CallWorldParam;
        entries.Orvel_MenuPcsSubMenuFlgSet = &Orvel_MenuPcsSubMenuFlgSet;
        entries.Orvel_MenuPcsWorldMenuClose = &Orvel_MenuPcsWorldMenuClose;
        entries.Orvel_MenuPcsSetTutorialState = &Orvel_MenuPcsSetTutorialState;
        entries.Orvel_IsEnableSingleMenu = &Orvel_IsEnableSingleMenu;
        entries.Orvel_NotifyWorldmapInstance = &Orvel_NotifyWorldmapInstance;
        entries.Orvel_SetWmDataMoveFlag = &Orvel_SetWmDataMoveFlag;
        entries.Orvel_DestroyMenu = &Orvel_DestroyMenu;
    }

    [UnmanagedCallersOnly]
    static void Orvel_CallWorldParam(int no, int param1, int param2) =>
        Border.Do((no, param1), static (core, a) => core.Travel.Hear((OrvelFunctionCode.OnWorldParam)a.no, a.param1));

    [UnmanagedCallersOnly]
    static void Orvel_MenuPcsSubMenuFlgSet(int flag) => Border.Do(flag, static (core, flag) => core.Travel.Menu.InSubMenu = flag != 0);

    [UnmanagedCallersOnly]
    static void Orvel_MenuPcsWorldMenuClose() => Border.Do(0, static (core, _) => core.Travel.Menu.Close());

    [UnmanagedCallersOnly]
    static void Orvel_MenuPcsSetTutorialState(int state) => Border.Do(state, static (core, seen) => core.Progress.Lessons = seen);

    [UnmanagedCallersOnly]
    static int Orvel_IsEnableSingleMenu() => Border.Ask(0, static (core, _) => core.Pause.IsAllowed ? 1 : 0, 0);

    [UnmanagedCallersOnly]
    static void Orvel_NotifyWorldmapInstance(int objHandle, ulong instanceId) =>
        Border.Do((objHandle, instanceId), static (core, a) => core.World.Name(a.objHandle, (long)a.instanceId));

    [UnmanagedCallersOnly]
    static void Orvel_SetWmDataMoveFlag(int flag) => Border.Do(flag, static (_, _) => { });

    [UnmanagedCallersOnly]
    static void Orvel_DestroyMenu() => Border.Do(0, static (_, _) => { });
}
