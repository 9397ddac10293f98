using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMenusFunctions()
    {
        Await(FuncIV.UpdateCommandList, "CommandListProxy.UpdateCommandList");
    }
}
