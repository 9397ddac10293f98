using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetSessionFunctions()
    {
        Await(FuncII.GetRoomLevel, "GameProxy.GetRoomLevel", 1);
        Await(FuncIV.GetRoomCapacity, "GameProxy.GetRoomCapacity", 1);
        Await(FuncIV.GetRoomMemberCount, "GameProxy.GetRoomMemberCount", 1);

        Await(FuncIV.IsMultiContinueOpen, "MultiContinueProxy.IsMultiContinueOpen");
        Await(FuncV.OpenMultiContinueUI, "MultiContinueProxy.OpenMultiContinueUI");

        Await(FuncV.OnLeaveRoom, "SystemProxy.OnLeaveRoom");
        Await(FuncV.OnMultiGameContinue, "SystemProxy.OnMultiGameContinue");
        Await(FuncV.OpenStandByUI, "SystemProxy.OpenStandByUI");
        Await(FuncV.CloseStandByUI, "SystemProxy.CloseStandByUI");
        Await(FuncV.CloseRoom, "SystemProxy.CloseRoom");
        Await(FuncVI.SetRoomLock, "SystemProxy.SetRoomLock");
        Await(FuncVI.SendMultiResult, "SystemProxy.SendMultiResult");
        Await(FuncVI.EnableWaitingForRoomUnlocked, "SystemProxy.EnableWaitingForRoomUnlocked");
    }
}
