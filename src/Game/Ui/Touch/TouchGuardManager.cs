using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Keeps all touches from the screen while anybody asks for it, each by a key of his own.</summary>
public sealed class TouchGuardManager : SingletonSkrib<TouchGuardManager>
{
    readonly Dictionary<string, int> guardDict = [];

    /// <summary>Fills the screen and swallows touches while it is switched on.</summary>
    [Setting] Image? touchGuardImage = null;

    /// <summary>Guards the screen until the answer is disposed.</summary>
    public IDisposable GuardTouch(string key)
    {
        guardDict[key] = guardDict.GetValueOrDefault(key) + 1;
        ChangeGuardImageEnable(true);
        return new Guard(this, key);
    }

    /// <summary>Takes one guard of a key back, or all of them.</summary>
    public void DisableGuardTouch(string key, bool clearFlag = false)
    {
        if (!guardDict.TryGetValue(key, out var count)) return;
        if (count > 1 && !clearFlag) guardDict[key] = count - 1;
        else guardDict.Remove(key);
        if (!IsGuarded()) ChangeGuardImageEnable(false);
    }

    public void DisableGuardTouchAll()
    {
        guardDict.Clear();
        ChangeGuardImageEnable(false);
    }

    public bool IsGuarded() => guardDict.Count > 0;

    public void ChangeGuardImageEnable(bool enable)
    {
        if (touchGuardImage.Exists()) touchGuardImage.Enabled = enable;
    }

    protected override void OnStarted() => ChangeGuardImageEnable(IsGuarded());

    sealed class Guard(TouchGuardManager manager, string key) : IDisposable
    {
        bool isReleased;

        public void Dispose()
        {
            if (isReleased) return;
            isReleased = true;
            manager.DisableGuardTouch(key);
        }
    }
}
