/*
 * Connects the core's message windows and the Wuz selection dialog to MessageProxy. Opening and
 * closing return nothing; the core learns the state through separate queries such as IsWindowUsing
 * and IsWuzSelectorInUse.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Text;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetMessagesFunctions()
    {
        SetFunction(FuncVP.DisplayMessage, MessageProxy.DisplayMessage);
        SetFunction(FuncVP.SetMessageValue, MessageProxy.SetMessageValue);
        SetFunction(FuncII.IsWindowUsing, MessageProxy.IsWindowUsing);
        SetFunction(FuncIV.IsWuzSelectorInUse, MessageProxy.IsWuzSelectorInUse);
        SetFunction(FuncIV.GetWuzSelectionAmount, MessageProxy.GetWuzSelectionAmount);
        // Has an int32 result, unlike SetMessageValue, though both take a record address.
        SetFunction(FuncIP.GetMessageValue, MessageProxy.GetMessageValue);
        SetFunction(FuncVI.CloseMessage, MessageProxy.CloseMessage);
        SetFunction(FuncVII.OpenWuzSelectionDialog, MessageProxy.OpenWuzSelectionDialog);
    }
}
