/*
 * Registers handlers for pausing, loading, pad depth, asset release and async tasks. OnPause,
 * LoadCfd and LoadScene are named without a proxy because they belong to this class.
 */
using Velmor.Boundary.Core;
using Velmor.Game.Ui;

namespace Velmor.Game.CoreBridge;

partial class OrvelEngine
{
    static void SetDriverFunctions()
    {
        SetFunction(FuncVP.MathMakeQuaternion, MathProxy.MakeQuaternion);

        SetFunction(FuncVP.Pause, OnPause);
        SetFunction(FuncLP.LoadCfd, LoadCfd);
        // The text argument arrives as a string that can be null.
        SetFunction(FuncVT.LoadScene, LoadScene);

        SetFunction(FuncVF.SetPadAnalogDepth, PadProxy.SetAnalogDepth);

        SetFunction(FuncVP.ReleaseAsset, SystemProxy.ReleaseAsset);
        SetFunction(FuncVP.CancelAsyncTask, SystemProxy.CancelAsyncTask);
        SetFunction(FuncII.InitializedStep, SystemProxy.OnInitializedStep);
        SetFunction(FuncII.GetDLC_Item, SystemProxy.GetDLC_Item);
        SetFunction(FuncII.IsTaskCompleted, SystemProxy.IsTaskCompleted);
        // Takes an int64 id, while IsTaskCompleted takes an int32, so the two can't stand in for
        // each other.
        SetFunction(FuncIL.IsAsyncTaskCompleted, SystemProxy.IsAsyncTaskCompleted);
        SetFunction(FuncIV.CheckOrvelBlocking, SystemProxy.CheckOrvelUpdate);
    }
}
