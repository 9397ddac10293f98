using Velmor.Game.Foundation;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

// WAITS: ZibPaintController
/// <summary>The screen on which the mascot's fur is painted.</summary>
public sealed class ZibPaintController : FocusObject
{
    public static ZibPaintController? Instance => SafeAccessor<ZibPaintController>.Instance;
}
