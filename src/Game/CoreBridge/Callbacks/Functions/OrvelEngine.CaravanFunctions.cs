using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetCaravanFunctions()
    {
        Await(FuncVP.CancelCreateCharacter, "SystemProxy.CancelCreateCharacter");
        Await(FuncIV.CancelCharacterCreation, "SystemProxy.CancelCharacterCreation");
        Await(FuncV.OpenInputUserName, "SystemProxy.OpenInputUserName");
        Await(FuncV.OpenInputVillageName, "SystemProxy.OpenInputVillageName");
        Await(FuncVII.ReloadCaravanWork, "SystemProxy.OnReloadCaravanWork");
    }
}
