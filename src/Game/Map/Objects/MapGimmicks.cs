using Velmor.Engine;

namespace Velmor.Game.Map;

/// <summary>Something of a map that is stepped by a loop of the map instead of having hooks of its own.</summary>
public interface IMapGimmick;

public interface IMapGimmickUpdate : IMapGimmick
{
    void OnGimmickUpdate();
}

public interface IMapGimmickLateUpdate : IMapGimmick
{
    void OnGimmickLateUpdate();
}

/// <summary>Several gimmicks as one; they are stepped in the order in which they came.</summary>
public sealed class MapGimmicks : IMapGimmickUpdate, IMapGimmickLateUpdate, IDisposable
{
    [Setting] public int GimmickCapacity { get; set; }

    public List<IMapGimmickUpdate?> UpdateGimmickList => field ??= new(GimmickCapacity);

    public List<IMapGimmickLateUpdate?> LateUpdateGimmickList => field ??= new(GimmickCapacity);

    public void Add(IMapGimmickUpdate gimmick) => UpdateGimmickList.Add(gimmick);

    public void Add(IMapGimmickLateUpdate gimmick) => LateUpdateGimmickList.Add(gimmick);

    public bool Remove(IMapGimmickUpdate gimmick) => UpdateGimmickList.Remove(gimmick);

    public bool Remove(IMapGimmickLateUpdate gimmick) => LateUpdateGimmickList.Remove(gimmick);

    public void OnGimmickUpdate()
    {
        for (var i = 0; i < UpdateGimmickList.Count; i++) UpdateGimmickList[i]?.OnGimmickUpdate();
    }

    public void OnGimmickLateUpdate()
    {
        for (var i = 0; i < LateUpdateGimmickList.Count; i++) LateUpdateGimmickList[i]?.OnGimmickLateUpdate();
    }

    public void Dispose()
    {
        UpdateGimmickList.Clear();
        LateUpdateGimmickList.Clear();
    }
}
