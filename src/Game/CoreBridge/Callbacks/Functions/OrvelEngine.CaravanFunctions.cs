/*
 * Registers SystemProxy handlers for cancelling character creation, for the two name inputs and
 * for reloading caravan work.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetCaravanFunctions()
    {
        SetFunction(FuncVP.CancelCreateCharacter, SystemProxy.CancelCreateCharacter);
        // Not a repeat of CancelCreateCharacter: this one takes no record and returns an int32.
        SetFunction(FuncIV.CancelCharacterCreation, SystemProxy.CancelCharacterCreation);
        SetFunction(FuncV.OpenInputUserName, SystemProxy.OpenInputUserName);
        SetFunction(FuncV.OpenInputVillageName, SystemProxy.OpenInputVillageName);
        SetFunction(FuncVII.ReloadCaravanWork, SystemProxy.OnReloadCaravanWork);
    }
}
