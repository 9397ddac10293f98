/*
 * Hands out the configured array itself, so callers share its entries.
 */
using Velmor.Engine;

namespace Velmor.Game.Menus;

/// <summary>The table of extra content.</summary>
public sealed class DLCInfoAsset : DataAsset
{
    [Setting] public MasterDataManager.DLC_Info[] DLCInfoList = [];

    public MasterDataManager.DLC_Info[] GetDLCInfoList() => DLCInfoList;
}
