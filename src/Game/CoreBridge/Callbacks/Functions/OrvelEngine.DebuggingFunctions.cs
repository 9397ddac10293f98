/*
 * Routes the core's log, graphic print and exception calls to DebugProxy.
 */
using Velmor.Boundary.Core;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetDebuggingFunctions()
    {
        SetFunction(FuncVP.LogI, DebugProxy.Print);
        SetFunction(FuncVP.LogW, DebugProxy.PrintWarning);
        SetFunction(FuncVP.LogE, DebugProxy.PrintError);
        // Shares the signature of the log entries above it, but its handler is RaiseException, so
        // it is not just one more log level.
        SetFunction(FuncVP.LogX, DebugProxy.RaiseException);
        SetFunction(FuncVP.GraphicPrintf, DebugProxy.GraphicPrintf);
        SetFunction(FuncVP.GraphicRefresh, DebugProxy.GraphicRefresh);
        SetFunction(FuncVPI.LogSjisI, DebugProxy.PrintSjis);
        SetFunction(FuncV.CauseException, DebugProxy.CauseException);
    }
}
