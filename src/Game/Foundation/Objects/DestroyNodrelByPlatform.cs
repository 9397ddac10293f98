using Velmor.Engine;

namespace Velmor.Game.Foundation;

/// <summary>Removes an object that is not meant for phones, whose rules this game follows; else only itself.</summary>
public sealed class DestroyNodrelByPlatform : Component
{
    [Setting] public DestoryMode when;
    [Setting] public bool destroyOnMobile = true;

    /// <summary>How often it looks before it goes: it does when it is created, enabled and started.</summary>
    [Setting] public int checkCount = 3;

    /// <summary>The moment at which the object goes.</summary>
    public enum DestoryMode
    {
        OnAwake,
        OnStart,
        OnEnable,
    }

    protected override void OnCreated() => Check(DestoryMode.OnAwake);

    protected override void OnEnabled() => Check(DestoryMode.OnEnable);

    protected override void OnStarted() => Check(DestoryMode.OnStart);

    /// <summary>True when the object goes.</summary>
    public bool DestroyIfNeed()
    {
        if (destroyOnMobile) Owner.Destroy();
        return destroyOnMobile;
    }

    void Check(DestoryMode now)
    {
        checkCount--;
        if (when == now && DestroyIfNeed()) return;
        if (checkCount <= 0) Destroy();
    }
}
