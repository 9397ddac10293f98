/*
 * Gives the core its handlers for multiplayer rooms. GameProxy answers for level, capacity and
 * member count, MultiContinueProxy has the continue screen, and SystemProxy handles leaving,
 * locking, closing, standby and results.
 */
using Velmor.Boundary.Core;
using Velmor.Game.MultiplayerUi;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSessionFunctions()
    {
        SetFunction(FuncII.GetRoomLevel, GameProxy.GetRoomLevel);
        SetFunction(FuncIV.GetRoomCapacity, GameProxy.GetRoomCapacity);
        SetFunction(FuncIV.GetRoomMemberCount, GameProxy.GetRoomMemberCount);

        // A query without arguments, separate from the call that opens the screen, since that one
        // returns nothing.
        SetFunction(FuncIV.IsMultiContinueOpen, MultiContinueProxy.IsMultiContinueOpen);
        SetFunction(FuncV.OpenMultiContinueUI, MultiContinueProxy.OpenMultiContinueUI);

        SetFunction(FuncV.OnLeaveRoom, SystemProxy.OnLeaveRoom);
        SetFunction(FuncV.OnMultiGameContinue, SystemProxy.OnMultiGameContinue);
        SetFunction(FuncV.OpenStandByUI, SystemProxy.OpenStandByUI);
        SetFunction(FuncV.CloseStandByUI, SystemProxy.CloseStandByUI);
        SetFunction(FuncV.CloseRoom, SystemProxy.CloseRoom);
        // The int carries the setting, so there is no second entry for unlocking.
        SetFunction(FuncVI.SetRoomLock, SystemProxy.SetRoomLock);
        SetFunction(FuncVI.SendMultiResult, SystemProxy.SendMultiResult);
        SetFunction(FuncVI.EnableWaitingForRoomUnlocked, SystemProxy.EnableWaitingForRoomUnlocked);
    }
}
