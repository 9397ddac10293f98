using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMessagesFunctions()
    {
        Await(FuncVP.DisplayMessage, "MessageProxy.DisplayMessage");
        Await(FuncVP.SetMessageValue, "MessageProxy.SetMessageValue");
        Await(FuncII.IsWindowUsing, "MessageProxy.IsWindowUsing");
        Await(FuncIV.IsWuzSelectorInUse, "MessageProxy.IsWuzSelectorInUse");
        Await(FuncIV.GetWuzSelectionAmount, "MessageProxy.GetWuzSelectionAmount");
        Await(FuncIP.GetMessageValue, "MessageProxy.GetMessageValue");
        Await(FuncVI.CloseMessage, "MessageProxy.CloseMessage");
        Await(FuncVII.OpenWuzSelectionDialog, "MessageProxy.OpenWuzSelectionDialog");
    }
}
