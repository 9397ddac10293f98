using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>The ids by which the core addresses an object of an older map.</summary>
public sealed class ObjectLinkData
{
    [Setting] public int index;
    [Setting] public string romName = "";
    [Setting] public string designName = "";
    [Setting] public int id;
    [Setting] public int mesh_id;
    [Setting] public int eff_id;
    [Setting] public int billboard;
    [Setting] public bool use_octtree;
}

/// <summary>The ids of all objects of an older map.</summary>
public sealed class ObjectLinkAsset : DataAsset
{
    [Setting] public ObjectLinkData[] data = [];
}
