using Velmor.Boundary.Core;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetDriverFunctions()
    {
        SetFunction(FuncVP.MathMakeQuaternion, MathProxy.MakeQuaternion);

        Await(FuncVP.Pause, "OrvelEngine.OnPause");
        Await(FuncLP.LoadCfd, "OrvelEngine.LoadCfd");
        Await(FuncVT.LoadScene, "OrvelEngine.LoadScene");

        SetFunction(FuncVF.SetPadAnalogDepth, PadProxy.SetAnalogDepth);

        Await(FuncVP.ReleaseAsset, "SystemProxy.ReleaseAsset");
        SetFunction(FuncVP.CancelAsyncTask, SystemProxy.CancelAsyncTask);
        Await(FuncII.InitializedStep, "SystemProxy.OnInitializedStep");
        Await(FuncII.GetDLC_Item, "SystemProxy.GetDLC_Item");
        Await(FuncII.IsTaskCompleted, "SystemProxy.IsTaskCompleted", 1);
        SetFunction(FuncIL.IsAsyncTaskCompleted, SystemProxy.IsAsyncTaskCompleted);
        Await(FuncIV.CheckOrvelBlocking, "SystemProxy.CheckOrvelUpdate", 1);
    }
}
