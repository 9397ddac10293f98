/*
 * Registers a task that brings the painting screen and leaves it inactive until OpenUI wakes it.
 * Once a controller exists, the answer is NoTask and nothing is loaded again.
 */
using System.Collections;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.WorldMap;

namespace Velmor.Game.Caravan;

/// <summary>Brings the painting screen when the core first asks for it.</summary>
public sealed class ZibPaintLoader : SingletonSkrib<ZibPaintLoader>
{
    public const long NoTask = -1;

    static readonly ScreenSource Source = ScreenSource.Usual("ui/zibpaint", "ZibPaint");

    public long LoadZibPaintUI() =>
        ZibPaintController.Instance is null ? OrvelAsyncTaskController.RegisterOperation(LoadZibPaintUICo()) : NoTask;

    IEnumerator LoadZibPaintUICo() => Source.Bring(Owner, screen => screen?.Active = false);
}
