/*
 * Registers the core's command list call, whose handler returns an int32.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Menus;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMenusFunctions()
    {
        SetFunction(FuncIV.UpdateCommandList, CommandListProxy.UpdateCommandList);
    }
}
