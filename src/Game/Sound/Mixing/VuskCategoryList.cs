/*
 * Holds one controller for each category the engine names, to be found by position or by exact
 * name; either search gives null when nothing fits.
 */
using Velmor.Game.Foundation;

namespace Velmor.Game.Sound;

/// <summary>The engine's categories, in its order.</summary>
public sealed class VuskCategoryList
{
    readonly List<VuskCategoryController> controllers_ = [];

    public int Count => controllers_.Count;

    public VuskCategoryController? this[int index] => controllers_.ElementAtOrDefault(index);

    public VuskCategoryController? this[string name] => controllers_.Find(category => category.Name == name);

    /// <summary>
    /// Needs a running engine; otherwise the list stays empty and an error is logged.
    /// </summary>
    public void Iniatilize()
    {
        if (API.vuskIsActive()) controllers_.AddRange(API.GetCategoryInfo().Select(info => new VuskCategoryController(info)));
        else Current.Log.Error("VuskCategoryList.Initialize() Vusk is NOT active!");
    }
}
